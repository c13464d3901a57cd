/*
 * Shows a collection as a tower with one item for each reward. OnOpen builds the items and sets
 * the tower to the count seen last; OnSeen then lets it grow to what is held now and remembers
 * that count. An item that gives its reward calls Refresh, which brings counter, tower and items
 * to the held count at once. The heights rest on nodes, which OnOpen must fill first.
 */
namespace Petalwheel.Events;

/// <summary>The page of a collection: a tower that grows with what was found in levels, and a reward at each of its cups.</summary>
public sealed class UIAccumulation : BaseActivityEntry<IAccumulation>
{
    const double GrowSeconds = 0.8, CountSeconds = 0.3;

    /// <summary>From the foot of the tower to its first cup, and from one to the next.</summary>
    public float _head = 44, _step = 118;

    [Bind("Title/Text")] Text title = null!;
    [Bind("Time/Text")] UICountDown cutDown = null!;
    [Bind("Counter/Icon")] Picture icon = null!;
    [Bind("Counter/Text")] Text curCollectText = null!;
    [Bind("Help")] Button helpBtn = null!;
    [Bind("Preview")] SceneObject previewBtn = null!;
    [Bind("Play")] Button enterCommonLevelBtn = null!;
    [Bind("Tower/Fill")] Box awardSlider = null!;
    [Bind("Tower/Rows/Row")] AccumulationItem nodeGoTemplate = null!;

    [NotCopied] readonly List<AccumulationItem> awardList = [];
    [NotCopied] int[] nodes = [];

    protected override void OnOpen()
    {
        base.OnOpen();
        if (!Logic.TryGetActivity(out var run))
        {
            DebugUtil.LogError("Accumulation not show");
            return;
        }

        // A local run keeps another clock than the server's, so the countdown must be told which
        // one the end belongs to.
        cutDown.SetData(run.activity_end, EndPlay, isServerTime: !Logic.IsLocal);
        // The preview belongs to the last reward, so Rows must have at least one entry here.
        previewBtn.Active = Previews.Has(Logic.Rows[^1].Reward);
        title.Value = LanguageTool.Get(Logic.Title);
        icon.Sprite = Logic.CurrencyIcon;
        nodes = [.. Logic.Rows.Select(static row => row.RewardCondition)];
        // Paired in reverse, so the first item gets the last reward. awardList therefore runs
        // against Rows and nodes, and an index of one does not fit the others.
        foreach (var (item, row) in nodeGoTemplate.Object.Repeat(Logic.Rows.Count).Zip(Logic.Rows.Reverse()))
        {
            item.Name = $"Row {row.Id}";
            awardList.Add(item.Get<AccumulationItem>()!);
            awardList[^1].Init(this, row, Logic);
        }

        // The smaller number keeps the tower from starting above what is held: 40 seen and 25 held
        // start it at 25.
        SetSliderValue(Math.Min(Logic.AnimFillCount, Logic.Held));
    }

    /// <summary>The tower grows from what the player saw last to what there is now.</summary>
    protected override void OnSeen()
    {
        // The items are refreshed only when the growth ends: going from 20 to 31, the cup at 30
        // stays empty until then.
        awardSlider.Object.HeightTo(NormalProgress(Logic.Held), GrowSeconds).Replacing().Then(Refresh);
        curCollectText.CountTo(Logic.Held, CountSeconds).Replacing();
        // The next opening starts from this number. The setter writes into ActivityData, so the
        // record must exist.
        Logic.AnimFillCount = Logic.Held;
    }

    public void Refresh() => SetSliderValue(Logic.Held);

    void SetSliderValue(int count)
    {
        curCollectText.Value = count.ToString();
        awardSlider.Height = NormalProgress(count);
        // Items get the count shown and not the one held, so none offers its reward before the
        // tower has reached it.
        awardList.ForEach(item => item.Refresh(count));
    }

    float NormalProgress(int count) => CommonUtil.NormalProgress(count, nodes, _head, 0, _step, 0);

    void EndPlay()
    {
        // Only the way into levels closes here; the items keep their state until the next Refresh.
        cutDown.SetEndText("EventEnded");
        enterCommonLevelBtn.Object.Active = false;
    }

    void OnClickHelp() => UIUnlockTip.Open(LanguageTool.Get(Logic.HelpDesc), helpBtn);

    void OnClickPreView() => Previews.Show(Logic.Rows[^1].Reward, Logic.Config?.CamPosSize, hideList: Logic.Config?.HideList);

    void Play() => LevelManager.EnterGamePlay();
}
