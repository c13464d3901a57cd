namespace Petalwheel.Avatar;

/// <summary>
/// A story asks what she wears for the occasion: one of a few suits, bought if need be, or what she has on. The outfit decides how the story goes on.
/// Opened with: the suits, where from, the story, the dialogue and the line, and if wanted an event.
/// </summary>
public sealed class UIStoryDress : BaseUI
{
    const int KeepsHers = 0, NotChosen = -1;
    const int Offers = 1, Takes = 2;

    [Bind("Role")] DressStage roleObject3D = null!;
    [Bind("btn_previous")] Button m_btnPrevious = null!;
    [Bind("btn_next")] Button m_btnNext = null!;
    [Bind("package_item")] SceneObject m_itemIconObject = null!;
    [Bind("package_item/txt_desc")] Text m_txtItemDesc = null!;
    [Bind("package_item/icon_item/img_item")] Picture m_imgItem = null!;
    [Bind("package_item/btn_confirmbuy")] Button m_btnComfirm = null!;
    [Bind("package_item/btn_confirmbuy/txt_withprice/Image")] Picture m_imgCurrencytype = null!;
    [Bind("package_item/btn_confirmbuy/txt_withprice/txt_price")] Text m_txtItemPrice = null!;
    [Bind("package_item_owned")] SceneObject m_panelOwned = null!;
    [Bind("package_item_owned/txt_desc")] Text m_txtOwnedDesc = null!;
    [Bind("package_item_owned/btn_confirmbuy")] Button m_btnOwnComfirm = null!;

    /// <summary>The offered suits, and last what she wears already.</summary>
    [NotCopied] readonly List<int> m_avatarIDList = [];
    [NotCopied] int m_currentSelectAvatarID = NotChosen;

    static UIStoryDress() => Managers.Forgotten += static () => (Act, StoryID, TaskID, StoryDialogId, ActyID) = (0, 0, 0, 0, 0);

    public static int Act { get; private set; }
    public static int StoryID { get; private set; }
    public static int TaskID { get; private set; }
    public static int StoryDialogId { get; private set; }
    public static int ActyID { get; private set; }

    static DressLogic Wardrobe => ActivityManager.Instance.DressLogic;
    static UserInfo Player => DataManager.userInfo;

    Actor Heroine => roleObject3D.Actor!;

    protected override void OnAwake()
    {
        m_btnPrevious.Clicked += () => OnBtnNextClick(-1);
        m_btnNext.Clicked += () => OnBtnNextClick(1);
        m_btnComfirm.Clicked += OnSure;
        m_btnOwnComfirm.Clicked += OnSure;
        m_txtOwnedDesc.Key = "fenzhi_huanzhuang_1";
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        m_avatarIDList.Clear();
        m_avatarIDList.AddRange([.. objs.ElementAtOrDefault(0) as int[] ?? [], KeepsHers]);
        Act = objs.ElementAtOrDefault(1) as int? ?? 0;
        (StoryID, TaskID, StoryDialogId) = (objs.ElementAtOrDefault(2) as int? ?? 0, objs.ElementAtOrDefault(3) as int? ?? 0, objs.ElementAtOrDefault(4) as int? ?? 0);
        ActyID = objs.ElementAtOrDefault(5) as int? ?? ActyID;
        Report(Offers, KeepsHers);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        roleObject3D.ShowWallpaper(DressLogic.DefaultWallpaper);
        var heroine = Wardrobe.CloneShowActor();
        Wardrobe.DeserializeActorAvatarInfo(heroine);
        roleObject3D.Enter(heroine);
        m_currentSelectAvatarID = NotChosen;
        OnChangeSuit(m_avatarIDList[0]);
    }

    protected override void OnHideEnd()
    {
        roleObject3D.Leave();
        base.OnHideEnd();
    }

    /// <summary>The story waits for an answer: there is no way around it.</summary>
    protected override void OnAndroidExit()
    {
    }

    void OnBtnNextClick(int step)
    {
        CommonUtil.PlayCommonBtnSound();
        var index = Math.Clamp(m_avatarIDList.IndexOf(m_currentSelectAvatarID) + step, 0, m_avatarIDList.Count - 1);
        OnChangeSuit(m_avatarIDList[index]);
    }

    void OnChangeSuit(int suitId)
    {
        if (suitId == m_currentSelectAvatarID)
            return;

        m_currentSelectAvatarID = suitId;
        m_btnPrevious.Object.Active = suitId != m_avatarIDList[0];
        m_btnNext.Object.Active = suitId != m_avatarIDList[^1];
        Wardrobe.DeserializeActorAvatarInfo(Heroine);
        var suit = Table.Dress.Get(suitId);
        var isOwned = suitId == KeepsHers || Wardrobe.IsUserOwnedAvatar(suitId);
        (m_panelOwned.Active, m_itemIconObject.Active) = (isOwned, !isOwned);
        if (suit is null)
        {
            if (suitId != KeepsHers)
                DebugUtil.LogError("找不到部件：{0}", suitId);

            return;
        }

        Wardrobe.ChangeAvatar(Heroine, suitId);
        Heroine.PlayAvatarSystemAnimation();
        m_txtItemDesc.Value = LanguageTool.Get(suit.BuySuitDescription);
        m_imgItem.Sprite = CommonUtil.GetDressSprite(suitId);
        m_imgCurrencytype.Sprite = CommonUtil.GetItemSprite(suit.CurrencyType);
        m_txtItemPrice.Value = $"{suit.Price}";
    }

    void OnSure()
    {
        CommonUtil.PlayCommonBtnSound();
        if (m_currentSelectAvatarID != KeepsHers && !Wardrobe.IsUserOwnedAvatar(m_currentSelectAvatarID))
        {
            Buy(m_currentSelectAvatarID);
            return;
        }

        Report(Takes, m_currentSelectAvatarID);
        closeForChoice();
    }

    /// <summary>The player may be asked first, and stays here after a no.</summary>
    void Buy(int suitId)
    {
        if (Table.Dress.Get(suitId) is not { } suit)
            return;

        if (!CommonUtil.IsEnough(suit.CurrencyType, suit.Price))
        {
            DressShortage.Tell(suit.CurrencyType);
            return;
        }

        var action = Const.FormatAction(DataAction.Avatar, $"{suitId}", $"{StoryID}", $"{StoryDialogId}");
        Player.ChangeGoodsCount(suit.CurrencyType, -suit.Price, 0, action, 0, hasPaid =>
        {
            if (!hasPaid)
                return;

            Player.ChangeGoodsCount(Table.GoodsId.Avatar, 1, suitId, action);
            closeForChoice();
        }, LanguageTool.Get(suit.Name));
    }

    /// <summary>She wears it from now on, and the story goes on.</summary>
    void closeForChoice()
    {
        Wardrobe.SerializeActorAvatarInfo(Heroine, Act, StoryID, StoryDialogId, ActyID);
        EventDispatcher.TriggerEvent(EventKey.OnRoleAvatarChanged);
        Hide();
        EventDispatcher.TriggerEvent(EventKey.ChoiceSelectEnd);
    }

    static void Report(int step, int suitId) => TableBI.BuySuit(step, StoryID, TaskID, Player.Coins, Player.GetGoodsCount(Table.GoodsId.ACoin), Player.GetGoodsCount(Table.GoodsId.Ornament), suitId);
}
