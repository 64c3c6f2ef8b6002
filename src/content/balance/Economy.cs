using System.Globalization;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>
/// Follows a player through a campaign who wins every mission once on normal and once on hard, with two stars each, and
/// lives on what battles pay: no sign-in, no daily tasks, no purchase. Tells what is new to him after each battle.
/// </summary>
public static class Economy
{
    private const int StarsAWin = 2;
    private const int KillsOfGeneral = 4, ExpOfKill = 20; // by the unit he commands, in a battle

    /// <summary>How many battles in a row brought nothing new, at worst. The tables have been read.</summary>
    public static int Run(CampType camp, TextWriter to)
    {
        LevelData[] missions = [.. GameConfigData.mLevelDatas[camp].Where(one => !one.isEvent).OrderBy(one => one.m_realLevel)];
        ScienceGroup[] schools = [.. GameConfigData.mScienceGroup.Values.Where(group => group.m_camp == (int)camp)];
        GeneralData general = GameConfigData.mGeneralDatas.Values.First(one => one.m_campCfgId == (int)camp && one.m_canBuy && one.m_Shopid < 0);
        HashSet<int> known = [];
        int money = 0, medals = 0, level = 0, exp = 0, battles = 0, wait = 0, longest = 0;
        for (int difficulty = 1; difficulty <= 2; difficulty++)
        {
            for (int place = 0; place < missions.Length; place++)
            {
                money += missions[place].getMoney((game_DiffcultMode)difficulty);
                medals += missions[place].XunzhangBonus.Skip(3 * difficulty).Take(StarsAWin).Sum();
                int open = difficulty == 1 ? place + 1 : missions.Length;
                List<string> news = [];
                while (Next(schools, known, open, money, medals) is { } technology)
                {
                    known.Add(technology.m_id);
                    money -= technology.m_costCash;
                    medals -= technology.m_costMedal;
                    news.Add("technology " + technology.m_id);
                }
                if (level == 0 && medals >= general.Price) (medals, level) = (medals - general.Price, 1);
                else if (level > 0) exp += KillsOfGeneral * ExpOfKill;
                if (level > 0 && exp >= General.nextExp(level))
                {
                    exp -= General.nextExp(level++);
                    news.Add("general's level " + level);
                }
                wait = news.Count > 0 ? 0 : wait + 1;
                longest = Math.Max(longest, wait);
                to.WriteLine(string.Create(CultureInfo.InvariantCulture,
                    $"{++battles,2}  money {money,5}  medals {medals,4}  {(news.Count > 0 ? string.Join(", ", news) : "nothing")}"));
            }
        }
        to.WriteLine($"{known.Count} of {schools.Sum(group => group.m_sicienceDatas.Count)} technologies; longest wait {longest} battles");
        return longest;
    }

    /// <summary>The cheapest technology that is open and can be paid.</summary>
    private static ScienceData? Next(ScienceGroup[] schools, HashSet<int> known, int open, int money, int medals)
    {
        int points = known.Sum(id => GameConfigData.mScienceData[id].m_techlogyPoint);
        return schools.Where(group => group.m_unLockMission <= open).SelectMany(group => group.m_sicienceDatas)
            .Where(one => !known.Contains(one.m_id) && one.m_needPoint <= points && (one.m_preId < 0 || known.Contains(one.m_preId))
                && one.m_costCash <= money && one.m_costMedal <= medals)
            .OrderBy(one => one.m_costCash + one.m_costMedal).FirstOrDefault();
    }
}
