namespace Petalwheel.Ui;

/// <summary>Lets a tap on the tutorial reach what lies below it too, in steps that want that.</summary>
public sealed class ClickPassEvent : Component, IPointerClick
{
    const string ManyButtons = "btn_multi";

    void IPointerClick.OnPointerClick(Touch touch)
    {
        if (Table.Guide.Get(GuideMananger.Existing?.CurentStep ?? 0)?.GuideType == ManyButtons)
            PassEvent<IPointerClick>(touch, static (taker, touch) => taker.OnPointerClick(touch));
    }

    /// <summary>Hands the event to what lies under the tutorial, and ends the step.</summary>
    public void PassEvent<T>(Touch touch, Action<T, Touch> call) where T : class
    {
        Loop.Pointer.PassOn(touch, call);
        UIManager.Instance.HideUI(UIModuleEnum.UIGuide);
        GuideMananger.Existing?.CompleteStep();
    }
}
