namespace Sandtable.Game;

public class CampConfig
{
    public int mId;
    public string mName = "";
    public string mFlagTexture = "";
    public List<CountryConfig> mCountrys = [];
}

public class CountryConfig
{
    public int mId;
    public string mName = "";
    public string mFlagTexture = "";
    public int mCampConfgId;
}
