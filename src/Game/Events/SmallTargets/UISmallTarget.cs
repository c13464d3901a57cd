namespace Petalwheel.Events;

/// <summary>Explains a small event and shows all its targets.</summary>
public sealed class UISmallTarget : BaseUI
{
    [Bind("Bg/Title/Text")] Text title = null!;
    [Bind("Bg/Time/Text")] UICountDown countDown = null!;
    [Bind("Bg/Content")] Text content = null!;
    [Bind("Bg/Rows")] SmallTargetList rows = null!;

    public static UISmallTarget? Open(SmallTargetActivityLogic activity) => UIManager.Instance.ShowUI<UISmallTarget>("Activity/SmallTargets/UISmallTarget", activity);

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        if (objs is not [SmallTargetActivityLogic _logic, ..])
            return;

        TableBI.UIAction(1, 2, 1, _logic.ID);
        (title.Value, content.Value) = (LanguageTool.Get(_logic.Title), LanguageTool.Get(_logic.HelpDesc));
        rows.SetData(_logic);
        if (_logic.TryGetActivity(out var run))
            countDown.SetData(run.activity_end, () => countDown.SetEndText("EventEnded"), isServerTime: true);
    }
}
