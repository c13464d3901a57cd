namespace Petalwheel.Wordplay;

/// <summary>Takes the last word of a chain back.</summary>
public sealed class GoBack : BaseHint
{
    public override int GoodId => Table.GoodsId.UpStepGoBack;
    public override int Cost => Skills.GoBackCost;

    protected override void OnClickBtn(SceneObject go)
    {
        base.OnClickBtn(go);
        if (playWord is not UIUpStepPlay { CanTakeBack: true } play || !Pay())
            return;

        SoundPlay.PlaySFX(Table.Sound.sfx_subworld_open);
        play.TakeBack();
    }
}

/// <summary>Gives more tries to climb.</summary>
public sealed class AddStep : BaseHint
{
    public override int GoodId => Table.GoodsId.UpStepAddStep;
    public override int Cost => Skills.AddStepCost;

    /// <summary>The next use costs nothing.</summary>
    [NotCopied] public bool IsGift { get; set; }

    protected override void OnClickBtn(SceneObject go)
    {
        base.OnClickBtn(go);
        if (playWord is not UIUpStepPlay { IsOver: false } play || !(IsGift || Pay()))
            return;

        IsGift = false;
        SoundPlay.PlaySFX(Table.Sound.sfx_subworld_open);
        play.AddSteps(Table.GameConst.UpStepBuyStepOnceNum);
    }
}
