namespace Petalwheel.Ui;

/// <summary>Lets a tap on the tutorial reach everything below it too, in steps that want that.</summary>
public sealed class ClickPassEvent : Component, IPointerClick
{
    const string ManyButtons = "btn_multi";

    /// <summary>What the tutorial is at, and how its step is ended; the tutorial sets both.</summary>
    public static Func<TableGuide?> CurrentStep { get; set; } = static () => null;
    public static Action CompleteStep { get; set; } = static () => { };

    void IPointerClick.OnPointerClick(Touch touch)
    {
        if (CurrentStep()?.GuideType == ManyButtons)
            PassEvent<IPointerClick>(touch, static (taker, touch) => taker.OnPointerClick(touch));
    }

    /// <summary>Hands the event to all under the touch but the topmost, and ends the step.</summary>
    public void PassEvent<T>(Touch touch, Action<T, Touch> call) where T : class
    {
        Loop.Pointer.PassOn(touch, call);
        UIManager.Instance.HideUI(UIModuleEnum.UIGuide);
        CompleteStep();
    }
}
