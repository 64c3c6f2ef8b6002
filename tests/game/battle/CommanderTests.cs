/*
 * Checks what generals, their skills and the ground give a unit, and how StrengthWords puts the
 * sources into words. Generals are mostly written into GameConfigData.mGeneralDatas, attached to a
 * unit, and read back through getFormulaChainValue, StrengthWords.sources or the tiles in sight.
 * One test plays on a real level with the player's own record in PlayerData, and the last takes
 * SupressData through text and back without any board.
 */
using static Sandtable.Game.Tests.TestBoard;

namespace Sandtable.Game.Tests;

public class CommanderTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void A_general_serves_the_friends_beside_him_as_long_as_he_is_there(bool falls)
    {
        using var battle = new TestBoard(9, 5);
        // Ability and coefficient make a percentage, 5 + 0.5 * level: level 20 gives the leader
        // 15%, and a friend without a general counts as level 0 and gets 5%.
        GameConfigData.mGeneralDatas.Add(7, new GeneralData { m_idx = 7, m_name = "Leader", m_Ability = [5, 0, 0, 0, 0], m_Ability_coe = [0.5f, 0, 0, 0, 0] });
        PiecesLogic leader = battle.add(Rifle, Enemy, 2003), friend = battle.add(Rifle, Enemy, 2004), far = battle.add(Rifle, Enemy, 2006),
            foe = battle.add(Rifle, User, 2002);
        leader.GeneralIdx = 7;
        leader.GeneralLevel = 20;
        // The fields above are set directly, so the manager has to be told of the general by hand.
        GeneralManager.onGeneralAdd(leader);
        Assert.Equal((0.15f, 0.05f, 0f, 0f), (bonus(leader), bonus(friend), bonus(far), bonus(foe)));
        Assert.Equal((leader, null), (GeneralManager.mInstance!.bestFor(friend).commander, GeneralManager.mInstance.bestFor(far).commander));

        Assert.Equal([["Leader: +15%"], ["Leader: +5%"], []], new[] { leader, friend, far }.Select(unit => StrengthWords.sources(unit, true)));

        leader.IsMoved = false; // goes beside the far one
        // Select, find the path, then move: moveToTarget takes the path found by the call before
        // it. From 3005 the leader touches 2006 but no longer 2004.
        leader.selected(leader.mBoardTileLogic!);
        leader.findAndShowAlonePath(battle.tile(3005));
        leader.moveToTarget();
        Assert.Equal((0f, 0.05f), (bonus(friend), bonus(far)));
        (far.GeneralIdx, far.GeneralLevel) = (8, 2); // he lends at the level of the unit's own general
        Assert.Equal(0.06f, bonus(far));
        far.GeneralLevel = 30; // but no more than he has himself
        // Level 30 would give 5 + 15 = 20%, which is cut to the leader's own 15%.
        Assert.Equal(0.15f, bonus(far));
        if (falls) leader.piecesDie(null);
        else leader.removeWithoutDie(""); // the story has other work for him
        Assert.Equal(0, bonus(far));

        static float bonus(PiecesLogic unit) => unit.getFormulaChainValue(FormulaType.Formula_atkPecent, null, null);
    }

    [Fact] public void A_general_who_rises_in_a_battle_leads_at_his_old_level_to_its_end()
    {
        const int general = 108;
        using TestBattle battle = TestBattle.level("Level_Ger_103", prepare: () => PlayerData.addGeneral(general));
        List<PiecesLogic> own = PieceManager.mInstance!.getPiecesByPlayerId(battle.board.getUserPlayerId());
        PiecesLogic unit = own.First(one => one.typeOf(pieces_type.pieces_type_infantry));
        unit.addGeneral(general);
        (int level, float bonus) before = (unit.GeneralLevel, unit.getFormulaChainValue(FormulaType.Formula_atkPecent, null, null));
        unit.mAddedGeneralExp = 3000;
        PlayerData.getGeneralById(general)!.Level = 4;
        unit.payGeneral();
        // Going from level 4 to 5 opens the second skill, which waits in mLearnt.
        Assert.Equal([(general, GameConfigData.mGeneralDatas[general].m_skillIds![1])], battle.board.mLearnt); // the player is yet to hear of it
        Assert.Equal(5, PlayerData.getGeneralById(general)!.Level);
        Assert.Equal(before, (unit.GeneralLevel, unit.getFormulaChainValue(FormulaType.Formula_atkPecent, null, null)));
    }

    [Fact] public void A_general_with_good_eyes_sees_further_at_once()
    {
        using var fixture = new SkillFixture();
        PiecesLogic unit = fixture.test.add(Rifle, User, 5005);
        fixture.test.board.recountSight();
        int seen = unit.mSightTiles.Count;
        SkillFramConfig frame = SkillFixture.frame(EffectType.EffectType_attribute, (int)Effect_Attribut.Attribut_addShiye, "valueNum=1");
        GameConfigData.mGeneralDatas[7] = new GeneralData { m_idx = 7, m_skillIds = [SkillFixture.skill(frame).m_id], m_skillUnlockLevel = [0] };
        unit.addGeneral(7);
        // On the six-sided grid a radius of 2 covers 1 + 6 + 12 = 19 tiles, and one step more adds
        // 18. No recountSight follows addGeneral here, so adding the general must itself bring the
        // recount.
        Assert.Equal((19, 37), (seen, unit.mSightTiles.Count));
    }

    [Fact] public void A_card_names_the_skills_and_the_ground_behind_a_value()
    {
        using var fixture = new SkillFixture();
        fixture.test.board.changeMapData([fixture.test.tile(5005)], Forest, null);
        PiecesLogic unit = fixture.test.add(Rifle, User, 5005);
        // valueType 1 comes out as a percentage and 0 as a plain amount, hence +12% and -4 below.
        SkillFramConfig bolder = SkillFixture.frame(EffectType.EffectType_attribute, (int)Effect_Attribut.Attribut_addAtk, "valueNum=12|valueType=1");
        SkillFramConfig exposed = SkillFixture.frame(EffectType.EffectType_attribute, (int)Effect_Attribut.Attribut_reduceDefend, "valueNum=4|valueType=0");
        SkillConfig skill = SkillFixture.skill(bolder, exposed);
        skill.m_name = "Assault";
        GameConfigData.mGeneralDatas[7] = new GeneralData { m_idx = 7, m_name = "Leader", m_skillIds = [skill.m_id], m_skillUnlockLevel = [0] };
        unit.addGeneral(7);
        Assert.Contains("Assault: +12%", StrengthWords.sources(unit, true));
        Assert.Contains("Assault: -4", StrengthWords.sources(unit, false));
        Assert.Contains(StrengthWords.sources(unit, false), line => line.StartsWith(Msg.getMsgByKey("key_groundHere")));
    }

    [Fact] public void The_table_of_classes_comes_back_from_its_text()
    {
        var table = new SupressData();
        Assert.True(table.import("单位类型,a,b,\na,1,1.5,\nb,,0.5,\n"));
        Assert.Equal([1, 1.5f, 0, 0.5f], table.m_piecesSupressData!);
        // Writing three classes from four values has to take the old table as 2 by 2. Pairs with
        // c, for which there is no value, become -1, and b against a moves from index 2 to index
        // 3.
        string text = SupressData.write(["a", "b", "c"], table.m_piecesSupressData!);
        // Row a is one value short: the import is refused and the table keeps its four values.
        Assert.False(table.import("单位类型,a,b,\na,1,\nb,1,1,\n"));
        Assert.Equal(4, table.m_piecesSupressData!.Length);
        Assert.False(table.import("单位类型,a,\na,x1,\n")); // no number
        Assert.True(table.import(text));
        Assert.Equal([1, 1.5f, -1, 0, 0.5f, -1, -1, -1, -1], table.m_piecesSupressData!);
    }
}
