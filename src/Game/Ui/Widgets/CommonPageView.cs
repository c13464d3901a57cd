namespace Petalwheel.Ui;

/// <summary>Turns a sideways scroll area into pages: a drag ends on the nearest one, and a flick goes on to the next, but skips none.</summary>
public sealed class CommonPageView : Component, IBeginDrag, IDrag, IEndDrag
{
    readonly List<float> pageList = [];

    public ScrollArea m_ScrollRect = null!;

    /// <summary>So many units of movement in the last moment of a drag count as a whole page.</summary>
    public float m_fFrontalResistance = 100;
    public float m_fSmoothing = 4;

    /// <summary>Hears the number of each page that is turned to.</summary>
    [NotCopied] public Action<int>? OnPageChanged;

    [NotCopied] float fPagePercent, fTargetHorizontalPosition;
    [NotCopied] bool isDraging;

    /// <summary>The last movement of the finger, and the frame in which it was made.</summary>
    [NotCopied] (float Way, long Frame) lastMove;

    [NotCopied] public int CurPageIndex { get; private set; }

    float Position
    {
        get => m_ScrollRect.Position.X;
        set => m_ScrollRect.Position = m_ScrollRect.Position with { X = value };
    }

    /// <summary>Takes the children that are shown now as pages.</summary>
    public void InitPage()
    {
        var count = m_ScrollRect.Content?.Object.Children.Count(static page => page is { IsAlive: true, Active: true }) ?? 0;
        fPagePercent = count > 1 ? 1f / (count - 1) : 0;
        pageList.Clear();
        for (var i = 0; i < count; i++)
            pageList.Add(i * fPagePercent);
    }

    public void TurnToPage(int index, bool immediately = false)
    {
        if (index < 0 || index >= pageList.Count)
        {
            Log.Error("Page not exist!!!");
            return;
        }

        var way = index - CurPageIndex;
        if (immediately)
            Position = pageList[index];
        else if (Math.Abs(way) > 1)
            Position = pageList[index - Math.Sign(way)];

        CurPageIndex = index;
        fTargetHorizontalPosition = pageList[index];
        OnPageChanged?.Invoke(index);
        Glide();
    }

    public void NextPage() => TurnToPage(Math.Min(CurPageIndex + 1, pageList.Count - 1));

    public void PrePage() => TurnToPage(Math.Max(CurPageIndex - 1, 0));

    public void ScrollToFirstPage()
    {
        CurPageIndex = 0;
        TurnToPage(0);
    }

    /// <summary>Goes back to the start at once, and tells nobody.</summary>
    public void ScrollToStartPos()
    {
        CurPageIndex = 0;
        Position = fTargetHorizontalPosition = 0;
    }

    /// <summary>How far it still has to glide; below 0.002 it has arrived.</summary>
    public float GetPosDiffValue() => MathF.Abs(Position - fTargetHorizontalPosition);

    protected override void OnCreated()
    {
        m_ScrollRect ??= Object.Get<ScrollArea>()!;
        m_ScrollRect.Glides = false;
    }

    /// <summary>Its screen may close under the finger, and then nobody tells that the drag is over.</summary>
    protected override void OnDisabled() => isDraging = false;

    protected override void Update()
    {
        if (!isDraging && pageList.Count > 0)
            Glide();
    }

    void IBeginDrag.OnBeginDrag(Touch touch) => isDraging = true;

    void IDrag.OnDrag(Touch touch) => lastMove = (touch.Movement.X, Clocks.FrameNumber);

    void IEndDrag.OnEndDrag(Touch touch)
    {
        isDraging = false;
        if (pageList.Count == 0)
            return;

        var way = Clocks.FrameNumber - lastMove.Frame <= 1 ? lastMove.Way : 0;
        var flick = Math.Clamp(-way / m_fFrontalResistance, -fPagePercent, fPagePercent);
        var page = PageNear(Position + flick);
        TurnToPage(Math.Abs(page - CurPageIndex) > 1 ? PageNear(Position) : page);
    }

    int PageNear(float position) => pageList.IndexOf(pageList.MinBy(page => MathF.Abs(page - position)));

    void Glide()
    {
        if (GetPosDiffValue() > 0)
            Position = float.Lerp(Position, fTargetHorizontalPosition, Math.Clamp((float)Clocks.GameStep * m_fSmoothing, 0, 1));
    }
}
