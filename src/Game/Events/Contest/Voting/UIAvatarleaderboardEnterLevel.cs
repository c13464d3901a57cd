namespace Petalwheel.Events;

/// <summary>Tells that levels pay for votes, and leads to the next one.</summary>
public sealed class UIAvatarleaderboardEnterLevel : BaseUI
{
    [Bind("BG/Button")] Button m_enterGame = null!;

    protected override void OnAwake() => m_enterGame.Clicked += EnterGame;

    static void EnterGame() => LevelManager.EnterGamePlay();
}
