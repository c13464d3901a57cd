/*
 * Runs the story book: a row of characters, and for the chosen one a volume of stories, or else
 * the tales of the town. InitData copies the characters' order, picks the first choice, builds the
 * row and then selects in it. Each choice goes through OnClickCharacterItem, which stores
 * currentRoleIndex before RefreshChapterItems draws from it; volumes are stored in StoryManager
 * and read back the same way. Returning to the panel, a purchase or a finished download redraws
 * from that state, so state has to be written before drawing.
 */
using System.Numerics;

namespace Petalwheel.Story;

/// <summary>The story book: the characters in a row, and below them the stories of the one who is chosen.</summary>
public sealed class UIStoryChapterPanel_New : StackBaseUI
{
    /// <summary>From its fourth story on a character's next locked one can be bought, once the third is open.</summary>
    const int StartPurchaseNum = 3;
    /// <summary>
    /// None stands for no story index, for the tales in place of a character, and, as a first
    /// story's StartGroupID, for a character who is still to come. The other three are the event
    /// numbers given to TableBI.StoryState.
    /// </summary>
    const int None = -1, VolumeChosen = 15, TalesShown = 16, TalesChosen = 17;
    const string Tales = "-1";

    [Bind("Roles/Scroll")] ScrollArea roleScroll = null!;
    [Bind("Roles/Scroll/Viewport/Content/Role")] UIStoryCharacterItem roleTemplate = null!;
    [Bind("Roles/Scroll/Viewport/Content/Tales")] UIStoryActivityCharacterItem activityCharacter = null!;
    [Bind("Bg/Stories/Who")] Text who = null!;
    [Bind("Bg/Stories/About")] Text about = null!;
    [Bind("Bg/Stories/Progress")] Text progress = null!;
    [Bind("Bg/Stories/Volumes")] SceneObject toggleGroup = null!;
    [Bind("Bg/Stories/Volumes/First")] Toggle toggle1 = null!;
    [Bind("Bg/Stories/Volumes/First/Text")] Text toggle1Name = null!;
    [Bind("Bg/Stories/Volumes/Second")] Toggle toggle2 = null!;
    [Bind("Bg/Stories/Volumes/Second/Text")] Text toggle2Name = null!;
    [Bind("Bg/Stories/List")] ScrollArea storyScrollList = null!;
    [Bind("Bg/Stories/List/Viewport/Content/Chapter")] UIStoryChapterItem chapterTemplate = null!;
    [Bind("Bg/Stories/Tales")] ScrollArea activityScrollList = null!;
    [Bind("Bg/Stories/Tales/Viewport/Content/Tale")] UIStoryActivityItem taleTemplate = null!;
    [Bind("Bg/Stories/Download")] UIStoryDownloadTip downloadTip = null!;

    [NotCopied] readonly List<UIStoryCharacterItem> storyCharacterItemList = [];
    /// <summary>
    /// The keys of roleStoryDic in their order, copied in InitData. Positions in it are also the
    /// role indexes under which volumes are stored, so it must not be sorted differently.
    /// </summary>
    [NotCopied] List<string> storyRoleIDs = [];
    [NotCopied] string currUnlockRoleID = "";
    /// <summary>
    /// currentRoleIndex is a position in storyRoleIDs, or None for the tales, in which case RoleId
    /// is empty.
    /// </summary>
    [NotCopied] int roleStoryIndex = None, currentRoleIndex;

    static StoryManager Book => StoryManager.Instance;

    string RoleId => storyRoleIDs.ElementAtOrDefault(currentRoleIndex) ?? "";

    /// <param name="role">A character, "" for the one that was looked at last, or "-1" for the tales of the town.</param>
    /// <param name="story">The index of a story that opens at once.</param>
    public static BaseUI? Open(string role = "", int story = None) => UIManager.Instance.ShowUI(UIModuleEnum.UIStoryChapterPanel_New, role, story);

    protected override void OnAwake()
    {
        // The template is only copied from. It is switched off here, and RefreshCharacterItems
        // switches on each copy it uses.
        roleTemplate.Object.Active = false;
        activityCharacter.Init(ChooseTales);
        toggle1.Changed += isOn => TurnTo(isOn, 1);
        toggle2.Changed += isOn => TurnTo(isOn, 2);
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        currUnlockRoleID = objs.At(0, "");
        roleStoryIndex = objs.At(1, None);
        storyRoleIDs = [.. Book.roleStoryDic.Keys];
        Book.resetPush();
        Book.ResortActivityStories();
        var chosen = FirstChoice();
        // A story asked for by index may lie in another volume than the one stored, so its volume
        // is stored before anything is drawn. With volumes of 10, index 12 turns to volume 2.
        if (chosen != None && roleStoryIndex != None)
            Book.SetRoleVolume(chosen, Book.getVolumeNumByIndex(storyRoleIDs[chosen], roleStoryIndex));

        // The row must be built before the choice, because selecting scrolls to an item of
        // storyCharacterItemList by its index.
        RefreshCharacterItems();
        OnClickCharacterItem(chosen);
        if (chosen == None)
            TableBI.StoryState(TalesShown, 0, 0);

        if (currUnlockRoleID != "")
            Book.markRoleChecked();
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        // Redraws when a batch of bundles has loaded, so the download tip can give way to the
        // stories.
        Hear(EventKey.AssetBundleBatchLoadSucess, RefreshChapterItems);
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        // Opens the requested story only if its character is really the one shown and their
        // pictures are here. An unknown role falls back to the first character, fails the
        // comparison and opens nothing.
        if (roleStoryIndex != None && RoleId == currUnlockRoleID && IsHere(RoleId))
            OpenStory(roleStoryIndex);
    }

    /// <summary>A story may have been read meanwhile.</summary>
    protected override void OnResume()
    {
        base.OnResume();
        RefreshCharacterItems();
        RefreshChapterItems();
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        Book.markRoleChecked();
    }

    /// <summary>Turns to a volume of the chosen character.</summary>
    public void ChooseVolume(int volume)
    {
        TableBI.StoryState(VolumeChosen, volume, 0);
        // Stored before the redraw, since ShowStories asks StoryManager for the volume.
        Book.SetRoleVolume(currentRoleIndex, volume);
        storyScrollList.Offset = default;
        RefreshChapterItems();
    }

    int FirstChoice()
    {
        var wanted = currUnlockRoleID switch
        {
            "" => Book.GetCurrSelectedRoleIndex(),
            Tales => None,
            var role => storyRoleIDs.IndexOf(role) is >= 0 and var known ? known : 0,
        };
        // None comes out only if there are no characters, or if the tales are wanted and unlocked.
        // Anything else is brought into range: with 5 characters a remembered 7 becomes 4, and -1
        // with the tales still locked becomes 0.
        return storyRoleIDs.Count == 0 || (wanted == None && Book.isActivityStoryUnlocked) ? None : Math.Clamp(wanted, 0, storyRoleIDs.Count - 1);
    }

    void ChooseTales()
    {
        TableBI.StoryState(TalesChosen, 0, 0);
        OnClickCharacterItem(None);
    }

    void TurnTo(bool isOn, int volume)
    {
        // Ignores the toggle that goes off and one that matches the stored volume, so a change of
        // volume is handled once and a toggle set to the stored volume starts nothing.
        if (isOn && volume != Book.GetRoleVolume(currentRoleIndex))
            ChooseVolume(volume);
    }

    void RefreshCharacterItems()
    {
        // One item more than there are characters, for the place of the one to come: 4 characters
        // need 5 items. Items made earlier are used again.
        while (storyCharacterItemList.Count <= storyRoleIDs.Count)
            storyCharacterItemList.Add(roleTemplate.Object.Copy().Get<UIStoryCharacterItem>()!);

        foreach (var (index, role) in storyRoleIDs.Index())
        {
            // StoryManager enters a character only with at least one story, so the first one
            // exists. It decides whether the whole character is locked or still to come.
            var first = Book.getStoriesOfRoleID(role)[0];
            var isLocked = !StoryManager.IsOpen(first);
            storyCharacterItemList[index].Object.Active = true;
            storyCharacterItemList[index].Init(
                index, role, LanguageTool.Get(Table.Role.Get(role)?.Name), Book.roleHasNewStory(role), first.StartGroupID == None, isLocked, isLocked ? LanguageTool.Get(first.UnlockTip) : "", OnClickCharacterItem);
            // Init ends by unselecting the item, so the selection has to be put back after it.
            storyCharacterItemList[index].Select(index == currentRoleIndex);
        }

        var soon = storyCharacterItemList[storyRoleIDs.Count];
        soon.Object.Active = true;
        soon.Init(storyRoleIDs.Count, "ComingSoon", "?", false, true, false, LanguageTool.Get("Wait_Title"), null);

        // While their event runs the tales come first, later behind the characters.
        activityCharacter.Object.Active = Book.isActivityStoryUnlocked;
        activityCharacter.RefreshNew();
        if (Book.hasActivity)
        {
            activityCharacter.Object.MoveToBack();
            return;
        }

        // The order of these two moves counts: the place of the character to come is moved second
        // and so ends up beyond the tales.
        activityCharacter.Object.MoveToFront();
        soon.Object.MoveToFront();
    }

    void OnClickCharacterItem(int index)
    {
        SetOriCharacterState(index);
        storyScrollList.Offset = default;
        RefreshChapterItems();
    }

    void SetOriCharacterState(int index)
    {
        currentRoleIndex = index;
        // None is stored as well, so the tales can be the choice at the next opening.
        Book.SetCurrSelectedRoleIndex(index);
        foreach (var (place, item) in storyCharacterItemList.Index())
            item.Select(place == index);

        if (index == None)
            activityCharacter.OnSelected();
        else
            activityCharacter.OnUnselected();

        Reveal((index == None ? activityCharacter.Object : storyCharacterItemList[index].Object).Box);
    }

    /// <summary>Scrolls just as far as a character needs to be seen whole.</summary>
    void Reveal(Box cell)
    {
        var (middle, half) = (cell.AnchoredPosition.X, cell.Width / 2);
        // Leaves the offset alone if the cell is already whole in the window. A cell of width 100
        // at 500 in a window of 400 allows 150 to 450: offset 0 moves to 150, 300 stays, 600 moves
        // to 450. The cell must not be wider than the window, or Math.Clamp throws because its
        // bounds cross.
        roleScroll.Offset = new Vector2(Math.Clamp(roleScroll.Offset.X, middle + half - roleScroll.Window!.Width, middle - half), 0);
    }

    void RefreshChapterItems()
    {
        var isTales = currentRoleIndex == None;
        (activityScrollList.Object.Active, storyScrollList.Object.Active) = (isTales, !isTales);
        if (isTales)
            ShowTales();
        else
            ShowStories(RoleId);
    }

    void ShowTales()
    {
        toggleGroup.Active = downloadTip.Object.Active = false;
        // Locked tales are treated like an empty list, which gives the waiting title and no items.
        var tales = Book.isActivityStoryUnlocked ? Book.activityStoryList : [];
        (who.Value, about.Value, progress.Value) = tales.Count > 0 ? (LanguageTool.Get("Event_12"), LanguageTool.Get("Book_Tales"), "") : (LanguageTool.Get("Wait_Title"), "", "");
        foreach (var (copy, tale) in taleTemplate.Object.Repeat(tales.Count).Zip(tales))
        {
            var item = copy.Get<UIStoryActivityItem>()!;
            item.clickDlgt = static tale => UIStoryActivityDetail.Open(tale);
            item.SetData(tale);
        }
    }

    void ShowStories(string role)
    {
        var stories = Book.getStoriesOfRoleID(role);
        (who.Value, about.Value) = (LanguageTool.Get($"StoryBook_Who_{role}"), LanguageTool.Get($"StoryBook_About_{role}"));
        progress.Value = string.Format(LanguageTool.Get("Choice_tips_04"), stories.Count(static story => UIStoryChapterItem.EndingsOf(story.Id) > 0), stories.Count);

        // A stored volume beyond the last one is shown as the last, so 3 of 2 becomes 2; the
        // stored number itself is left as it is. Nothing is drawn while the pictures are missing.
        if (CheckDownload(role))
            ShowVolume(role, stories, Math.Min(Book.GetRoleVolume(currentRoleIndex), Book.getVolumeTotalNum(role)));
    }

    /// <summary>While the pictures of a character are on their way, the place of the stories says so. They come in the order of the row.</summary>
    bool CheckDownload(string role)
    {
        var isHere = IsHere(role);
        downloadTip.Object.Active = !isHere;
        storyScrollList.Object.Active = isHere;
        // The tip follows the first character in the row whose pictures are missing, who may stand
        // before the chosen one. There is always one to find, since the chosen one is missing too.
        if (!isHere)
            downloadTip.SetDownloadKey(DownloadKey.STORY_ROLE + storyRoleIDs.Find(static other => !IsHere(other)));

        return isHere;
    }

    void ShowVolume(string role, List<TableStoryBook> stories, int volume)
    {
        SetVolumeState(role, volume);
        var (start, written) = (Book.getVolumeStartIndexOfVolume(role, volume), Book.getExistStoryCountOfVolume(role, volume));
        // An unfinished volume gets one extra place, configured without a story: 7 written of 10
        // planned make 8 places, while a full volume makes 10.
        var places = written < Book.getMaxStoryCountOfVolume(role, volume) ? written + 1 : written;
        // Searched through all volumes, so at most one story of the character is next. If it lies
        // in another volume, or there is none and the result is -1, no place here matches.
        var next = stories.FindIndex(static story => StoryManager.IsOpen(story) && UIStoryChapterItem.EndingsOf(story.Id) == 0);
        List<UIStoryChapterItem> items = [.. chapterTemplate.Object.Repeat(places).Select(static copy => copy.Get<UIStoryChapterItem>()!)];
        foreach (var (place, item) in items.Index())
        {
            item.clickDlgt = OpenStory;
            item.Object.Name = $"Story{place + 1}";
            item.configStoryChapterItem(place < written ? stories[start + place] : null, start + place, role, start + place == next, Bought);
        }

        // The first locked story of this volume from index 3 on; None as the default keeps "not
        // found" apart from a real index. The third story must have met its condition, for having
        // bought it does not count here. The switch follows the loop because configuring an item
        // resets its state. With start 10, story 12 is item 2.
        var forSale = Enumerable.Range(start, written).FirstOrDefault(index => index >= StartPurchaseNum && !StoryManager.IsOpen(stories[index]), None);
        if (forSale != None && ConditionManager.Instance.CheckCondition(stories[StartPurchaseNum - 1].ConditionID))
            items[forSale - start].SwitchState(StoryChapterState.Purchase);
    }

    /// <summary>A character with one volume has nothing to turn to.</summary>
    void SetVolumeState(string role, int volume)
    {
        toggleGroup.Active = Book.getVolumeTotalNum(role) > 1;
        (toggle1.IsOn, toggle2.IsOn) = (volume == 1, volume == 2);
        toggle1Name.Value = VolumeName(1);
        toggle2Name.Value = VolumeName(2);
    }

    /// <summary>
    /// The row and the list both depend on which stories are open, so a purchase redraws both.
    /// </summary>
    void Bought()
    {
        RefreshCharacterItems();
        RefreshChapterItems();
    }

    void OpenStory(int index) => UIStoryDetail.Open(RoleId, index);

    static string VolumeName(int volume) => string.Format(LanguageTool.Get("Book_Volume"), volume);

    static bool IsHere(string role) => AssetBundleManager.Instance.IsAssetDone(DownloadKey.STORY_ROLE + role, check: true);
}
