namespace Petalwheel.Events;

/// <summary>Tells that levels pay for votes, and leads to the next one.</summary>
public sealed class UIAvatarleaderboardEnterLevel : BaseUI
{
    [Bind("BG/Button")] Button enterGame = null!;

    protected override void OnAwake() => enterGame.Clicked += EnterGame;

    /// <summary>Where no level is left, another screen opens instead.</summary>
    void EnterGame()
    {
        Hide(true);
        LevelManager.EnterGamePlay();
    }
}
