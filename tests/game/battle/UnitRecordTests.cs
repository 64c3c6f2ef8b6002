using System.Reflection;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public class UnitRecordTests
{
    private static byte[] write(PiecesData data)
    {
        var writer = new ByteWriter();
        data.saveToFile(writer);
        return writer.ToArray();
    }

    private static PiecesData read(byte[] bytes) => PiecesData.loadFromFile(new ByteReader(bytes));

    private static byte[] cut(byte[] block, int bytes)
    {
        byte[] shorter = block[..^bytes];
        BitConverter.TryWriteBytes(shorter, shorter.Length - 4);
        return shorter;
    }

    // Of one moment only, or settled by the unit type
    private static readonly string[] NotSaved = ["m_attackNum", "m_dodgeRate", "mIsNeedBeSave", "fightBackCount"];

    [Fact] public void Every_value_comes_back()
    {
        var data = new PiecesData { m_crossState = [false, true, true], m_zhuangzaiGuid = [8, 9] };
        data.mProducts = [new ProductSet { mPlayerId = 1, mProductId = 15 }];
        data.mTagSet = [new TagSet { mPlayerId = 2, mProductTag = "north" }];
        data.addUsedMainSkill(7, 3);
        data.attributeBuffs[4] = new AttributeBuffLogic(4, 2, 3, 100, 1);
        var written = new Dictionary<FieldInfo, object>();
        foreach (FieldInfo field in typeof(PiecesData).GetFields())
        {
            if (field.IsStatic || NotSaved.Contains(field.Name)) continue;
            object? value = field.GetValue(data) switch
            {
                int => 20 + written.Count,
                float => 0.5f + written.Count,
                bool now => !now,
                string => field.Name,
                _ => null,
            };
            if (value == null) continue;
            field.SetValue(data, value);
            written.Add(field, value);
        }
        Assert.True(written.Count > 35);
        byte[] block = write(data);
        PiecesData back = read(block);
        foreach ((FieldInfo field, object value) in written)
        {
            object? found = field.GetValue(back);
            Assert.True(value.Equals(found), $"{field.Name}: {value} became {found}");
        }
        Assert.Equal(block, write(back));
        Assert.Equal([8, 9], back.m_zhuangzaiGuid);
        Assert.Equal((true, 15, "north"), (back.m_crossState[2], back.mProducts![0].mProductId, back.mTagSet![0].mProductTag));
        Assert.Equal((3, 4), (back.getMianSkillUsedTurn(7), back.attributeBuffs.Keys.Single()));
    }

    [Fact] public void No_facing_and_negative_ammunition_come_back_as_they_must()
    {
        PiecesData back = read(write(new PiecesData { m_curBullet = -3 }));
        Assert.Equal((255, 0), (back.mCurDirection, back.m_curBullet));
    }

    [Fact] public void Groups_that_an_older_block_lacks_keep_their_defaults()
    {
        var data = new PiecesData { mTag = "", mCurAiMode = 0, mDefendTileId = 5, mInStealth = false, m_CreateTurn = 3, mCurDirection = 2 };
        PiecesData old = read(cut(write(data), 26)); // everything behind the tag settings
        Assert.Equal(("default", 1, -1, true, 0, -1), (old.mTag, old.mCurAiMode, old.mDefendTileId, old.mInStealth, old.m_CreateTurn, old.mCurDirection));
        Assert.Equal(2, read(cut(write(data), 5)).mCurDirection);
        Assert.Throws<InvalidDataException>(() => read(cut(write(data), 60)));
    }

    [Fact] public void Blocks_of_version_0_have_no_tag_settings()
    {
        PiecesData back = read(write(new PiecesData { mSaveVersionId = 0, mTag = "north" }));
        Assert.Equal(("north", 0), (back.mTag, back.mSaveVersionId));
        Assert.Null(back.mTagSet);
    }

    [Fact] public void Builder_and_building_share_their_construction_after_reading()
    {
        PiecesData builder = new() { m_guid = 1, mTileId = 10 }, building = new() { m_guid = 2, mTileId = 11 };
        builder.createBuildData(building)!.mBuildNeedRound = 3;
        Assert.Null(builder.createBuildData(building));
        PiecesData.clearBuildList();
        Assert.Same(read(write(builder)).mBuildData, read(write(building)).mBuildData);
        PiecesData.clearBuildList();
    }

    [Fact] public void Used_skills_keep_the_latest_round_and_their_order()
    {
        var data = new PiecesData();
        foreach ((int skill, int round) in new[] { (7, 3), (8, 1), (7, 2) }) data.addUsedMainSkill(skill, round);
        Assert.Equal(3, data.getMianSkillUsedTurn(7));
        data.addUsedMainSkill(7, 5);
        data.RemoveLastUsedMainSkill();
        Assert.Equal((5, -1), (data.getMianSkillUsedTurn(7), data.getMianSkillUsedTurn(8)));
    }

    [Fact] public void Buffs_add_up_count_down_and_merge()
    {
        GameConfigData.attributeBuffDatas[9001] = new AttributeBuffData { id = 9001, valueNum = 10, maxStack = 4, canRemove = true };
        GameConfigData.attributeBuffDatas[9002] = new AttributeBuffData { id = 9002, valueNum = 5, maxStack = 4 };
        try
        {
            var data = new PiecesData();
            data.AddAttributeBuff(1, 9001, 1, 1, 0);
            data.AddAttributeBuff(1, 9002, 1, 2, 0);
            Assert.Equal(30, data.GetAttributeValue(EAttribute.Atk, valueType.valueType_num)); // the stacks multiply the running sum
            data.AddAttributeBuff(1, 9002, 0, 3, 0);
            Assert.Equal((4, 1), (data.attributeBuffs[9002].stacks, data.attributeBuffs[9002].remainTurn));
            data.OverTurn();
            data.OverTurn();
            Assert.Equal([9002], data.attributeBuffs.Keys);
            Assert.Equal(-1, data.attributeBuffs[9002].remainTurn);
        }
        finally
        {
            GameConfigData.attributeBuffDatas.Remove(9001);
            GameConfigData.attributeBuffDatas.Remove(9002);
        }
    }
}
