namespace Petalwheel.DevTools;

/// <summary>Leaves the game to a robot for as long as a tester wants.</summary>
public sealed class CutsceneAutoRun : D_MonoSingleton<CutsceneAutoRun>
{
    [NotCopied] Robot? robot;
    [NotCopied] Routine? play;

    public bool IsPlaying => play is { IsDone: false };

    public void startRunning()
    {
        if (IsPlaying)
            return;

        robot ??= new Robot(Loop) { MindsNoErrors = true };
        play = Loop.Routines.Start(robot.Play(static () => false), this);
    }

    /// <summary>From now on the tester is asked again before anything is bought.</summary>
    public void stopRunning()
    {
        Loop.Purchases.Decide = null;
        play?.Stop();
        play = null;
        UIManager.Instance.clearMaskUI();
    }
}
