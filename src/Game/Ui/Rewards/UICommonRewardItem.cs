using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>One reward: its picture, and how many. It can fly to its counter, count up, and turn into something else.</summary>
public sealed class UICommonRewardItem : Component
{
    const int LongCount = 10000;
    const float UsualSize = 42, SmallSize = 38;
    const float CompactHeight = 26, UsualHeight = 36.7f, GlowBelow = 6;
    const double CountUpDelay = 1.2, CountUpSeconds = 0.6, ExchangeSeconds = 0.5;

    [Bind("Bg")] Picture bg = null!;
    [Bind("Icon")] Picture icon = null!;
    [Bind("Num")] Text numText = null!;

    /// <summary>The player had it already.</summary>
    [Bind("Ok")] SceneObject okImage = null!;

    [NotCopied] SceneObject? profileModel;

    /// <summary>What it stands for; of a multiplied reward, all of it.</summary>
    [NotCopied] public Goods? m_CurrentData { get; private set; }

    /// <summary>Its goods have set out for their counter.</summary>
    [NotCopied] public bool HasFlown { get; private set; }

    /// <summary>Type 1 is for narrow rows: the picture stands lower.</summary>
    public void SetData(Goods? itemData, int type = 0) => SetData(itemData, 1, type);

    /// <summary>Shows the reward, and after a moment counts up to a multiple of it.</summary>
    public void SetData(Goods? itemData, int multiple, int type)
    {
        SetVisible(itemData is not null);
        SetExist(false);
        HasFlown = false;
        m_CurrentData = itemData is null ? null : new(itemData.Kind, itemData.Count * multiple, itemData.Item);
        if (itemData is null)
            return;

        Place.LocalScale = Vector3.One;
        ShowGoods(itemData, type == 1);
        if (multiple != 1)
            CountUp(itemData.Count, itemData.Count * multiple);
    }

    public void SetVisible(bool isVisible) => Object.Active = isVisible;

    public void SetExist(bool isExist) => okImage.Active = isExist;

    public void SetBg(Sprite? sprite) => bg.Sprite = sprite;

    /// <summary>Lets the goods fly to their counter. What has none is there at once.</summary>
    public void PlayAnimation(Action callback)
    {
        HasFlown = true;
        if (m_CurrentData is not { } data || CommonUtil.GetTopbarType(data.Kind) == TopBarType.None)
        {
            callback();
            return;
        }

        UITopBar.Instance.Fly(new TopBarFlyData(icon.Place.Position, data.Kind, data.Count, flyModel: icon.Object, callback: callback));
    }

    /// <summary>Turns into what is given instead.</summary>
    public void ExchangeAnim(Goods data) => Object.ScaleTo(0, ExchangeSeconds).Then(() =>
    {
        SetData(data);
        Place.LocalScale = Vector3.Zero;
        Object.ScaleTo(1, ExchangeSeconds);
    });

    /// <summary>Gives the tile back. Goods that have not flown are shown by their counter without it.</summary>
    /// <param name="replacement">What was given in their place.</param>
    public void Release(Goods? replacement = null)
    {
        if (!HasFlown && (replacement ?? m_CurrentData) is { } data)
            UITopBar.Instance.GetTopBarItem(CommonUtil.GetTopbarType(data.Kind))?.SubShowNum(data.Count);

        m_CurrentData = null;
        DropPortrait();
        Res.Recycle(Object);
    }

    void ShowGoods(Goods goods, bool isCompact)
    {
        var ids = Table.GoodsId;
        var isPortrait = goods.Kind == ids.Profile;
        var isCounted = !isPortrait && goods.Kind != ids.Skin && goods.Kind != ids.Avatar && goods.Kind != ids.PaidCutScene;
        var height = isCompact ? CompactHeight : isCounted || isPortrait ? UsualHeight : 0;
        icon.Box.AnchoredPosition = new Vector2(0, height);
        bg.Box.AnchoredPosition = new Vector2(0, height - GlowBelow);
        DropPortrait();
        if (isPortrait)
        {
            profileModel = Res.LoadResource<SceneObject>(Const.CommonItemPath + "HeadItem")!;
            profileModel.SetParent(Object, keepWorldPlace: false);
            (profileModel.Place.LocalPosition, profileModel.Place.LocalScale) = (icon.Place.LocalPosition, Vector3.One);
            profileModel.Get<ProfileItem>()!.InitData(goods.Item);
        }

        icon.Object.Active = !isPortrait;
        icon.Sprite = isPortrait ? null : goods.Picture;
        numText.Object.Active = isCounted;
        numText.FontSize = goods.Count < LongCount ? UsualSize : SmallSize;
        numText.Value = goods.Kind == ids.NoInterstitialAd && goods.Item > 0 ? UICountDown.TextOf(goods.Item) : CommonUtil.More(goods.Count);
    }

    void CountUp(int from, int to) =>
        Loop.Tweens.Number(from, to, CountUpSeconds, count => numText.Value = CommonUtil.More((int)count), this).After(CountUpDelay).Real();

    void DropPortrait()
    {
        if (profileModel is not null)
            Res.Recycle(profileModel);

        profileModel = null;
    }
}
