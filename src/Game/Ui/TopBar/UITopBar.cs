using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>
/// The strip of counters along the top of the screen. The screen in front decides which of them show. There is one bar for the whole run:
/// <code>UITopBar.Instance.Fly(new TopBarFlyData(gift.Place.Position, Table.GoodsId.Coin, 20), isShow: true);</code>
/// </summary>
public sealed class UITopBar : Component
{
    static readonly LoopLocal<UITopBar?> instance = new();

    [Bind("TopBarRect")] SceneObject topBarRectTrans = null!;
    [Bind] GroupFade topBarCanvasGroup = null!;
    [Bind("TopBarRect/left/SetBtn")] SceneObject setBtnObj = null!;
    [Bind("TopBarRect/left/SetBtn")] Picture setBtnImage = null!;
    [Bind("TopBarRect/left/SetBtn/RedPoint")] SceneObject newHelpMsgTip = null!;

    /// <summary>From the right edge to the first counter, and what the settings button takes beside it.</summary>
    public float m_RightSpace = 12, m_SetBtnSpace = 80;
    public float m_TopSpace = 8, m_ItemSpace = 10;

    /// <summary>What the button at the left edge takes, by which players go back.</summary>
    public float m_LeftSpace = 100;

    [NotCopied] readonly Dictionary<TopBarType, BaseTopBarItem> topBarItemDic = [];
    [NotCopied] BaseTopBarItem[] inOrder = [];

    /// <summary>The bar, made when it is first asked for.</summary>
    public static UITopBar Instance => instance.Value.Existing() ?? Make();

    [NotCopied] public TopBarType CurrentShowType { get; private set; }

    /// <summary>Shows these counters, and the settings button if wanted. What flies to others is taken out of sight.</summary>
    public void Show(TopBarType type, bool isShowSetBtn)
    {
        foreach (var item in inOrder)
        {
            if (!IsActive(item.ItemType, type))
                item.BreakOff();
        }

        CurrentShowType = type;
        Object.Active = type > 0 || isShowSetBtn;
        setBtnObj.Active = isShowSetBtn;
        ShowNews();
        ReBuildLayout();
    }

    public void Hide() => Show(TopBarType.None, false);

    /// <summary>
    /// Comes right above the screen that decides about it, so that the dark ground of a dialog does not cover the dialog's own counters. They lead
    /// nowhere then, since a shop would open below the dialog. Nor do they while their screen leaves, since nobody knows yet what comes after it.
    /// </summary>
    public void StandOver(BaseUI? screen)
    {
        if (Object.Parent != UIManager.Instance.TipLayer)
            return;

        var isDialog = screen?.Object.Parent == Object.Parent;
        Object.MoveToBack();
        if (isDialog)
            Object.Position = screen!.Object.Position;

        topBarCanvasGroup.Clickable = !isDialog && screen is null or { IsOpen: true };
    }

    /// <summary>Lets the dark ground of the dialog in front cover the bar, or lifts it out again.</summary>
    public void SetCanGrayBehindMaskBg(bool canGray)
    {
        var screens = UIManager.Instance;
        var dialog = canGray ? screens.UIModulesList.FindLast(screens.IsUIVisible) : null;
        Object.SetParent(dialog?.Object.Parent ?? screens.TipLayer, keepWorldPlace: false);
        Object.Position = dialog?.Object.Position ?? 0;
    }

    /// <summary>None for several counters at once.</summary>
    public BaseTopBarItem? GetTopBarItem(TopBarType type) => topBarItemDic.GetValueOrDefault(type);

    /// <summary>Lets something fly to its counter or from it. Goods without a counter do not fly, and the callback comes at once.</summary>
    public void Fly(TopBarFlyData flyData, bool isShow = true) => Fly(flyData, flyData.Callback, isShow);

    /// <summary>Lets several things fly, and calls back once when all have arrived.</summary>
    public void Fly(IReadOnlyList<TopBarFlyData> flyList, Action? callback)
    {
        var flying = flyList.Where(data => topBarItemDic.ContainsKey(data.Type)).ToArray();
        var left = flying.Length;
        if (left == 0)
            callback?.Invoke();

        foreach (var data in flying)
        {
            Fly(data, () =>
            {
                if (--left == 0)
                    callback?.Invoke();
            }, isShow: true);
        }
    }

    /// <summary>Lets the player tap these counters, or not. Returns those for which that is new, to be given back later.</summary>
    public List<BaseTopBarItem> EnableBtnClick(TopBarType type, bool isEnable)
    {
        var changed = inOrder.Where(item => IsActive(item.ItemType, type) && item.IsClick != isEnable).ToList();
        foreach (var item in changed)
        {
            item.WasClick = item.IsClick;
            item.EnableClick(isEnable);
        }

        ReBuildLayout();
        return changed;
    }

    /// <summary>Undoes <see cref="EnableBtnClick"/>.</summary>
    public void BackLastClickState(List<BaseTopBarItem>? items)
    {
        items?.ForEach(static item => item.EnableClick(item.WasClick));
        items?.Clear();
        ReBuildLayout();
    }

    public void SetTopBarInteractable(bool isInteractable)
    {
        topBarCanvasGroup.Clickable = isInteractable;
        setBtnObj.Active = isInteractable;
    }

    public void SetTopBarVisibale(bool isVisible) => topBarCanvasGroup.Alpha = isVisible ? 1 : 0;

    /// <summary>The main view came or went.</summary>
    public void EnterMainUI(bool isEnter)
    {
        setBtnImage.TakesTouches = isEnter;
        if (!isEnter)
            return;

        Array.ForEach(inOrder, static item => item.EnableClick(true));
        ReBuildLayout();
    }

    public void ForceRefresh() => Array.ForEach(inOrder, static item => item.ForceRefresh());

    public static bool IsActive(TopBarType type, TopBarType showType) => (type & showType) != 0;

    public SceneObject GetSetBtn() => setBtnObj;

    public void BreakOff() => Array.ForEach(inOrder, static item => item.BreakOff());

    /// <summary>Puts the counters side by side, from the right edge on. Long numbers make all of them smaller rather than cover what stands at the left.</summary>
    public void ReBuildLayout()
    {
        var x = m_RightSpace + (setBtnObj.Active ? m_SetBtnSpace : 0);
        foreach (var item in inOrder)
        {
            var isVisible = IsActive(item.ItemType, CurrentShowType);
            item.SetAnchorePos(new Vector2(-x, -m_TopSpace), isVisible);
            if (isVisible)
                x += item.Width + m_ItemSpace;
        }

        var room = topBarRectTrans.Box.Width - m_LeftSpace;
        topBarRectTrans.Place.LocalScale = new Vector3(x > room && room > 0 ? room / x : 1);

        foreach (var item in inOrder)
            item.AimAnew();
    }

    static UITopBar Make()
    {
        var thing = Res.LoadResource<SceneObject>(UIManager.PathOf(UIModuleEnum.UITopBar))!;
        var (min, max) = (thing.Box.OffsetMin, thing.Box.OffsetMax);
        thing.SetParent(UIManager.Instance.TipLayer, keepWorldPlace: false);
        (thing.Box.OffsetMin, thing.Box.OffsetMax, thing.Place.LocalScale, thing.Active) = (min, max, Vector3.One, false);
        instance.Value = thing.Get<UITopBar>()!;
        instance.Value.Init();
        return instance.Value;
    }

    void Init()
    {
        if (Utils.IsChinScreen())
            topBarRectTrans.Box.AnchoredPosition -= new Vector2(0, Const.ChinHeight);

        foreach (var item in Object.GetAllBelow<BaseTopBarItem>())
            topBarItemDic.Add(item.ItemType, item);

        inOrder = [.. topBarItemDic.Values.OrderBy(static item => item.SortIndex)];
        foreach (var item in inOrder)
        {
            item.EnableClick(false);
            item.RefreshWidth();
        }

        EventDispatcher.AddEventListener(EventKey.HelpMessageRefresh, OnHelpMessageRefresh);
        EventDispatcher.AddEventListener(EventKey.OnUnReadMailNumChange, _ => ShowNews());
        EventDispatcher.AddEventListener(EventKey.FinishGameInit, DataManager.userInfo.ForgetFlights);
        ReBuildLayout();
    }

    void Fly(TopBarFlyData data, Action? callback, bool isShow)
    {
        if (GetTopBarItem(data.Type) is { } counter)
            counter.Fly(data.TargetPos, data.Num, data.IsFrom, data.FlyModel, callback, data.FlyType, isShow, data.IsWhole ? 1 : int.MaxValue);
        else
            callback?.Invoke();
    }

    /// <summary>Behind the settings button something waits to be seen.</summary>
    void ShowNews() => newHelpMsgTip.Active = setBtnObj.Active && UICommonLogic.IsOnMap
        && (DataManager.ProfileInfo.IsRed || ActivityManager.Instance.MailLogic.GetUnReadMail() > 0);

    void OnHelpMessageRefresh(int count) => newHelpMsgTip.Active = count > 0;

    void OpenSettings() => UIManager.Instance.ShowUI(UIModuleEnum.UIMainGameSetting);
}
