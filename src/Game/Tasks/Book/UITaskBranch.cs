/*
 * Shows one task of the villa as a row and leads it from start through building to completion,
 * with one button for each state. OnShow fills the row through InitSelf, and ShowState picks the
 * state from what TaskInfo says; Update repeats that while the time runs down. ShowAhead and
 * CommingSoon reuse the same row but clear the task, which makes every button handler and Update
 * return at once. A start goes through Begin, directly or after a film, and then Pay, which plays
 * the flight before it calls StartTask.
 */
namespace Petalwheel.Tasks;

/// <summary>A task in the task book: its picture, its name, and the one button that leads it on.</summary>
public sealed class UITaskBranch : TaskRow
{
    const string Burst = "UIs/GameWord/Effect/StarsPaid";
    const double CostSeconds = 0.4, StepSeconds = 0.3;
    const float Pale = 0.5f, CostRises = 40, NameAboveBar = 18, FilmBelowName = 178, FilmBesideBar = 367, WidthWithoutButton = 440;

    /// <summary>The card of a task beside the story's main way.</summary>
    [Bind("Image_Addition")] SceneObject imageAddition = null!;
    [Bind("Middle/Image_TaskIcon")] Picture imageTaskIcon = null!;
    [Bind("Middle/Text_TaskName")] Text textTaskName = null!;
    [Bind("Middle/Hint")] Text hint = null!;
    [Bind("Middle/TaskProgressBar")] Slider taskProgressBar = null!;
    [Bind("Middle/TaskProgressBar/Text")] Text textTaskProgress = null!;
    [Bind("Start_NoTimeBack")] Button startNoTimeBack = null!;
    [Bind("Start_TimeBack")] Button startTimeBack = null!;
    [Bind("Start_TimeBack/Gray")] Text buildTime = null!;
    [Bind("Ads_Btn")] Button adsBtn = null!;
    [Bind("Ads_Btn/Text")] Text adsDeductText = null!;
    [Bind("Run_TimeBack")] Button runTimeBack = null!;
    [Bind("Run_TimeBack/Green")] Text timeLeft = null!;
    [Bind("Complete")] Button complete = null!;
    [Bind("Image_Fly")] Text imageFly = null!;

    [NotCopied] TableTask? task;
    /// <summary>
    /// The time left when the row was last drawn; Update redraws only when it differs.
    /// </summary>
    [NotCopied] int lastTime;

    /// <summary>So many stars less for watching a film.</summary>
    [NotCopied] int discount;
    [NotCopied] bool isPaying;

    /// <summary>Of the tasks that mend one thing together: how many the bar shows as done, how many are, and all.</summary>
    [NotCopied] (int Shown, int Done, int All) group;

    [NotCopied] public TaskState State { get; private set; }

    static TaskInfo Tasks => DataManager.taskInfo;
    static UserInfo Player => DataManager.userInfo;

    /// <summary>The picture of a task, or of the furniture that it brings.</summary>
    public static string GetTaskIconPath(TableTask task) => task.Icon.StartsWith("TaskIcon_", StringComparison.Ordinal)
        ? PathMapper.getTaskIconByName(task.Icon)
        : PathMapper.getSkinIconByName(task.Icon);

    /// <summary>Shows a task. Steps of its group that were done just now are shown by <see cref="NextStep"/>.</summary>
    public void OnShow(int taskID, int newSteps = 0)
    {
        InitSelf(taskID, newSteps);
        // Asked after InitSelf, because only then is it settled whether the film button is
        // visible. A row that is merely read ahead does not count as an offer shown.
        if (adsBtn.Object.Active)
            StarDiscount.TellShown(task!);
    }

    /// <summary>A task that is still to come: it can be read, and no more.</summary>
    public void ShowAhead(TableTask coming)
    {
        InitSelf(coming.Id, newSteps: 0);
        // InitSelf has filled in picture and name; from here the row must not act. The discount is
        // cleared before ShowBar and OpenSpecifiedButton, since both read it. A later OnShow
        // brings back the task and full opacity.
        task = null;
        discount = 0;
        ShowBar(false);
        OpenSpecifiedButton(TaskState.ComingSoon);
        Object.Get<GroupFade>()!.Alpha = Pale;
    }

    /// <summary>Fills the bar with what was done since the last visit.</summary>
    public override void NextStep()
    {
        // Equal numbers also cover a task without a group, so the division below never meets an
        // All of 0. In a group of 4 with 3 done, one of them new, the row opens at 2/4; here the
        // text jumps to 3/4 and the bar slides to 0.75.
        if (group.Shown == group.Done)
            return;

        ShowSteps(group.Done);
        taskProgressBar.SlideTo((float)group.Done / group.All, StepSeconds);
    }

    /// <summary>What stands there when all is done that this version of the game holds.</summary>
    public void CommingSoon()
    {
        task = null;
        imageAddition.Active = false;
        Object.GetOrAdd<GroupFade>().Alpha = 1;
        ShowBar(false);
        imageTaskIcon.Sprite = Res.LoadResource<Sprite>(PathMapper.getTaskIconByName(Table.GameConst.comingsoonIcon));
        textTaskName.Value = LanguageTool.Get("Wait_Task");
        textTaskName.Box.Width = WidthWithoutButton;
        hint.Value = LanguageTool.Get("Wait_Hint");
        OpenSpecifiedButton(TaskState.ComingSoon);
    }

    protected override void ShowTick() => OpenSpecifiedButton(TaskState.Gou);

    protected override void OnCreated()
    {
        startNoTimeBack.Clicked += () => Begin(off: 0);
        startTimeBack.Clicked += () => Begin(off: 0);
        adsBtn.Clicked += playAds;
        runTimeBack.Clicked += Hurry;
        complete.Clicked += End;
    }

    protected override void Update()
    {
        // The var pattern matches any value and only names it, so the last test means that the
        // time has not changed. When it reaches 0, ShowState turns to Complete and the first test
        // ends the polling.
        if (State != TaskState.Run_TimeBack || task is null || Tasks.TaskLeftTime(task.Id) is var left && left == lastTime)
            return;

        ShowState();
    }

    void InitSelf(int taskID, int newSteps)
    {
        task = Table.Task.Get(taskID)!;
        (IsMoving, isPaying) = (false, false);
        imageAddition.Active = task.Type != TaskInfo.MainTask;
        Object.GetOrAdd<GroupFade>().Alpha = 1;
        imageTaskIcon.Sprite = Res.LoadResource<Sprite>(GetTaskIconPath(task));
        textTaskName.Value = LanguageTool.Get(task.TaskName);
        hint.Value = "";
        foreach (var button in (Button[])[startNoTimeBack, startTimeBack])
            button.Object.Child<Text>("Text_RewardNum")!.Value = $"{task.Star}";

        ShowGroup(newSteps);
        buildTime.Value = string.Format(LanguageTool.Get("Build_Takes"), task.BuildTime / 60f);
        checkAds(task);
        // ShowGroup has already set the bar, but with the discount of the row's previous use. Only
        // after checkAds can the name and the film button be placed rightly, and ShowState needs
        // the new discount too.
        ShowBar(group.All > 1);
        ShowState();
    }

    void checkAds(TableTask offered)
    {
        // A task that is being built has been paid for, so no film is offered for it.
        discount = Tasks.TaskIsBuilding(offered.Id) ? 0 : StarDiscount.Of(offered);
        adsDeductText.Value = $"{offered.Star - discount}";
    }

    void ShowState()
    {
        lastTime = Tasks.TaskLeftTime(task!.Id);
        timeLeft.Value = CommonUtil.SecondToTimeFormat(lastTime);
        // Not yet begun, the build time decides between the two start buttons. Once begun, the
        // task runs while time is left and then waits for a tap on complete.
        OpenSpecifiedButton(!Tasks.TaskIsBuilding(task.Id) ? task.BuildTime > 0 ? TaskState.Start_TimeBack : TaskState.Start_NoTimeBack
            : lastTime > 0 ? TaskState.Run_TimeBack
            : TaskState.Complete);
    }

    void ShowGroup(int newSteps)
    {
        // A GroupPre of 0 means that the task stands alone: the list is empty, All is 0 and the
        // bar stays hidden, as it does for a group of one.
        var together = task!.GroupPre == 0 ? [] : Table.Task.GetAll().FindAll(other => other.GroupPre == task.GroupPre);
        group = (0, together.Count(static other => Tasks.TaskIsFinshed(other.Id)), together.Count);
        ShowBar(group.All > 1);
        ShowSteps(group.Done - newSteps);
        taskProgressBar.Share = group.All > 0 ? (float)group.Shown / group.All : 0;
    }

    void ShowSteps(int done)
    {
        group.Shown = done;
        textTaskProgress.Value = $"{done}/{group.All}";
    }

    void ShowBar(bool isShown)
    {
        taskProgressBar.Object.Active = isShown;
        // The name may wrap over several lines only when neither bar nor film needs the room below
        // it; otherwise it moves up and shrinks.
        var isAlone = !isShown && discount == 0;
        textTaskName.Box.AnchoredPosition = textTaskName.Box.AnchoredPosition with { Y = isAlone ? 3 : NameAboveBar };
        (textTaskName.Wraps, textTaskName.Shrinks) = (isAlone, !isAlone);
        adsBtn.Box.AnchoredPosition = adsBtn.Box.AnchoredPosition with { X = isShown ? FilmBesideBar : FilmBelowName };
    }

    void OpenSpecifiedButton(TaskState state)
    {
        State = state;
        // The order must match the numbers of TaskState, as the state is used as an index. A state
        // with no place in this array hides all six.
        SceneObject[] forms = [startNoTimeBack.Object, startTimeBack.Object, runTimeBack.Object, complete.Object, imageFly.Object, Image_Gou.Object];
        for (var form = 0; form < forms.Length; form++)
            forms[form].Active = form == (int)state;

        // The "or" belongs to the pattern, so the discount is required for both start states.
        adsBtn.Object.Active = discount > 0 && state is TaskState.Start_NoTimeBack or TaskState.Start_TimeBack;
    }

    void Begin(int off)
    {
        if (IsMoving || isPaying || task is null || !HasStars(task.Star - off))
            return;

        isPaying = true;
        if (discount == 0)
            StarDiscount.resetAds();

        Run(Pay(task, task.Star - off));
    }

    void playAds()
    {
        // The reduced price is checked before the film, so that nobody watches one in vain: at 5
        // stars with 2 off, 3 are enough.
        if (IsMoving || isPaying || task is null || !HasStars(task.Star - discount))
            return;

        StarDiscount.Watch(task, () => Begin(discount));
    }

    /// <summary>Who has too few hears where they come from.</summary>
    bool HasStars(int count)
    {
        if (CommonUtil.IsEnough(Table.GoodsId.Star, count))
            return true;

        Book.Hide(immediately: true);
        UINotEnoughCurrencyTips.Open(Table.GoodsId.Star, "NotEnough_star_Title");
        return false;
    }

    /// <summary>The stars fly to the button, and with the first that arrives the task begins. Whoever leaves the game before has paid nothing and begun nothing.</summary>
    IEnumerator<Wait> Pay(TableTask begun, int stars)
    {
        // Chosen before the state turns to Fly below; afterwards the state no longer tells which
        // button was pressed.
        var start = State == TaskState.Start_TimeBack ? startTimeBack : startNoTimeBack;
        var (paid, isFlying) = (0, true);
        MapManager.Prepare(begun.Id);
        var hold = Loop.InputBlocks.Hold("payment of a task", this);
        try
        {
            SoundPlay.PlaySFX(Table.Sound.sfx_common_btn);
            UITopBar.Instance.Fly(new TopBarFlyData(start.Object.Child("Image_Reward")!.Place.Position, Table.GoodsId.Star, stars, isFrom: true, TopBarFlyType.Virtual, callback: () =>
            {
                isFlying = false;
                // Reads paid as it is when the flight ends: still 0 if StartTask has not run yet,
                // otherwise the amount that was held back at the end of Pay.
                Player.UnIncludeStar += paid;
            }));
            // A task that has become free has no flight to wait for.
            yield return Wait.Seconds(stars > 0 && UITopBar.Instance.GetTopBarItem(TopBarType.Star) is StarCounter { m_StarFlyTime: var seconds } ? seconds : 0);

            SoundPlay.PlaySFX(Table.Sound.sfx_common_starbeused);
            Loop.Assets.Copy(Burst, Object)?.Place.Position = start.Place.Position;
            OpenSpecifiedButton(TaskState.Fly);
            imageFly.Value = $"- {stars}";
            imageFly.Box.AnchoredPosition = start.Box.AnchoredPosition;
            // Nothing waits for this rise: the task begins while the label is still moving.
            imageFly.Object.AnchorYTo(start.Box.AnchoredPosition.Y + CostRises, CostSeconds);
        }
        finally
        {
            hold.Release();
        }

        // Read before StartTask so that the difference gives what was really taken.
        var before = Player.Stars;
        Tasks.StartTask(begun.Id, stars);
        if (!isFlying)
            yield break;

        // The counter loses them one by one, as they fly.
        paid = before - Player.Stars;
        // From 10 stars down to 7, paid is 3: UnIncludeStar drops by 3 here and the callback adds
        // the 3 again, so the two cancel out. Had the flight ended earlier, the callback would
        // have added 0, which is why the routine stops above in that case.
        Player.UnIncludeStar -= paid;
    }

    void Hurry()
    {
        if (IsMoving || task is null)
            return;

        Book.Hide(immediately: true);
        UIFinishTask.Open(task.Id);
    }

    void End()
    {
        // While the book plays its ticks, IsMoving keeps a tap from ending the task.
        if (IsMoving || task is null)
            return;

        Tasks.EndTask(task.Id);
    }

    BaseUI Book => Object.GetAbove<BaseUI>()!;
}
