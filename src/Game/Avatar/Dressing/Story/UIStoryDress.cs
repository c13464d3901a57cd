/*
 * Lets the player leaf through the offered suits on a copy of the heroine and confirm one. Open
 * hands the suits and the place in the story to Offer, then OnShowBegin dresses the figure and
 * selects the first entry. The arrows go through OnChangeSuit, and both confirm buttons go through
 * OnSure. A suit that is not owned passes through Buy, and both ways end in closeForChoice, which
 * saves the outfit and lets the story continue.
 */
namespace Petalwheel.Avatar;

/// <summary>
/// A story asks what she wears for the occasion: one of a few suits, bought if need be, or what she has on. The outfit decides how the story goes on.
/// </summary>
public sealed class UIStoryDress : BaseUI
{
    /// <summary>
    /// KeepsHers doubles as the list entry for her present outfit. NotChosen has to differ from the
    /// list's entries, or the first OnChangeSuit would return without showing anything.
    /// </summary>
    const int KeepsHers = 0, NotChosen = -1, ForChoice = 2;
    const int Offers = 1, Takes = 2;

    /// <summary>
    /// Static, so the place in the story can be read without a reference to the window. Offer
    /// replaces it as a whole; Open carries the last value, Event, over from the visit before.
    /// </summary>
    static readonly LoopLocal<(int Act, int Story, int Task, int Dialog, int Event)> visit = new();

    [Bind("Role")] DressStage roleObject3D = null!;
    [Bind("btn_previous")] Button previousButton = null!;
    [Bind("btn_next")] Button nextButton = null!;
    [Bind("package_item")] SceneObject itemIconObject = null!;
    [Bind("package_item/txt_desc")] Text itemDescText = null!;
    [Bind("package_item/icon_item/img_item")] Picture itemImage = null!;
    [Bind("package_item/btn_confirmbuy")] Button comfirmButton = null!;
    [Bind("package_item/btn_confirmbuy/txt_withprice/Image")] Picture currencytypeImage = null!;
    [Bind("package_item/btn_confirmbuy/txt_withprice/txt_price")] Text itemPriceText = null!;
    [Bind("package_item_owned")] SceneObject panelOwned = null!;
    [Bind("package_item_owned/txt_desc")] Text ownedDescText = null!;
    [Bind("package_item_owned/btn_confirmbuy")] Button ownComfirmButton = null!;

    /// <summary>The offered suits, and last what she wears already.</summary>
    [NotCopied] readonly List<int> avatarIDList = [];
    [NotCopied] int currentSelectAvatarID = NotChosen;

    public static int Act => visit.Value.Act;
    public static int StoryID => visit.Value.Story;
    public static int TaskID => visit.Value.Task;
    public static int StoryDialogId => visit.Value.Dialog;
    public static int ActyID => visit.Value.Event;

    static DressLogic Wardrobe => ActivityManager.Instance.DressLogic;
    static UserInfo Player => DataManager.userInfo;

    Actor Heroine => roleObject3D.Actor!;

    /// <param name="group">The lines to which the question belongs.</param>
    /// <param name="line">The question itself.</param>
    public static UIStoryDress? Open(int[] suits, int story, int group, int line) =>
        UIManager.Instance.ShowUI<UIStoryDress>(UIModuleEnum.UIStoryDress, room => room.Offer(suits, (ForChoice, story, group, line, ActyID)));

    protected override void OnAwake()
    {
        previousButton.Clicked += () => OnBtnNextClick(-1);
        nextButton.Clicked += () => OnBtnNextClick(1);
        comfirmButton.Clicked += OnSure;
        ownComfirmButton.Clicked += OnSure;
        ownedDescText.Key = "fenzhi_huanzhuang_1";
    }

    /// <summary>
    /// Has to fill the list before OnShowBegin reads its first entry. KeepsHers is appended even to
    /// an empty array, so there is at least one choice.
    /// </summary>
    void Offer(int[] suits, (int, int, int, int, int) from)
    {
        avatarIDList.Clear();
        avatarIDList.AddRange([.. suits, KeepsHers]);
        visit.Value = from;
        Report(Offers, KeepsHers);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        roleObject3D.ShowWallpaper(DressLogic.DefaultWallpaper);
        var heroine = Wardrobe.CloneShowActor();
        Wardrobe.DeserializeActorAvatarInfo(heroine);
        // Heroine reads the stage's actor, so the figure must enter before OnChangeSuit dresses
        // it.
        roleObject3D.Enter(heroine);
        // Forgets the choice of an earlier showing; if it equalled the first entry, OnChangeSuit
        // would skip the new figure.
        currentSelectAvatarID = NotChosen;
        OnChangeSuit(avatarIDList[0]);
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
        // With the list 501, 502, 0, a step of 1 from 502 leads to index 2, her own outfit. One
        // more step is clamped to 2 again, and OnChangeSuit then returns early.
        var index = Math.Clamp(avatarIDList.IndexOf(currentSelectAvatarID) + step, 0, avatarIDList.Count - 1);
        OnChangeSuit(avatarIDList[index]);
    }

    void OnChangeSuit(int suitId)
    {
        if (suitId == currentSelectAvatarID)
            return;

        currentSelectAvatarID = suitId;
        // Each arrow disappears at its end of the list; when KeepsHers is the sole entry, both do.
        previousButton.Object.Active = suitId != avatarIDList[0];
        nextButton.Object.Active = suitId != avatarIDList[^1];
        // Comes before PutOn, so that a suit is put on over her saved outfit. For KeepsHers
        // without a row nothing more is put on, and this outfit is what closeForChoice saves.
        Wardrobe.DeserializeActorAvatarInfo(Heroine);
        var suit = Table.Dress.Get(suitId);
        var isOwned = suitId == KeepsHers || Wardrobe.IsUserOwnedAvatar(suitId);
        (panelOwned.Active, itemIconObject.Active) = (isOwned, !isOwned);
        // Having no row is expected for KeepsHers and logged for other numbers. Either way the
        // description, picture and price keep their last values.
        if (suit is null)
        {
            if (suitId != KeepsHers)
                DebugUtil.LogError("找不到部件：{0}", suitId);

            return;
        }

        Wardrobe.PutOn(Heroine, suitId);
        Heroine.PlayAvatarSystemAnimation();
        itemDescText.Value = LanguageTool.Get(suit.BuySuitDescription);
        itemImage.Sprite = CommonUtil.GetDressSprite(suitId);
        currencytypeImage.Sprite = CommonUtil.GetItemSprite(suit.CurrencyType);
        itemPriceText.Value = $"{PriceOf(suit)}";
    }

    void OnSure()
    {
        // Ownership is asked again at the click. For a suit still to be bought, closing is left to
        // the payment's callback.
        if (currentSelectAvatarID != KeepsHers && !Wardrobe.IsUserOwnedAvatar(currentSelectAvatarID))
        {
            Buy(currentSelectAvatarID);
            return;
        }

        Report(Takes, currentSelectAvatarID);
        closeForChoice();
    }

    /// <summary>The player may be asked first, and stays here after a no.</summary>
    void Buy(int suitId)
    {
        if (Table.Dress.Get(suitId) is not { } suit)
            return;

        // Worked out anew rather than read from the label. For a suit of five pieces, two of them
        // owned, ISale.PriceOf receives the full price, 5 and 3.
        var price = PriceOf(suit);
        if (!CommonUtil.IsEnough(suit.CurrencyType, price))
        {
            DressShortage.Tell(suit.CurrencyType);
            return;
        }

        var action = Const.FormatAction(DataAction.Avatar, $"{suitId}", $"{StoryID}", $"{StoryDialogId}");
        // The price goes in as a negative change. The suit is granted and the window closed in the
        // callback, and just when it reports payment; otherwise the player stays with the same
        // choice.
        Player.ChangeGoodsCount(suit.CurrencyType, -price, 0, action, 0, hasPaid =>
        {
            if (!hasPaid)
                return;

            Player.ChangeGoodsCount(Table.GoodsId.Avatar, 1, suitId, action);
            closeForChoice();
        }, LanguageTool.Get(suit.Name));
    }

    /// <summary>Nobody pays for the pieces that she has already.</summary>
    static int PriceOf(TableDress suit) => ISale.PriceOf(suit.Price, suit.ChildId.Length, suit.ChildId.Count(static piece => !Wardrobe.IsUserOwnedAvatar(piece)));

    /// <summary>She wears it from now on, and the story goes on.</summary>
    void closeForChoice()
    {
        // The outfit is saved before the event tells of it. ChoiceSelectEnd comes last, when the
        // window has already been told to hide.
        Wardrobe.SerializeActorAvatarInfo(Heroine, Act, StoryID, StoryDialogId, ActyID);
        EventDispatcher.TriggerEvent(EventKey.OnRoleAvatarChanged);
        Hide();
        EventDispatcher.TriggerEvent(EventKey.ChoiceSelectEnd);
    }

    static void Report(int step, int suitId) => TableBI.BuySuit(step, StoryID, TaskID, Player.Coins, Player.GetGoodsCount(Table.GoodsId.ACoin), Player.GetGoodsCount(Table.GoodsId.Ornament), suitId);
}
