using System.Numerics;

namespace Petalwheel.Ui;

/// <summary>
/// A counter of the top bar. It never changes what the player has: it shows how much of it has arrived, and sends or receives what flies.
/// </summary>
public abstract partial class BaseTopBarItem : Component
{
    const float LeastNumberWidth = 50, MostNumberWidth = 720, Spare = 3;

    [Bind("icon")] protected SceneObject IconTarget = null!;
    [Bind("numText")] protected Text NumText = null!;
    [Bind] Picture bgImage = null!;

    /// <summary>Shows that a tap leads to where more of it can be had.</summary>
    [Bind("Plus")] SceneObject? plusImg = null;
    [Bind("RedPoint")] SceneObject? redPoint = null;

    /// <summary>The lowest one stands rightmost.</summary>
    public int SortIndex;

    /// <summary>Free of the number at its right, and what a plus sign takes there.</summary>
    public float m_fRightSpace = 10, PlusSpace = 31;

    public TopBarType ItemType;

    /// <summary>The number that was written last.</summary>
    [NotCopied] public int CurrentValue { get; private set; } = -1;

    [NotCopied] public bool IsClick { get; private set; }

    /// <summary>Whether it could be tapped before the last screen that switched it.</summary>
    [NotCopied] internal bool WasClick;

    public float Width => Box.Width;
    public virtual bool IsShowRedPoint => false;

    /// <summary>Beyond it the count is written alone; up to it, as a part of it.</summary>
    public virtual int LimitNum => int.MinValue;

    protected static UserInfo Player => DataManager.userInfo;

    /// <summary>What it counts. Whoever counts anything else says so itself.</summary>
    Currency? Currency => Currencies.Of(ItemType);

    /// <summary>A tap would do something: the counter only invites to a screen that there is.</summary>
    protected virtual bool LeadsSomewhere => Currency?.Shop is { } shop && UIManager.HasScreen(shop);

    /// <summary>How much of its goods the player has, without what is still under way.</summary>
    public virtual int GetShowNum() => Currency is { Id: var goods } ? Player.GetGoodsCount(goods) - Player.GetPending(goods) : 0;

    public virtual string GetShowStr() => LimitNum < GetShowNum() ? Utils.FormatNumber(GetShowNum()) : $"{Utils.FormatNumber(GetShowNum())}/{Utils.FormatNumber(LimitNum)}";

    /// <summary>Lets the player tap it, or not.</summary>
    public virtual void EnableClick(bool isEnable)
    {
        IsClick = isEnable;
        bgImage.TakesTouches = isEnable && LeadsSomewhere;
        ShowPlus(bgImage.TakesTouches);
    }

    /// <summary>Holds so much back, until <see cref="SubShowNum"/> shows it.</summary>
    public void PlusShowNum(int deltaNum)
    {
        if (Currency is { Id: var goods })
            Player.SetPending(goods, Player.GetPending(goods) + deltaNum);
    }

    /// <summary>Shows so much more of what was held back, but never more than the player has.</summary>
    public void SubShowNum(int deltaNum)
    {
        if (Currency is { Id: var goods } && Player.GetPending(goods) is var pending)
            Player.SetPending(goods, pending - Math.Clamp(pending, Math.Min(deltaNum, 0), Math.Max(deltaNum, 0)));
    }

    public void ForceRefresh() => RefreshText();

    /// <summary>Writes the plain count, whatever stood there.</summary>
    public void ForceRefreshText() => Write(Shown);

    /// <summary>Writes the count as a part of its limit.</summary>
    public void RefreshLimitText()
    {
        NumText.Value = GetShowStr();
        RefreshWidth();
    }

    public void SetRedPoint() => redPoint?.Active = IsShowRedPoint;

    /// <summary>Makes room for the number. Tells whether the width is another one now.</summary>
    public bool RefreshWidth()
    {
        var before = Width;
        NumText.Box.Width = Math.Clamp(NumText.PreferredWidth + Spare, LeastNumberWidth, MostNumberWidth);
        Box.Width = NumText.Box.Width + IconTarget.Box.Width + GetRightSpace();
        return Width != before;
    }

    internal void SetAnchorePos(Vector2 place, bool isVisible)
    {
        Box.AnchoredPosition = place;
        Object.Active = isVisible;
        SetRedPoint();
    }

    protected virtual void BtnClicked() => Open(Currency!.Shop!);

    protected virtual void Open(string shop) => UIManager.Instance.ShowUI(shop);

    /// <summary>The rules of an event make room for the screen that sells what it takes.</summary>
    protected static void OpenOverHelp(string shop)
    {
        UIManager.Instance.GetUI("UIUnlockTip")?.Hide(true);
        UIManager.Instance.ShowUI(shop);
    }

    protected void ShowPlus(bool isShown)
    {
        if (plusImg is null || plusImg.Active == isShown)
            return;

        plusImg.Active = isShown;
        RefreshWidth();
    }

    protected override void Update() => RefreshText();

    float GetRightSpace() => m_fRightSpace + (plusImg is { Active: true } ? PlusSpace : 0);

    void RefreshText()
    {
        if (Shown is >= 0 and var count && count != CurrentValue)
            Write(count);
    }

    void Write(int count)
    {
        CurrentValue = count;
        NumText.Value = Utils.FormatNumber(count);
        RefreshWidth();
        UITopBar.Instance.ReBuildLayout();
    }
}
