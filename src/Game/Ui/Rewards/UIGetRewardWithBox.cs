using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>
/// The rewards come in a box that the player opens. Opened with: the rewards, where in the world the box sets out, a title, and if wanted what was
/// given in place of some of them or, as the fifth, another box.
/// </summary>
public sealed class UIGetRewardWithBox : UIGetReward
{
    const double OpenSeconds = 0.8, GrowSeconds = 0.5;
    const string Mask = nameof(UIGetRewardWithBox);

    [Bind("BoxPanel")] SceneObject boxPanel = null!;
    [Bind("BoxPanel/Continue")] SceneObject continueTxt = null!;

    [NotCopied] BaseGiftAnimComponent? giftAnim;
    [NotCopied] Vector3 boxFlyStartPos;

    /// <summary>The counters of what is in the box. They come when it is open.</summary>
    [NotCopied] TopBarType counters;
    [NotCopied] bool isAutoOpenBox, isOpened, isMasked;

    /// <summary>The box opens by itself when it has come.</summary>
    public void SetAutoOpenBoxState() => isAutoOpenBox = true;

    protected override void OnAwake()
    {
        base.OnAwake();
        UIEventListener.Get(boxPanel).onClick += _ => OpenBox();
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        (counters, m_TopBarType) = (m_TopBarType, TopBarType.None);
        (isAutoOpenBox, isOpened) = (false, false);
        boxPanel.Active = true;
        m_RewardPanel.Active = continueTxt.Active = false;
        var box = objs.At(4, new BaseGiftAnimParams(BaseGiftAnimParams.UsualBox));
        DropBox();
        m_SubTitle.Value = box.SubTitle;
        giftAnim = box.Get();
        giftAnim?.Object.SetParent(boxPanel, keepWorldPlace: false);
        giftAnim?.Init(boxFlyStartPos, Vector3.Zero);
    }

    protected override void DealData(object?[] objs)
    {
        Take(objs.At<IEnumerable<Goods>>(0, []), objs.At(2, ""), objs.At<Dictionary<int, Goods>?>(3, null));
        boxFlyStartPos = objs.At(1, Vector3.Zero) is var start && start != Vector3.Zero ? start : boxPanel.Place.Position;
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        giftAnim?.Fly(boxFlyStartPos, boxPanel.Place.Position, () =>
        {
            continueTxt.Active = !isOpened;
            if (isAutoOpenBox)
                OpenBox();
        });
    }

    /// <summary>Escape opens the box first: nobody leaves without having seen what is in it.</summary>
    protected override void OnAndroidExit()
    {
        if (isOpened)
            base.OnAndroidExit();
        else if (TakesBack())
            OpenBox();
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        Unmask();
    }

    protected override void OnHideEnd()
    {
        DropBox();
        base.OnHideEnd();
    }

    void OpenBox()
    {
        if (isOpened || !IsOpen)
            return;

        isOpened = isMasked = true;
        UIManager.Instance.MaskUI(true, Mask);
        giftAnim?.Open();
        continueTxt.Active = false;
        m_TopBarType = counters;
        UITopBar.Instance.Show(counters, false);
        Loop.Routines.After(OpenSeconds, ShowRewards, this);
    }

    /// <summary>They grow out of the light of the box, which fades meanwhile.</summary>
    void ShowRewards()
    {
        m_RewardPanel.Active = true;
        m_RewardPanel.Place.LocalScale = Vector3.Zero;
        m_RewardPanel.ScaleTo(1, GrowSeconds).With(Ease.OutBack).Then(() =>
        {
            boxPanel.Active = false;
            Unmask();
        });
    }

    void Unmask()
    {
        if (isMasked)
            UIManager.Instance.MaskUI(false, Mask);

        isMasked = false;
    }

    /// <summary>An opened box has lost its lid, so none is used again.</summary>
    void DropBox()
    {
        if (giftAnim.Exists())
        {
            Res.Recycle(giftAnim.Object);
            giftAnim.Object.Destroy();
        }

        giftAnim = null;
    }
}
