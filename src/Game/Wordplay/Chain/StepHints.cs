namespace Petalwheel.Wordplay;

/// <summary>Helps who climbs. It breathes while the goal cannot be reached without it.</summary>
public abstract class StepHint : BaseHint
{
    const float Breath = 0.6f, Full = 1.12f;

    [NotCopied] bool beckons;

    public void Beckon(bool isOfUse)
    {
        if (beckons == isOfUse)
            return;

        beckons = isOfUse;
        if (beckons)
            this.ScaleTo(Full, Breath).ThereAndBack().Replacing();
        else
            this.ScaleTo(1, Breath / 2).Replacing();
    }
}

/// <summary>Takes the last word of a chain back.</summary>
public sealed class GoBack : StepHint
{
    public override int GoodId => Table.GoodsId.UpStepGoBack;
    public override int Cost => Skills.GoBackCost;

    /// <summary>A word is on its way out.</summary>
    [NotCopied] bool isDown;

    protected override void OnClickBtn(SceneObject go)
    {
        base.OnClickBtn(go);
        if (isDown || playWord is not UIUpStepPlay { window: { CanGoBack: true } window } || !Pay())
            return;

        isDown = true;
        SoundPlay.PlaySFX(Table.Sound.sfx_subworld_open);
        window.GoBack(() => isDown = false);
    }
}

/// <summary>Gives more tries to climb.</summary>
public sealed class AddStep : StepHint
{
    public override int GoodId => Table.GoodsId.UpStepAddStep;
    public override int Cost => Skills.AddStepCost;

    /// <summary>The next steps are a gift.</summary>
    public void SetInterruptGuideAddStepLayout() => ShowGift();

    protected override void OnClickBtn(SceneObject go)
    {
        base.OnClickBtn(go);
        if (playWord is not UIUpStepPlay { window.IsOver: false } play)
            return;

        if (play.forceGuide.CurInterruptGuideLevel == UpStepInterruptGuideLevels.AddLevel)
            play.forceGuide.FinishInterruptGuideAddStep();
        else if (!Pay())
            return;

        SoundPlay.PlaySFX(Table.Sound.sfx_subworld_open);
        play.window.AddStep(Table.GameConst.UpStepBuyStepOnceNum);
        UpdateCount();
    }
}
