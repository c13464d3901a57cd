namespace Petalwheel.Ui;

/// <summary>Where no question can be asked, Escape closes the game when it is pressed twice. The text on its object says so after the first time.</summary>
public sealed class ExitGame : Component
{
    const double FadingSeconds = 2;

    [NotCopied] Tween fading;

    Text ExitMessageObj => Get<Text>()!;

    protected override void OnStarted()
    {
        ExitMessageObj.FontSize = 27;
        ExitMessageObj.Value = LanguageTool.Get("Exit_Again");
        ExitMessageObj.Alpha = 0;
    }

    protected override void Update()
    {
        if (!Loop.Keys.WentDown(Key.Escape) || !Object.GetAbove<BaseUI>()!.TakesBack())
            return;

        if (!fading.IsDone)
        {
            ApplicationHelper.ApplicationQuit();
            return;
        }

        ExitMessageObj.Alpha = 1;
        fading = ExitMessageObj.FadeTo(0, FadingSeconds).With(Ease.Linear);
    }
}
