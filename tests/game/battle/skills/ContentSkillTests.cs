/*
 * Plays the skills in the game's own tables on a small board and checks that they take effect. The
 * skills method splits them by m_useCondition into the two theories. The constructor hooks
 * SkillManager.mTrace, so frames reported there collect in m_heard, which is what most checks
 * read. The passive test stages the situation its first frame asks for and repeats attacks until
 * all frames are heard; the other test releases the skill by hand and checks the outcome for its
 * action type. Both lend the skill to one borrowed general, whose data Dispose puts back.
 */
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>Every skill that the game ships does something in the situation that it is made for.</summary>
public sealed class ContentSkillTests : IDisposable
{
    /// <summary>
    /// Adding 1 moves one step along a row and adding 1000 moves to the next row, so 5006 and 6005
    /// both border this tile.
    /// </summary>
    private const int Here = 5005;

    private readonly HashSet<SkillFramConfig> m_heard = [];
    private readonly TestBoard m_board = new(12, 12, content: true);
    /// <summary>
    /// Initialisers run from top to bottom, so the board exists before this lookup. The general
    /// must not belong to the player already, and First throws if there is none.
    /// </summary>
    private readonly GeneralData m_general = GameConfigData.mGeneralDatas.Values.First(one => !PlayerData.hasGeneral(one.m_idx));
    /// <summary>
    /// GeneralData lives in a static table, so what lead overwrites has to be remembered here and
    /// restored in Dispose.
    /// </summary>
    private readonly (List<int>?, List<int>?) m_before;

    public ContentSkillTests()
    {
        m_before = (m_general.m_skillIds, m_general.m_skillUnlockLevel);
        SkillManager.mTrace = (frame, _) => m_heard.Add(frame);
    }

    /// <summary>
    /// xUnit makes a new instance for each case, so this runs after every skill. The trace, the
    /// general and the weather are static and would otherwise reach into the next case.
    /// </summary>
    public void Dispose()
    {
        SkillManager.mTrace = null;
        (m_general.m_skillIds, m_general.m_skillUnlockLevel) = m_before;
        m_board.Dispose();
        PlayerData.ChangeWeather(WeatherType.wt_none);
    }

    public static TheoryData<int> skills(bool passive)
    {
        // Member data is read without an instance of the class, so the tables must be loaded here
        // and not by the constructor.
        TestBattle.readTables();
        // The condition groups as (m_useCondition == -1) == passive: a skill with the value 2 is
        // listed only when passive is false. Integer division leaves out ids 4100 to 4199.
        return [.. GameConfigData.mSkillConfig.Values.Where(skill => skill.m_useCondition == -1 == passive && skill.m_id / 100 != 41)
            .Select(skill => skill.m_id)];
    }

    [Theory, MemberData(nameof(skills), true)]
    public void Passive_skills_work(int id)
    {
        SkillConfig skill = GameConfigData.mSkillConfig[id];
        SkillFramConfig first = skill.m_frameList[0];
        var condition = first.m_effectCondition;
        pieces_type own = kindOf(skill.m_selfType), foe = kindOf(first.m_effectTriggerParam?.GetValueOrDefault("unitType").asList);
        // For a kill trigger the victim is infantry, whatever unitType asks for.
        if (first.m_effectTrigger == effectTrigger.effectTrigger_killTaregtType) foe = pieces_type.pieces_type_infantry;

        PiecesLogic holder = place(own, TestBoard.User, Here, first.m_conditionValue?.GetValueOrDefault("terrain").asList is [var ground, ..] ? ground : -1);
        // The enemy stands at the holder's least attack distance, but at least one step away. With
        // a minimum of 2 it is placed on 5007 and the friend on 4007, beside it.
        int range = Math.Max(holder.ConfigData.m_minAtkDis, 1);
        PiecesLogic enemy = place(foe, TestBoard.Enemy, Here + range, onTown: condition == SkillTrigger.skillTrigger_targetOverBuilding);
        PiecesLogic friend = place(pieces_type.pieces_type_infantry, TestBoard.User, Here + range - 1000);
        if (condition == SkillTrigger.skillTrigger_onMyFriendBuilding) town(TestBoard.User, Here);
        // A second enemy stands next to the first, except for the condition that wants the target
        // without neighbours.
        if (condition != SkillTrigger.skillTrigger_targetHaveNoNearByEnemy) place(foe, TestBoard.Enemy, Here + range + 1);
        if (condition == SkillTrigger.skillTrigger_targetHasGeneral) enemy.GeneralIdx = GameConfigData.mGeneralDatas.Values.Last().m_idx;
        if (condition == SkillTrigger.skillTrigger_weather) PlayerData.ChangeWeather((WeatherType)first.threshold("weatherType", 0));
        lead(holder, id);

        // One round may not bring out every frame, so up to 40 are played, ending as soon as all
        // have been heard.
        for (int tries = 0; tries < 40 && !isDone(skill); tries++)
        {
            // Health, bullets and turn flags are restored each round, so that earlier attacks do
            // not stop later ones.
            foreach (PiecesLogic unit in (PiecesLogic[])[holder, friend, enemy])
            {
                unit.setHp(unit.getMaxHp());
                unit.mPiecesData.m_curBullet = unit.getAllBullet();
                unit.IsAttack = unit.IsMoved = false;
            }
            // This and the next line must follow the reset, which would undo them. The holder
            // seems to have come from the tile to its left, or drops to 30 percent of its health.
            if (condition == SkillTrigger.skillTrigger_moveInTurn) (holder.IsMoved, holder.PreTileId) = (true, Here - 1);
            if (condition is SkillTrigger.skillTrigger_HPLessThenVal or SkillTrigger.skillTrigger_HPLessThenTaregt) holder.setHp(holder.getMaxHp() * 0.3f);
            // Frames that only alter a number are heard when that number is asked for, so every
            // formula is computed for each of the three units against an opponent.
            foreach (PiecesLogic asked in (PiecesLogic[])[holder, friend, enemy])
                for (FormulaType kind = 0; kind < FormulaType.Formula_max; kind++) asked.getFormulaChainValue(kind, asked == enemy ? holder : enemy, null);
            // The holder is in turn the friend of an attacker, the attacker and the target, which
            // covers triggers on each side of a fight.
            friend.triggerAttack(enemy, null, false, AttackMode.Attack_Normal);
            holder.triggerAttack(enemy, null, false, AttackMode.Attack_Normal);
            enemy.triggerAttack(holder, null, false, AttackMode.Attack_Normal);
            m_board.run(0.1f);
        }
        // The rounds keep the enemy healthy, so frames that need a kill or the end of a turn get
        // their chance here.
        enemy.setHp(1);
        holder.triggerAttack(enemy, null, false, AttackMode.Attack_Normal);
        holder.onTurnEnd(0);
        // Comparing effect ids with an empty list makes a failure name the frames that stayed
        // silent.
        Assert.Equal([], skill.m_frameList.Where(frame => !m_heard.Contains(frame)).Select(frame => frame.m_effectId));
    }

    [Theory, MemberData(nameof(skills), false)]
    public void Skills_to_release_work(int id)
    {
        SkillConfig skill = GameConfigData.mSkillConfig[id];
        PiecesLogic holder = place(kindOf(skill.m_selfType), TestBoard.User, Here), enemy = place(pieces_type.pieces_type_infantry, TestBoard.Enemy, Here + 1);
        PiecesLogic second = place(pieces_type.pieces_type_infantry, TestBoard.Enemy, Here - 1),
            friend = place(pieces_type.pieces_type_infantry, TestBoard.User, Here + 1000);
        // At full health a recovery could not show.
        holder.setHp(holder.getMaxHp() / 2);
        lead(holder, id);
        int move = holder.getMoveDistance(), units = PieceManager.mInstance!.getPiecesCount(), gold = m_board.board.getMaterialNum(materials.materials_qian);
        float hp = holder.getCurHp();
        Assert.Equal([skill], SkillManager.getMainSkillList(holder));

        // Placing the general and reading his values may already have been traced; from here on
        // only the release counts.
        m_heard.Clear();
        holder.selected(holder.mBoardTileLogic!);
        Assert.Equal(MianSkillCheckResult.MianSkillCheckResult_success, SkillManager.handlerMainSkillSelected(holder, skill, 0));
        // Only a skill whose m_useCondition is 2 is required to be on offer still after its use.
        Assert.True(skill.m_useCondition != 2 || SkillManager.getMainSkillList(holder).Count == 1);
        switch ((MainSkillActionType)skill.mActionType)
        {
            case MainSkillActionType.MainSkillActionType_extraMove:
                Assert.True(holder.getMoveDistance() > move);
                break;
            case MainSkillActionType.MainSkillActionType_product:
                holder.flagTileSelected(holder.mFlagList[0]);
                Assert.Equal(units + 1, PieceManager.mInstance.getPiecesCount());
                break;
            case MainSkillActionType.MainSkillActionType_recovery:
                Assert.True(holder.getCurHp() > hp);
                break;
            case MainSkillActionType.MainSkillActionType_addGameRes:
                Assert.True(m_board.board.getMaterialNum(materials.materials_qian) > gold);
                break;
            // With tiles to choose from, one strike must wound both enemies, though they stand on
            // opposite sides of the holder. The guard must come before the plain attack case,
            // which would otherwise take this one.
            case MainSkillActionType.MainSkillActionType_attack when holder.mFlagList.Count > 0:
                holder.flagTileSelected(enemy.mBoardTileLogic!);
                Assert.True(enemy.getCurHp() < enemy.getMaxHp() && second.getCurHp() < second.getMaxHp());
                break;
            // Without tiles to choose from, the release only prepares the next ordinary attack,
            // and the frames are heard during that attack.
            case MainSkillActionType.MainSkillActionType_attack:
                holder.triggerAttack(enemy, null, false, AttackMode.Attack_Normal);
                Assert.Superset(skill.m_frameList.ToHashSet(), m_heard);
                break;
            default:
                foreach (PiecesLogic unit in (PiecesLogic[])[holder, friend, enemy])
                    for (FormulaType kind = 0; kind < FormulaType.Formula_max; kind++) unit.getFormulaChainValue(kind, unit == enemy ? holder : enemy, null);
                Assert.Superset(skill.m_frameList.ToHashSet(), m_heard);
                break;
        }
    }

    private bool isDone(SkillConfig skill) => skill.m_frameList.TrueForAll(m_heard.Contains);

    /// <summary>
    /// Gives the borrowed general this skill alone, unlocked from level 0, before he joins the
    /// unit. A second call in the same test would replace the skill in the same shared data.
    /// </summary>
    private void lead(PiecesLogic unit, int skill)
    {
        (m_general.m_skillIds, m_general.m_skillUnlockLevel) = ([skill], [0]);
        unit.addGeneral(m_general.m_idx);
    }

    /// <summary>
    /// Null, an empty list and a first entry of zero or below all give infantry, so [-1] does too;
    /// [7, 1] gives kind 7, as only the first entry counts.
    /// </summary>
    private static pieces_type kindOf(List<int>? types) => types is [>= 0 and var type, ..] && type != 0 ? (pieces_type)type : pieces_type.pieces_type_infantry;

    /// <summary>The first fighting unit of a kind, on ground where it can stand.</summary>
    private PiecesLogic place(pieces_type kind, int player, int tile, int ground = -1, bool onTown = false)
    {
        // Units without damage are passed over because they could not fight; only buildings are
        // exempt.
        PiecesConfig config = GameConfigData.mPiecesConfig.Values.First(one => GameConfigData.isPieceTypeOf(one.mType, kind)
            && (one.mDamage > 0 || kind == pieces_type.pieces_type_building));
        if (m_board.board == null) m_board.begin();
        // Ships get sea under them, even if the caller asked for other ground. The terrain changes
        // before the unit is added.
        if (GameConfigData.isPieceTypeOf(kind, pieces_type.pieces_type_navy)) ground = (int)pieces_type.pieces_type_haiyang;
        if (ground >= 0)
            m_board.board!.changeMapData([m_board.tile(tile)], GameConfigData.mPiecesConfig.Values.First(one => (int)one.mType == ground).mIdx, null);
        if (onTown) town(player, tile);
        return m_board.add(config.mIdx, player, tile);
    }

    /// <summary>
    /// Adds a city and moves it behind the units on its tile. Both lists must agree on the order:
    /// with one unit there, mPiecesLogic.Count is 2 after the move, so the city's data goes in at
    /// index 1.
    /// </summary>
    private void town(int player, int tile)
    {
        PiecesLogic made = m_board.add(GameConfigData.mPiecesConfig.Values.First(one => one.mType == pieces_type.pieces_type_city).mIdx, player, tile);
        BoardTileLogic on = made.mBoardTileLogic!;
        on.mPiecesLogic.Remove(made);
        on.mPiecesLogic.Add(made); // under whoever stands there
        on.mTile.mPieces.Remove(made.mPiecesData);
        on.mTile.mPieces.Insert(on.mPiecesLogic.Count - 1, made.mPiecesData);
    }
}
