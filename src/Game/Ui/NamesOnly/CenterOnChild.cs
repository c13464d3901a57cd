using System.Numerics;

namespace Petalwheel.Ui;

public enum ScrollDir_UGUI { Horizontal, Vertical }

/// <summary>Knows how far a scroll area has to be scrolled for each of its children to stand in the middle.</summary>
public abstract class CentersChildren : Component
{
    public ScrollDir_UGUI Dir;
    public float TransformSpeed = 20;

    [NotCopied] protected readonly List<float> _childrenPos = [];
    [NotCopied] protected ScrollArea? _scrollView;
    [NotCopied] protected Box? _content;

    /// <summary>Hears the number of the child in the middle.</summary>
    [NotCopied] public Action<int>? CenterChangedCallBack { get; set; }

    bool IsUpright => Dir == ScrollDir_UGUI.Vertical;

    /// <summary>How far the content is scrolled, along the way it moves.</summary>
    protected float Offset
    {
        get => IsUpright ? _scrollView!.Offset.Y : _scrollView!.Offset.X;
        set => _scrollView!.Offset = IsUpright ? new Vector2(0, value) : new Vector2(value, 0);
    }

    public void Clear() => _childrenPos.Clear();

    protected bool Measure()
    {
        _scrollView = Object.Get<ScrollArea>();
        _content = _scrollView?.Content;
        if (_scrollView is null || _content is null)
        {
            Log.Error($"{Object.Path} has no scroll area to centre a child in.");
            return false;
        }

        (_scrollView.Edge, _scrollView.Glides) = (ScrollEdge.Free, false);
        foreach (var child in _content.Object.Children)
            _childrenPos.Add(OffsetOf(child.Box));

        return true;
    }

    float OffsetOf(Box child)
    {
        var content = _content!.Area;
        var middle = Vector2.Transform(child.Area.Center, Matrix3x2.CreateTranslation(child.LocalPosition.AsVector2()));
        return IsUpright
            ? content.Top - middle.Y - _scrollView!.Window!.Height / 2
            : middle.X - content.Left - _scrollView!.Window!.Width / 2;
    }
}

/// <summary>Brings a child of a scroll area into its middle when it is told to.</summary>
public sealed class CenterOnChild : CentersChildren
{
    [NotCopied] int curCenterChildIndex = -1;
    [NotCopied] Tween moving;

    /// <summary>Measures the children and begins with one of them. After children have changed, <see cref="CentersChildren.Clear"/> comes first.</summary>
    public void Init(int curPage)
    {
        if (!Measure() || curPage < 0 || curPage >= _childrenPos.Count)
            return;

        moving.Kill();
        (curCenterChildIndex, Offset) = (curPage, _childrenPos[curPage]);
    }

    public void SetCenterChild(int index)
    {
        if (index == curCenterChildIndex || index < 0 || index >= _childrenPos.Count)
            return;

        curCenterChildIndex = index;
        moving.Kill();
        moving = Loop.Tweens.Number(Offset, _childrenPos[index], TransformSpeed * Clocks.GameStep, place => Offset = (float)place, this);
        CenterChangedCallBack?.Invoke(index);
    }
}

/// <summary>
/// Brings one child of a scroll area into its middle and draws it larger than the others. After a drag that is the nearest one.
/// </summary>
public sealed class CenterOnChild_UGUI : CentersChildren, IBeginDrag, IDrag, IEndDrag
{
    const float Arrived = 0.01f;

    public float upSacle = 1, normalSacle = 0.6f;
    public float ScaleSpeed = 20;

    [NotCopied] float targetPos;
    [NotCopied] int curCenterChildIndex = -1, lastCenterChildIndex = -1;
    [NotCopied] bool isCentering, isScaling, isChangeCenter;

    public SceneObject? CurCenterChildItem => _content?.Object.Children.ElementAtOrDefault(curCenterChildIndex);

    /// <summary>Measures the children and puts one of them into the middle. After children have changed, <see cref="CentersChildren.Clear"/> comes first.</summary>
    public void Init(int curPage)
    {
        if (!Measure())
            return;

        SetCenterChild(curPage);
        isChangeCenter = true;
    }

    public void SetCenterChild(int index)
    {
        if (index < 0 || index >= _childrenPos.Count)
            return;

        curCenterChildIndex = index;
        targetPos = _childrenPos[index];
        isCentering = isScaling = true;
        isChangeCenter = index != lastCenterChildIndex;
    }

    void IBeginDrag.OnBeginDrag(Touch touch) => (isCentering, curCenterChildIndex) = (false, -1);

    void IDrag.OnDrag(Touch touch)
    {
        FindClosestChildPos();
        isScaling = isChangeCenter = true;
    }

    void IEndDrag.OnEndDrag(Touch touch)
    {
        FindClosestChildPos();
        isCentering = true;
        isChangeCenter = curCenterChildIndex != lastCenterChildIndex;
    }

    protected override void Update()
    {
        if (_scrollView is null || _content is null)
            return;

        if (isChangeCenter)
        {
            isChangeCenter = false;
            lastCenterChildIndex = curCenterChildIndex;
            CenterChangedCallBack?.Invoke(curCenterChildIndex);
        }

        var seconds = (float)Clocks.GameStep;
        if (isScaling)
            Scale(MathF.Min(1, ScaleSpeed * seconds));

        if (!isCentering)
            return;

        Offset = float.Lerp(Offset, targetPos, MathF.Min(1, TransformSpeed * seconds));
        isCentering = MathF.Abs(Offset - targetPos) > Arrived;
    }

    void Scale(float share)
    {
        var children = _content!.Object.Children;
        for (var i = 0; i < children.Count; i++)
        {
            var wanted = new Vector3(i == curCenterChildIndex ? upSacle : normalSacle);
            children[i].Place.LocalScale = Vector3.Lerp(children[i].Place.LocalScale, wanted, share);
        }
    }

    void FindClosestChildPos()
    {
        if (_childrenPos.Count == 0)
            return;

        targetPos = _childrenPos.MinBy(place => MathF.Abs(place - Offset));
        curCenterChildIndex = _childrenPos.IndexOf(targetPos);
    }
}
