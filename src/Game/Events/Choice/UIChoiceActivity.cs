/*
 * Shows one run of the choice event and hands over to its story. OnOpen fills in the title, the
 * countdown and, where the story table has a row for this run, the tale's texts and moving poster.
 * Read makes the run the current one, clears the popup stack, hides the page and resumes the clip
 * half a second later.
 */
namespace Petalwheel.Events;

/// <summary>The page of the tales: what this one is about, and the way into it.</summary>
public sealed class UIChoiceActivity : BaseActivityEntry<ChoiceActivityLogic>
{
    const int Opened = 1;
    const double StoryAfter = 0.5;

    [Bind("Title/Text")] Text title = null!;
    [Bind("Time/Text")] UICountDown countDown = null!;
    [Bind("Poster/Picture")] Puppet poster = null!;
    [Bind("Card/Name")] Text tale = null!;
    [Bind("Card/Text")] Text introduction = null!;

    protected override void OnOpen()
    {
        base.OnOpen();
        title.Value = LanguageTool.Get(Logic.Title);
        if (Logic.TryGetActivity(out var run))
            countDown.SetData(run.activity_end, () => countDown.SetEndText("EventEnded"), isServerTime: true);

        // Without a row for this run the title and the countdown still stand, and the tale's texts
        // and poster are left untouched.
        if (Table.StoryActivity.Get(Logic.ID) is not { } row)
            return;

        (tale.Value, introduction.Value) = (LanguageTool.Get(row.Title), LanguageTool.Get(row.Introduction));
        poster.Data = Res.LoadResource<PuppetData>(PathMapper.getActivityPosterSpineByName(row.PosterName));
        if (poster.HasState)
            poster.Play(0, "idle", loop: true);
    }

    protected override void OnSeen() => GuideMananger.Tell("Beach");

    /// <summary>The hub makes room for the story.</summary>
    void Read()
    {
        ActivityManager.Instance.curChoiceLogic = Logic;
        PopStackManager.Instance.Clear();
        Hide();
        var record = StoryManager.Instance.configStory(Logic.ID, true);
        // The clip waits, but the report below goes out at once; both use the record fetched
        // before the wait.
        Loop.Routines.After(StoryAfter, () => ChoicePlayer.Instance.resumeClip(record.CutsceneName ?? "", (int)record.CutsceneDuration));
        TableBI.Choice(Logic.ID, record.GetRewardCount, Opened, record.DialogGroupID, record.DialogIndex);
    }
}
