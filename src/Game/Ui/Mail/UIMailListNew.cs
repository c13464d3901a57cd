/*
 * Shows the player's letters as a scrolling list and opens the one that is tapped. On show and on
 * resume the screen fetches the sorted letters from MailLogic into dataList, and the LongList then
 * asks the screen, as its source, for count, height and cells. Each cell gets one letter through
 * SetData, dresses itself by the letter's open state, and keeps the letter for the tap.
 */
namespace Petalwheel.Ui;

/// <summary>All letters that the player has not thrown away, the newest first.</summary>
public sealed class UIMailListNew : BaseUI, IListSource
{
    const float RowHeight = 112;

    [Bind("Bg/Rows")] LongList scroller = null!;
    [Bind("Bg/Empty")] SceneObject textEmpty = null!;

    [NotCopied] List<MailData> dataList = [];

    protected override void OnAwake() => scroller.Source = this;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        SoundPlay.PlaySFX(Table.Sound.sfx_special_panel_show);
        Refresh();
    }

    protected override void OnResume()
    {
        base.OnResume();
        Refresh();
    }

    public int GetNumberOfCells(LongList list) => dataList.Count;

    public float GetCellViewSize(LongList list, int dataIndex) => RowHeight;

    public ListCell? GetCellView(LongList list, int dataIndex)
    {
        var row = list.TakeCell<MailListItemNew>();
        row.Object.Name = $"Cell {dataIndex}";
        row.SetData(dataList[dataIndex]);
        return row;
    }

    void Refresh()
    {
        // The new list must be in place before Reload, because the callbacks count and index
        // dataList.
        dataList = ActivityManager.Instance.MailLogic.GetSortedLocalMailData();
        textEmpty.Active = dataList.Count == 0;
        scroller.Reload();
    }
}

/// <summary>One letter of the list. Its paper tells whether it waits for the player.</summary>
public sealed class MailListItemNew : ListCell
{
    [Bind] Picture imgBg = null!;
    [Bind] Button btnClick = null!;
    [Bind("Icon")] Picture imgIcon = null!;
    [Bind("Title")] Text titleText = null!;
    [Bind("Sender")] Text senderText = null!;
    [Bind("Time")] Text timeText = null!;
    [Bind("Dot")] SceneObject dot = null!;
    [Bind("Gift")] MailReward gift = null!;

    /// <summary>The ground of letters that wait and of others; and what stands on the stamp: unread, with something left in it, finished.</summary>
    public Sprite? waiting, read, unreadIcon, giftIcon, readIcon;

    /// <summary>
    /// Holds an empty letter until SetData runs, so it is never null.
    /// </summary>
    [NotCopied] MailData data = new();

    public void SetData(MailData mail)
    {
        // OnClick reads this field when tapped, so one handler serves whatever letter the row
        // holds by then.
        data = mail;
        var state = (MailDetailOpenState)mail.openState;
        titleText.Value = LanguageTool.Get(mail.Title);
        senderText.Value = LanguageTool.Get(mail.Sender);
        timeText.Value = MailDate.Of(mail.ReceiveTime);
        imgBg.Sprite = state == MailDetailOpenState.NotOpen ? waiting : read;
        imgIcon.Sprite = state switch
        {
            MailDetailOpenState.NotOpen => unreadIcon,
            MailDetailOpenState.OpenedButNotgetReward => giftIcon,
            _ => readIcon,
        };
        dot.Active = state == MailDetailOpenState.NotOpen;
        // Hidden first, so that nothing stays from a letter shown here before. Only the first
        // reward is drawn: an unopened letter with three shows one, a letter with none shows
        // nothing.
        gift.Object.Active = false;
        if (state != MailDetailOpenState.OpenedAndGotReward && mail.Reward is [var first, ..])
            gift.Show(first, isTaken: false);
    }

    protected override void OnCreated() => btnClick.Clicked += OnClick;

    void OnClick() => UIMailDetail.OpenFromList(data);
}
