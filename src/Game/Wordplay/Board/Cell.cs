using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>
/// A cell of a crossword. It is found as soon as its letter is on the way, and shown when the letter has arrived. What lies on it is paid when it is found.
/// </summary>
public sealed class Cell : BaseCell, IPointerClick
{
    const string Trail = PlayEffectManager.EF_tuoWei;
    const string PickMark = "UIs/GameWord/Effect/Level/EF_Pennock_tishi", LastMark = "UIs/GameWord/Effect/Level/LastwordImage", Petals = "UIs/GameWord/Effect/Cell_huaban";
    const float Full = 100, Show = 0.3f, Fresh = 1.6f, HintFlight = 0.5f, PetalSeconds = 2, Hop = 20, HopSeconds = 0.16f, Shine = 0.7f;

    /// <summary>Around a cell that may be picked.</summary>
    [Bind("Pick")] public Picture unknowBg = null!;

    /// <summary>What lies on the cell.</summary>
    [Bind("CoinObj")] public SceneObject coinTrans = null!;
    [Bind("CoinObj/Icon")] Picture icon = null!;

    /// <summary>Lights up behind a word that is pointed at.</summary>
    [Bind("BG")] Picture bg = null!;

    /// <summary>Shines for a moment over a letter that has just come.</summary>
    [Bind("Letter/Fresh")] Picture fresh = null!;
    [Bind] Picture face = null!;

    SceneObject? lastWordEffObj, directedEffObj;

    /// <summary>The colours of letters; the second one belongs to the theme event.</summary>
    public List<Color> colors = [];

    public BasePlay playWord { get; internal set; } = null!;

    /// <summary>The words through it: one, or two where they cross.</summary>
    [NotCopied] public List<Word> AttachWords { get; } = [];

    [NotCopied] public bool hasFind { get; private set; }
    [NotCopied] public bool bShow { get; private set; }
    [NotCopied] public bool hasCoin { get; private set; }

    /// <summary>The event whose goods lie here, and where they are counted.</summary>
    [NotCopied] public ILevelCollectActivity? CollectActivity { get; private set; }
    [NotCopied] FlowerInfo? counter;

    /// <summary>Something that is gathered rests here, or is on its way.</summary>
    [NotCopied] public bool hasButterfly { get; internal set; }

    /// <summary>Who sent it.</summary>
    [NotCopied] public LevelButterflyComponent? FlyComponent { get; internal set; }

    /// <summary>The player may pick it for a hint.</summary>
    public bool IsOffered => directedEffObj.Exists();

    /// <summary>How much larger than drawn it is.</summary>
    float GetEffectScale() => cellSize / Full;

    /// <summary>Its letter is on the way.</summary>
    public void FindCell()
    {
        if (hasFind)
            return;

        hasFind = true;
        playWord.RemainCellCount--;
    }

    /// <summary>A letter flies from the spelled word into the cell.</summary>
    public void PlayShow(int index, Vector3 initPos, float initFontSize, int count)
    {
        ChangeGoods();
        FindCell();
        var part = (float)index / Math.Max(count, 1);
        PlayEffectManager.FlyTile(letterTxt, fresh.Sprite, playWord.flyParentTrans, initPos, initFontSize, cellSize, part);
        PlayEffectManager.FlyLetter(letterTxt, letter, playWord.flyParentTrans, initPos, initFontSize, part, () =>
        {
            Open();
            letterBg.FadeTo(1, 0).Replacing();
        });
    }

    /// <summary>A hint flies here from its button.</summary>
    public void PlayHint(Vector3 startPos)
    {
        ChangeGoods();
        FindCell();
        var trail = PlayEffectManager.CreateEffect(Trail, playWord.flyParentTrans, startPos, Vector3.One, isLocal: false);
        PlayEffectManager.PlayFlyEffecttByObj(trail, startPos, Place.Position, HintFlight, callback: effect =>
        {
            Res.Recycle(effect);
            Open();
        });
    }

    /// <summary>Shows the letter, and lets go of what lies here.</summary>
    public void DoFadeColor()
    {
        GiveBack(ref lastWordEffObj);
        if (bShow)
            return;

        if (hasCoin)
            DoFlyCoin();

        if (CollectActivity is not null)
            DoFlyActy();

        bShow = true;
        letterBg.Object.Active = true;
        letterBg.Alpha = 0;
        letterBg.FadeTo(1, Show);
        fresh.Alpha = 1;
        fresh.FadeTo(0, Show).After(Fresh);
        this.PunchScale(new Vector3(0.2f), Show);
    }

    /// <summary>Shows the letter of a level that goes on, as if it had been there all the time.</summary>
    public void Restore()
    {
        letterTxt.Value = letter;
        DoFadeColor();
        fresh.FadeTo(0, 0).Replacing();
        FindCell();
    }

    public void ShowCoin(bool isShow = true)
    {
        hasCoin = isShow;
        ShowItem(isShow);
    }

    public void SetActivity(ILevelCollectActivity collect, FlowerInfo info)
    {
        (CollectActivity, counter, icon.Sprite) = (collect, info, collect.CurrencyIcon);
        ShowItem(true);
    }

    public void DoPunchPosition(bool isHorizontal = true) =>
        this.PunchPosition(isHorizontal ? new Vector3(10, 0, 0) : new Vector3(0, 10, 0), 0.8, 8).Whole();

    /// <summary>Whether the cell may be picked for a hint.</summary>
    public void AssginHintStatus(bool isActive)
    {
        unknowBg.Object.Active = isActive;
        if (isActive)
            directedEffObj ??= PlayEffectManager.CreateEffect(PickMark, Object, Vector3.Zero, new Vector3(GetEffectScale() * 1.4f));
        else
            GiveBack(ref directedEffObj);
    }

    /// <summary>It belongs to the last word that is missing.</summary>
    public void LastWordEff()
    {
        if (bShow || lastWordEffObj.Exists())
            return;

        lastWordEffObj = PlayEffectManager.CreateEffect(LastMark, Object, Vector3.Zero, new Vector3(GetEffectScale()));
        SoundPlay.PlaySFX(Table.Sound.sfx_lastword);
    }

    public void DoPlayFlowerEffect()
    {
        var petals = PlayEffectManager.CreateEffect(Petals, Object, Vector3.Zero, new Vector3(GetEffectScale()));
        CommonUtil.DelayCall(PetalSeconds, () => Res.Recycle(petals));
    }

    /// <summary>Hops, and shines like a letter that has just come.</summary>
    public void Cheer(float late)
    {
        this.MoveBy(new Vector3(0, Hop, 0), HopSeconds).After(late).With(Ease.OutQuad).ThereAndBack(2);
        Loop.Routines.After(late, () => fresh.FadeTo(0, Shine).From(new(1)).After(HopSeconds).Replacing(), this);
    }

    public void FadeCell(float time) => Object.GetOrAdd<GroupFade>().FadeTo(0, time);

    public void AddAttachWord(Word word)
    {
        if (!AttachWords.Contains(word))
            AttachWords.Add(word);
    }

    public void SwitchBg() => bg.Object.Active = true;

    public void ResetBg() => bg.Object.Active = false;

    public void Reset()
    {
        GiveBack(ref lastWordEffObj);
        GiveBack(ref directedEffObj);
        (hasFind, bShow) = (false, false);
        ShowCoin(false);
        AttachWords.Clear();
        unknowBg.Object.Active = letterBg.Object.Active = bg.Object.Active = false;
        Init("");
        Place.LocalScale = Vector3.One;
    }

    void IPointerClick.OnPointerClick(Touch touch) => EventDispatcher.TriggerEvent(EventKey.DictionaryCellEventKey, this);

    protected override void OnStarted()
    {
        LevelManager.SetSprite(letterBg, LevelResName.CelIcon);
        LevelManager.SetSprite(face, LevelResName.CellNotShowIcon);
        if (playWord.ActivityId.Kind == ActivityId.Theme && colors.Count > 1)
            SetTextColor(colors[1]);
    }

    protected override void OnDestroyed()
    {
        GiveBack(ref lastWordEffObj);
        GiveBack(ref directedEffObj);
    }

    void Open()
    {
        letterTxt.Value = letter;
        DoFadeColor();
    }

    /// <summary>Pays what lies on the cell, before it can be seen, and only to whoever finds it first.</summary>
    void ChangeGoods()
    {
        if (hasFind)
            return;

        if (hasCoin)
            PayCoin();

        if (CollectActivity is { } activity)
        {
            DataManager.userInfo.ChangeGoodsCount(activity.CurrencyType, 1, -1, activity.BIAction, activity.Source);
            activity.AddCollectCount(1);
        }

        if (!hasButterfly)
            return;

        hasButterfly = false;
        AttachWords[0].isFire = false;
        playWord.AddCollect();
    }

    void PayCoin()
    {
        var (coin, amount) = (Table.GoodsId.Coin, Table.GameConst.aloneLetterAwardCoin);
        DataManager.userInfo.Give(new Goods(coin, amount, -1), new()
        {
            ["Action"] = $"{(int)DataAction.LevelInnerCoinWord}",
            ["actId"] = $"{playWord.StatId}",
            ["LevelId"] = $"{playWord.GetCurLevel()}",
        });
    }

    void DoFlyCoin()
    {
        UITopBar.Instance.Fly(new TopBarFlyData(coinTrans.Place.Position, Table.GoodsId.Coin, Table.GameConst.aloneLetterAwardCoin, flyModel: icon.Object));
        ShowCoin(false);
    }

    void DoFlyActy()
    {
        playWord.Fly(counter!, Place.Position);
        CollectActivity = null;
        ShowItem(false);
    }

    void ShowItem(bool isShow)
    {
        coinTrans.Active = isShow;
        coinTrans.Place.LocalScale = new Vector3(GetEffectScale() * 1.1f);
    }

    static void GiveBack(ref SceneObject? effect)
    {
        if (effect.Exists())
            Res.Recycle(effect);

        effect = null;
    }
}
