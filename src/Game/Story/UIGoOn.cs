namespace Petalwheel.Story;

/// <summary>Invites the player to go on, once they have looked for a while. Its cutscene closes it.</summary>
public sealed class UIGoOn : BaseUI
{
    [Bind("Hint")] MotionPlayer hint = null!;

    internal void Breathe() => hint.Play("Breathe");

    protected override void OnOpen()
    {
        base.OnOpen();
        hint.Play("Invite");
    }
}
