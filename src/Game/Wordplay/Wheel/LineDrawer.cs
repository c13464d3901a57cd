using System.Numerics;
using System.Runtime.InteropServices;

namespace Petalwheel.Wordplay;

/// <summary>Follows the finger over the wheel, takes the letters that it touches, draws the line through them, and submits the word when it lifts.</summary>
public sealed class LineDrawer : Component
{
    const float PickDistance = 0.3f, Width = 0.15f, Rounding = 0.06f;
    const float AutoSecondsALetter = 0.2f, AutoDelay = 0.1f;
    const float Pale = 0.45f;
    const double PalesIn = 0.15;

    static readonly LoopLocal<bool> guided = new();

    [Bind] Line line = null!;

    readonly List<PanLetter> selectLetterList = [];
    readonly List<Vector3> points = [], positions = [];

    /// <summary>The ways of words that were drawn to their end while nothing could be drawn.</summary>
    readonly Queue<List<Vector3>> left = new();

    Pan pan = null!;
    IBasePlay playWord = null!;
    Vector3 mouseToWPos;
    float outerRadius, innerRadius;
    [NotCopied] Hand hand;

    /// <summary>Where the player's finger has been from going down until it could draw.</summary>
    [NotCopied] List<Vector3> early = [];

    /// <summary>What the player's first finger does on the wheel. It waits while nothing can be drawn, and while a guide shows how it is done.</summary>
    enum Hand { IsAway, Waits, Draws }

    /// <summary>The hand that shows how a word is drawn.</summary>
    public SceneObject? Finger { get; set; }

    public AnswerPreview answerPreview { get; set; } = null!;

    /// <summary>A guide leads the player's hand: a new press draws nothing.</summary>
    public static bool isGuideWord { get => guided.Value; set => guided.Value = value; }

    /// <summary>The letters are pale while it cannot.</summary>
    [NotCopied] public bool CanDraw
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            pan.Letters.FadeTo(value ? 1 : Pale, PalesIn).Replacing();
        }
    } = true;

    public bool IsTouched => hand != Hand.IsAway;

    /// <summary>Letters are taken without a sound.</summary>
    [NotCopied] public bool IsSilent { get; set; }

    [NotCopied] public string linkedWord { get; private set; } = "";

    Vector3 PlayersFinger => Loop.Stage.ToWorld(Loop.Pointer.Position);

    /// <summary>Begins a line.</summary>
    public void MouseButtonDownFunc()
    {
        line.StartWidth = line.EndWidth = Width;
        Unselect();
        line.Clear();
        answerPreview.Clear();
        ReSetInnerRedis(pan.panLetterList.Count);
    }

    /// <summary>Draws on to a point of the world.</summary>
    public void MouseButtonFunc(Vector3 v)
    {
        mouseToWPos = v;
        if (GetNearestLetter(v, pan.panLetterList) is { } letter && InOuterRing(v) && (selectLetterList.Count == 0 || OutInnerRing(v)))
            HandleSelect(letter);

        DrawLine();
    }

    /// <summary>The finger has lifted: a word of two letters or more is judged.</summary>
    public void MouseButtonUpFunc()
    {
        var submitted = linkedWord.Length > 1;
        if (submitted)
            playWord.CheckAnswer(linkedWord, selectLetterList);
        else
            answerPreview.InvalidAnimation();

        pan.m_PanPointerUpCallback?.Invoke(submitted);
        Unselect();
        line.Clear();
    }

    /// <summary>Gives the line up, and words that wait; nothing is submitted.</summary>
    public void ClearState()
    {
        answerPreview.InvalidAnimation();
        Unselect();
        line.Clear();
        LetGo();
    }

    /// <summary>The player's finger draws from now on, also when a guide has drawn until now: the line goes the way that it has gone since it went down.</summary>
    public void GuideMouseButtonDownFunc()
    {
        hand = Hand.Draws;
        Draw(early);
    }

    internal void Press()
    {
        (hand, early) = (Hand.Waits, [PlayersFinger]);
        GoOn();
    }

    internal void Lift()
    {
        GoOn();
        if (hand == Hand.Draws && CanDraw)
        {
            MouseButtonUpFunc();
            hand = Hand.IsAway;
        }
        else if (hand == Hand.Waits && !isGuideWord)
        {
            left.Enqueue(early);
            hand = Hand.IsAway;
        }
        else
        {
            GiveUp();
        }
    }

    /// <summary>The press ends without a word.</summary>
    internal void GiveUp()
    {
        if (hand == Hand.Draws)
            ClearState();

        hand = Hand.IsAway;
        pan.m_PanPointerUpCallback?.Invoke(false);
    }

    /// <summary>Draws a word by itself and submits it.</summary>
    public void AutoDrawLine(string s)
    {
        if (!Finger.Exists())
            return;

        ClearState();
        var free = pan.panLetterList.ToList();
        List<Vector3> way = [];
        foreach (var sign in s)
        {
            if (free.Find(letter => letter.letter[0] == sign) is { } letter)
            {
                free.Remove(letter);
                way.Add(letter.Place.Position);
            }
            else
            {
                UICommonLogic.Instance.ShowMessage("ERROR");
            }
        }

        if (way.Count > 0)
            Demonstrate(s, way);
    }

    protected override void OnCreated() => (pan, playWord) = (Object.GetAbove<Pan>()!, Object.GetAbove<IBasePlay>()!);

    protected override void Update() => GoOn();

    /// <summary>
    /// With each movement of the finger, since a whole word can come within one long frame, and while it rests. Who draws on while a word still flies
    /// loses nothing: once the wheel is free, the line goes the ways that the finger has gone, until another word flies.
    /// </summary>
    internal void GoOn()
    {
        while (CanDraw && left.TryDequeue(out var way))
        {
            Draw(way);
            MouseButtonUpFunc();
        }

        if (hand == Hand.Draws && CanDraw)
        {
            Follow(PlayersFinger);
        }
        else if (hand == Hand.Waits && !isGuideWord)
        {
            early.Add(PlayersFinger);
            if (CanDraw)
                GuideMouseButtonDownFunc();
        }
    }

    protected override void OnDisabled() => LetGo();

    void LetGo()
    {
        hand = Hand.IsAway;
        left.Clear();
    }

    void Draw(List<Vector3> way)
    {
        MouseButtonDownFunc();
        mouseToWPos = way[0];
        way.ForEach(Follow);
    }

    /// <summary>A quick finger takes also what it crosses between two frames.</summary>
    void Follow(Vector3 to)
    {
        var from = mouseToWPos;
        var steps = 1 + (int)(Vector3.Distance(from, to) / PickDistance);
        for (var step = 1; step <= steps; step++)
            MouseButtonFunc(Vector3.Lerp(from, to, (float)step / steps));
    }

    void Demonstrate(string word, List<Vector3> way)
    {
        Finger!.Active = true;
        Finger.Place.Position = way[0];
        MouseButtonDownFunc();
        MouseButtonFunc(way[0]);
        var chain = Loop.Tweens.Chain().Wait(AutoDelay);
        foreach (var point in way)
            chain.Append(Finger.MoveTo(point, AutoSecondsALetter).With(Ease.Linear).WhenStepped(FollowFinger)).Call(() => MouseButtonFunc(point));

        chain.Then(() =>
        {
            var accepted = linkedWord == word && playWord.CheckAnswer(word);
            ClearState();
            Finger.Active = false;
            if (accepted)
                playWord.AutoPlay();
            else
                Log.Error($"The wheel could not draw {word}.");
        });
    }

    void FollowFinger() => MouseButtonFunc(Finger!.Place.Position);

    /// <summary>A new letter joins the word; who goes back to the one before the last takes the last one out again.</summary>
    void HandleSelect(PanLetter letter)
    {
        if (!selectLetterList.Contains(letter))
            AddPoint(letter);
        else if (selectLetterList.Count > 1 && selectLetterList[^2] == letter)
            PopPoint();
    }

    void AddPoint(PanLetter letter)
    {
        letter.SetSelect(true);
        selectLetterList.Add(letter);
        Spell(linkedWord + letter.letter);
    }

    void PopPoint()
    {
        selectLetterList[^1].SetSelect(false);
        selectLetterList.RemoveAt(selectLetterList.Count - 1);
        Spell(linkedWord[..^1]);
    }

    void Spell(string word)
    {
        linkedWord = word;
        answerPreview.SetAnswer(word);
        if (word != "" && !IsSilent)
            PlayClickLetterSound(word.Length);
    }

    /// <summary>Each letter sounds higher than the one before.</summary>
    internal static void PlayClickLetterSound(int index) => SoundPlay.PlaySFX(index switch
    {
        1 => Table.Sound.sfx_click_letter_1,
        2 => Table.Sound.sfx_click_letter_2,
        3 => Table.Sound.sfx_click_letter_3,
        4 => Table.Sound.sfx_click_letter_4,
        5 => Table.Sound.sfx_click_letter_5,
        6 => Table.Sound.sfx_click_letter_6,
        _ => Table.Sound.sfx_click_letter_7,
    });

    void Unselect()
    {
        foreach (var letter in selectLetterList)
            letter.SetSelect(false);

        selectLetterList.Clear();
        linkedWord = "";
    }

    /// <summary>The letters are taken between two rings, narrower ones the more letters there are.</summary>
    void ReSetInnerRedis(int letterCount)
    {
        const float narrow = 1.75f;
        Span<Vector3> corners = stackalloc Vector3[4];
        pan.deskBg.Box.GetCorners(corners);
        outerRadius = Vector3.Distance(corners[0], corners[1]) / 2;
        innerRadius = outerRadius / narrow * letterCount switch { <= 5 => 0.65f, 6 => 0.8f, _ => 0.9f };
    }

    /// <summary>The first letter near enough, not the nearest.</summary>
    static PanLetter? GetNearestLetter(Vector3 point, List<PanLetter> letters)
    {
        foreach (var letter in letters)
        {
            if (Vector3.Distance(letter.Place.Position, point) < PickDistance)
                return letter;
        }

        return null;
    }

    bool InOuterRing(Vector3 point) => Vector3.Distance(pan.deskBg.Place.Position, point) <= outerRadius;

    bool OutInnerRing(Vector3 point) => Vector3.Distance(pan.deskBg.Place.Position, point) >= innerRadius;

    void DrawLine()
    {
        BuildPoints();
        if (points.Count > 1)
            line.SetPoints(CollectionsMarshal.AsSpan(GetLerpPoints()));
    }

    /// <summary>Through the letters and on to the finger, unless no letter is left.</summary>
    void BuildPoints()
    {
        points.Clear();
        foreach (var letter in selectLetterList)
            points.Add(letter.Place.Position);

        if (points.Count > 0 && points.Count < pan.panLetterList.Count)
            points.Add(mouseToWPos);
    }

    /// <summary>More points beside each letter let the line turn softly there.</summary>
    List<Vector3> GetLerpPoints()
    {
        positions.Clear();
        for (var i = 1; i < points.Count; i++)
        {
            var (a, b) = (points[i - 1], points[i]);
            positions.Add(a);
            positions.Add(Vector3.Lerp(a, b, Rounding));
            positions.Add(Vector3.Lerp(a, b, 1 - Rounding));
            positions.Add(b);
        }

        return positions;
    }
}
