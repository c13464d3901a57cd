using System.Numerics;

namespace Petalwheel.Wordplay;

// The eraser, which takes a word back, and how the player learns of it.
public sealed partial class PaletteLayoutPlay
{
    const int MendingGuide = 52001, Mended = 52002, EraserGift = 52003;

    [Bind("UILayer/Skills/SelectWordColorHint")] SelectWordColorHint selectWordColorHint = null!;
    [Bind("UILayer/Shade")] ShadeLayer shaderLayer = null!;
    [Bind("UILayer/GuideTip")] SceneObject guideTip = null!;
    [Bind("UILayer/GuideTip/Text")] Text guideText = null!;

    /// <summary>The first level with an eraser.</summary>
    public int UnlockSelectWordColor = 4;

    /// <summary>The player is shown for the first time how a picture is mended.</summary>
    [NotCopied] bool BackGuide { get; set; }

    bool IsCanBack => wordinfo.Count > 0;

    /// <summary>The eraser comes with a film instead of its price now and then.</summary>
    public void SetSelectWordColorAD() => selectWordColorHint.OfferFilm();

    /// <summary>The eraser asks for the word that has to go.</summary>
    public void SelectWordColor()
    {
        if (!IsCanBack)
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Palette_NothingPainted"));
        else if (selectWordColorHint.IsCanUse())
            SetSelectWordColorState(true);
    }

    public void SetSelectWordColorState(bool isOn)
    {
        if (CurState == SpellWordState.SelectWord == isOn)
            return;

        SwitchSate(isOn ? SpellWordState.SelectWord : SpellWordState.Normal);
        SpellWordComponent.pan.lineDrawer.CanDraw = !isOn;
        foreach (var thing in (SceneObject[])[WordArea, selectWordColorHint.Object])
        {
            if (isOn)
                shaderLayer.Join(thing);
            else
                shaderLayer.Recover(thing);
        }

        foreach (var glass in GlassDic.Values)
            glass.SetTextColor(glass.TextColor, isHighlighted: isOn);

        selectWordColorHint.SetState(!isOn);
        if (isOn)
            ShowTip("Hard_Level4_guide7");
        else if (BackGuide)
            ShowTip("Hard_Level4_guide6");
        else
            guideTip.Active = false;
    }

    void ConfirmBack(PaletteWord place, WordInfo info)
    {
        if (BackGuide)
            FinishBackGuide();

        SetSelectWordColorState(false);
        if (!selectWordColorHint.Spend())
            return;

        SwitchWordData(info);
        place.Empty();
        SoundPlay.PlaySFX(Table.Sound.sfx_erase);
        Paint.Splash(place.Object, info.CId, 1.5f);
        SaveProgress();
        CheckComplete();
    }

    /// <summary>The word can be found again.</summary>
    void SwitchWordData(WordInfo info)
    {
        wordinfo.Remove(info);
        _allFindWord.Remove(info.word);
        _rightWordsLib.Add(info.word);
        HandleTarget(info.CId, -info.word.Length);
        GlassDic[info.CId].ChangeProgress(-info.word.Length);
    }

    /// <summary>Whoever has spoiled a picture for the first time is shown how to mend it, and pays nothing.</summary>
    void TriggerBackGuide()
    {
        if (!IsFailed || BackGuide)
            return;

        BackGuide = true;
        TableBI.Guild_succeed(MendingGuide, "");
        selectWordColorHint.Object.Active = true;
        selectWordColorHint.Give();
        if (CurState != SpellWordState.SelectWord)
            ShowTip("Hard_Level4_guide6");
    }

    void FinishBackGuide()
    {
        BackGuide = false;
        DataManager.userInfo.SaveGuide(MendingGuide);
        TableBI.Guild_succeed(Mended, "");
    }

    void ShowTip(string key)
    {
        guideText.Value = LanguageTool.Get(key);
        guideTip.Active = true;
        guideTip.ScaleTo(1, 0.3).From(new(Vector3.Zero)).With(Ease.OutBack).Replacing();
    }

    /// <summary>The first picture with a bar of any colour brings an eraser with it.</summary>
    void SetEraserTip()
    {
        DataManager.userInfo.SaveGuide(EraserGift);
        TableBI.Guild_succeed(EraserGift, "");
        DataManager.userInfo.ChangeGoodsCount(selectWordColorHint.GoodId, 1, -1, BIAction);
        AnimTip.Open(selectWordColorHint, "Unlock_New_Item", "Hard_Level4_Eraser", CommonUtil.GetItemSprite(selectWordColorHint.GoodId), ShowEraser);
    }

    /// <summary>On the first level that has one, the player is told what it is for.</summary>
    void ShowEraser()
    {
        selectWordColorHint.UpdateCount();
        if (_level == UnlockSelectWordColor)
            GuideMananger.Tell("TipWordColor");
    }
}
