using System.Collections.Concurrent;

namespace Sandtable.Game;

/// <summary>
/// Stands between the offers and the store. The store answers when and on whatever thread it likes; each payment is
/// applied once, in the order of the answers, on the game's own thread.
/// </summary>
public partial class PurchaseHelper : Component
{
    public static PurchaseHelper? mInstance;

    public IReadOnlyDictionary<int, ShopData> mShopData = new Dictionary<int, ShopData>();
    // The purchase begun last
    public string mCurRequestSku = "";
    public int mCurRequestId = Global.invalid;
    /// <summary>The store's number of the payment applied last.</summary>
    public string mOrderId = "";

    private readonly ConcurrentQueue<(int shopId, string orderId, bool isPaid)> m_results = [];

    /// <summary>An answer of the store waits for the next frame.</summary>
    public bool mIsPuchaseSuccess => !m_results.IsEmpty;

    public static void reset() => mInstance = null;

    public static void init(IReadOnlyDictionary<int, ShopData> shopData)
    {
        if (mInstance.IsAlive()) return;
        Node node = new("PurchaseHelper");
        mInstance = node.Add(new PurchaseHelper { mShopData = shopData });
        Stage.Current.Add(node);
        node.Keep();
    }

    /// <summary>
    /// Begins a purchase. Whoever asks hears of it only by the broadcast that follows a success. What is sold out is refused here and no
    /// later: whatever the store has charged is delivered.
    /// </summary>
    public static void Pay(int shopId, string sku)
    {
        if (mInstance is not { } helper) return;
        if (ShopRules.isSoldOut(helper.mShopData[shopId]))
        {
            (UIManager.getCurActiveDialog() ?? UIManager.GetCurrView())?.tell("key_soldout");
            return;
        }
        (helper.mCurRequestId, helper.mCurRequestSku) = (shopId, sku);
        Host.Current.Buy(sku, answer => helper.m_results.Enqueue((shopId, answer.Text, answer.IsDone)));
    }

    /// <summary>
    /// A payment that the store tells of by itself, perhaps begun in an earlier run: its order number, 1 for paid, and the
    /// product, with commas between.
    /// </summary>
    public void PauchesCompleteIOS(string result)
    {
        // The product decides what is granted: another purchase may have begun since.
        if (result.Split(',') is not [var order, var state, var sku] || sku == "" || mShopData.Values.FirstOrDefault(one => one.m_sku == sku) is not { } item)
        {
            Log.Warn($"The store's answer \"{result}\" names no offer");
            return;
        }
        m_results.Enqueue((item.m_id, order, state == "1"));
    }

    /// <summary>Several answers at once, with semicolons between.</summary>
    public void LastPauches(string results)
    {
        foreach (string one in results.Split(';', StringSplitOptions.RemoveEmptyEntries)) PauchesCompleteIOS(one);
    }

    protected override void Update()
    {
        while (m_results.TryDequeue(out var result))
        {
            if (result.isPaid)
            {
                mOrderId = result.orderId;
                pauchesSuccess(result.shopId);
            }
            // Nothing was paid: the next purchase must not take itself for the roulette's.
            else if (Offers.kindOf(result.shopId) == OfferKind.fivefold) Global.IsPayCashInRoulette = false;
        }
    }
}
