namespace Sandtable.Game;

/// <summary>Groups that were added one after the other, up to the account. An older save ends before one of them.</summary>
public static partial class PlayerData
{
    private static void firstGroups(ProfileStream s)
    {
        if (s.hasMore) s.item(ref mIsNewPlayer);
        if (s.hasMore) s.item(ref mIsTeachConscript);
        if (s.hasMore) s.item(ref mCompleteTeachLevel);
        if (s.hasMore)
        {
            s.item(ref m_starFreeGermen);
            s.item(ref m_starFreeAllies);
            s.item(ref m_starPayGermen);
            s.item(ref m_starPayAllies);
        }
        if (s.hasMore) s.item(ref m_keptText);
        if (s.hasMore)
        {
            s.item(ref m_isTheDayClickFaceOrIn);
            s.item(ref rewardFacebookOrInCount);
        }
        if (s.hasMore) dailyTasks(s);
        else if (s.isReading) ResetDailyTask();
        if (s.hasMore) s.block(SevenDayActivityManager.saveToStream, SevenDayActivityManager.initFromStream, SevenDayActivityManager.ReadWithoutSet);
        else if (s.isReading) SevenDayActivityManager.initData();
        if (s.hasMore)
        {
            s.item(ref FirstInGameTime);
            s.item(ref SevenDaystime);
            s.item(ref IsShowStarGiftIcon);
            s.item(ref IsGetTotalBigReward);
        }
        if (s.hasMore)
        {
            s.item(ref IsGet25Reward);
            s.item(ref IsGet50Reward);
            s.item(ref IsGet75Reward);
        }
        if (s.hasMore) s.item(ref m_isfirstClickAdd);
        if (s.hasMore) s.item(ref IsCangetFirstChargeGift);
        if (s.hasMore)
        {
            s.item(ref mMyInviteCode);
            s.list(mReceivedInviteReward);
            s.optionalDate(ref mRecivedInviteStartTime);
            s.item(ref mInviteAccepted);
        }
        if (s.hasMore) s.item(ref IsGetFirstChargeReward);
        if (s.hasMore)
        {
            s.item(ref ExecuteOnce);
            s.item(ref Idtype);
        }
        if (s.hasMore)
        {
            s.item(ref m_BuyMonthlyCardTime);
            s.item(ref m_curMonthlyCardSignDay);
            s.item(ref m_LastReceiveMonthlyCardRewardTime);
            s.item(ref mTroopFreeRecoveryNumByMonthly);
        }
        if (s.hasMore) s.item(ref mLastPurchasTime);
        else if (s.isReading) guessLastPurchase();
        if (s.hasMore)
        {
            s.item(ref LastSpinRouletteTime);
            s.item(ref FirstSpinRouletteTime);
            s.item(ref SpinRouletteCount);
            s.list(RouletteNumList);
            s.item(ref IsGetRouletteReward);
        }
        if (s.hasMore) s.item(ref CanSpinRoulettleCount);
        if (s.hasMore) easter(s);
        if (s.hasMore) s.list(mPurchaseDoubleItem);
        if (s.hasMore) s.item(ref getSevenDayTimes);
        if (s.hasMore) s.item(ref mTroopFreeRecoverNumByWeekly);
        if (s.hasMore) weather(s);
        if (s.hasMore) s.fixedList(isPlayedCampAnim);
        if (s.hasMore)
        {
            s.item(ref m_starPay2Germen);
            s.item(ref m_starPay2Ussr);
        }
        if (s.hasMore) s.item(ref IsGet100Reward);
        if (s.hasMore) s.item(ref mTroopTeach);
        if (s.hasMore) s.item(ref isPlayedBenginVideo);
        if (s.hasMore) s.item(ref hasShowEasterRed);
        if (s.hasMore) s.block(NewPlalyerTaskManager.saveToStream, NewPlalyerTaskManager.loadFromStream, NewPlalyerTaskManager.ReadWithoutSet);
        if (s.hasMore)
        {
            s.item(ref mUsedMedalToCureTroopTimes);
            s.item(ref mMedalToCureTroopPropCount);
        }
        if (s.hasMore) s.item(ref mIsHadSmrz);
        if (s.hasMore)
        {
            s.map(de_levelStar);
            s.map(su_levelStar);
            rewardStates(s, de_rewardState);
            rewardStates(s, su_rewardState);
        }
        if (s.hasMore) s.item(ref curShowShopIndex);
        if (s.hasMore) s.item(ref lastEnterGameLocalTime);
        if (s.hasMore) s.item(ref hasAnnReset);
        if (s.hasMore) s.list(curShowAxisGiftIds);
        if (s.hasMore) s.list(curShowUssrGiftIds);
        if (s.hasMore) s.map(activityRewardsDic);
        if (s.hasMore)
        {
            s.item(ref mIsHadBuyFreeMedalGift);
            s.item(ref mOpenMedalGiftChestCount);
            List<int> gifts = [.. mMedalGifts];
            s.list(gifts);
            if (s.isReading) mMedalGifts = new Queue<int>(gifts);
        }
        if (s.hasMore)
        {
            s.item(ref m_boughtShopItem_1);
            s.item(ref m_boughtShopItem_2);
            s.item(ref m_boughtShopItem_3);
        }
        if (s.hasMore)
        {
            s.item(ref hasShowEvaluationEx);
            s.item(ref hasRewardByEvaluationEx);
            s.item(ref hasToRate);
            s.item(ref rateStarCount);
        }
        if (s.hasMore) s.item(ref hasGetTroopCompensation);
        if (s.isReading) (m_curLevelVIPSignDay, m_canGetLevelVIPReward) = (-1, false);
        if (s.hasMore)
        {
            s.item(ref m_curLevelVIPSignDay);
            s.item(ref m_canGetLevelVIPReward);
        }
    }

    private static void dailyTasks(ProfileStream s)
    {
        s.item(ref m_getDailyTask);
        if (s.isReading) dailytaskdata.Clear();
        s.records(dailytaskdata, 14, (task, writer) =>
        {
            writer.Int(task.m_id);
            writer.Int(task.m_Curval);
            writer.Bool(task.m_hasget);
            writer.Bool(task.m_isCanget);
            writer.Int(task.m_Sort);
        }, reader => new DailyTaskData(reader.Int())
        {
            m_Curval = reader.Int(), m_hasget = reader.Bool(), m_isCanget = reader.Bool(), m_Sort = reader.Int(),
        }, task =>
        {
            if (GameConfigData.mDailyTaskConfig.ContainsKey(task.m_id)) dailytaskdata.Add(task);
            else Log.Warn($"Daily task {task.m_id} no longer exists: left out");
        });
    }

    private static void guessLastPurchase()
    {
        if (m_payCount > 0) mLastPurchasTime = Clock.Now;
        else if (GameDate.tryParse(FirstInGameTime, out DateTime first)) mLastPurchasTime = first;
    }

    private static void easter(ProfileStream s)
    {
        s.item(ref m_EasterActivityPayCount);
        s.item(ref IsShowEasterActivityGift);
        s.item(ref m_ownEggCount);
        s.fixedList(ExchangeCount);
        s.item(ref WatchAdsCanGetEggCount);
        s.item(ref WinCanGetEggCount);
        s.fixedList(LeiChongRewardState);
        s.item(ref IsPayMoneyEnoughtLevel1);
        s.item(ref IsPayMoneyEnoughtLevel2);
        s.item(ref IsPayMoneyEnoughtLevel3);
        s.item(ref IsPayMoneyEnoughtLevel4);
        s.item(ref IsPayMoneyEnoughtLevel5);
        s.item(ref IsShowEasterReddot);
        s.item(ref lastFirstFigthTime);
    }

    /// <summary>That of the battle that waits, also while the player is in training.</summary>
    private static void weather(ProfileStream s)
    {
        int type = (int)curWeatherType;
        List<int> types = [.. curGameWeather.Select(one => (int)one)];
        s.item(ref type);
        s.list(types);
        s.list(curGameWeatherTurn);
        if (!s.isReading) return;
        curWeatherType = (WeatherType)type;
        curGameWeather = [.. types.Select(one => (WeatherType)one)];
    }

    private static void rewardStates(ProfileStream s, OrderedDictionary<int, bool[]> states)
    {
        if (s.isReading) states.Clear();
        s.records(states, 8, (one, writer) =>
        {
            writer.Int(one.Key);
            new ProfileStream(writer).fixedList(one.Value);
        }, reader =>
        {
            int id = reader.Int();
            var flags = new bool[3];
            new ProfileStream(reader, walksPast: false).fixedList(flags);
            return KeyValuePair.Create(id, flags);
        }, one => states[one.Key] = one.Value);
    }
}
