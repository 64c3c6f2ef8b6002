namespace Sandtable.Game;

public sealed partial class BoardData
{
    public TurnData CurTurnData => m_trunData!;
    public int CurRoundCamp => m_trunData!.m_curRoundCamp;
    public int RoundCount => m_trunData!.m_RoundCount;
    public int CampDataCount => mCampData.Count;

    /// <summary>A computer player's turn.</summary>
    public bool isAiContral() => m_trunData!.m_curRoundPlayerId != m_trunData.m_userData.m_myPlayerId;

    /// <summary>The turn of a computer player on the user's side.</summary>
    public bool isAiFriendAiControl() =>
        m_trunData!.m_curRoundPlayerId != m_UserPlayerId && m_trunData.m_curRoundCamp == m_trunData.m_userData.m_myCamp;

    public Player? getPlayerById(int playerId)
    {
        foreach (CampData camp in mCampData)
            foreach (Player player in camp.mControllers)
                if (player.mId == playerId) return player;
        return null;
    }

    public CampData? getCampDataByPlayerId(int playerId) =>
        playerId < 0 ? null : mCampData.Find(camp => camp.getIndexOfPlayerById(playerId) >= 0);

    public int getCampIdByPlayerId(int playerId) => getCampDataByPlayerId(playerId)?.mId ?? -1;

    public int getUserCampId() => getPlayerById(m_UserPlayerId)!.mCampId;

    public int getPlayerCamp() => getUserCampId();

    public int getCampDataIndex(CampData camp) => mCampData.IndexOf(camp);

    public CampData? getCampDataByIndex(int index) => (uint)index < (uint)mCampData.Count ? mCampData[index] : null;

    public void addCampData(CampData camp) => mCampData.Add(camp);

    public int getMaterialNum(materials type) => m_trunData!.m_userData.m_materials[(int)type];

    /// <summary>Negative amounts spend; the stock has no bounds, so the caller asks first.</summary>
    public void addMaterial(materials type, int num) => m_trunData!.m_userData.m_materials[(int)type] += num;

    /// <summary>The turn record with which a new level opens: the user's player has the first turn of round 0.</summary>
    public void createTurnData(int gold, int oil, int steel)
    {
        Player user = getPlayerById(m_UserPlayerId)!;
        m_trunData = new TurnData
        {
            m_firstRoundPlayerId = m_UserPlayerId,
            m_curRoundPlayerId = m_UserPlayerId,
            m_curRoundCamp = user.mCampId,
            m_userData = new ResourceDataInGame
            {
                m_materials = [gold, oil, steel, 0],
                m_myCountry = user.mCountryId,
                m_myCamp = user.mCampId,
                m_myPlayerId = user.mId,
            },
        };
    }
}
