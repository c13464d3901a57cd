namespace Petalwheel.Engine;

/// <summary>
/// What the pointer does. Each kind goes to the nearest object, from the one that was met upwards, on which a component declares this kind;
/// all such components on it get it.
/// </summary>
public interface IPointerKind;

public interface IPointerEnter : IPointerKind
{
    void OnPointerEnter(Touch touch);
}

public interface IPointerExit : IPointerKind
{
    void OnPointerExit(Touch touch);
}

public interface IPointerDown : IPointerKind
{
    void OnPointerDown(Touch touch);
}

/// <summary>The release of what was pressed, wherever the pointer is by then.</summary>
public interface IPointerUp : IPointerKind
{
    void OnPointerUp(Touch touch);
}

/// <summary>The press counts for nothing: the window lost the player's attention.</summary>
public interface IPointerCancel : IPointerKind
{
    void OnPointerCancel(Touch touch);
}

/// <summary>A release over what was pressed, unless something else was dragged meanwhile.</summary>
public interface IPointerClick : IPointerKind
{
    void OnPointerClick(Touch touch);
}

public interface IBeginDrag : IPointerKind
{
    void OnBeginDrag(Touch touch);
}

public interface IDrag : IPointerKind
{
    void OnDrag(Touch touch);
}

public interface IEndDrag : IPointerKind
{
    void OnEndDrag(Touch touch);
}

public interface IScroll : IPointerKind
{
    void OnScroll(Touch touch);
}

/// <summary>It was pressed, and has the keyboard until something else is.</summary>
public interface ISelect : IPointerKind
{
    void OnSelect(Touch touch);
}

public interface IDeselect : IPointerKind
{
    void OnDeselect(Touch touch);
}
