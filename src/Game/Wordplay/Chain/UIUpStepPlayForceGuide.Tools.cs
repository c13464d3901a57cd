/*
 * Runs two introductions over the level, one for taking a word back and one for added steps.
 * WordWindow starts each; a tap on the background sends the first tool flying, while
 * FinishInterruptGuideAddStep ends the second. Both go through Begin, which sets and reports the
 * step, and Finish, which records it and clears the layer.
 */
namespace Petalwheel.Wordplay;

// The two tools: one takes a word back, one gives more steps.
public partial class UIUpStepPlayForceGuide
{
    const double Flight = 1;

    [Bind("Layer/Tool")] SceneObject goBackTitleRoot = null!;
    [Bind("Layer/Fly")] SceneObject goBackFlyIcon = null!;

    [NotCopied] public UpStepInterruptGuideLevels CurInterruptGuideLevel { get; private set; }

    public bool GetForceInterruptGuideisGuideing() => CurInterruptGuideLevel is UpStepInterruptGuideLevels.GoBack or UpStepInterruptGuideLevels.AddLevel;

    /// <summary>Introduces the tool, which then flies to its place.</summary>
    public void ShowInterrruptGuideGoBack()
    {
        Begin(UpStepInterruptGuideLevels.GoBack);
        Show(null, isDark: true, waitsForTap: true);
        // Has to follow Show, which switches both of these off.
        goBackTitleRoot.Active = goBackFlyIcon.Active = true;
    }

    /// <summary>The player is given the first steps, and takes them.</summary>
    public void ShowInterruptGuideAddStep()
    {
        var tool = upStepPlay.skill.AddStepHint!;
        Begin(UpStepInterruptGuideLevels.AddLevel);
        tool.SetInterruptGuideAddStepLayout();
        Show(upStepPlay.TopLeftWord.Box, isDark: true);
        // Raises the tool out of the dark; OnHideForceGuideMask puts it back.
        Lift(tool.Object);
        Say(TipInMiddle, "Hard_Level3_guide6");
        PointAt(tool.Object, isAbove: true);
    }

    public void FinishInterruptGuideAddStep() => Finish(UpStepInterruptGuideLevels.AddLevel);

    void FlyGoBackIconFlyAni()
    {
        var tool = upStepPlay.skill.GoBackHint!;
        var hold = Loop.InputBlocks.Hold("the tool flies to its place", this);
        // With the button gone, a second tap can't start another flight.
        goBackTitleRoot.Active = blackBgBtn.Object.Active = false;
        SetGuideMaskActive(isDark: false);
        goBackFlyIcon.ScaleTo(tool.Place.LocalScale, Flight);
        goBackFlyIcon.MoveTo(tool, Flight).With(Ease.InOutCubic).Then(() =>
        {
            hold.Release();
            goBackFlyIcon.Active = false;
            Finish(UpStepInterruptGuideLevels.GoBack);
        });
    }

    void Begin(UpStepInterruptGuideLevels step)
    {
        CurInterruptGuideLevel = step;
        Report((int)step);
    }

    /// <summary>It never comes again.</summary>
    void Finish(UpStepInterruptGuideLevels step)
    {
        upStepPlay.AddInterruptGuideLevel(step);
        // Needs each finished value right after its tool in the enum: GoBack, 51901, becomes
        // GoBackFinished, 51902, and GetForceInterruptGuideisGuideing turns false.
        Begin(step + 1);
        OnHideForceGuideMask();
    }
}
