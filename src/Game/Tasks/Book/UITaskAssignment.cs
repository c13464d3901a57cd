namespace Petalwheel.Tasks;

/// <summary>
/// The page of the tasks. Each time it opens it first plays what has happened since the last time: done tasks are ticked off, the chapter's bar
/// fills, new tasks pop in. The chapter's gift is shown when all of it is done.
/// </summary>
public sealed class UITaskAssignment : Component, ITaskYeQian
{
    const string RowTemplate = "UIs/FunctionUIs/UITask/Task_Branch", PayRowTemplate = "UIs/FunctionUIs/UITask/PayTask_Branch";
    const string FollowTemplate = "UIs/FunctionUIs/UITask/Follow_Branch", InviteTemplate = "UIs/FunctionUIs/UITask/Invite_Branch";
    const float BelowRows = 30;
    const int Ahead = 2, LastTypeOfStory = 2, LastOfStory = 199_999;
    const double RowsCloseUp = 0.2, BarFills = 0.5, RowAppears = 0.1, NextRowAfter = 0.06;
    const float Opening = 0.9f;

    [Bind("Chapter/Text_SECTION")] Text textSection = null!;
    [Bind("Chapter/Progress")] Slider progress = null!;
    [Bind("Chapter/Progress/Text")] Text textProgressValue = null!;

    /// <summary>Rides on the end of the bar while that fills.</summary>
    [Bind("Chapter/Progress/Light")] SceneObject lightEffect = null!;
    [Bind("Chapter/Button_LiBao")] Button buttonLiBao = null!;
    [Bind("Scroll")] ScrollArea scroll = null!;
    [Bind("Scroll/Viewport/Content")] Column vertical = null!;

    /// <summary>Below the villa's own tasks: those of story packs, one for each pack that has something left.</summary>
    [Bind("Pay")] Column payTask = null!;

    [NotCopied] readonly List<TaskRow> rows = [];
    [NotCopied] readonly List<UIPayTaskBranch> payRows = [];
    [NotCopied] List<Goods> rewardList = [];
    [NotCopied] bool isHurried;
    [NotCopied] InputHold? beforeGift;

    static TaskInfo Tasks => DataManager.taskInfo;

    BaseUI Book => Object.GetAbove<BaseUI>()!;

    public string TopContent => "Task_Title";

    /// <summary>Shows the tasks as they are now.</summary>
    public void OnInit()
    {
        ClearTaskPre();
        LoadPayTask();
        scroll.Position = System.Numerics.Vector2.Zero;
        Run(Flash());
    }

    public void OnHideEnd()
    {
        StopRoutines();
        ClearTaskPre();
        ClearPayTaskPre();
    }

    protected override void OnCreated()
    {
        buttonLiBao.Clicked += ShowGift;
        progress.Changed += share => lightEffect.Box.AnchoredPosition = new(share * progress.Box.Width, 0);
    }

    /// <summary>A tap ends what is still being played.</summary>
    protected override void Update() => isHurried |= Loop.Pointer.WentDown;

    IEnumerator<Wait> Flash()
    {
        isHurried = false;
        Tasks.PopLastFinishedAndNewTasks(out var newTasks, out var finishedTasks, out var chapterID);
        var ofChapter = Table.Task.GetAll().FindAll(task => task.Type <= LastTypeOfStory && task.Chapter == chapterID);
        var (done, all) = (ofChapter.Count(task => Tasks.TaskIsFinshed(task.Id)), ofChapter.Count);
        var justDone = finishedTasks.Count(id => id <= LastOfStory);
        var isSectionComplete = all > 0 && done == all && justDone > 0;
        ShowChapter(chapterID);
        ShowProgress(done - justDone, all);
        HoldForGift(isSectionComplete);

        var steps = TakeSteps(newTasks, finishedTasks);
        CheckSpecialTask(finishedTasks);
        newTasks.RemoveAll(TaskInfo.IsFavour);
        var opening = ShowRows(newTasks, finishedTasks, steps, isSectionComplete);
        if (finishedTasks.Count + steps.Count > 0)
            yield return Wait.For(Run(TickOffFirst(finishedTasks.Count)));

        if (justDone > 0 && all > 0)
            yield return Wait.For(Run(FillBar(done, all)));

        if (isSectionComplete)
        {
            HoldForGift(false);
            yield return Wait.For(Run(ShowChapterAward()));
            ClearTaskPre();
            Run(Flash());
            yield break;
        }

        if (Tasks.GetActiveTasks().TrueForAll(TaskInfo.IsFavour))
            Take<UITaskBranch>(RowTemplate).CommingSoon();

        yield return Wait.For(Run(PopIn(opening, newTasks)));

        // A hint shows a row that stays, and that can be paid at once.
        yield return Wait.Until(() => Book.m_CurrentStage == UILifeCircle.ShowEnd);
        GuideMananger.Tell(Book.Object.Name);
    }

    /// <summary>What was done stands first. Gives the rows of what opens in a moment: it can be read already, unless it belongs to a chapter that is still to come.</summary>
    List<UITaskBranch> ShowRows(List<int> newTasks, List<int> finishedTasks, Dictionary<int, int> steps, bool isSectionComplete)
    {
        finishedTasks.ForEach(id => LoadInitTaskBranchData(id));
        var favours = Tasks.GetActiveTasks().FindAll(TaskInfo.IsFavour);
        foreach (var id in Tasks.GetActiveTasks().Except([.. newTasks, .. favours]).OrderBy(static id => Table.Task.Get(id)!.Type != TaskInfo.MainTask))
            LoadInitTaskBranchData(id, steps.GetValueOrDefault(id));

        var opening = isSectionComplete ? [] : ShowAhead(newTasks);
        favours.ForEach(id => LoadInitTaskBranchData(id));
        if (!isSectionComplete)
            ShowAhead(ComingTasks());

        return opening;
    }

    /// <summary>These rows leave, one after the other. Those that only go on to their next step show it then.</summary>
    IEnumerator<Wait> TickOffFirst(int count)
    {
        rows.ForEach(static row => row.IsMoving = true);
        yield return Wait.Until(() => Book.m_CurrentStage >= UILifeCircle.ShowEnd);
        foreach (var row in rows.Take(count).ToArray())
            yield return Wait.For(Run(TickOff(row)));

        foreach (var row in rows)
        {
            row.IsMoving = false;
            row.NextStep();
        }
    }

    /// <summary>A done task leaves, and the rows below it close up. For a favour the player is paid first.</summary>
    IEnumerator<Wait> TickOff(TaskRow row)
    {
        var ticking = row.Run(row.EndTask());
        yield return Wait.Until(() => ticking.IsDone || isHurried);
        row.StopRoutines();
        if (row is UITaskItemBase favour)
        {
            var isHeld = beforeGift is not null;
            HoldForGift(false);
            yield return Wait.For(Run(favour.OnComplete()));
            HoldForGift(isHeld);
        }

        yield return Wait.For(Run(CloseUp(row)));
    }

    IEnumerator<Wait> FillBar(int done, int all)
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_progressincrease);
        lightEffect.Active = true;
        var filling = progress.SlideTo((float)done / all, BarFills);
        yield return Wait.Until(() => filling.IsDone || isHurried);
        filling.Kill();
        ShowProgress(done, all);
    }

    IEnumerator<Wait> PopIn(List<UITaskBranch> opening, List<int> newTasks)
    {
        foreach (var (row, id) in opening.Zip(newTasks))
        {
            row.OnShow(id);
            row.Object.Place.LocalScale = new System.Numerics.Vector3(Opening);
            row.Object.ScaleTo(1, RowAppears).With(Ease.OutBack);
            SoundPlay.PlaySFX(Table.Sound.sfx_common_taskappear);
            yield return Wait.Seconds(NextRowAfter);
        }
    }

    /// <summary>Whoever leaves while the last task of a chapter is ticked off would not see what the chapter brings.</summary>
    void HoldForGift(bool isHeld)
    {
        beforeGift?.Release();
        beforeGift = isHeld ? Loop.InputBlocks.Hold("gift of a chapter", this) : null;
    }

    List<UITaskBranch> ShowAhead(List<int> tasks) => tasks.ConvertAll(id =>
    {
        var row = Take<UITaskBranch>(RowTemplate);
        row.ShowAhead(Table.Task.Get(id)!);
        return row;
    });

    /// <summary>What the story brings next in this chapter. A thing that is mended in several tasks has its row already.</summary>
    static List<int> ComingTasks()
    {
        var open = Tasks.GetActiveTasks().ConvertAll(static id => Table.Task.Get(id)!);
        return [.. Table.Task.GetAll()
            .Where(task => task.Type <= LastTypeOfStory && task.Star > 0 && task.Chapter == Tasks.ChapterId && !Tasks.TaskIsFinshed(task.Id) && !open.Contains(task))
            .Where(task => task.GroupPre == 0 || !open.Exists(shown => shown.GroupPre == task.GroupPre))
            .DistinctBy(static task => task.GroupPre == 0 ? task.Id : -task.GroupPre)
            .Take(Ahead)
            .Select(static task => task.Id)];
    }

    /// <summary>
    /// A thing that is mended in several tasks keeps its row: where the next of them follows, it is not new, and those before are not ticked off.
    /// Gives how many steps each such task has behind it since the last visit.
    /// </summary>
    static Dictionary<int, int> TakeSteps(List<int> newTasks, List<int> finishedTasks)
    {
        Dictionary<int, int> steps = [];
        foreach (var id in newTasks)
        {
            var group = Table.Task.Get(id)!.GroupPre;
            if (group != 0 && finishedTasks.RemoveAll(done => Table.Task.Get(done)?.GroupPre == group) is > 0 and var count)
                steps[id] = count;
        }

        newTasks.RemoveAll(steps.ContainsKey);
        return steps;
    }

    /// <summary>Favours that were done and are still to be paid stand among what was finished.</summary>
    static void CheckSpecialTask(List<int> finished) => finished.AddRange(
        Table.Task.GetAll().Select(static task => task.Id).Where(static id => TaskInfo.IsFavour(id) && Tasks.TaskIsFinshed(id) && !CounterManager.Instance.IsExistCountId(id)));

    /// <summary>The rows below one that is done move into its place.</summary>
    IEnumerator<Wait> CloseUp(TaskRow done)
    {
        var (way, seconds) = (done.Box.Height + vertical.Gap, isHurried ? 0 : RowsCloseUp);
        vertical.Enabled = false;
        foreach (var row in rows.Where(row => row.Box.AnchoredPosition.Y < done.Box.AnchoredPosition.Y))
            row.Object.AnchorYTo(row.Box.AnchoredPosition.Y + way, seconds);

        yield return Wait.Seconds(seconds);
        rows.Remove(done);
        Res.Recycle(done.Object);
        vertical.Enabled = true;
    }

    /// <summary>The gift is the player's since the chapter's last task was done; here it is seen.</summary>
    IEnumerator<Wait> ShowChapterAward()
    {
        var box = rewardList.Count == 0 ? null : UIManager.Instance.PushUI(
            UIModuleEnum.UIGetRewardWithBox, rewardList, buttonLiBao.Object.Place.Position, LanguageTool.Get("CHAPTER_AWARD"));
        if (box is null)
            yield break;

        var isOver = false;
        box.closedEvent += () => isOver = true;
        yield return Wait.Until(() => isOver);
    }

    void ShowChapter(int chapter)
    {
        var row = Table.ChapterAward.Get(chapter);
        rewardList = row?.Award ?? [];
        textSection.Value = row is null ? LanguageTool.Get("Wait_Title") : string.Format(LanguageTool.Get("Chapter_Named"), chapter + 1, LanguageTool.Get(row.ChapterName));
        buttonLiBao.Object.Active = rewardList.Count > 0;
    }

    void ShowProgress(int done, int all)
    {
        progress.Object.Active = all > 0;
        lightEffect.Active = false;
        progress.Share = all > 0 ? (float)done / all : 0;
        textProgressValue.Value = $"{done}/{all}";
    }

    void ShowGift() => UIReward.Open(rewardList, buttonLiBao.Object.Place.Position, buttonLiBao.Box.Height / 2);

    TaskRow LoadInitTaskBranchData(int task, int newSteps = 0)
    {
        if (TaskInfo.IsFavour(task))
        {
            var favour = Take<UITaskItemBase>(task == TaskInfo.TASKID_INVITE ? InviteTemplate : FollowTemplate);
            favour.InitTaskItem(task);
            return favour;
        }

        var row = Take<UITaskBranch>(RowTemplate);
        row.OnShow(task, newSteps);
        return row;
    }

    T Take<T>(string template) where T : TaskRow
    {
        var thing = Res.LoadResource<SceneObject>(template)!;
        thing.SetParent(vertical.Object, keepWorldPlace: false);
        thing.Place.LocalScale = System.Numerics.Vector3.One;
        var row = thing.Get<T>()!;
        rows.Add(row);
        return row;
    }

    /// <summary>The villa's tasks leave them the room that they need.</summary>
    void LoadPayTask()
    {
        ClearPayTaskPre();
        Tasks.GetActivePayTaskIDList().ForEach(LoadInitPayTaskBranchData);

        payTask.Object.Active = payRows.Count > 0;
        scroll.Box.OffsetMin = scroll.Box.OffsetMin with { Y = BelowRows + (payRows.Count > 0 ? payTask.Box.Height + payTask.Gap : 0) };
    }

    void LoadInitPayTaskBranchData(int task)
    {
        var thing = Res.LoadResource<SceneObject>(PayRowTemplate)!;
        thing.SetParent(payTask.Object, keepWorldPlace: false);
        payRows.Add(thing.Get<UIPayTaskBranch>()!);
        payRows[^1].OnShow(task);
    }

    void ClearTaskPre()
    {
        vertical.Enabled = true;
        rows.ForEach(static row => Res.Recycle(row.Object));
        rows.Clear();
    }

    void ClearPayTaskPre()
    {
        payRows.ForEach(static row => Res.Recycle(row.Object));
        payRows.Clear();
    }
}
