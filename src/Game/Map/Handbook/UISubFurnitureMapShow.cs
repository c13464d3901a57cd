/*
 * Shows the suits of one handbook room as a scrolled column, with progress and a gift box for
 * each. Open pushes the screen and Show fills it: one item is repeated from the template for each
 * suit, and SetData binds the two. Whether a gift box is active then decides where the column is
 * scrolled. Each item reads its state again through RefreshSchedule when the screen resumes, and
 * its buttons lead to a preview, the list of pieces or the reward.
 */
namespace Petalwheel.Map;

/// <summary>A room of the handbook with all its suits.</summary>
public sealed class UISubFurnitureMapShow : BaseUI
{
    const int SeenFromTheTop = 3;

    [Bind("Bg/Title/Text")] Text titleTxt = null!;
    [Bind("Bg/Close")] Button closeBtn = null!;
    [Bind("Bg/Suits")] ScrollArea scroll = null!;
    [Bind("Bg/Suits/Viewport/Content")] Column content = null!;
    [Bind("Bg/Suits/Viewport/Content/Suit")] UISubFurnitureMapShowItem itemTemplate = null!;

    [NotCopied] List<UISubFurnitureMapShowItem> items = [];

    public static UISubFurnitureMapShow? Open(int handbookArea) =>
        UIManager.Instance.PushUI<UISubFurnitureMapShow>(UIModuleEnum.UISubFurnitureMapShow, room => room.Show(handbookArea));

    protected override void OnAwake() => closeBtn.Clicked += () => Hide();

    void Show(int area)
    {
        var logic = ActivityManager.Instance.HandBookLogic;
        logic.RefreshData();
        if (logic.GetHandbookData(area) is not { } page)
            return;

        titleTxt.Value = LanguageTool.Get(page.tableArea.TitleKey);
        // Ids for which the logic has no data drop out here, so the items are counted and indexed
        // by this filtered list and not by the table row.
        var suits = page.tableArea.FurnitureSuit.Select(logic.GetSubHandbookData).OfType<SubHandBookData>().ToList();
        items = [.. itemTemplate.Object.Repeat(suits.Count).Select(static item => item.Get<UISubFurnitureMapShowItem>()!)];
        foreach (var (index, item) in items.Index())
        {
            item.Object.Name = $"SubItem{index}_{suits[index].ID}";
            item.SetData(suits[index]);
        }

        // Comes after every SetData, since it looks for a gift box that RefreshSchedule has
        // already switched on.
        RefreshScrollPosByRedPointItem();
    }

    protected override void OnResume()
    {
        base.OnResume();
        items.ForEach(static item => item.RefreshSchedule());
    }

    void RefreshScrollPosByRedPointItem()
    {
        var place = items.FindIndex(static item => item.IsShowingGiftBox);
        var height = itemTemplate.Box.Height;
        // Bottom edge of the item: for place 3, height 200 and gap 10 it is 4 * 200 + 3 * 10 =
        // 830. In a window 600 high the offset becomes 230, which puts the item at the lower edge.
        // The first three places, and -1 when no gift waits, scroll to the top.
        var end = (place + 1) * height + place * content.Gap;
        scroll.Offset = scroll.Offset with { Y = place < SeenFromTheTop ? 0 : Math.Max(0, end - scroll.Window!.Height) };
    }
}

/// <summary>A suit: how much of it the player has, how it looks in the villa, and a present once it is whole.</summary>
public sealed class UISubFurnitureMapShowItem : Component
{
    const string SecondTabIconPath = "Texture/Base/HandBook/SecondTabMap/";
    const int EventsOnly = 1001, TakesGift = 30, HasGift = 31;

    [Bind("Window/Icon")] Picture iconImg = null!;
    [Bind("Title")] Text titleText = null!;
    [Bind("Tips")] Text tipsTxt = null!;
    [Bind("Progress")] Slider processSlider = null!;
    [Bind("Preview")] Button preViewBtn = null!;
    [Bind("Pieces")] Button chooseBtn = null!;
    [Bind("GiftBox")] Button giftBox = null!;

    [NotCopied] SubHandBookData subData = null!;

    public bool IsShowingGiftBox => giftBox.Object.Active;

    public void SetData(SubHandBookData data)
    {
        subData = data;
        titleText.Value = LanguageTool.Get(data.tableSuit.NameKey);
        iconImg.Sprite = Res.LoadResource<Sprite>(SecondTabIconPath + data.tableSuit.PreViewIcon);
        RefreshSchedule();
    }

    public void RefreshSchedule()
    {
        var skins = subData.FurnitureSkins;
        giftBox.Object.Active = subData.IsComplete && !HandBookLogic.CheckSuitGiftIsGot(subData.ID);
        // Only the first skin of the suit is asked for its channel; a suit without skins shows no
        // tip.
        tipsTxt.Object.Active = !subData.IsComplete && skins is [var first, ..] && Table.MapSkin.Get(first)?.Channel == EventsOnly;
        processSlider.Object.Active = skins.Count > 0;
        // The cast keeps the fraction, so 3 of 4 gives 0.75, and the condition avoids dividing by
        // zero for an empty suit.
        processSlider.Value = skins.Count > 0 ? (float)subData.ScheduleNum / skins.Count : 0;
        processSlider.Object.Child<Text>("Text")!.Value = $"{subData.ScheduleNum}/{skins.Count}";
    }

    protected override void OnCreated()
    {
        preViewBtn.Clicked += OnClickPreViewBtn;
        chooseBtn.Clicked += OnClickCheckBtn;
        giftBox.Clicked += OnClickGiftBoxBtn;
    }

    /// <summary>Shows the whole suit in its room, wherever that is.</summary>
    void OnClickPreViewBtn()
    {
        if (subData.FurnitureSkins.Count == 0)
            return;

        // The suit knows its room by number, while the junk table is keyed by the room's Id, so
        // the row is needed for both. Without a row the preview gets neither a camera position nor
        // a hide list.
        var room = Table.MapRoom.GetAll().Find(room => room.num == subData.AreaRoomID);
        int[] suit = [.. subData.FurnitureSkins];
        Previews.Show(suit, room?.CameraPosSize, hideList: room is null ? null : Table.MapJunk.Get(room.Id)?.junklist);
    }

    void OnClickCheckBtn() => UISubSuitsPackage.Open(subData.ID);

    /// <summary>The present is marked as taken before anything is given, so that it is never given twice.</summary>
    void OnClickGiftBoxBtn()
    {
        var rewards = subData.tableSuit.SuitRewards;
        if (rewards.Count == 0 || HandBookLogic.CheckSuitGiftIsGot(subData.ID))
            return;

        TableBI.UIAction(1, 2, TakesGift, subData.tableSuit.SuitId);
        HandBookLogic.UpdateSuitGiftGot(subData.ID);
        DataManager.userInfo.Give(rewards, HandBookLogic.BIHandbook(subData.ID), 1);
        TableBI.UIAction(1, 2, HasGift, 0);
        // Nothing calls RefreshSchedule here, so the box is switched off by hand; IsShowingGiftBox
        // follows it.
        giftBox.Object.Active = false;
        UIGetReward.OpenBox(rewards, giftBox.Place.Position);
    }
}
