/*
 * Turns each row read for UIView into a ViewData and adds it under its id to the caller's
 * dictionary, which is not emptied first.
 */
namespace Sandtable.Game;

public static partial class GameXmlLoader
{
    public static void ParserViewData(OrderedDictionary<int, ViewData> dic)
    {
        foreach (TableRow row in rows("view", "UIView", "view"))
        {
            ViewData view = new()
            {
                m_id = row.integer("id"),
                m_guid = row.text("guid"),
                m_name = row.text("name"),
                m_path = row.text("path"),
                m_describ = row.text("describ"),
            };
            row.add(dic, view.m_id, view);
        }
    }
}
