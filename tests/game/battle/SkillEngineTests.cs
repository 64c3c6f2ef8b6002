namespace Sandtable.Game.Tests;

/// <summary>What the skill engine remembers about events, and whom it keeps in mind.</summary>
public class SkillEngineTests
{
    [Fact] public void Events_inside_events_keep_their_own_values()
    {
        using var test = new TestBoard(6, 6);
        PiecesLogic unit = test.add(TestBoard.Tank, TestBoard.User, 2002);
        SkillManager engine = SkillManager.Instance!;
        List<string> heard = [];
        void raise(int damage, Action? inside)
        {
            void listen(PEvent what, DataBundle? bundle)
            {
                PiecesEventManager.removeListener(PEvent.PEvent_hurt, listen);
                inside?.Invoke();
            }
            PiecesEventManager.addListener(PEvent.PEvent_hurt, listen);
            PiecesEventManager.onPiecesEvent(PEvent.PEvent_hurt, DataBundle.getDefaultBundle().setValue("pieces", unit).setValue("damage", damage));
        }
        raise(1, () => raise(2, () => heard.Add($"{engine.paramOf<int>(PEvent.PEvent_hurt, "damage")}")));
        Assert.Equal(["2"], heard);
        Assert.Equal((2, 0, PEvent.PEvent_hurt), (engine.paramOf<int>(PEvent.PEvent_hurt, "damage"), engine.mCurPiecesEvents.Count, engine.mCurPiecesEvent));
        Assert.Equal(0, engine.paramOf<int>(PEvent.PEvent_piecesDie, "damage"));
    }

    [Fact] public void Holders_of_auras_are_known_while_they_stand_on_the_board()
    {
        const int Aura = 9_000_001;
        var skill = new SkillConfig { m_id = Aura, m_useCondition = -1 };
        skill.m_frameList.Add(new SkillFramConfig
        {
            m_parent = skill, m_performerType = [-1], m_performerCamp = 1, m_performerCondition = 1, m_performerConditionValue = 1,
            m_effectTrigger = effectTrigger.effectTrigger_surroundFriendDied, m_effectParam = new() { ["Aura"] = new SkillValue(1) },
        });
        using var test = new TestBoard(8, 8);
        GameConfigData.mSkillConfig[Aura] = skill; // after the board, which may read the tables anew
        try
        {
            PiecesConfig scout = GameConfigData.mPiecesConfig[TestBoard.Scout];
            scout.extraSpecialSkill = Aura;
            GameConfigData.mPiecesConfig[TestBoard.Scout] = scout;
            PiecesLogic holder = test.add(TestBoard.Scout, TestBoard.User, 3003);
            test.run(0.1f);
            SkillManager engine = SkillManager.Instance!;
            Assert.Empty(engine.getAuraSkill()); // nobody is near
            PiecesLogic friend = test.add(TestBoard.Rifle, TestBoard.User, 3004);
            Assert.Equal([holder], engine.getAuraSkill());
            Assert.Equal([holder], engine.getSkillUserWitTargetTrigger(effectTrigger.effectTrigger_surroundFriendDied));
            holder.piecesDie(null);
            Assert.Empty(engine.getAuraSkill());
            Assert.Empty(engine.getSkillUserWitTargetTrigger(effectTrigger.effectTrigger_surroundFriendDied)!);
            Assert.False(friend.isDead());
        }
        finally { GameConfigData.mSkillConfig.Remove(Aura); }
    }
}
