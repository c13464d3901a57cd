namespace Petalwheel.Events;

/// <summary>The page of a theme: a way from reward to reward, which the player climbs level by level.</summary>
public sealed class UITheme : BaseActivityEntry
{
    const double ClimbSeconds = 1;

    /// <summary>From the foot of the bar to its first marker, and from one to the next.</summary>
    public float head = 40, step = 122;

    [Bind("Time/Text")] UICountDown uiCountDown = null!;
    [Bind("Progress/Text")] Text progress = null!;
    [Bind("Preview")] SceneObject SuitShowBtn = null!;
    [Bind("Play")] Button ThanksgivingDayBtn = null!;
    [Bind("Way/Fill")] Box level_Image_green = null!;
    [Bind("Way/Rows")] SceneObject Model_Furniture_parent = null!;
    [Bind("Way/Rows/Row")] ThemeItem Model_Furinture = null!;

    [NotCopied] readonly List<ThemeItem> items = [];
    [NotCopied] int[] nodes = [];

    [NotCopied] ITheme Theme = null!;

    public override void InitData(object?[] objs)
    {
        base.InitData(objs);
        Theme = (ITheme)objs[0]!;
        if (!Theme.TryGetActivity(out var run))
            return;

        ThanksgivingDayBtn.Object.Active = true;
        SuitShowBtn.Active = Theme.Rows.Any(static row => Previews.Has(row.Award));
        uiCountDown.SetData(run.activity_end, EndPlay, isServerTime: !Theme.IsLocal);
        LayOut();
        level_Image_green.Height = Height(Theme.TD_ACLevel_Data);
        FlashUI();
    }

    /// <summary>What was reached is the player's before the bar begins to climb.</summary>
    public override void OnShowEnd()
    {
        base.OnShowEnd();
        var reached = Theme.Claim();
        WhenInFront(() => LevelAnima().Then(() => ShowReached(reached)));
    }

    internal void ShowBought(IThemeRow row)
    {
        LevelAnima();
        if (HasScene(row))
            ShowBuilt(row.TaskID);
        else
            ShowReached([row]);
    }

    /// <summary>The bar climbs to where the player is now.</summary>
    Tween LevelAnima() => level_Image_green.Object.HeightTo(Height(Theme.Won), ClimbSeconds).Replacing();

    void LayOut()
    {
        nodes = [.. Theme.Rows.Select(static row => row.UnlockCondition)];
        Model_Furinture.Object.Active = false;
        foreach (var row in Theme.Rows.Reverse())
        {
            var item = Model_Furinture.Object.Copy(Model_Furniture_parent);
            (item.Active, item.Name) = (true, $"Row {row.Id}");
            items.Add(item.Get<ThemeItem>()!);
            items[^1].Init(this, row, Theme);
        }
    }

    void FlashUI()
    {
        items.ForEach(static item => item.Refresh());
        progress.Value = string.Format("{0} / {1}", Theme.Won, nodes.LastOrDefault());
    }

    void ShowReached(List<IThemeRow> rows)
    {
        FlashUI();
        if (rows.Count == 0)
            return;

        List<Goods> awards = [.. rows.Select(static row => row.Award)];
        var staged = Theme.IsLocal ? null : rows.FindLast(HasScene);
        WonFurniture.Show(awards.FindAll(award => award != staged?.Award));
        var marker = items[^(Theme.Rows.ToList().IndexOf(rows[^1]) + 1)].MarkerPlace;
        ShowReward(awards, marker, staged is null ? null : () => ShowBuilt(staged.TaskID));
    }

    /// <summary>It is put up before the player's eyes, if its place is ready.</summary>
    static bool HasScene(IThemeRow row) => row.TaskID != 0 && DataManager.userInfo.SkinIsUnlock(row.Award);

    float Height(int level) => CommonUtil.NormalProgress(level, nodes, head, 0, step, 0);

    void EndPlay()
    {
        uiCountDown.SetEndText("EventEnded");
        ThanksgivingDayBtn.Object.Active = false;
    }

    void Preview() => Previews.Show([.. Theme.Rows.Select(static row => row.Award)]);

    void Play() => Theme.EnterLevel();
}
