namespace Petalwheel.Ui;

/// <summary>Keeps the button on its object from clicking when the finger rested on it: in a list that was only being held.</summary>
public sealed class ButtonOnDrag : Component, IPointerDown, IPointerUp
{
    const double ReadyAfter = 0.1;

    public float delay = 0.2f;

    [NotCopied] Button? btn;
    [NotCopied] ScheduledCall? next;

    public void UnableBtn() => btn?.Clickable = false;

    public void EnableBtn() => btn?.Clickable = true;

    protected override void OnCreated() => btn = Object.Get<Button>();

    protected override void OnDisabled() => EnableBtn();

    void IPointerDown.OnPointerDown(Touch touch) => Plan(delay, UnableBtn);

    void IPointerUp.OnPointerUp(Touch touch) => Plan(ReadyAfter, EnableBtn);

    void Plan(double seconds, Action change)
    {
        next?.Stop();
        next = Loop.Routines.After(seconds, change, this);
    }
}
