using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>A word that could be painted next, and its colour.</summary>
public readonly record struct PaletteTip(string Word, string ColorId);

// How words are judged and painted.
public abstract partial class PalettePlayBase
{
    /// <summary>In the order in which they were painted.</summary>
    [NotCopied] protected readonly List<WordInfo> wordinfo = [];

    /// <summary>Answers that are left, and everything that was found.</summary>
    [NotCopied] protected readonly List<string> _rightWordsLib = [], _allFindWord = [], _findExtraWord = [];

    PaidWords PaidWords => new(ActivityId.Run, _detail.Word);

    public bool CheckAnswer(string answer, List<PanLetter>? selectLetterList = null)
    {
        LevelStat.SetShi(SystemClock.Now);
        if (IsOver)
            return false;

        if (_rightWordsLib.Contains(answer))
            return PaintAnswer(answer, selectLetterList);

        if (_allFindWord.Contains(answer))
        {
            AnswerPre.ExistAnimation();
            SoundPlay.PlaySFX(Table.Sound.sfx_repeat);
            Words.Find(place => place.Info?.word == answer)?.DoPunchPos();
            return false;
        }

        if (LevelManager.IsBonusWord(answer))
        {
            AddExtraWord(answer);
            return true;
        }

        WrongAnim(selectLetterList);
        return false;
    }

    /// <summary>Paints a word that the player has not spelled.</summary>
    public void RandomColorWord(PaletteTip found, Vector3 from)
    {
        if (PlaceFor(found.Word, found.ColorId) is { } place)
            HandleWordData(found.Word, found.ColorId, place).PlayHintColor(from, FlyTrans);
    }

    /// <summary>
    /// A word for the place that needs one most. It begins with a letter of the right colour; where there is none, one with another letter will do for those who
    /// paint it themselves.
    /// </summary>
    public PaletteTip? GetCanSpellWord(bool isAnyLetter)
    {
        foreach (var (color, length) in Wanted())
        {
            if (_rightWordsLib.Find(word => Fits(word, length) && ColorOf(word) == color) is { } word)
                return new(word, color);
        }

        foreach (var (color, length) in isAnyLetter ? Wanted() : [])
        {
            if (_rightWordsLib.Find(word => Fits(word, length)) is { } word)
                return new(word, color);
        }

        return null;

        static bool Fits(string word, int length) => length == 0 || word.Length == length;
    }

    /// <summary>Where a word of this colour would go; none when it does not fit anywhere.</summary>
    protected abstract PaletteWord? PlaceFor(string word, string colorId);

    /// <summary>Colours and lengths that are missing, the most urgent first. Length 0 means any.</summary>
    protected abstract IEnumerable<(string ColorId, int Length)> Wanted();

    /// <summary>How much a word pours into its glass.</summary>
    protected virtual int PortionOf(string word) => 1;

    /// <summary>A good word does not fit: the player has overlooked what is asked for.</summary>
    protected virtual void Remind()
    {
    }

    /// <summary>A place has got its word.</summary>
    protected virtual void OnPainted(WordInfo info)
    {
    }

    /// <summary>Tells what a painted word means.</summary>
    protected void ClickDic(PaletteWord place)
    {
        if (place.Info is { } info)
            UIDictionarys.Open(_allFindWord, _findExtraWord, info.word);
    }

    /// <summary>An answer for which there is no place now stays one, and can be painted later.</summary>
    bool PaintAnswer(string answer, List<PanLetter>? letters)
    {
        var color = ColorOf(answer, letters);
        if (!GlassDic.ContainsKey(color) || PlaceFor(answer, color) is not { } place)
        {
            Remind();
            WrongAnim(letters);
            return false;
        }

        SwitchSate(SpellWordState.Normal);
        SpellWordComponent.ResetColors();
        HandleWordData(answer, color, place).PlayAnim(AnswerPre, FlyTrans);
        AnswerPre.RightAnimation();
        GuideMananger.Tell("SpellFirstWordSuc");
        return true;
    }

    string ColorOf(string word, List<PanLetter>? letters = null) =>
        CurSelectLetterColor != "" ? CurSelectLetterColor : letters is [PaletteLetter first, ..] ? first.ColorId : _detail.ColorOf(word);

    /// <summary>Paints a word. What the player sees of it comes from the place that is returned.</summary>
    PaletteWord HandleWordData(string word, string colorId, PaletteWord place)
    {
        var (info, glass) = (WordInfo.Make(word, colorId), GlassDic[colorId]);
        place.FillCell(info, isShown: false);
        glass.ChangeProgress(PortionOf(word));
        AddRightWord(info);
        LevelStat.StatLevelWord(word, SystemClock.Now, true, wordinfo.Count, 0);
        RestartTip();
        place.FlyGlass(glass, PortionOf(word), FlyTrans);
        OnPainted(info);
        TakeCrayonBack();
        CheckComplete();
        return place;
    }

    void AddRightWord(WordInfo info)
    {
        wordinfo.Add(info);
        _rightWordsLib.Remove(info.word);
        AddFoundWord(info.word);
    }

    void AddExtraWord(string word)
    {
        PaidWords.Add(word);
        _findExtraWord.Add(word);
        AddFoundWord(word);
        var hold = Loop.InputBlocks.Hold("a bonus word flies into the jar", this);
        ExtraInfo.ExtraAnswer(word, AnswerPre.previewBg.Object, hold.Release);
        AnswerPre.RightAnimation();
    }

    void AddFoundWord(string word)
    {
        _allFindWord.Add(word);
        DicBtn.Object.Active = true;
        SaveProgress();
    }

    void WrongAnim(List<PanLetter>? selectLetterList)
    {
        LevelStat.PlusValue(LevelStat.TotalError, 1);
        AnswerPre.WrongAnimation(selectLetterList);
        SoundPlay.PlaySFX(Table.Sound.sfx_wrong);
    }
}
