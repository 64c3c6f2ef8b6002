namespace Sandtable.Game.Tests;

/// <summary>The user's special troops go into a battle, learn there, and come home.</summary>
public class SpecialTroopTests
{
    [Fact] public void A_troop_fights_and_brings_home_what_it_has_become()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_103", prepare: () =>
            Global.m_troopIdxInGame = [PlayerData.addSpecialTroop(CampType.campType_Axis, "Fox", 1101, 1).m_idx]);
        SpecialTroop troop = PlayerData.getTroopData(Global.m_troopIdxInGame![0])!;
        PiecesLogic unit = Assert.Single(battle.board.mTroopInBoard.Values);
        Assert.Contains(unit.getTileId(), battle.board.mPlayerDeployTile);
        Assert.False(unit.IsMoved || unit.mBoardTileLogic!.isInFog());
        Assert.True(PlayerData.isTroopUsed(troop.m_idx));

        unit.addExp(unit, 5000, false);
        unit.setHp(unit.getMaxHp() / 2);
        Assert.NotEqual(unit.Rank, troop.getLevel());
        battle.playUntil(2, () => unit.mPiecesData.m_curHp = Math.Max(unit.mPiecesData.m_curHp, 1));
        Assert.Equal(battle.board.troopTmpDic[troop.m_idx].m_level, troop.getLevel());
        int level = troop.getLevel();
        battle.resume();
        unit = Assert.Single(battle.board.mTroopInBoard.Values);
        Assert.Equal((level, troop.m_idx), (unit.Rank, unit.TroopId));

        battle.board.IsSelfPlaying = true; // no level to be opened by it
        battle.board.GameOver(true);
        Assert.Equal(1, troop.m_battleNum);
        Assert.False(PlayerData.isTroopUsed(troop.m_idx));
        Assert.False(File.Exists(Global.mWritePath + BoardLogic.GetSaveFileName()));
    }

    [Fact] public void A_battle_lost_in_its_first_round_sends_the_wounded_home_with_their_time()
    {
        SpecialTroopRecover.InitReCoverConfig(); // as the loading of a profile does
        using TestBattle battle = TestBattle.level("Level_Ger_103", prepare: () =>
            Global.m_troopIdxInGame = [PlayerData.addSpecialTroop(CampType.campType_Axis, "Fox", 1101, 1).m_idx]);
        PiecesLogic unit = Assert.Single(battle.board.mTroopInBoard.Values);
        SpecialTroop troop = unit.getTroopData()!;
        PlayerData.removeAllUsedToopInLevel();
        troop.m_RecoverTime = 0;
        unit.setHp(unit.getMaxHp() / 2);
        battle.board.GameOver(false);
        Assert.NotEqual(0, troop.m_RecoverTime);
    }

    /// <summary>Its page counts all that a battle counts: general, skills, technologies and supporter.</summary>
    [Theory, InlineData(1101), InlineData(1220)]
    public void A_troop_is_as_strong_on_its_page_as_in_battle(int kind)
    {
        using TestBattle battle = TestBattle.level("Level_Ger_103", prepare: () =>
        {
            foreach (int id in GameConfigData.mScienceData.Keys) PlayerData.addScienceByCamp(id, CampType.campType_Axis);
            SpecialTroop made = PlayerData.addSpecialTroop(CampType.campType_Axis, "Fox", kind, 1),
                supporter = PlayerData.addSpecialTroop(CampType.campType_Axis, "Owl", kind, 1);
            List<int> skills = [.. ConstantData.troopSkillDic[Global.getMainPieceType(TroopValues.unitOf(made).mType)].Where(alwaysHolds)];
            for (int slot = 0; slot < Math.Min(skills.Count, 5); slot++) made.addExtraSkillId(slot, skills[slot]);
            made.setLevel(22);
            AwakeningManager.Instance.AddAwakengingTroop(made.m_idx);
            AwakeningManager.Instance.AddFollowToAwakening(made.m_idx, supporter.m_idx);
            foreach (int general in GameConfigData.mGeneralDatas.Keys) PlayerData.addGeneral(general);
            Global.m_troopIdxInGame = [made.m_idx];
        });
        PiecesLogic unit = Assert.Single(battle.board.mTroopInBoard.Values);
        PieceManager.mInstance!.getPieceDatasByCamp(unit.PieceCampId).FindAll(other => other != unit).ForEach(other => other.removeWithoutDie(""));
        SpecialTroop troop = unit.getTroopData()!;
        Assert.Equal(TroopValues.of(troop).life, unit.getMaxHp(), 2);
        foreach (General general in PlayerData.mGeneralDatas.Values.Where(one => one.getSkillIndex().All(alwaysHolds)).ToList())
        {
            TroopShow.bindGeneral(troop, general.m_idx);
            GeneralManager.mInstance!.mRangeAbility.Clear();
            unit.addGeneral(general.m_idx);
            TroopValues page = TroopValues.of(troop);
            Assert.Equal(((int)page.attack, (int)page.defence), unit.shownStrengthBeside(unit));
        }

        static bool alwaysHolds(int skillId) => !GameConfigData.mSkillConfig.TryGetValue(skillId, out SkillConfig? skill)
            || skill.m_frameList.TrueForAll(frame => frame.m_effectCondition == SkillTrigger.skillTrigger_none);
    }

    [Fact] public void Whoever_a_briefing_offers_can_take_part()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_101");
        foreach (LevelData level in GameConfigData.mLevelDatas.Values.SelectMany(levels => levels)
            .Where(level => level.mAddTroopType.Exists(type => type >= 0)))
            for (int mode = 1; mode <= 3; mode++)
            {
                var places = new TroopPlaces(BoardData.loadFromFile(Path.Combine(Files.Content, $"{level.mPrefab.Split('/')[^1]}_{mode}.assets"), null, false));
                foreach (PiecesConfig type in GameConfigData.mPiecesConfig.Values)
                    if (type.ConscriptionPrice > 0 && ui_missionDetail.isCanAddTroop(level, type))
                        Assert.True(places.canAct(type), $"{type.mName} on {level.mPrefab}, {mode}");
            }
    }

    /// <summary>One of the marked tiles lies in the strait.</summary>
    [Fact] public void A_tank_is_not_put_into_the_sea()
    {
        using TestBattle battle = TestBattle.level("Level_SU_304");
        SpecialTroop tank = PlayerData.addSpecialTroop(CampType.campType_Ussr, "Bear", 3230, 1);
        for (int i = 0; i < 9 && battle.board.deployTroop(tank, 0, 0, 0) is { } unit; i++)
            Assert.NotEqual(pieces_type.pieces_type_haiyang, unit.mBoardTileLogic!.mTile.mPieces[^1].config.mType);
        Assert.Contains(battle.board.mPlayerDeployTile, id => battle.board.getTileDataByIdx(id)!.getTopPieces() == null);
    }

    [Theory, InlineData(true, 0), InlineData(false, 1)]
    public void A_troop_goes_down_with_its_transport_or_comes_home_in_it(bool falls, float life)
    {
        using TestBattle battle = TestBattle.level("Level_Ger_103", prepare: () =>
            Global.m_troopIdxInGame = [PlayerData.addSpecialTroop(CampType.campType_Axis, "Fox", 1101, 1).m_idx]);
        PiecesLogic unit = Assert.Single(battle.board.mTroopInBoard.Values);
        SpecialTroop troop = unit.getTroopData()!;
        PiecesLogic truck = PieceManager.mInstance!.getPiecesByPlayerId(battle.board.getUserPlayerId()).First(one => one != unit && !one.isBuildPiece());
        BoardTileLogic tile = unit.mBoardTileLogic!;
        truck.Zhuangzai(unit);
        tile.removePieces(unit);
        unit.CurBoardTileLogic = null;
        if (falls) truck.piecesDie(null);
        else truck.removeWithoutDie(""); // the story has other work for it
        Assert.False(TroopCure.isOffered(battle.board));
        battle.board.GameOver(false);
        Assert.Equal(life, troop.getHpPercent());
    }

    /// <summary>The troop page, the unit on the board and the unit that has just risen name the same full life.</summary>
    [Fact] public void A_supported_troop_has_one_life()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_103", prepare: () =>
        {
            SpecialTroop led = PlayerData.addSpecialTroop(CampType.campType_Axis, "Fox", 1101, 1);
            SpecialTroop support = PlayerData.addSpecialTroop(CampType.campType_Axis, "Owl", 1101, 1);
            led.setLevel(20);
            led.setExp(PiecesLogic.expByJunJieLevel(20));
            support.setLevel(30);
            AwakeningManager.Instance.AddAwakengingTroop(led.m_idx);
            AwakeningManager.Instance.AddFollowToAwakening(led.m_idx, support.m_idx);
            Global.m_troopIdxInGame = [led.m_idx];
        });
        PiecesLogic unit = Assert.Single(battle.board.mTroopInBoard.Values);
        SpecialTroop troop = unit.getTroopData()!;
        Assert.Equal(troop.getBaseHp(), unit.getMaxHp());
        unit.addExp(unit, PiecesLogic.expByJunJieLevel(22) - PiecesLogic.expByJunJieLevel(20), false);
        troop.setLevel(22);
        float life = troop.getBaseHp();
        AwakeningManager.Instance.ResetData();
        Assert.Equal((22, life), (unit.Rank, unit.getMaxHp()));
    }

    [Fact] public void At_level_20_a_troop_learns_no_more_until_it_is_awakened()
    {
        using TestBattle battle = TestBattle.level("Level_Ger_103", prepare: () =>
        {
            SpecialTroop made = PlayerData.addSpecialTroop(CampType.campType_Axis, "Fox", 1101, 1);
            made.setLevel(20);
            made.setExp(PiecesLogic.expByJunJieLevel(20));
            Global.m_troopIdxInGame = [made.m_idx];
        });
        PiecesLogic unit = Assert.Single(battle.board.mTroopInBoard.Values);
        int lesson = PiecesLogic.expByJunJieLevel(22) - PiecesLogic.expByJunJieLevel(20);
        unit.addExp(unit, lesson, false);
        Assert.Equal(20, unit.Rank);
        AwakeningManager.Instance.AddAwakengingTroop(unit.TroopId);
        unit.addExp(unit, lesson, false);
        AwakeningManager.Instance.ResetData();
        Assert.Equal(22, unit.Rank);
    }
}
