using System.Numerics;

namespace Sandtable.Game;

public static partial class GameXmlLoader
{
    public static void ParserBattlePassConfig(OrderedDictionary<int, BattlePassData> table)
    {
        table.Clear();
        foreach (TableRow row in translatedRows("BattleGift", "BattleGift", "Group"))
        {
            BattlePassData season = new()
            {
                mGroupId = row.integer("groupId"),
                mName = row.text("groupName"),
                mRowOffer = row.optionalInteger("rowOffer", -1),
                mLevelsOffer = row.optionalInteger("levelsOffer", -1),
                mStarTime = row.date("startTime"),
                mEndTime = row.date("endTime"),
                mGiftPrefabPath = row.text("prefabPath"),
                mRewardGeneralIdxList = row.integers("rewardGeneral"),
            };
            foreach (string piece in row.text("showInfo").Split(';'))
            {
                string[] pair = row.parts("showInfo", piece, ',', 2);
                row.add(season.mDetailInfo, row.toInteger("showInfo", pair[0]), row.toInteger("showInfo", pair[1]));
            }
            foreach (TableRow giftRow in row.children("Gift"))
            {
                BattlePassGiftData gift = new() { mGiftLevel = giftRow.integer("giftLevel"), mGiftName = giftRow.text("giftName") };
                foreach (TableRow item in giftRow.children("Item")) gift.bpGiftItemList.Add(readGiftItem(item));
                season.mBpGiftList.Add(gift);
            }
            row.add(table, season.mGroupId, season);
        }
    }

    public static void ParserBattlePassMissionConfig(OrderedDictionary<int, BattlePassMissionData> table)
    {
        table.Clear();
        foreach (TableRow row in translatedRows("BattleGiftMission", "BattleGiftMission", "Info"))
        {
            BattlePassMissionData set = new()
            {
                mId = row.integer("id"),
                mRefreshDays = row.integer("days"),
                mRefreshCount = row.integer("num"),
            };
            foreach (TableRow mission in row.children("Item"))
                set.mMissionList.Add(new BattlePassMissionItemData
                {
                    mId = mission.integer("id"),
                    mDes = mission.text("describe"),
                    mTaskLevel = mission.integers("level"),
                    mTaskType = (TaskType)mission.integer("type"),
                    mCompleteCount = mission.integer("needValue"),
                    mTargetType = mission.integer("needUnitType", whenEmpty: 0),
                    mReward = mission.integer("reward"),
                });
            row.add(table, set.mId, set);
        }
    }

    private static BattlePassGiftItemData readGiftItem(TableRow row)
    {
        BattlePassGiftItemData item = new()
        {
            mId = row.integer("id"),
            mLevel = row.integer("level"),
            mIsImportatnt = row.text("important") != "",
            mExpNeed = row.integer("expNeed"),
            mRewardType = row.integersOrNone("rewardType") ?? [],
            mRewardId = row.integersOrNone("rewardId") ?? [],
            mRewardNum = row.integersOrNone("rewardNum") ?? [],
            mRewardPic = row.texts("rewardPic"),
        };
        if (row.text("picSize") == "") return item;
        foreach (string piece in row.text("picSize").Split(';'))
        {
            string[] size = row.parts("picSize", piece, ',', 2);
            item.mRewardWH.Add(new Vector2(row.toNumber("picSize", size[0]), row.toNumber("picSize", size[1])));
        }
        return item;
    }
}
