namespace Petalwheel.Story;

/// <summary>
/// An ending. It gives its photo once, to those who came a certain way; otherwise it asks whether to read on. By then the story is back at its first line
/// and the book has turned the page, so that nothing is lost if the player leaves here.
/// </summary>
public sealed class ChoiceStepEnd : ChoiceStepBase
{
    const double QuestionAfter = 0.3, PhotoAfter = 0.5, LeaveAfter = 1, NextAfter = 0.5;

    int endGroup;
    TableChoiceEnd? ending;

    static StoryManager Book => StoryManager.Instance;

    public override void execute()
    {
        if (Screen is not { } screen || Book.loadCurrent() is not { } record)
            return;

        var isPhotoLeft = ending is { PicTaskID: > 0 } && !record.GetRewardEndIDs.Contains(endGroup);
        if (isPhotoLeft && ending!.NecessaryID.Any(record.DialogPath.Contains))
            GivePhoto(screen, record);
        else
            Ask(screen, isPhotoLeft);

        finish();
        EventDispatcher.TriggerEvent(EventKey.OnStoryEnd);
    }

    protected override void parseParams()
    {
        if (mParams.Length == 0)
        {
            Log.Error("ChoiceStepReward needs at least 1 param!");
            return;
        }

        endGroup = Number;
        ending = Table.ChoiceEnd.GetAll().Find(row => row.EndGroupID == endGroup);
    }

    void GivePhoto(UIChoice screen, ChoiceDialogData record)
    {
        record.GetRewardEndIDs.Add(endGroup);
        var photo = Table.Photo.GetAll().Find(row => row.ActiveTask == ending!.PicTaskID);
        if (photo is not null)
            TaskInfo.forceAddTaskID(photo.ActiveTask);

        finishProcess(record);
        if (photo is null)
        {
            over(screen);
            return;
        }

        screen.Loop.Routines.After(PhotoAfter, () =>
        {
            if (UIPopPhoto.OpenNew(photo.Id) is { } shown)
                shown.closedEvent += () => screen.Loop.Routines.After(LeaveAfter, () => over(screen), screen);
        }, screen);
    }

    static void Ask(UIChoice screen, bool isPhotoLeft)
    {
        var isActivity = Book.isActivity;
        finishProcess(Book.loadCurrent()!);
        var next = isActivity ? null : NextStory();
        screen.Loop.Routines.After(QuestionAfter, () =>
        {
            if (UIManager.Instance.ShowUI<UIConfirmTips>(UIModuleEnum.UIConfirmTips) is not { } question)
                return;

            question.SetData(
                () => continueNext(screen, next), () => over(screen), LanguageTool.Get("fenZhi_Finish"),
                isActivity ? "fenZhi_Replay" : "fenZhi_Continue", "fenZhi_Over", isPhotoLeft ? LanguageTool.Get("Unlock_Photo") : "");
            question.setRightGrey(!isActivity && next is null);
        }, screen);
    }

    /// <summary>Turns the page, so that the book lies open at the next story.</summary>
    static void finishProcess(ChoiceDialogData record)
    {
        resetStorage(record);
        if (!Book.isActivity)
            Book.addCurrentProgress();
    }

    /// <summary>The story begins anew and knows what was read, found and paid.</summary>
    static void resetStorage(ChoiceDialogData record)
    {
        record.setData(isKeepOld: true, [.. record.DialogPath], [.. record.GetRewardEndIDs], [.. record.PayForChoiceID], record.GetRewardCount + 1);
        Book.saveCurrent(record);
        Book.resetCurrentCutsceneAndDialog();
        TableBI.StoryState(6, Book.currentStoryID, record.GetRewardCount);
    }

    /// <summary>What the main character has to tell next, if the player may read it.</summary>
    static TableStoryBook? NextStory()
    {
        var next = Book.roleStoryDic.GetValueOrDefault(Book.curMainRoleID)?.ElementAtOrDefault(Book.getStoryProgressOfRole(Book.curMainRoleID));
        return next is { StartGroupID: > 0 } && StoryManager.IsOpen(next) ? next : null;
    }

    static void continueNext(UIChoice screen, TableStoryBook? next)
    {
        if (!Book.isActivity && next is null)
            return;

        screen.Loop.Routines.After(NextAfter, () =>
        {
            var record = next is null ? Book.loadCurrent()! : Book.configStory(next.Id, false);
            screen.resetData();
            ChoicePlayer.Instance.resumeClip(record.CutsceneName ?? "", (int)record.CutsceneDuration);
            if (next is not null)
                TableBI.StoryState(5, next.Id, record.GetRewardCount);
        }, screen);
    }

    static void over(UIChoice screen)
    {
        ChoicePlayer.Instance.clear();
        screen.Hide();
    }
}
