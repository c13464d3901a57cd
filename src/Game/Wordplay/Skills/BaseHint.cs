namespace Petalwheel.Wordplay;

/// <summary>
/// A button that helps in a level. It shows how many of its goods the player holds, or what a use costs in coins, and takes either of them when it is used.
/// </summary>
public abstract class BaseHint : Component
{
    const float BadgeHeight = 39, DigitWidth = 9;
    const int Never = -1;

    /// <summary>Seconds for which something has to stand on the button before a press can mean it: a price, or how to call its choice off.</summary>
    const double ReadAfter = 0.4;

    static readonly LoopLocal<int> pressed = new();

    [Bind("Cost")] protected SceneObject costObj = null!;
    [Bind("Cost/Text")] protected Text coinTxt = null!;
    [Bind("Count")] protected SceneObject countObj = null!;
    [Bind("Count/Text")] Text countTxt = null!;

    /// <summary>How long the price is lowered.</summary>
    [Bind("Time/Text")] Text? timeTxt = null;

    /// <summary>What a use that was paid in coins says about its place.</summary>
    [NotCopied] protected Dictionary<string, string> action = [];

    ScheduledCall? countdown;

    /// <summary>What the button says the next use costs, and since when: each use asks for it anew. Nothing while there are goods left, or a gift.</summary>
    [NotCopied] int toldCost;
    [NotCopied] double toldAt;

    /// <summary>The player has another number of its goods than it shows.</summary>
    [NotCopied] bool isBehind;

    /// <summary>When its choice was opened or closed.</summary>
    [NotCopied] double turnedAt;

    /// <summary>The help that was pressed last, by its goods.</summary>
    public static int curId { get => pressed.Value; protected internal set => pressed.Value = value; }

    /// <summary>The player is to pick a cell; meanwhile other hints rest.</summary>
    public static bool IsMask => curId == Table.GoodsId.AppointedHint;

    public abstract int GoodId { get; }

    /// <summary>In coins, for one use.</summary>
    public abstract int Cost { get; }

    /// <summary>The player has come far enough for it.</summary>
    public bool IsOpen => OpenLevel != Never && OpenLevel < Player.Level;

    [NotCopied] protected IBasePlay playWord { get; private set; } = null!;

    /// <summary>It comes when this level is won.</summary>
    protected virtual int OpenLevel => 0;

    /// <summary>None for what is never cheaper.</summary>
    protected virtual PropsType? DiscountType => null;

    protected virtual ShopVisit Visit => ShopVisit.Level;

    protected static SkillInfo Skills => DataManager.skillInfo;

    static UserInfo Player => DataManager.userInfo;

    /// <summary>A level begins.</summary>
    public virtual void InitData(IBasePlay play)
    {
        playWord = play;
        action = Const.FormatAction(
            DataAction.LevelInnerItem, $"{GoodId}", $"{play.StatId}", $"{play.GetCurLevel()}",
            $"{play.CurLevelDifficulty?.WordSheet}_{LevelManager.MainCollectStorage.CurLevelID}");
        UpdateCount();
    }

    /// <summary>Shows what the player has, or the price.</summary>
    public virtual void UpdateCount()
    {
        var count = Skills.GetPropCount(GoodId);
        StopCountdown();
        if (count < 1)
        {
            NumberOfZero();
            return;
        }

        TellCost(0);
        costObj.Active = false;
        countObj.Active = true;
        countTxt.Set($"{count}");
        countObj.Box.Size = new(DigitWidth * $"{count}".Length + BadgeHeight, BadgeHeight);
    }

    /// <summary>Uses the one that a film has brought. On a board that is over, it is kept.</summary>
    public void AdSkill()
    {
        if (this.Exists() && playWord is not BasePlay { forbidenMask.Active: true })
            OnClickBtn(Object);
    }

    /// <summary>Shows the price, or leaves its place to an offer.</summary>
    public void SetCoinGo(bool flag) => costObj.Active = flag;

    /// <summary>While its choice is open, the button says how to call it off and not what it costs.</summary>
    public void SetState(bool isNormal)
    {
        turnedAt = Clocks.Real;
        if (isNormal)
            UpdateCount();
        else
            HideBadges();

        SetBtnImage(isNormal);
    }

    protected virtual void SetBtnImage(bool isNormal)
    {
    }

    protected virtual void NumberOfZero()
    {
        TellCost(Cost);
        costObj.Active = true;
        countObj.Active = false;
        coinTxt.Set($"{Cost}");
        if (DiscountType is { } type && !Skills.propsDisInfo.DiscountOverByType(type))
            InitDiscountInfo();
    }

    protected virtual void OnClickBtn(SceneObject go)
    {
        curId = GoodId;
        LevelStat.SetShi(SystemClock.Now);
    }

    /// <summary>Takes the price, and tells whoever counts uses.</summary>
    protected bool Pay()
    {
        if (!TakePrice())
            return false;

        EventDispatcher.TriggerEvent(EventKey.OnUseProp, GoodId, Skills.GetPropCount(GoodId));
        return true;
    }

    /// <summary>
    /// The player can pay for a use. Who cannot is shown where coins come from. The second of two quick taps is not meant for a price that has just come,
    /// nor to pay it once more.
    /// </summary>
    public virtual bool IsCanUse()
    {
        if (Skills.GetPropCount(GoodId) > 0)
            return true;

        if (Clocks.Real - toldAt < ReadAfter)
            return false;

        if (Player.Coins >= Cost)
            return true;

        OpenShop();
        return false;
    }

    protected virtual void OpenShop() => UIShop.Open(Visit);

    /// <summary>Takes one of its goods, else the price.</summary>
    protected bool TakePrice()
    {
        if (!IsCanUse())
            return false;

        if (Skills.GetPropCount(GoodId) > 0)
        {
            Skills.ChangePropCount(GoodId, -1, playWord.BIAction);
            return true;
        }

        Player.ChangeGoodsCount(Table.GoodsId.Coin, -Cost, -1, action);
        toldAt = Clocks.Real;
        return true;
    }

    protected void HideBadges()
    {
        StopCountdown();
        costObj.Active = countObj.Active = false;
    }

    /// <summary>The next use is free: there is no price to be seen.</summary>
    protected void ShowGift()
    {
        HideBadges();
        TellCost(0);
    }

    protected override void OnCreated()
    {
        UIEventListener.Get(Object).onClick += Press;
        EventDispatcher.AddEventListener<int, int, int>(StorageUserInfo.StorageUserInfo_Change_GoodsCount, CountChanged);
        EventDispatcher.AddEventListener(PropsDiscountData.PropsDiscountData_Change_Vlaue, DiscountChanged);
    }

    protected override void OnDestroyed()
    {
        EventDispatcher.RemoveEventListener<int, int, int>(StorageUserInfo.StorageUserInfo_Change_GoodsCount, CountChanged);
        EventDispatcher.RemoveEventListener(PropsDiscountData.PropsDiscountData_Change_Vlaue, DiscountChanged);
    }

    /// <summary>What is given while the player can do nothing, as when the level is won, comes out of a box that is still to be opened.</summary>
    protected override void Update()
    {
        if (!isBehind || Loop.InputBlocks.Any)
            return;

        isBehind = false;
        UpdateCount();
    }

    void Press(SceneObject go)
    {
        if (Clocks.Real - turnedAt >= ReadAfter)
            OnClickBtn(go);
    }

    void CountChanged(int goods, int old, int count)
    {
        if (goods != GoodId || playWord is null)
            return;

        isBehind = true;
        Update();
    }

    void DiscountChanged(PropsType type)
    {
        if (type == DiscountType && playWord is not null)
            UpdateCount();
    }

    void TellCost(int cost)
    {
        if (cost != toldCost)
            (toldCost, toldAt) = (cost, Clocks.Real);
    }

    void InitDiscountInfo() => countdown = Loop.Routines.Every(0, 1, UpdateDiscountTime, this);

    void UpdateDiscountTime()
    {
        var left = Skills.propsDisInfo.GetDiscountEndtimeByType(DiscountType!.Value) - Clocks.Device.LocalDateTime;
        if (left <= TimeSpan.Zero)
        {
            UpdateCount();
            return;
        }

        coinTxt.Set($"{Cost}");
        timeTxt?.Object.Parent!.Active = true;
        timeTxt?.Value = $"{(int)left.TotalHours:00}:{left:mm\\:ss}";
    }

    void StopCountdown()
    {
        countdown?.Stop();
        countdown = null;
        timeTxt?.Object.Parent!.Active = false;
    }
}
