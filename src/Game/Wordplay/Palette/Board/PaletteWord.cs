using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>A place for a word: a row of the list, or a bar of a mosaic. It may wait for a colour and a length.</summary>
public sealed partial class PaletteWord : Component, IPointerClick
{
    const float CellShare = 0.94f, LetterShare = 0.66f, PourSeconds = 0.5f;

    [Bind("Cells")] SceneObject cellsPoint = null!;
    [Bind("Cells/Cell")] PaletteCell cellClone = null!;

    /// <summary>The number of a row, and later its colour.</summary>
    [Bind("Mark")] Picture? mark = null;
    [Bind("Mark/Text")] Text? idText = null;

    /// <summary>Where a word will stand whose length nobody knows yet.</summary>
    [Bind("Free")] SceneObject? free = null;

    /// <summary>It is this row's turn.</summary>
    [Bind("Now")] SceneObject? now = null;

    /// <summary>From one cell to the next.</summary>
    public float size = 54;

    /// <summary>From the moment in which the word is taken until its paint runs into the glass.</summary>
    public float FlyGlassDelay = 0.8f;

    [NotCopied] bool isHorizontal = true;

    /// <summary>Its cells in their order, also those that another bar has made.</summary>
    [NotCopied] public List<PaletteCell> cells { get; } = [];

    /// <summary>Pressed by the player.</summary>
    [NotCopied] public Action<PaletteWord>? Clicked { get; set; }

    /// <summary>The word that stands here.</summary>
    [NotCopied] public WordInfo? Info { get; private set; }

    /// <summary>The colour that it waits for; none when it takes what comes.</summary>
    [NotCopied] public string ColorId { get; private set; } = "";

    /// <summary>The colour of its word, else the one that it waits for.</summary>
    public string CurColorId => Info?.CId ?? ColorId;

    public bool IsAnyColor => ColorId == AnswerColorLayout.AnyColor;
    public bool HasFind => Info is not null;
    public int CellCount => cells.Count;

    /// <summary>A row for any word.</summary>
    public void Init(int id)
    {
        idText?.Set($"{id}");
        InitTip("", 0);
    }

    /// <summary>A row for a word of a colour and a length.</summary>
    public void InitTip(string colorId, int length) => InitTemp(colorId, length, size, isAcross: true, static _ => null);

    /// <summary>A bar of a picture.</summary>
    /// <param name="crossed">The cell that another bar has made at this place of the word.</param>
    public void InitTemp(string colorId, int length, float cellSize, bool isAcross, Func<int, PaletteCell?> crossed)
    {
        (ColorId, size, isHorizontal) = (colorId, cellSize, isAcross);
        SetCells(length, colorId, crossed);
        Empty();
    }

    /// <summary>Takes a word. It can be seen at once, or when <see cref="PlayAnim"/> or <see cref="PlayHintColor"/> has brought it.</summary>
    public void FillCell(WordInfo info, bool isShown)
    {
        Info = info;
        SetCells(info.word.Length, info.CId);
        Show(free, false);
        Show(now, false);
        ShowMark();
        for (var i = 0; i < cells.Count; i++)
        {
            cells[i].Cover(this, info.word[i].ToString(), info.CId);
            if (isShown)
                cells[i].Show(info.word[i].ToString(), info.CId);
        }
    }

    public void PlayAnim(AnswerPreview spelled, SceneObject layer)
    {
        for (var i = 0; i < cells.Count; i++)
            cells[i].PlayShow(Info!.word[i].ToString(), CurColorId, i, cells.Count, spelled.txtArrays[Math.Min(i, spelled.txtArrays.Length - 1)], layer);
    }

    public void PlayHintColor(Vector3 from, SceneObject layer)
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_mult_hint);
        for (var i = 0; i < cells.Count; i++)
            cells[i].PlayHint(Info!.word[i].ToString(), CurColorId, i, from, layer);
    }

    /// <summary>Its paint flies to the glass.</summary>
    public void FlyGlass(PaletteGlass glass, int portion, SceneObject layer) => Loop.Routines.After(FlyGlassDelay, () =>
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_pour);
        var middle = (cells[0].Place.Position + cells[^1].Place.Position) / 2;
        Paint.Pour(layer, glass.colorId, middle, glass.Place.Position, PourSeconds, () => glass.Existing()?.Pour(portion));
    }, glass);

    /// <summary>Waits again.</summary>
    public void Empty()
    {
        Info = null;
        cells.ForEach(cell => cell.Uncover(this));
        Show(free, cells.Count == 0);
        Show(now, cells.Count > 0);
        if (ColorId != "" && !IsAnyColor)
            ShowMark();
    }

    /// <summary>The player has spelled it before.</summary>
    public void DoPunchPos() => cells.ForEach(cell => cell.PunchPosition(isHorizontal ? new Vector3(10, 0, 0) : new Vector3(0, 10, 0), 0.8, 8).Whole());

    /// <summary>Where bars cross, the word that can be seen is meant.</summary>
    void IPointerClick.OnPointerClick(Touch touch) => Clicked?.Invoke(touch.Pressed?.Get<PaletteCell>()?.Top ?? this);

    void SetCells(int length, string colorId, Func<int, PaletteCell?>? crossed = null)
    {
        while (cells.Count < length)
        {
            if (crossed?.Invoke(cells.Count) is { } shared)
            {
                cells.Add(shared);
                continue;
            }

            var cell = cellClone.Object.Copy(cellsPoint).Get<PaletteCell>()!;
            cell.Box.Size = new Vector2(size * CellShare);
            cell.Box.AnchoredPosition = (isHorizontal ? Vector2.UnitX : -Vector2.UnitY) * size * cells.Count;
            cell.letterTxt.FontSize = MathF.Truncate(size * LetterShare);
            cell.Object.Active = true;
            cell.SetTip(colorId);
            cells.Add(cell);
        }
    }

    void ShowMark()
    {
        if (mark is null)
            return;

        mark.Sprite = Paint.Mark(CurColorId);
        idText!.Object.Active = false;
    }

    static void Show(SceneObject? thing, bool isShown) => thing?.Active = isShown;
}
