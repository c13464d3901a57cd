namespace Petalwheel.Wordplay;

/// <summary>How far the player is in the levels of the story. <see cref="LevelManager"/> leads into them.</summary>
public sealed class LevelInfo
{
    /// <summary>The next one to be won.</summary>
    public int Next => DataManager.userInfo.Level;

    /// <summary>There is no further one for now.</summary>
    public bool IsComplete => LevelManager.CompleteAllLevel();
}
