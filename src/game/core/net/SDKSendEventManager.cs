using System.Globalization;

namespace Sandtable.Game;

/// <summary>Reports revenue. Only real payments count: the test store's order numbers are none.</summary>
public static class SDKSendEventManager
{
    /// <summary>Stands in the scene once the player has decided what may be reported.</summary>
    public const string Service = "Adjust";

    public static void AjSendPurchaseEvent(ShopData sd, string orderId, string currency)
    {
        if (Stage.Current.Find(Service) == null || sd.m_payType != PayType.TYPE_DOLLAR || !isRealOrder(orderId)) return;
        string revenue = (sd.mRealPrice / 100m).ToString("0.##", CultureInfo.InvariantCulture);
        Global.OnEventTDU("purchase", $"revenue,{revenue};currency,{currency};order,{orderId}");
    }

    public static bool isRealOrder(string orderId) => orderId.Length > 3 && orderId.StartsWith("GPA", StringComparison.Ordinal);
}
