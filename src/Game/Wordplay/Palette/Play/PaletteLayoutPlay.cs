using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>
/// A picture made of bars, which may cross. A word lies down in a bar of its length and colour, else in one that takes any colour, and every letter of it goes into the glass.
/// More of a colour than belongs there spoils the picture until the eraser has taken a word back.
/// </summary>
public sealed partial class PaletteLayoutPlay : PalettePlayBase
{
    const float LargestCell = 74, PulseSeconds = 3, TipAfter = 1.5f;

    [NotCopied] readonly Dictionary<Pos, PaletteCell> cellPositionDictionary = [];
    [NotCopied] double pulseDue;

    /// <summary>What every colour has to come to.</summary>
    [NotCopied] public Dictionary<string, TargetData> TargetDic { get; } = [];

    /// <summary>A colour has got more than belongs to it.</summary>
    [NotCopied] public bool IsFailed { get; private set; }

    public override void Startup()
    {
        base.Startup();
        selectWordColorHint.Object.Active = _level >= UnlockSelectWordColor;
        if (Words.Exists(static place => place.IsAnyColor) && !DataManager.userInfo.AlreadyGuide.Contains(EraserGift))
            SetEraserTip();
        else
            ShowEraser();

        SetSelectWordColorAD();
    }

    public override void Release()
    {
        SetSelectWordColorState(false);
        BackGuide = IsFailed = guideTip.Active = false;
        base.Release();
        cellPositionDictionary.Clear();
        TargetDic.Clear();
    }

    /// <summary>A picture begins anew each time, and there are several for a level.</summary>
    protected override PaletteLevelDetail LoadLevelData() => Sheet($"{_level}").GetRandomLevelDetail()!;

    protected override PaletteProgress? LoadProgress() => null;

    protected override string QuestionAtLeaving => "Palette_QuitPicture";

    protected override void InitWordsLayout(List<WordInfo> painted)
    {
        var (layout, room) = (_detail.Layout, WordAreaContent.Box.Size);
        var size = Math.Min(Math.Min(room.X / layout.col, room.Y / layout.row), LargestCell);
        var first = new Vector2(size - size * layout.col, size * layout.row - size) / 2;
        foreach (var asked in layout.layoutData.Where(static asked => asked.ColorId != AnswerColorLayout.LeftOut))
        {
            var place = AddPlace(Press);
            place.Box.AnchoredPosition = first + new Vector2(asked.firstLetterCol, -asked.firstLetterRow) * size;
            place.InitTemp(asked.ColorId, asked.Length, size, asked.isHorizontal, index => cellPositionDictionary.GetValueOrDefault(asked.At(index)));
            foreach (var (index, cell) in place.cells.Index())
                cellPositionDictionary[asked.At(index)] = cell;

            if (!TargetDic.TryGetValue(asked.OriginalHtmlColorId, out var target))
                TargetDic[asked.OriginalHtmlColorId] = target = new();

            target.Add(asked.Length);
        }
    }

    protected override int PortionOf(string word) => word.Length;

    /// <summary>A bar of the word's own colour comes first, wherever it lies.</summary>
    protected override PaletteWord? PlaceFor(string word, string colorId) =>
        FreePlace(colorId, word.Length) ?? FreePlace(AnswerColorLayout.AnyColor, word.Length);

    /// <summary>Bars of one colour first; then the others, for colours in which a bar of that length is missing.</summary>
    protected override IEnumerable<(string ColorId, int Length)> Wanted()
    {
        var free = Words.FindAll(static place => !place.HasFind);
        return free.Where(static place => !place.IsAnyColor).Select(static place => (place.ColorId, place.CellCount))
            .Concat(free.Where(static place => place.IsAnyColor)
                .SelectMany(place => TargetDic.Where(target => !target.Value.IsFinish && target.Value.Contains(place.CellCount)).Select(target => (target.Key, place.CellCount))));
    }

    protected override void OnPainted(WordInfo info)
    {
        HandleTarget(info.CId, info.word.Length);
        if (IsFailed && !DataManager.userInfo.AlreadyGuide.Contains(MendingGuide))
            Loop.Routines.After(TipAfter, TriggerBackGuide, this);
    }

    /// <summary>What is too much has to go first.</summary>
    protected override void TipAnim()
    {
        if (!IsFailed)
            base.TipAnim();
    }

    protected override void Update()
    {
        base.Update();
        if (BackGuide && CurState != SpellWordState.SelectWord)
            guideTip.Active = !SpellWordComponent.pan.m_bCanDrag;

        if (IsOver || CurState == SpellWordState.SelectWord || Clocks.Game < pulseDue || !IsFailed)
            return;

        pulseDue = Clocks.Game + PulseSeconds;
        selectWordColorHint.PunchScale(new Vector3(0.2f), 1, 5, 0);
    }

    /// <summary>So many cells have got this colour, or lost it.</summary>
    void HandleTarget(string colorId, int count)
    {
        if (count > 0)
            TargetDic[colorId].Remove(count);
        else
            TargetDic[colorId].Back(-count);

        IsFailed = TargetDic.Values.Any(static target => target.IsFailed);
    }

    PaletteWord? FreePlace(string colorId, int length) => Words.Find(place => !place.HasFind && place.ColorId == colorId && place.CellCount == length);

    void Press(PaletteWord place)
    {
        if (CurState != SpellWordState.SelectWord)
            ClickDic(place);
        else if (place.Info is { } info)
            ConfirmBack(place, info);
    }
}
