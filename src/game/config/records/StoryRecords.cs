namespace Sandtable.Game;

/// <summary>One story dialogue.</summary>
public struct Cinema
{
    public int mId;
    public List<CinameFrame> mFrames;
}

/// <summary>One line of a dialogue.</summary>
public struct CinameFrame
{
    /// <summary>Empty keeps the portrait that the panel already shows.</summary>
    public string mHeadIcon;
    public string mContent;
    /// <summary>0 the upper panel, anything else the lower one.</summary>
    public int mPos;
    public string mName;
}

/// <summary>The pages shown after the first win of a level.</summary>
public class VictoryeventConfig
{
    public int id;
    public List<VictoryeventPage> pageList = [];
}

public class VictoryeventPage
{
    public int id;
    public string pic = "";
    public string des = "";
}

/// <summary>The historical briefing of a level.</summary>
public class LevelBackgroundInformation
{
    public int id;
    public string name = "";
    public string year = "";
    public string[] content = [];
}

/// <summary>One page of the help screen; pages of one group share a tab.</summary>
public class HelpData
{
    public int m_id;
    public int m_groupId;
    public string m_tabName = "";
    public string m_des = "";
    public string m_title = "";
}

/// <summary>One hint of the loading screen.</summary>
public class TipsData
{
    public int id;
    public string key = "";
    public string text = "";
}
