/*
 * Plays a sound and one entrance motion: PlayAnimation keeps the callback, and the end of the
 * motion reaches Leave, which calls it and then hides the screen.
 */
namespace Petalwheel.Ui;

/// <summary>The sun rises, and the screen closes by itself.</summary>
public sealed class UINewDay : BaseUI
{
    const string Appear = "appear";

    [Bind] MotionPlayer photo = null!;

    [NotCopied] Action? animCallback;

    protected override void OnAwake() => photo.Ended += _ => Leave();

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        SoundPlay.PlaySFX(Table.Sound.sfx_newday);
    }

    protected internal override void PlayAnimation(Action callback, bool isEnter)
    {
        if (!isEnter)
        {
            // Closing has no motion to wait for, so it is reported at once.
            callback();
            return;
        }

        animCallback = callback;
        photo.Play(Appear);
    }

    void Leave()
    {
        animCallback?.Invoke();
        animCallback = null;
        Hide();
    }
}
