/*
 * Reads the texts and pictures shown around the battles: cinema scenes, victory pages, level
 * backgrounds, help and tips. The files are translated, and m_languageCode is looked up at each
 * call, so after a change of language these readers must run again before the tables show it.
 * Scenes and victory pages are nested, with an outer record that collects its inner elements
 * before it is stored under its id.
 */
namespace Sandtable.Game;

public static partial class GameXmlLoader
{
    public static void ParserCinemaData(OrderedDictionary<int, Cinema> table)
    {
        table.Clear();
        foreach (TableRow row in translatedRows("cinema", "Cinemas", "Cinema"))
        {
            Cinema cinema = new() { mId = row.integer("id"), mFrames = [] };
            // Frames carry no id; their place in the file is their place in the list.
            foreach (TableRow frame in row.children("frame"))
                cinema.mFrames.Add(new CinameFrame
                {
                    mHeadIcon = frame.text("headicon"),
                    mName = frame.text("name"),
                    mContent = frame.text("content"),
                    mPos = frame.integer("pos"),
                });
            row.add(table, cinema.mId, cinema);
        }
    }

    public static void VictoryeventConfig(OrderedDictionary<int, VictoryeventConfig> table)
    {
        table.Clear();
        foreach (TableRow row in translatedRows("victoryevent", "victoryevent", "Page"))
        {
            VictoryeventConfig level = new() { id = row.integer("id") };
            // Page ids are not tested for repeats, only the level id is.
            foreach (TableRow page in row.children("Item"))
                level.pageList.Add(new VictoryeventPage { id = page.integer("id"), pic = page.text("pic"), des = page.text("des") });
            row.add(table, level.id, level);
        }
    }

    public static void ParserLevelBackgroundInformation(OrderedDictionary<int, LevelBackgroundInformation> table)
    {
        table.Clear();
        // The description is cut into paragraphs at each '#': "a#b" gives two, and an empty one
        // gives a single empty string.
        foreach (TableRow row in translatedRows("battlebgdes", "battlebgdes", "Page"))
            row.add(table, row.integer("id"), new LevelBackgroundInformation
            {
                id = row.integer("id"),
                name = row.text("name"),
                year = row.text("time"),
                content = row.text("des").Split('#'),
            });
    }

    public static void ParserHelpData(OrderedDictionary<int, HelpData> table)
    {
        table.Clear();
        foreach (TableRow row in translatedRows("help", "Help", "Item"))
            row.add(table, row.integer("id"), new HelpData
            {
                m_id = row.integer("id"),
                m_groupId = row.integer("groupId"),
                m_tabName = row.text("tabName"),
                m_des = row.text("des"),
                m_title = row.text("title"),
            });
    }

    public static void ParserTipsData(OrderedDictionary<int, TipsData> table)
    {
        table.Clear();
        // Attribute names are compared with case, so this file needs "ID" where the help file
        // needs "id".
        foreach (TableRow row in translatedRows("tips", "Tips", "Info"))
            row.add(table, row.integer("ID"), new TipsData { id = row.integer("ID"), key = row.text("key"), text = row.text("text") });
    }
}
