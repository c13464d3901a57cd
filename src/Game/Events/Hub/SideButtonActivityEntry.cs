using Petalwheel.Ui;

namespace Petalwheel.Events;

/// <summary>Leads to the events. It shows their pictures in turn, and opens the one that is seen.</summary>
public sealed class SideButtonActivityEntry : BaseSideButton
{
    public float timeInterval = 5;

    [Bind("Icon")] Picture icon = null!;

    [NotCopied] List<ActivityEntryConfig> entries = [];
    [NotCopied] int curPage;
    [NotCopied] double untilNext;

    public override bool IsEnable() => ActivityManager.Instance.SetActivityEntryConfig().Count > 0;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        entries = ActivityManager.Instance.SetActivityEntryConfig();
        curPage = 0;
        ShowEvent();
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        if (entries.ElementAtOrDefault(curPage) is { logic.IsShow: true } entry)
            UIManager.Instance.ShowUI(nameof(UIActivityEntry), entry.id);
    }

    protected override void Update()
    {
        if (entries.Count < 2 || (untilNext -= Clocks.GameStep) > 0)
            return;

        curPage = (curPage + 1) % entries.Count;
        ShowEvent();
    }

    void ShowEvent()
    {
        untilNext = timeInterval;
        icon.Sprite = entries.ElementAtOrDefault(curPage)?.logic.EnterEnterIcon;
    }
}
