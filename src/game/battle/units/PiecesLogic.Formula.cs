namespace Sandtable.Game;

/// <summary>
/// A unit's numbers are those of its type, changed by sources that it does not know. Each source registers a provider
/// for each kind of number; the unit asks for the sum.
/// </summary>
public sealed partial class PiecesLogic
{
    public delegate float FormulaDelegate(FormulaType kind, PiecesLogic unit, PiecesLogic? other, float sum);

    public delegate float FormulaDelegatePType(FormulaType kind, pieces_type type, int playerId, float sum, pieces_type other);

    public delegate float FormulaDelegatePTypeForWeather(FormulaType kind, PiecesLogic unit, PiecesLogic? attacker);

    private static readonly Dictionary<FormulaType, List<FormulaDelegate>> mFormulaChains = [];
    private static readonly Dictionary<FormulaType, List<FormulaDelegatePType>> mFormulaChainsType = [];
    private static readonly Dictionary<FormulaType, List<FormulaDelegatePTypeForWeather>> mFormulaChainsTypeForWeather = [];

    public static void addFormulaInterface(FormulaType kind, FormulaDelegate provider) =>
        add(mFormulaChains, kind, provider, nameof(addFormulaInterface));

    public static void addFormulaInterfacePType(FormulaType kind, FormulaDelegatePType provider) =>
        add(mFormulaChainsType, kind, provider, nameof(addFormulaInterfacePType));

    public static void addFormulaInterfacePTypeForWeather(FormulaType kind, FormulaDelegatePTypeForWeather provider) =>
        add(mFormulaChainsTypeForWeather, kind, provider, nameof(addFormulaInterfacePTypeForWeather));

    public static void clearFormulaChains()
    {
        mFormulaChains.Clear();
        mFormulaChainsType.Clear();
        mFormulaChainsTypeForWeather.Clear();
    }

    public float getFormulaChainValue(FormulaType kind, PiecesLogic? other, PiecesLogic? attacker)
    {
        if (!mFormulaChains.TryGetValue(kind, out var providers)) return 0;
        float sum = 0;
        foreach (FormulaDelegate provider in providers) sum += provider(kind, this, other, sum);
        if (canGetScenceBuf() && mFormulaChainsType.TryGetValue(kind, out var byType))
            foreach (FormulaDelegatePType provider in byType)
                sum += provider(kind, getPieceType(), PlayerId, sum, other?.getPieceType() ?? pieces_type.pieces_type_none);
        if (mFormulaChainsTypeForWeather.TryGetValue(kind, out var byWeather))
            foreach (FormulaDelegatePTypeForWeather provider in byWeather) sum += provider(kind, this, attacker);
        return sum;
    }

    /// <summary>The share of technology alone, for a unit type that has no unit yet.</summary>
    public static float getFormulaChainValue(FormulaType kind, pieces_type type, int playerId)
    {
        if (!mFormulaChains.ContainsKey(kind) || !mFormulaChainsType.TryGetValue(kind, out var byType)) return 0;
        float sum = 0;
        foreach (FormulaDelegatePType provider in byType) sum += provider(kind, type, playerId, sum, pieces_type.pieces_type_none);
        return sum;
    }

    /// <summary>Technology serves ordinary units; a special troop only on the user's side.</summary>
    public bool canGetScenceBuf() => TroopId < 0 || PieceCampId == mBoardLogic.getUserCamp();

    private static void add<T>(Dictionary<FormulaType, List<T>> chains, FormulaType kind, T provider, string name) where T : Delegate
    {
        if (!chains.TryGetValue(kind, out List<T>? providers)) chains.Add(kind, providers = []);
        if (providers.Contains(provider)) Log.Warn($"{name} failed cause repeat,ft={kind}");
        else providers.Add(provider);
    }
}
