namespace Petalwheel.Story;

/// <summary>Changes the background in the dark.</summary>
public sealed class ChoiceStepTransition : ChoiceStepBase
{
    const float FadeTime = 1, WaitTime = 0.3f;

    string background = "";
    UIChoice? screen;

    public override void execute()
    {
        screen = Screen;
        if (screen is null)
            return;

        screen.hideContent();
        if (!screen.needChangeBG(background))
        {
            finish();
            return;
        }

        // Who leaves a story and opens it again at once may find the dark still there.
        if (!UICommonLogic.Instance.IsBlack)
            UICommonLogic.Instance.ShowBlackScreen(FadeTime, WaitTime);

        screen.Loop.Routines.After(FadeTime, () => screen.SetMainBG(background), screen);
        screen.Loop.Routines.After(2 * FadeTime + WaitTime, finish, screen);
    }

    public override void finish()
    {
        screen?.showContent();
        base.finish();
    }

    protected override void parseParams()
    {
        if (mParams.Length == 0)
            Log.Error("ChoiceStepTransition needs at least 1 param!");
        else
            background = mParams[0];
    }
}
