namespace Petalwheel.Story;

/// <summary>Leaves a film. It comes a little later than the film, and only where a new player sees the first one: everybody else wanted to see it.</summary>
public sealed class UISkipButton : Component
{
    /// <summary>In real seconds.</summary>
    public float mDelayShowBtnTime = 10;

    [Bind("Skip")] Button skipBtn = null!;

    [NotCopied] Action? skipCall;

    public void OnShow(Action whenSkipped)
    {
        skipCall = whenSkipped;
        skipBtn.Object.Active = false;
        if (GuideMananger.Instance.CheckIsFirstCutsceneGuiding())
            Loop.Routines.After(mDelayShowBtnTime, () => skipBtn.Object.Active = true, this, realTime: true);
    }

    /// <summary>Only once.</summary>
    public void SkipCG()
    {
        var call = skipCall;
        skipCall = null;
        skipBtn.Object.Active = false;
        call?.Invoke();
    }
}
