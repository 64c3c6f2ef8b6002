namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public partial struct GameTaskData
{
    public void saveToFile(ByteWriter writer) => pass(new ProfileStream(writer));

    public void loadFromFile(ByteReader reader)
    {
        this = default;
        pass(new ProfileStream(reader, walksPast: false));
    }

    public readonly int getPiecesGuid(int index) => TaskTargets.at(mPiecesGuids, index);
    public readonly int PiecesNum => mPiecesGuids?.Length ?? 0;
    public readonly int tileListNum => m_tileListId?.Length ?? 0;
    public int TargetValue { readonly get => mTargetValue; set => mTargetValue = value; }
    public int AliveType { readonly get => m_alivetype; set => m_alivetype = value; }
    public int AliveValue { readonly get => m_alivevalue; set => m_alivevalue = value; }
    public int KillEnemyValue { readonly get => m_killEnemyValue; set => m_killEnemyValue = value; }
    public int ProductBuildingValue { readonly get => m_productorBuildValue; set => m_productorBuildValue = value; }
    public int GoldResourceNum { readonly get => mGoldResource; set => mGoldResource = value; }
    public int OilResourceNum { readonly get => mOilResource; set => mOilResource = value; }
    public int IronResourceNum { readonly get => mIronResource; set => mIronResource = value; }
}
