namespace Sandtable.Game;

/// <summary>One row of the view table.</summary>
public class ViewData
{
    public int m_id;
    public string m_guid = "";
    public string m_name = "";
    /// <summary>Leads through a folder "Resources" to the template.</summary>
    public string m_path = "";
    public string m_describ = "";
}
