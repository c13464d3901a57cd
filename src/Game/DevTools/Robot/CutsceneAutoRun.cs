namespace Petalwheel.DevTools;

/// <summary>Leaves the game to a robot for as long as a tester wants.</summary>
public sealed class CutsceneAutoRun : D_MonoSingleton<CutsceneAutoRun>
{
    [NotCopied] Routine? play;

    public bool IsPlaying => play is { IsDone: false };

    public void startRunning()
    {
        if (IsPlaying)
            return;

        var robot = new Robot(Loop) { MindsNoErrors = true };
        play = Loop.Routines.Start(robot.Play(static () => false), this);
    }

    public void stopRunning()
    {
        play?.Stop();
        play = null;
        UIManager.Instance.clearMaskUI();
    }
}
