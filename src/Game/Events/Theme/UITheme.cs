namespace Petalwheel.Events;

/// <summary>The page of a theme: a way from reward to reward, which the player climbs level by level.</summary>
public sealed class UITheme : BaseActivityEntry<ITheme>
{
    const double ClimbSeconds = 1;

    /// <summary>From the foot of the bar to its first marker, and from one to the next.</summary>
    public float head = 40, step = 122;

    [Bind("Time/Text")] UICountDown uiCountDown = null!;
    [Bind("Progress/Text")] Text progress = null!;
    [Bind("Preview")] SceneObject suitShowBtn = null!;
    [Bind("Play")] Button thanksgivingDayBtn = null!;
    [Bind("Way/Fill")] Box levelImageGreen = null!;
    [Bind("Way/Rows/Row")] ThemeItem modelFurinture = null!;

    [NotCopied] readonly List<ThemeItem> items = [];
    [NotCopied] int[] nodes = [];

    protected override void OnOpen()
    {
        base.OnOpen();
        if (!Logic.TryGetActivity(out var run))
            return;

        suitShowBtn.Active = Logic.Rows.Any(static row => Previews.Has(row.Award));
        uiCountDown.SetData(run.activity_end, () => uiCountDown.SetEndText("EventEnded"), isServerTime: !Logic.IsLocal);
        LayOut();
        levelImageGreen.Height = Height(Logic.TD_ACLevel_Data);
        FlashUI();
    }

    protected override void OnSeen() => LevelAnima().Then(() =>
    {
        var reached = Logic.Claim();
        ShowReached(reached, Logic.IsLocal ? null : reached.FindLast(HasScene));
    });

    /// <summary>The last one is what the player wanted; the others lay on the way.</summary>
    internal void ShowBought(List<IThemeRow> rows)
    {
        LevelAnima();
        var staged = HasScene(rows[^1]) ? rows[^1] : null;
        if (rows.Count == 1 && staged is not null)
            ShowBuilt(staged.TaskID);
        else
            ShowReached(rows, staged);
    }

    /// <summary>The bar climbs to where the player is now.</summary>
    Tween LevelAnima() => levelImageGreen.Object.HeightTo(Height(Logic.Won), ClimbSeconds).Replacing();

    void LayOut()
    {
        nodes = [.. Logic.Rows.Select(static row => row.UnlockCondition)];
        foreach (var (item, row) in modelFurinture.Object.Repeat(Logic.Rows.Count).Zip(Logic.Rows.Reverse()))
        {
            item.Name = $"Row {row.Id}";
            items.Add(item.Get<ThemeItem>()!);
            items[^1].Init(this, row, Logic);
        }
    }

    void FlashUI()
    {
        items.ForEach(static item => item.Refresh());
        thanksgivingDayBtn.Object.Active = Logic.HasLevels;
        var (won, all) = Logic.GetCommonLevelProgress();
        progress.Value = $"{won} / {all}";
    }

    /// <param name="staged">The one that is put up in a scene afterwards.</param>
    void ShowReached(List<IThemeRow> rows, IThemeRow? staged)
    {
        FlashUI();
        if (rows.Count == 0)
            return;

        List<Goods> awards = [.. rows.Select(static row => row.Award)];
        WonFurniture.Show(awards.FindAll(award => award != staged?.Award));
        var marker = items[^(Logic.Rows.ToList().IndexOf(rows[^1]) + 1)].MarkerPlace;
        ShowReward(awards, marker, staged is null ? null : () => ShowBuilt(staged.TaskID));
    }

    /// <summary>It is put up before the player's eyes, if its place is ready.</summary>
    static bool HasScene(IThemeRow row) => row.TaskID != 0 && DataManager.userInfo.SkinIsUnlock(row.Award);

    float Height(int level) => CommonUtil.NormalProgress(level, nodes, head, 0, step, 0);

    void Preview() => Previews.Show([.. Logic.Rows.Select(static row => row.Award)], Logic.Config?.CamPosSize, hideList: Logic.Config?.HideList);

    void Play() => Logic.EnterCommonLevel();
}
