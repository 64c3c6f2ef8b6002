namespace Sandtable.Game;

/// <summary>
/// What a battle does to the player's profile. It is collected here and handed over when the battle is saved and when it
/// ends: a turn that is given up has taught, killed and cost nothing, however the game was left.
/// </summary>
public sealed partial class BoardLogic
{
    private readonly List<Action> mBrought = [];

    /// <summary>Cures spent in this battle; the profile learns of them with the rest.</summary>
    public int mCuresUsed;

    /// <summary>Skills that generals have learnt and the player has not been told of.</summary>
    public readonly List<(int general, int skill)> mLearnt = [];

    /// <summary>The experience that the battle has given to generals, and the levels that they have reached by it.</summary>
    public readonly OrderedDictionary<int, int> mTaught = [], mRisen = [];

    /// <summary>What was done before this round is in the profile already.</summary>
    private int mHandedOver;

    /// <summary>Something for the profile, such as progress of a task.</summary>
    public void bring(Action deed) => mBrought.Add(deed);

    /// <summary>Before the first turn: what the profile knows of this battle.</summary>
    private void recallProfile()
    {
        if (!Global.mIsRemuseGame && Global.m_curSelectCamp != CampType.campType_teach) PlayerData.clearTroopMedalCureData();
        mCuresUsed = PlayerData.UsedMedalToCureTroopTimes;
        if (!Global.mIsLoadLevelRecord || levelData() is not { } level) return;
        LevelSaveManager known = LevelSaveManager.Instance;
        if (known.isOf(Global.m_curSelectCamp, level.mId, Global.m_diffMode)) mHandedOver = known.handedOver;
        if (RoundCount < mHandedOver) mCuresUsed = known.curesInSave;
        known.curesInSave = mCuresUsed;
        // The board is right about wounds: the profile may know of a later turn that never reached the disk
        foreach (PiecesLogic unit in mTroopInBoard.Values) unit.noteTroopHp();
        noteWoundsInProfile();
    }

    /// <summary>
    /// Hands over what was done before a round. When the battle has fallen behind the profile, because its own save was lost,
    /// the rounds that are played again bring nothing twice.
    /// </summary>
    private void handOver(int round)
    {
        PiecesLogic[] units = unitsOf(getUserPlayerId());
        if (round > mHandedOver)
        {
            mHandedOver = round;
            foreach (PiecesLogic unit in units) unit.payGeneral();
            noteTroopsInProfile();
            foreach (Action deed in mBrought) deed();
        }
        else
        {
            foreach (PiecesLogic unit in units) unit.forgetLessons();
            foreach (SpecialTroopTempData note in troopTmpDic.Values)
                if (PlayerData.getTroopData(note.m_id) is { } troop) (note.m_level, note.m_exp) = (troop.getLevel(), troop.getExp());
        }
        mBrought.Clear();
        noteWoundsInProfile();
        (PlayerData.MedalToCureTroopPropCount, PlayerData.UsedMedalToCureTroopTimes) = (TroopCure.held(this), mCuresUsed);
    }

    /// <summary>Special troops keep what they have learnt.</summary>
    private void noteTroopsInProfile()
    {
        foreach (SpecialTroopTempData note in troopTmpDic.Values)
        {
            if (PlayerData.getTroopData(note.m_id) is not { } troop) continue;
            Global.markTroopUpgrade(troop.getLevel(), note.m_level, troop.m_piecesId);
            troop.setLevel(note.m_level);
            troop.setExp(note.m_exp);
            troop.dealHistroyFileTroopItemLevel();
        }
    }

    private void noteWoundsInProfile()
    {
        foreach (SpecialTroopTempData note in troopTmpDic.Values) PlayerData.getTroopData(note.m_id)?.setHpPercent(note.m_hpPercent);
    }
}
