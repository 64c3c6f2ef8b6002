namespace Sandtable.Game;

/// <summary>Shows the flag of the chosen camp and opens the same screen for the other. It appears once the second campaign was begun.</summary>
public sealed class CampButton : Component
{
    protected override void Start()
    {
        Node.Active = PlayerData.isPlayedCampAnim[0];
        Node.Find<Image>("flag").Picture = GameConfigData.mCampConfig.GetValueOrDefault(Preferences.Int("preSelectCamp", 1))?.mFlagTexture ?? "";
        Node.onTap(() => Global.SwitchCamp(Node.GetAbove<BaseUI>()!));
    }
}
