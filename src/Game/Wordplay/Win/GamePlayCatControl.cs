namespace Petalwheel.Wordplay;

/// <summary>The cat beside the wheel. She is glad about right words, gladder about several in a row, and startled by mistakes.</summary>
public sealed class GamePlayCatControl : Component
{
    const string Idle = "idle01", Combo = "combo";

    [Bind] Puppet cat = null!;

    /// <summary>A word was judged; so many were right in a row, none after a mistake.</summary>
    public void CommitAnswer(int combo)
    {
        var mood = combo switch { 0 => "wrong", < 2 => "right", _ => Combo };
        if (mood != Combo || cat.Current()?.Name != Combo)
            cat.Play(0, mood).Completed += _ => cat.Play(0, Idle, loop: true);
    }
}
