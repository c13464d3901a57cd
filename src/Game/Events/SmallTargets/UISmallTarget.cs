/*
 * Serves whichever small event it is handed. Open passes Show to the UI manager as the set-up
 * step, and Show reports the view, then takes the texts, rows and countdown from that event.
 */
namespace Petalwheel.Events;

/// <summary>Explains a small event and shows all its targets.</summary>
public sealed class UISmallTarget : BaseUI
{
    [Bind("Bg/Title/Text")] Text title = null!;
    [Bind("Bg/Time/Text")] UICountDown countDown = null!;
    [Bind("Bg/Content")] Text content = null!;
    [Bind("Bg/Rows")] SmallTargetList rows = null!;

    public static UISmallTarget? Open(SmallTargetActivityLogic activity) => UIManager.Instance.ShowUI<UISmallTarget>("Activity/SmallTargets/UISmallTarget", page => page.Show(activity));

    void Show(SmallTargetActivityLogic activity)
    {
        TableBI.UIAction(1, 2, 1, activity.ID);
        (title.Value, content.Value) = (LanguageTool.Get(activity.Title), LanguageTool.Get(activity.HelpDesc));
        rows.SetData(activity);
        // The rows are filled even when no activity is running; just the countdown needs one.
        if (activity.TryGetActivity(out var run))
            countDown.SetData(run.activity_end, () => countDown.SetEndText("EventEnded"), isServerTime: true);
    }
}
