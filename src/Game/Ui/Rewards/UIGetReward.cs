using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>
/// Shows what the player has been given, and lets it fly to the counters. It gives nothing itself: whoever opens it has done so before.
/// Opened with: the rewards, a title of its own, and if wanted what was given in place of some of them.
/// </summary>
public class UIGetReward : StackBaseUI
{
    const int MostWithoutScrolling = 6;
    const float UsualPage = 640;
    const double ExchangeSeconds = 0.6;
    const string Closed = "1027";
    const string OneGlow = "EF_Pennock_BG_2", ManyGlows = "EF_Pennock_BG_3";

    [Bind("RewardPanel")] protected SceneObject m_RewardPanel = null!;
    [Bind("RewardPanel/Ribbon/Text")] Text title = null!;
    [Bind("RewardPanel/SubTitle")] protected Text m_SubTitle = null!;
    [Bind("RewardPanel/Ok")] Button okBtn = null!;
    [Bind("RewardPanel/PageView")] ScrollArea pageView = null!;
    [Bind("RewardPanel/PageView/Viewport/Content")] UICommonRewardList rewardListControl = null!;
    [Bind("RewardPanel/PageView/Viewport/Content")] Grid rows = null!;
    [Bind("Sky")] Picture sky = null!;
    [Bind("EffectPoint")] SceneObject effectPoint = null!;

    [NotCopied] protected readonly List<Goods> m_RewardList = [];
    /// <summary>Each of them counts so often.</summary>
    [NotCopied] protected int m_Multiple = 1;

    [NotCopied] Dictionary<int, Goods> exchangeDic = [];
    [NotCopied] List<BaseTopBarItem> barItems = [];
    [NotCopied] SceneObject? effect;

    [NotCopied] bool isCollecting;

    /// <summary>Called last, when it has closed. The next opening forgets it.</summary>
    [NotCopied] public Action? CloseCallBack { get; set; }

    IReadOnlyList<UICommonRewardItem> Tiles => rewardListControl.Tiles;

    /// <summary>Some of it turned out to be a repetition.</summary>
    public bool IsExchenage => exchangeDic.Count > 0;

    protected override void OnAwake() => okBtn.Clicked += GetRewardBtnClick;

    /// <param name="title">Without one it says that these are rewards.</param>
    /// <param name="replaced">What the player has already, by its place, and what comes instead.</param>
    public static UIGetReward? Open(List<Goods> rewards, string title = "", Dictionary<int, Goods>? replaced = null) =>
        UIManager.Instance.ShowUI<UIGetReward>(UIModuleEnum.UIGetReward, replaced is null ? [rewards, title] : [rewards, title, replaced]);

    /// <summary>The same, out of a box that flies in from a place of the world.</summary>
    /// <param name="box">Another than the usual one.</param>
    public static UIGetRewardWithBox? OpenBox(List<Goods> rewards, Vector3 from, string title = "", Dictionary<int, Goods>? replaced = null, BaseGiftAnimParams? box = null) =>
        UIManager.Instance.ShowUI<UIGetRewardWithBox>(UIModuleEnum.UIGetRewardWithBox, rewards, from, title, replaced, box);

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        ReleaseItems();
        (CloseCallBack, m_SubTitle.Value, isCollecting) = (null, "", false);
        DealData(objs);
        LayOut();
        rewardListControl.SetData(m_RewardList, m_Multiple, type: IsTen ? 1 : 0);
        TryDealNewExchangeRewardData();
        m_TopBarType = m_RewardList.Concat(exchangeDic.Values).Aggregate(TopBarType.None, static (all, goods) => all | CommonUtil.GetTopbarType(goods.Kind));
        if (m_RewardList is [var only] && !IsExchenage)
            title.Value = TitleOf(only) is { } key ? LanguageTool.Get(key) : title.Value;

        okBtn.Label!.Value = LanguageTool.Get(m_RewardList.Count == 1 ? "Mail_Take" : "Reward_Take");
        barItems = UITopBar.Instance.EnableBtnClick(m_TopBarType, false);
    }

    /// <summary>Marks what the player had already. Whoever opened the screen need not know what comes instead.</summary>
    void TryDealNewExchangeRewardData()
    {
        if (exchangeDic.Count == 0)
            exchangeDic = CommonUtil.GetExchangeGoods(m_RewardList);

        foreach (var (index, _) in exchangeDic.Where(entry => entry.Key < Tiles.Count))
            Tiles[index].SetExist(true);
    }

    /// <summary>Ten prizes at once, as some games of chance bring them, stand close together and are all seen.</summary>
    bool IsTen => m_RewardList.Count == 10;

    void LayOut()
    {
        const float pageOfTen = 900;
        rows.RowCounts = IsTen ? [2, 3, 3, 2] : [];
        rows.Columns = m_RewardList.Count is 2 or 4 ? 2 : Math.Clamp(m_RewardList.Count, 1, 3);
        pageView.Box.Size = pageView.Box.Size with { Y = IsTen ? pageOfTen : UsualPage };
        pageView.Place.LocalScale = new Vector3(m_RewardList.Count switch { 1 => 1.7f, 2 => 1.3f, 10 => 0.76f, _ => 1 });
    }

    /// <summary>Takes what it was opened with.</summary>
    protected virtual void DealData(object?[] objs) => Take(objs.At<IEnumerable<Goods>>(0, []), objs.At(1, ""), objs.At<Dictionary<int, Goods>?>(2, null));

    protected void Take(IEnumerable<Goods> rewards, string title, Dictionary<int, Goods>? exchange)
    {
        m_RewardList.Clear();
        m_RewardList.AddRange(exchange is null ? CommonUtil.Unpacked(rewards) : rewards);
        this.title.Value = title != "" ? title : LanguageTool.Get("AWARD");
        exchangeDic = exchange ?? [];
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        var scrolls = Tiles.Count > MostWithoutScrolling && !IsTen;
        pageView.Vertical = scrolls;
        pageView.Position = new Vector2(0, scrolls ? 1 : 0.5f);
        sky.Alpha = 0;
        sky.FadeTo(1, 0.2).Replacing();
        SoundPlay.PlaySFX(Table.Sound.sfx_common_gift_show);
        effect = Res.LoadResource<SceneObject>("Effects/ParticleEffect/" + (m_RewardList.Count == 1 ? OneGlow : ManyGlows));
        effect?.SetParent(effectPoint, keepWorldPlace: false);
        effect?.Active = true;
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        if (m_RewardList.Count == 0)
            Hide();
    }

    /// <summary>Escape that was meant for what stood here before must not close what nobody has seen yet.</summary>
    protected override void OnAndroidExit()
    {
        if (m_CurrentStage == UILifeCircle.ShowEnd)
            base.OnAndroidExit();
    }

    protected override void OnHideEnd()
    {
        UITopBar.Instance.BackLastClickState(barItems);
        ShowInTheirRooms();
        base.OnHideEnd();
        if (effect is not null)
            Res.Recycle(effect);

        effect = null;
        ReleaseItems();
        GuideMananger.Tell(Closed);
        var callback = CloseCallBack;
        callback?.Invoke();
    }

    void GetRewardBtnClick()
    {
        if (isCollecting)
            return;

        isCollecting = true;
        SoundPlay.PlaySFX(Table.Sound.sfx_btn_normal);
        TellShop();
        foreach (var (index, goods) in exchangeDic)
        {
            if (index < Tiles.Count)
                Tiles[index].ExchangeAnim(goods);
            else
                Log.Error($"{index}=>{goods.Kind}:{goods.Count}:{goods.Item} error");
        }

        if (IsExchenage)
            Loop.Routines.After(ExchangeSeconds, FlyAll, this, realTime: true);
        else
            FlyAll();
    }

    /// <summary>Decorations of festivals fly into the furniture shop when the player sees it next.</summary>
    void TellShop()
    {
        var shop = ActivityManager.Instance.SkinShopLogic;
        if (IsExchenage)
            shop.NeedFlySkinId = 0;
        else if (m_RewardList.Find(CommonUtil.IsSkin) is { } skin
            && Table.SkinShop.GetAll().Exists(row => !row.IsNormal && row.GoodId == skin.Item))
        {
            shop.NeedFlySkinId = skin.Item;
        }
    }

    /// <summary>Variants of furniture that is not built yet wait for it in their room.</summary>
    void ShowInTheirRooms()
    {
        var styles = m_RewardList.Where(CommonUtil.IsSkin).Select(static skin => skin.Item).Where(LockObjPackageLogic.IsShownInItsRoom);
        if (UICommonLogic.IsOnMap && !IsExchenage)
            PopStackManager.Instance.PushFlySkin(styles.ToLookup(static style => MapConfig.instance.GetRoomBySkinId(DataTransfer.GetSkinId(style))));
    }

    void FlyAll()
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_common_panel_show);
        rewardListControl.FlyAll(() => Hide());
    }

    void ReleaseItems()
    {
        rewardListControl.Release(exchangeDic);
        exchangeDic = [];
    }

    static string? TitleOf(Goods only) =>
        only.Kind == Table.GoodsId.Skin ? "Reward_Title01"
        : only.Kind == Table.GoodsId.Chapter ? "Reward_Title03"
        : only.Kind == Table.GoodsId.Avatar ? Table.DressWallpaper.Get(only.Item) is null ? "Reward_Title04" : "Reward_Title05"
        : null;
}
