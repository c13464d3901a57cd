/*
 * Builds pages of nine portrait tiles, with a dot for each page, and keeps the player's choice,
 * the marks and the red dots in step with them. Show rebuilds everything from the table through
 * Fill, and OnShowBegin then turns to the page in curPage. Choosing a tile changes the player's
 * portrait at once, without a confirming step. Red dots go when a page is left or the screen
 * hides. Pages and dots are borrowed from Res and go back through GiveBack.
 */
namespace Petalwheel.Ui;

/// <summary>Lets the player choose a portrait and a name. Opened with the number of a portrait, it points that one out.</summary>
public sealed class UIProfileSetting : BaseUI
{
    const int OnPage = 9;
    const string PagePath = Const.FunctionUIPath + "Pages/Page", DotPath = Const.FunctionUIPath + "Pages/DianItem";

    [Bind("Bg/Name/Text")] Text textName = null!;
    [Bind("Bg/Name")] Button buttonEditorName = null!;
    [Bind("Bg/Pages")] CommonPageView commonPageView = null!;
    [Bind("Bg/Pages/Viewport/Content")] SceneObject pageParent = null!;
    [Bind("Bg/Dots")] SceneObject dianParent = null!;

    [NotCopied] readonly List<SceneObject> recyleList = [];
    [NotCopied] readonly List<Toggle> dianList = [];

    /// <summary>The portraits in the order in which they stand, and their tiles.</summary>
    [NotCopied] readonly List<(TableHead Head, ProfileItem Item)> heads = [];
    /// <summary>
    /// The page in view, counted from 0, and the id of the portrait that is pointed out, which need
    /// not be the one worn.
    /// </summary>
    [NotCopied] int curPage, location;

    static UserInfo Player => DataManager.userInfo;
    static ProfileInfo News => DataManager.ProfileInfo;

    /// <param name="head">The portrait that is seen first; the player's own unless given.</param>
    public static UIProfileSetting? Open(int? head = null) => UIManager.Instance.PushUI<UIProfileSetting>(UIModuleEnum.RoleSetting, profile => profile.Show(head ?? Player.HeadIconID));

    protected override void OnAwake()
    {
        buttonEditorName.Clicked += static () => UIManager.Instance.PushUI(UIModuleEnum.UISetName);
        commonPageView.OnPageChanged = TurnTo;
    }

    void Show(int head)
    {
        location = head;
        GiveBack();
        // The sort is stable: owned portraits come first, and within both groups the order of the
        // table stays.
        Fill([.. Table.Head.GetAll().OrderBy(static head => Player.IsExistProfile(head.Id) ? 0 : 1)]);
        // Index 13 gives page 1, as 13 / 9 rounds down. An id that is not found gives -1, which is
        // raised to 0 for the first page.
        curPage = Math.Max(0, heads.FindIndex(entry => entry.Head.Id == location)) / OnPage;
        for (var page = 0; page < dianList.Count; page++)
            dianList[page].IsOn = page == curPage;

        dianParent.Active = dianList.Count > 1;
        ShowMarks();
        ShowName();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        commonPageView.InitPage();
        commonPageView.TurnToPage(curPage, immediately: true);
    }

    protected override void OnResume()
    {
        base.OnResume();
        // The name may have been changed on the screen that the name button opens over this one.
        ShowName();
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        // TurnTo marks a page only on leaving it, so the last one viewed has to be marked here.
        MarkSeen(curPage);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        GiveBack();
    }

    void Fill(TableHead[] all)
    {
        foreach (var onPage in all.Chunk(OnPage))
        {
            dianList.Add(Take(DotPath, dianParent).Get<Toggle>()!);
            var slots = Take(PagePath, pageParent).Children;
            for (var i = 0; i < slots.Count; i++)
            {
                // With 20 portraits the third page fills two slots and hides the rest. Every page
                // but the last must add nine entries to heads, since pages are found by index.
                slots[i].Active = i < onPage.Length;
                if (i < onPage.Length)
                    heads.Add((onPage[i], Show(onPage[i], slots[i])));
            }
        }
    }

    ProfileItem Show(TableHead head, SceneObject slot)
    {
        var item = slot.Get<ProfileItem>()!;
        item.InitData(head.Id);
        item.ShowLocked(!Player.IsExistProfile(head.Id));
        item.ShowNew(News.IsShowRed(head.Id));
        var button = slot.Get<Button>()!;
        // A recycled tile may still carry the handler of its earlier use, which would choose
        // another portrait as well.
        button.Clicked = new();
        button.Clicked += () => Choose(head, item);
        return item;
    }

    void Choose(TableHead head, ProfileItem item)
    {
        if (head.Id == Player.HeadIconID)
            return;

        if (!Player.IsExistProfile(head.Id))
        {
            // A portrait not yet owned only tells its condition; nothing is changed.
            UICommonLogic.Instance.ShowMessage(string.Format(LanguageTool.Get(head.Tip), ConditionManager.Instance.GetConditionParam(head.Condition)), isShowLock: true);
            return;
        }

        // Moving location too takes the highlight off a portrait that was pointed out before.
        Player.HeadIconID = location = head.Id;
        item.ShowNew(false);
        ShowMarks();
    }

    void ShowMarks()
    {
        foreach (var (head, item) in heads)
            item.ShowChosen(head.Id == location || head.Id == Player.HeadIconID, head.Id == Player.HeadIconID);
    }

    void ShowName() => textName.Value = Player.NickName == "" ? LanguageTool.Get("Profile_Nameless") : Markup.Plain(Player.NickName);

    void TurnTo(int page)
    {
        // Without this, the current page would count as seen while the player is still on it.
        if (page == curPage)
            return;

        (dianList[curPage].IsOn, dianList[page].IsOn) = (false, true);
        MarkSeen(curPage);
        curPage = page;
    }

    void MarkSeen(int page)
    {
        // Page 1 covers entries 9 to 17, which holds only while heads keeps the order in which
        // Fill added them.
        foreach (var (head, item) in heads.Skip(page * OnPage).Take(OnPage).Where(static entry => News.IsShowRed(entry.Head.Id)))
        {
            News.ResetRed(head.Id);
            item.ShowNew(false);
        }
    }

    SceneObject Take(string path, SceneObject parent)
    {
        var thing = Res.LoadResource<SceneObject>(path)!;
        thing.SetParent(parent, keepWorldPlace: false);
        recyleList.Add(thing);
        return thing;
    }

    void GiveBack()
    {
        // The lists are emptied along with the recycling, so that no tile or dot is used after it
        // has gone back. Show calls this too, before it fills them again.
        recyleList.ForEach(static thing => Res.Recycle(thing));
        recyleList.Clear();
        dianList.Clear();
        heads.Clear();
    }
}
