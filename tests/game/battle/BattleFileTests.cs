using System.Buffers.Binary;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>Level files and battle saves: what is written comes back, and damage is found before it harms.</summary>
public class BattleFileTests
{
    private static byte[] tutorial => File.ReadAllBytes(Path.Combine(Files.Content, "Level_Tutorial.assets"));

    private static byte[] again(byte[] file, bool saveMode = false) => BoardData.fromBytes(file, null, saveMode).toBytes();

    [Fact] public void Every_level_is_written_as_it_was_read()
    {
        foreach (string path in Directory.EnumerateFiles(Files.Content, "Level_*.assets"))
        {
            byte[] file = File.ReadAllBytes(path);
            Assert.True(file.AsSpan().SequenceEqual(again(file)), path);
        }
    }

    [Fact] public void A_battle_in_progress_goes_on_from_its_save()
    {
        byte[] save;
        int guid;
        float hp;
        using (TestBattle battle = TestBattle.level("Level_Ger_101"))
        {
            PiecesLogic unit = PieceManager.mInstance!.getPiecesByPlayerId(1).First(one => one.getMoveDistance() > 0);
            unit.addHp(-7);
            (guid, hp) = (unit.GUID, unit.getCurHp());
            battle.board.BoardData.m_occupyTilePiecesGUID.Add(3);
            BoardData.globalVariableDic["bridges"] = 2;
            save = battle.board.BoardData.toBytes();
        }
        BoardData.globalVariableDic.Clear();
        BoardData back = BoardData.fromBytes(save, null, saveMode: true);
        Assert.Equal(hp, back.mTiles.Values.SelectMany(tile => tile.mPieces).Single(data => data.m_guid == guid).m_curHp);
        Assert.Equal([3], back.m_occupyTilePiecesGUID);
        Assert.Equal(2, BoardData.globalVariableDic["bridges"]);
        Assert.Equal(save, back.toBytes());
        BoardData.globalVariableDic.Clear();
    }

    [Fact] public void A_file_cut_anywhere_or_with_mad_numbers_is_refused_or_read_never_worse()
    {
        byte[] file = tutorial, save;
        using (TestBattle battle = TestBattle.level("Level_Ger_104"))
        {
            battle.playUntil(3);
            save = battle.board.BoardData.toBytes();
        }
        for (int length = 0; length < file.Length; length += 41) tolerate(file[..length], false);
        var dice = new Dice(5);
        for (int i = 0; i < 3000; i++)
        {
            tolerate(harmed(file, 0), false);
            if (i % 3 == 0) tolerate(harmed(save, save.Length - 6000), true); // where the running battle's own part lies
        }
        BoardData.globalVariableDic.Clear();
        again(file);
        Assert.Empty(PiecesData.mBuildList); // the harmed ones had some

        byte[] harmed(byte[] whole, int from)
        {
            byte[] broken = [.. whole];
            int place = from + dice.Index(whole.Length - from - 4);
            BinaryPrimitives.WriteInt32LittleEndian(broken.AsSpan(place), dice.Index(3) == 0 ? -1 : dice.Between(0, int.MaxValue));
            return broken;
        }

        static void tolerate(byte[] bytes, bool saveMode)
        {
            try { BoardData.fromBytes(bytes, null, saveMode); }
            catch (InvalidDataException) { }
        }
    }

    [Fact] public void An_older_file_may_end_behind_its_events()
    {
        BoardData data = BoardData.fromBytes(tutorial, null, false);
        data.mGameTeachData = null;
        data.mBranchTask = null;
        byte[] file = data.toBytes();
        // Behind the events: no tutorial 1, skills 13, cargo 8, slots 84, generals 4, produced 4, factors 8, step 4, three empty lists 12.
        BoardData old = BoardData.fromBytes(file[..^138], null, false);
        Assert.Equal((1f, 1f, -1, false), (old.mEnemyHpPecent, old.mEnemyAtkPecent, old.mRecordTeachIndex, old.HasSpecialTroop));
        Assert.Throws<InvalidDataException>(() => BoardData.fromBytes(file[..^139], null, false));
    }

    [Fact] public void The_turn_record_is_padded_and_keeps_its_numbers()
    {
        var turn = new TurnData { m_curRoundPlayerId = 2, m_curRoundCamp = 3, m_firstRoundPlayerId = 1, m_RoundCount = 9 };
        turn.m_userData.m_materials = [100, -5, 7, 1];
        turn.m_userData.m_myCamp = 1;
        var writer = new ByteWriter();
        TurnRecord.write(writer, turn);
        byte[] bytes = writer.ToArray();
        Assert.Equal(516, bytes.Length); // 512 bytes behind their length
        TurnData back = TurnRecord.read(new ByteReader(bytes));
        Assert.Equal((2, 3, 1, 9, 1), (back.m_curRoundPlayerId, back.m_curRoundCamp, back.m_firstRoundPlayerId, back.m_RoundCount, back.m_userData.m_myCamp));
        Assert.Equal([100, -5, 7, 1], back.m_userData.m_materials);
        Assert.Throws<InvalidDataException>(() => TurnRecord.read(new ByteReader(new byte[] { 4, 0, 0, 0, 1, 2, 3, 4 })));
    }

    [Fact] public void Tasks_keep_what_their_kind_carries()
    {
        var task = new GameTaskData { m_taskType = 7, m_TurnNum = -1, mGoldResource = 5, mOilResource = 6, mIronResource = 7, mTargetValue = 99,
            mPiecesGuids = [4, -1, 6] };
        GameTaskData back = default;
        var writer = new ByteWriter();
        task.saveToFile(writer);
        back.loadFromFile(new ByteReader(writer.ToArray()));
        Assert.Equal((5, 6, 7, 0), (back.mGoldResource, back.mOilResource, back.mIronResource, back.mTargetValue));
        Assert.Equal([4, -1, 6], back.mPiecesGuids!);
        Assert.Equal((-1, -1, 0), (back.getPiecesGuid(-1), back.getPiecesGuid(3), back.tileListNum));
    }
}
