namespace Petalwheel.Ui;

/// <summary>
/// Takes presses, clicks and what else a pointer does on its object, and does nothing with them: derived classes do. Drags and the wheel go on
/// to what lies above, so that lists scroll under it.
/// </summary>
public abstract class CustomEventTrigger : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick, ISelect, IDeselect
{
    public virtual void OnPointerEnter(Touch touch)
    {
    }

    public virtual void OnPointerExit(Touch touch)
    {
    }

    public virtual void OnPointerDown(Touch touch)
    {
    }

    public virtual void OnPointerUp(Touch touch)
    {
    }

    public virtual void OnPointerClick(Touch touch)
    {
    }

    public virtual void OnSelect(Touch touch)
    {
    }

    public virtual void OnDeselect(Touch touch)
    {
    }
}
