using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>
/// A picture made of bars, which may cross. A word lies down in a bar of its length and colour, else in one that takes any colour, and every letter of it goes into the glass.
/// More of a colour than belongs there spoils the picture until the eraser has taken a word back.
/// </summary>
public sealed class PaletteLayoutPlay : PalettePlayBase
{
    const int EraserLevel = 4, MendingGuide = 52001, Mended = 52002, EraserGift = 52003;
    const float LargestCell = 74, PulseSeconds = 3, TipAfter = 1.5f;

    [Bind("UILayer/WordArea/Rect")] SceneObject WordAreaContent = null!;
    [Bind("UILayer/WordArea/Word")] PaletteWord wordClone = null!;
    [Bind("UILayer/Skills/SelectWordColorHint")] SelectWordColorHint SelectWordColorHint = null!;
    [Bind("UILayer/Shade")] ShadeLayer ShaderLayer = null!;
    [Bind("UILayer/GuideTip")] SceneObject GuideTip = null!;
    [Bind("UILayer/GuideTip/Text")] Text guideText = null!;

    [NotCopied] readonly List<PaletteWord> Words = [];
    [NotCopied] readonly Dictionary<Pos, PaletteCell> cellPositionDictionary = [];
    [NotCopied] double pulseDue;

    /// <summary>The player is shown for the first time how a picture is mended.</summary>
    [NotCopied] bool isGuided;

    /// <summary>What every colour has to come to.</summary>
    [NotCopied] public Dictionary<string, TargetData> TargetDic { get; } = [];

    /// <summary>The player is to point at a word that goes.</summary>
    [NotCopied] public bool IsErasing { get; private set; }

    /// <summary>A colour has got more than belongs to it.</summary>
    [NotCopied] public bool IsFailed { get; private set; }

    public bool CanErase => wordinfo.Count > 0;

    public override void Startup()
    {
        base.Startup();
        SelectWordColorHint.Object.Active = _level >= EraserLevel;
        if (Words.Exists(static place => place.ColorId == AnswerColorLayout.AnyColor) && !DataManager.userInfo.AlreadyGuide.Contains(EraserGift))
            GiveEraser();
        else
            ShowEraser();

        SetSelectWordColorAD();
    }

    public override void Release()
    {
        SetErasing(false);
        isGuided = IsFailed = GuideTip.Active = false;
        base.Release();
        Words.ForEach(static place => place.Object.DestroyNow());
        Words.Clear();
        cellPositionDictionary.Clear();
        TargetDic.Clear();
    }

    /// <summary>The eraser comes with a film instead of its price now and then.</summary>
    public void SetSelectWordColorAD() => SelectWordColorHint.OfferFilm();

    public void SetErasing(bool isOn)
    {
        if (IsErasing == isOn)
            return;

        IsErasing = isOn;
        SpellWordComponent.pan.lineDrawer.CanDraw = !isOn;
        foreach (var thing in (SceneObject[])[WordArea, SelectWordColorHint.Object])
        {
            if (isOn)
                ShaderLayer.Join(thing);
            else
                ShaderLayer.Recover(thing);
        }

        SelectWordColorHint.SetState(!isOn);
        if (isOn)
            ShowTip("Hard_Level4_guide7");
        else if (isGuided)
            ShowTip("Hard_Level4_guide6");
        else
            GuideTip.Active = false;
    }

    /// <summary>A picture begins anew each time, and there are several for a level.</summary>
    protected override PaletteLevelDetail LoadLevelData() => Sheet($"{_level}").GetRandomLevelDetail()!;

    protected override PaletteProgress? ReadProgress() => null;

    protected override void LayWords(List<WordInfo> painted)
    {
        var (layout, room) = (_detail.Layout, WordAreaContent.Box.Size);
        var size = Math.Min(Math.Min(room.X / layout.col, room.Y / layout.row), LargestCell);
        var first = new Vector2(size - size * layout.col, size * layout.row - size) / 2;
        foreach (var asked in layout.layoutData)
        {
            var place = wordClone.Object.Copy(WordAreaContent).Get<PaletteWord>()!;
            place.size = size;
            place.Box.AnchoredPosition = first + new Vector2(asked.firstLetterCol, -asked.firstLetterRow) * size;
            place.Object.Active = true;
            place.Lay(asked.ColorId, asked.Length, asked.isHorizontal, index => cellPositionDictionary.GetValueOrDefault(asked.At(index)));
            foreach (var (index, cell) in place.cells.Index())
                cellPositionDictionary[asked.At(index)] = cell;

            place.Clicked = Press;
            Words.Add(place);
            if (!TargetDic.TryGetValue(asked.OriginalColorId, out var target))
                TargetDic[asked.OriginalColorId] = target = new();

            target.Add(asked.Length);
        }
    }

    protected override int PortionOf(string word) => word.Length;

    protected override PaletteWord? PlaceOf(string word) => Words.Find(place => place.Info?.word == word);

    /// <summary>A bar of the word's own colour comes first, wherever it lies.</summary>
    protected override PaletteWord? PlaceFor(string word, string colorId) =>
        FreePlace(colorId, word.Length) ?? FreePlace(AnswerColorLayout.AnyColor, word.Length);

    /// <summary>Bars of one colour first; then the others, for colours in which a bar of that length is missing.</summary>
    protected override IEnumerable<(string ColorId, int Length)> Wanted()
    {
        var free = Words.FindAll(static place => !place.HasFind);
        return free.Where(static place => place.ColorId != AnswerColorLayout.AnyColor).Select(static place => (place.ColorId, place.CellCount))
            .Concat(free.Where(static place => place.ColorId == AnswerColorLayout.AnyColor)
                .SelectMany(place => TargetDic.Where(target => !target.Value.IsFinish && target.Value.Contains(place.CellCount)).Select(target => (target.Key, place.CellCount))));
    }

    protected override void OnPainted(WordInfo info)
    {
        TargetDic[info.CId].Remove(info.word.Length);
        Judge();
        if (IsFailed && !DataManager.userInfo.AlreadyGuide.Contains(MendingGuide))
            Loop.Routines.After(TipAfter, ExplainEraser, this);
    }

    /// <summary>What is too much has to go first.</summary>
    protected override void PointAtNext()
    {
        if (!IsFailed)
            base.PointAtNext();
    }

    protected override void Update()
    {
        base.Update();
        if (isGuided && !IsErasing)
            GuideTip.Active = !SpellWordComponent.pan.m_bCanDrag;

        if (IsOver || IsErasing || Clocks.Game < pulseDue || !IsFailed)
            return;

        pulseDue = Clocks.Game + PulseSeconds;
        SelectWordColorHint.PunchScale(new Vector3(0.2f), 1, 5, 0);
    }

    void Judge() => IsFailed = TargetDic.Values.Any(static target => target.IsFailed);

    PaletteWord? FreePlace(string colorId, int length) => Words.Find(place => !place.HasFind && place.ColorId == colorId && place.CellCount == length);

    void Press(PaletteWord place)
    {
        if (!IsErasing)
            Explain(place);
        else if (place.Info is { } info)
            ConfirmBack(place, info);
    }

    /// <summary>The word can be found again.</summary>
    void ConfirmBack(PaletteWord place, WordInfo info)
    {
        if (isGuided)
        {
            DataManager.userInfo.SaveGuide(MendingGuide);
            TableBI.Guild_succeed(Mended, "");
        }

        isGuided = false;
        SetErasing(false);
        if (!SelectWordColorHint.Spend())
            return;

        wordinfo.Remove(info);
        _allFindWord.Remove(info.word);
        _rightWordsLib.Add(info.word);
        TargetDic[info.CId].Back(info.word.Length);
        Judge();
        GlassDic[info.CId].ChangeProgress(-info.word.Length);
        place.Empty();
        SoundPlay.PlaySFX("sfx_erase");
        Paint.Splash(place.Object, info.CId, 1.5f);
        SaveProgress();
        CheckComplete();
    }

    /// <summary>Whoever has spoiled a picture for the first time is shown how to mend it, and pays nothing.</summary>
    void ExplainEraser()
    {
        if (!IsFailed || isGuided)
            return;

        isGuided = true;
        TableBI.Guild_succeed(MendingGuide, "");
        SelectWordColorHint.Object.Active = true;
        SelectWordColorHint.Give();
        if (!IsErasing)
            ShowTip("Hard_Level4_guide6");
    }

    void ShowTip(string key)
    {
        guideText.Value = LanguageTool.Get(key);
        GuideTip.Active = true;
        GuideTip.ScaleTo(1, 0.3).From(new(Vector3.Zero)).With(Ease.OutBack).Replacing();
    }

    /// <summary>The first picture with a bar of any colour brings an eraser with it.</summary>
    void GiveEraser()
    {
        DataManager.userInfo.SaveGuide(EraserGift);
        TableBI.Guild_succeed(EraserGift, "");
        DataManager.userInfo.ChangeGoodsCount(SelectWordColorHint.GoodId, 1, -1, BIAction);
        UIManager.Instance.ShowUI(UIModuleEnum.AnimTip, SelectWordColorHint.Place.Position, "Unlock_New_Item", "Hard_Level4_Eraser",
            CommonUtil.GetItemSprite(SelectWordColorHint.GoodId), (Action)ShowEraser);
    }

    /// <summary>On the first level that has one, the player is told what it is for.</summary>
    void ShowEraser()
    {
        SelectWordColorHint.UpdateCount();
        if (_level == EraserLevel)
            GuideMananger.Tell("TipWordColor");
    }
}
