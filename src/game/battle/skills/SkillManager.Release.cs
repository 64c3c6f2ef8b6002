/*
 * Carries out an active skill once the player has picked it. handlerMainSkillSelected checks the
 * skill and hands it to release, which branches on the action type: apply resolves it at once, the
 * choose methods offer tiles and finish the work in a callback when one is tapped, and a
 * strengthened attack is left for the unit's next attack. What is in force is kept in the list of
 * used skills, which resolving consults, so booking a skill must come before resolving it. Most
 * paths close with finish, which clears the prepared skill and selects the unit anew.
 */
namespace Sandtable.Game;

/// <summary>What follows when the player releases an active skill: at once, after the choice of a tile, or with the next attack or move.</summary>
public sealed partial class SkillManager
{
    public static MianSkillCheckResult handlerMainSkillSelected(PiecesLogic unit, SkillConfig skill, int skillLevel)
    {
        // The earlier selection is dropped before the new skill is checked, so a refusal does not
        // leave the old one prepared.
        MainSkillUnSelect();
        MianSkillCheckResult result = readyUseMainSkill(unit, skill);
        if (result == MianSkillCheckResult.MianSkillCheckResult_success) mInstance!.release(unit, skill, skillLevel);
        else reselect(unit); // the search for targets has changed what it can strike
        return result;
    }

    private void release(PiecesLogic unit, SkillConfig skill, int level)
    {
        // Resolving a strategy skill for other units takes its level from this field, so it is set
        // before any branch can resolve.
        if (skill == mCurUsedStrategySkill) mCurStrategySkillLevel = level;
        // The first frame steers the whole release; a skill without frames would throw here.
        SkillFramConfig first = skill.m_frameList[0];
        bool playerChooses = first.m_targetCondition == (int)TargetCondition.TargetCondition_playerChoose;
        switch ((MainSkillActionType)skill.mActionType)
        {
            case MainSkillActionType.MainSkillActionType_attack:
                if (!strengthensAttack(skill)) chooseFirstTarget(unit, skill, level);
                break; // any other waits for the unit's next attack
            // The two cases with a choice must precede the general one for the same action types,
            // since the first match wins.
            case MainSkillActionType.MainSkillActionType_recovery when playerChooses:
                chooseFriend(unit, skill, level);
                break;
            case MainSkillActionType.MainSkillActionType_product when playerChooses:
                choosePlace(unit, skill, level);
                break;
            case MainSkillActionType.MainSkillActionType_recovery or MainSkillActionType.MainSkillActionType_product
                or MainSkillActionType.MainSkillActionType_addGameRes or MainSkillActionType.MainSkillActionType_none:
                apply(unit, skill);
                break;
            case MainSkillActionType.MainSkillActionType_extraMove:
                // The sum is stored, not just the bonus: valueNum 2 on a move distance of 3 gives
                // 5. Selecting again comes after it, so that the selection is built with the new
                // distance.
                unit.mSkillMoveDistance = first.wholeParam("valueNum", level) + unit.getMoveDistance();
                reselect(unit);
                break;
            case MainSkillActionType.MainSkillActionType_changeAttribute:
                // Here a turn of 0 is enough to stay, while lasts asks for more than 0: turns of
                // [0] stay but do not last. A frame without turns counts as not staying.
                bool stays = skill.m_frameList.Exists(frame => frame.m_turn?.Exists(turns => turns >= 0) == true);
                if (!stays) spend(unit, skill);
                else
                {
                    unit.mPiecesData.addUsedMainSkill(skill.m_id, mBoardLogic.RoundCount);
                    addUsedMainSkill(unit, skill);
                }
                finish(unit);
                BroadcastCenter.BoradCast(ConstantData.TRIGGERUPDATEMIWU, DataBundle.getDefaultBundle().setValue("targetPieces", unit));
                break;
        }
        // Books a strategy skill that no branch has booked yet, even if the choice of a tile is
        // still open. When apply has already ended the skill, mCurUsedStrategySkill is null and
        // the comparison returns here, so it is not booked again.
        if (skill != mCurUsedStrategySkill || existUsedMianSkill(unit, skill)) return;
        addUsedMainSkill(unit, skill);
        unit.mPiecesData.addUsedMainSkill(skill.m_id, mBoardLogic.RoundCount);
    }

    /// <summary>An order for the unit's next attack, not one that attacks by itself.</summary>
    private static bool strengthensAttack(SkillConfig skill) =>
        skill.mActionType == (int)MainSkillActionType.MainSkillActionType_attack && !attacksByItself(skill);

    /// <summary>
    /// Only the first frame is looked at, and an empty list gives false.
    /// </summary>
    private static bool attacksByItself(SkillConfig skill) => skill.m_frameList is [var first, ..]
        && first.m_effectType == EffectType.EffectType_triggerAction && first.m_effectId == (int)Effect_AtionTrigger.Effect_AtionTrigger_AttackRound;

    /// <summary>
    /// Turns of [0] do not last, [0, 2] do; a frame with null turns never does.
    /// </summary>
    private static bool lasts(SkillConfig skill) => skill.m_frameList.Exists(frame => frame.m_turn?.Exists(turns => turns > 0) == true);

    private void apply(PiecesLogic unit, SkillConfig skill)
    {
        // Must precede the resolving, which skips an active skill that is not among the used ones.
        addUsedMainSkill(unit, skill);
        unit.mPiecesData.addUsedMainSkill(skill.m_id, mBoardLogic.RoundCount);
        // The true marks the moment of use; without it, frames whose turns begin with 0 would be
        // held back for the special kinds of active skill.
        handlePiecesSkill(unit, null, true);
        // A skill without later turns leaves the used list at once, or the next resolving of this
        // unit could find it in force again.
        if (!lasts(skill))
        {
            removeUsedMainSkill(unit, skill);
            if (skill == mCurUsedStrategySkill) mCurUsedStrategySkill = null;
        }
        finish(unit);
    }

    private static void finish(PiecesLogic unit)
    {
        (mCurReadyMainSkill, mCurReadyMianSkillPiece) = (null, null);
        reselect(unit);
        unit.mBoardLogic.refreshCommands();
    }

    private static void reselect(PiecesLogic unit)
    {
        // A dead unit or one without a tile is left alone; finish still refreshes the commands
        // afterwards.
        if (unit.isDead() || unit.mBoardTileLogic is not { } tile) return;
        unit.unSelected(tile);
        unit.selected(tile);
    }

    private void chooseFriend(PiecesLogic unit, SkillConfig skill, int level)
    {
        List<PiecesLogic> friends = unit.getSurroundFriend(1, false);
        offer(unit, [.. friends.Select(friend => friend.mBoardTileLogic!)], ConstantData.m_bujiFlag, tile =>
        {
            // The friends were collected when the tiles were offered, but their tiles are read at
            // the tap. If none stands there any more, nothing is spent.
            if (friends.Find(friend => friend.mBoardTileLogic == tile) is not { } chosen) return;
            // Each frame is asked at the tap, not at the offer. A count of 0 still acts; only -1
            // skips the frame.
            foreach (SkillFramConfig frame in skill.m_frameList)
                if (timesNow(frame, unit, level) is >= 0 and var count) handleSkillData(count, frame, level, unit, [chosen]);
            spend(unit, skill);
            finish(unit);
        });
    }

    private void choosePlace(PiecesLogic unit, SkillConfig skill, int level)
    {
        // Taken from the first frame and used for every frame that builds.
        int piecesIdx = skill.m_frameList[0].wholeParam("unitID", level);
        offer(unit, placesFor(unit, skill.m_frameList[0]), ConstantData.m_bujiFlag, tile =>
        {
            foreach (SkillFramConfig frame in skill.m_frameList)
                if (timesNow(frame, unit, level) >= 0) mBoardLogic.BuildPieces(piecesIdx, unit.CountryIdx, unit.PlayerId, tile, false);
            spend(unit, skill);
            (mCurReadyMainSkill, mCurReadyMianSkillPiece) = (null, null);
            // Producing ends the unit's turn: it is marked as moved and attacked and left
            // unselected, which is why finish, with its new selection, is not called.
            unit.IsMoved = unit.IsAttack = true;
            unit.unSelected(unit.mBoardTileLogic);
            mBoardLogic.removeUnUsedPieces(unit);
            mBoardLogic.refreshCommands();
        });
    }

    private void chooseFirstTarget(PiecesLogic unit, SkillConfig skill, int level)
    {
        List<BoardTileLogic> tiles = unit.getAttackAbleList(false).FindAll(tile => tile.getAttackAblePieces(unit) != null);
        offer(unit, tiles, ConstantData.m_attackFlag, tile =>
        {
            SkillFramConfig first = skill.m_frameList[0];
            // Asked before spend and finish, so that what they change cannot alter the answer.
            bool acts = timesNow(first, unit, level) >= 0;
            spend(unit, skill);
            finish(unit);
            if (!acts) return;
            // A percentage turned into a factor: 200 gives 2, and 100 leaves the damage as it is.
            unit.mExtraDamageScale = getEffectParamValue(first, level, "damageRate", 100) / 100;
            triggerAttackArround(tile, tiles, tiles.IndexOf(tile), unit);
        });
    }

    /// <summary>
    /// Attacks the target at the index and then, in their order round to the start, all others; each further shot is
    /// given back. Who died or left meanwhile is passed over.
    /// </summary>
    public void triggerAttackArround(BoardTileLogic start, List<BoardTileLogic> tiles, int index, PiecesLogic attacker)
    {
        void next()
        {
            // index is shared by the nested functions and wraps round. With three tiles and a
            // start at 1 the order is 1, 2, 0; the next step meets start and ends the round, so
            // start must be the tile at the first index.
            BoardTileLogic tile = tiles[index = (index + 1) % tiles.Count];
            if (tile == start || attacker.isDead() || mBoardLogic.isOver)
            {
                // Releases the hold taken before the first attack. Skipped and refused tiles also
                // lead back to next, so the round closes here.
                if (attacker.IsAi()) holdComputer(false);
                return;
            }
            // The bullet is added before the shot that uses it, and only if the tile still has a
            // target; the first shot does not pass through here.
            if (tile.getAttackAblePieces(attacker) != null) attacker.addBullet(1);
            attack(tile);
        }
        void attack(BoardTileLogic tile)
        {
            // The enemy is looked up afresh, as earlier shots may have emptied the tile. A
            // computer player is not asked for ammunition.
            if (tile.getAttackAblePieces(attacker) is not { } enemy) next();
            else if (attacker.IsAi() || attacker.cheackAttackByBullet())
                attacker.triggerAttack(enemy, () => attacker.afterExchange(next), true, AttackMode.Attack_Normal);
            else
            {
                attacker.mBoardLogic.mShow.tell(new BattleNews.Refused(Refusal.NoAmmunition));
                next();
            }
        }
        if (attacker.IsAi()) holdComputer(true);
        attack(tiles[index]);
    }

    /// <summary>Offers tiles for a choice, if there are any; the skill stays prepared until one is tapped.</summary>
    private static void offer(PiecesLogic unit, List<BoardTileLogic> tiles, string marker, Action<BoardTileLogic> chosen)
    {
        if (tiles.Count == 0) return;
        unit.unSelected(unit.mBoardTileLogic);
        unit.showFlagsTiles(tiles, marker, (asked, tile) =>
        {
            if (asked != unit) return;
            // The flags go before the chosen action runs, since that action may select the unit
            // anew.
            unit.clearFlagList();
            chosen(tile);
        });
    }

    /// <summary>How often a frame holds for a unit that acts by itself, without an event; -1 when it does not.</summary>
    private int timesNow(SkillFramConfig frame, PiecesLogic unit, int level) =>
        isSkillEffectTriggerCmpt(frame, unit, null) ? isSkillTriggerCmpt(frame, unit, null, level) : -1;
}
