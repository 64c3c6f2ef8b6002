using Sandtable.Engine;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Is there a picture, in exactly these letters, for every one that a table names?</summary>
public static class KnownPictures
{
    /// <summary>The game puts the folder before the name.</summary>
    private static readonly (string Table, string Path, string Attributes, string Folder)[] Places =
    [
        ("TypeGroup", "item", "icon", ""),
        ("pieces", "Item", "Icon", ""),
        ("country", "camp", "flag", ""),
        ("country", "camp/country", "flag", ""),
        ("general", "Info", "icon", ""),
        ("skill", "Info", "icon", ""),
        ("medal", "Item", "icon", ""),
        ("weather", "weather", "icon", ""),
        ("tech", "Group", "groupIcon", "UI/common/science/"),
        ("tech", "Group/Info", "icon", "UI/common/science/"),
        ("level", "Item", "icon", ""),
        ("Chapter", "Info/Item", "picLabel picMap", ""),
        ("EventLevel", "Item", "coverPath lockCoverPath", ""),
        ("victoryevent", "Page/Item", "pic", ""),
        ("cinema", "Cinema/frame", "headicon", ""),
        ("shop", "Info", "icon", "UI/common/shop/"),
        ("dailyReward", "Group/Item", "icon", ""),
        ("starGift", "Info", "freeRewardIcon", ""),
        ("MedalPackChest", "FirstNode", "pic", ""),
        ("BattleGift", "Group/Gift/Item", "rewardPic", ""),
        ("RechargeActivity", "Group", "iconPath", ""),
    ];

    public static void Check(Sources sources, Report report)
    {
        string before = Files.Content;
        Files.Content = sources.PathOf("");
        foreach ((string table, string path, string attributes, string folder) in Places)
            foreach (TableRow row in sources.Rows(table, path))
                foreach (string attribute in attributes.Split(' '))
                    foreach (string picture in row.texts(attribute))
                        if (picture != "" && !Pictures.Exists(folder + picture)) report.Add(row, $"{attribute}: there is no picture {folder}{picture}");
        Files.Content = before;
    }
}
