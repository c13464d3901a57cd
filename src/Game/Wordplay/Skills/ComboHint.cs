using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>Mends a broken row of right words, at its best length in this level. It comes only when there is something to mend.</summary>
public sealed class ComboHint : BaseHint
{
    const float FlySeconds = 0.5f, GrowSeconds = 0.2f;

    [Bind("Tip")] SceneObject tip = null!;

    public override int GoodId => Table.GoodsId.ComboHint;
    public override int Cost => Skills.comboCost;
    protected override int OpenLevel => Math.Max(0, Table.UnlockConfig.ComboHint_Open_Level);
    protected override ShopVisit Visit => ShopVisit.RandomLetter;

    BasePlay Board => (BasePlay)playWord;

    public override void InitData(IBasePlay play)
    {
        base.InitData(play);
        Place.LocalScale = Vector3.Zero;
    }

    /// <summary>Offers itself, or goes away.</summary>
    public void SetTip(bool isActive)
    {
        Board.SwapComboAndShuffle(isActive);
        tip.Active = isActive;
        if (isActive)
            SendTrail(Board.ComboTuoweiEndPos.Place.Position, Place.Position, Arrive);
        else
            this.ScaleTo(0, GrowSeconds).Replacing();
    }

    /// <summary>The thread has flown here. Who has begun a new row meanwhile needs it no more.</summary>
    void Arrive()
    {
        if (tip.Active)
            this.ScaleTo(1, GrowSeconds).Replacing().Then(Explain);
    }

    protected override void OnClickBtn(SceneObject go)
    {
        base.OnClickBtn(go);
        if (!LevelStat.IsWaitCombo() || !TakePrice())
            return;

        SoundPlay.PlaySFX(Table.Sound.sfx_subworld_open);
        Board.SetCurCombo(Board.GetHighestCombo() + 1);
        PlayEffect();
    }

    /// <summary>The thread is back where the row is counted.</summary>
    void PlayEffect() => SendTrail(Place.Position, Board.ComboTuoweiEndPos.Place.Position, Board.comboInfo.FillParticle.Play);

    /// <summary>Who has the first one of them is told what it is for.</summary>
    void Explain()
    {
        if (Board.ActivityId.Kind == Core.ActivityId.Null && Skills.GetPropCount(GoodId) == 1)
            GuideMananger.Tell("ComboHints");
    }

    void SendTrail(Vector3 from, Vector3 to, Action then)
    {
        PlayEffectManager.PlayFlyEffect(new(PlayEffectManager.EF_tuoWei, Board.flyParentTrans), from, to, FlySeconds, callback: effect =>
        {
            Res.Recycle(effect);
            then();
        });
    }
}
