namespace Sandtable.Game;

/// <summary>One side of a battle with its players in turn order.</summary>
public sealed class CampData
{
    public int mId;
    public List<Player> mControllers = [];

    public void pass(ProfileStream s)
    {
        s.item(ref mId);
        s.list(mControllers, leastSize: 16, (ref player) =>
        {
            player ??= new Player();
            s.item(ref player.mId);
            s.item(ref player.mCampId);
            s.item(ref player.mCountryId);
            s.item(ref player.mProductId);
        });
    }

    public int getIndexOfPlayerById(int playerId) => mControllers.FindIndex(player => player.mId == playerId);
}

/// <summary>One who takes turns: the user or a computer player.</summary>
public sealed class Player
{
    public int mId;
    public int mCampId;
    public int mCountryId;
    public int mProductId = -1; // production setting of a computer player
    public string mName = "";
    public int mAiScienceDadaId;
}
