namespace Petalwheel.Ui;

/// <summary>
/// Covers everything while there is nothing else to see: before the first screen, between two accounts, and when the start has failed. It always stands ready, and needs no tables.
/// </summary>
public sealed class UILoading : BaseUI
{
    const double SlideSeconds = 0.5;

    [Bind("Morning")] SceneObject bg = null!;
    [Bind("Progress")] Slider slider = null!;
    [Bind("Text")] Text loadText = null!;
    [Bind("Problem")] SceneObject problem = null!;
    [Bind("Problem/Ribbon/Text")] Text problemTitle = null!;
    [Bind("Problem/Text")] Text problemText = null!;
    [Bind("Problem/Again")] Button again = null!;

    [NotCopied] Action? retry;

    public void Reset()
    {
        slider.Value = 0;
        slider.Object.Active = false;
        problem.Active = false;
        showBG(false);
    }

    public void showBG(bool isShown) => bg.Active = isShown;

    public void setProgressValue(float value)
    {
        slider.Object.Active = true;
        slider.SlideTo(value, SlideSeconds).Replacing();
    }

    /// <summary>Says what the player waits for, over whatever is seen.</summary>
    public void ShowProgress(string text, float share)
    {
        if (!Object.Active)
            Reset();

        Object.Active = slider.Object.Active = true;
        (loadText.Value, slider.Value) = (text, Math.Max(slider.Value, share));
    }

    public void setText(string text) => loadText.Value = text;

    /// <summary>Covers everything with the picture of the morning.</summary>
    public void Cover()
    {
        Object.Active = true;
        Reset();
        setText("");
        showBG(true);
    }

    public void Uncover() => Object.Active = false;

    /// <summary>Says that something went wrong, and lets the player try again.</summary>
    public void TellProblem(Action whenRetried)
    {
        Cover();
        retry = whenRetried;
        problem.Active = true;
        problemTitle.Value = Say("Start_Problem_Title", "Oh dear");
        problemText.Value = Say("Start_Problem", "Something went wrong at the garden gate. Your villa is safe. Shall we try again?");
        again.Label!.Value = Say("Start_Again", "Try again");
    }

    protected override void OnAwake() => again.Clicked += Retry;

    void Retry()
    {
        problem.Active = false;
        var start = retry;
        retry = null;
        start?.Invoke();
    }

    /// <summary>The texts themselves may be what is missing.</summary>
    static string Say(string key, string otherwise)
    {
        try
        {
            return Table.Inited && LanguageTool.Get(key) is { Length: > 0 } text && text != key ? text : otherwise;
        }
        catch (Exception error)
        {
            Log.Warning($"There is no text for {key}: {error.Message}");
            return otherwise;
        }
    }
}
