using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>
/// Shows how many right words the player has found in a row, and how far it is to the award that the level pays for so many. The first word of a row
/// does not count.
/// </summary>
public sealed class ComboInfo : Component
{
    const string Burst = "UIs/GameWord/Effect/Combo/combo_a";
    const int Highest = 6;
    const double FillSeconds = 0.6, TextSeconds = 0.3, ProgressAfter = 1.2, BurstStays = 1.5, BannerStays = 2;
    const float BetweenBursts = 100, Pale = 0.35f;

    /// <summary>The ring is open below: so much of a full turn is its gap on either side.</summary>
    const float Gap = 0.1f;

    [Bind("Circle")] MotionPlayer circleComboAnim = null!;
    [Bind("Circle/Fill")] Picture fillImage = null!;
    [Bind("Circle/Run")] SceneObject comboShowText = null!;
    [Bind("Circle/Run/Num")] Text comboNum = null!;
    [Bind("Circle/Award")] SceneObject award = null!;
    [Bind("Circle/Award/Icon")] Picture awardIcon = null!;
    [Bind("Circle/Award/Num")] Text awardNum = null!;
    [Bind("Circle/Progress")] SceneObject progress = null!;
    [Bind("Circle/Progress/Text")] Text progressText = null!;
    [Bind("Circle/SuccessIcon")] SceneObject successIcon = null!;
    [Bind("Bursts")] SceneObject comboSpawnPos = null!;
    [Bind("Success")] SceneObject successGo = null!;

    /// <summary>Sparks of a word that brings the award nearer, and of the one that wins it.</summary>
    [Bind("Circle/FillParticle")] public Emitter FillParticle = null!;
    [Bind("Circle/FillFinishParticle")] Emitter fillFinishParticle = null!;

    [NotCopied] readonly Queue<SceneObject> comboPool = [];
    ScheduledCall? filling;

    /// <summary>So long the banner of a won award still has to be seen.</summary>
    double bannerLeft;

    /// <summary>Is there while a word is drawn. The banner has the same place and makes room for it.</summary>
    public SceneObject word = null!;

    /// <summary>The award is won; the ring stays full.</summary>
    [NotCopied] public bool IsFinishFill { get; private set; }

    static ComboAward? Award => LevelManager.CurComboAward;

    /// <summary>A level begins, perhaps in the middle of a row.</summary>
    public void Init(int combo, int highestCombo)
    {
        Release();
        (IsFinishFill, bannerLeft, successGo.Active) = (false, 0, false);
        SetAwardSuccessIcon(LevelManager.IsFinishExtraAward);
        award.Active = progress.Active = fillImage.Object.Active = Award is not null;
        SetComboText(combo);
        if (Award is not { award: [var first, ..] })
            return;

        SetExtraAward(first);
        SetProgress(LevelManager.IsFinishExtraAward ? highestCombo : combo);
        if (LevelStat.IsWaitCombo() && !LevelManager.IsFinishExtraAward)
            SetContinueTip(highestCombo);
    }

    /// <summary>Celebrates so many right words in a row.</summary>
    public void ShowCombo(int combo)
    {
        var count = combo - 1;
        SetComboNum(count);
        Utils.PlayComboSound(Math.Min(count, Highest));
        SendBurst(count);
    }

    /// <summary>The row is broken, and the player may have it back.</summary>
    public void SetContinueTip(int lost)
    {
        circleComboAnim.Play("combo_a7");
        ResetProgress();
        SetComboText(lost);
        comboNum.Alpha = Pale;
    }

    public void BreakCombo()
    {
        circleComboAnim.Play(GetAnimName(0));
        SetComboText(0);
        ResetProgress();
    }

    /// <summary>The award is won. It is paid with the level.</summary>
    public void ShowExtraAward()
    {
        SetAwardSuccessIcon(true);
        bannerLeft = BannerStays;
        successGo.Child<Text>("Text")!.Value = string.Format(LanguageTool.Get("Combo_Award"), Award!.comboMax);
        successGo.Child<Picture>("Icon")!.Sprite = awardIcon.Sprite;
        successGo.Child<Text>("Num")!.Value = $"+{Award.award[0].Count}";
        SoundPlay.PlaySFX(Table.Sound.sfx_win_effect);
    }

    /// <summary>The level ends.</summary>
    public void Release()
    {
        while (comboPool.TryDequeue(out var burst))
            Res.Recycle(burst);
    }

    protected override void Update()
    {
        if (bannerLeft > 0)
            ShowBanner(!word.Active && (bannerLeft -= Clocks.GameStep) > 0);
    }

    void ShowBanner(bool isShown)
    {
        if (successGo.Active == isShown)
            return;

        successGo.Active = isShown;
        successGo.Place.LocalScale = Vector3.Zero;
        successGo.ScaleTo(1, TextSeconds).With(Ease.OutBack).Replacing();
    }

    static string GetAnimName(int combo) => $"combo_a{Math.Clamp(combo, 1, Highest)}";

    void SetExtraAward(Goods goods) => (awardIcon.Sprite, awardNum.Value) = (goods.Picture, CommonUtil.Times(goods.Count));

    /// <summary>Whether the award is won.</summary>
    void SetAwardSuccessIcon(bool isGain) => successIcon.Active = isGain;

    void SetComboNum(int combo)
    {
        circleComboAnim.Play(GetAnimName(combo));
        SetComboText(combo);
        filling?.Stop();
        filling = Loop.Routines.After(ProgressAfter, () => SetProgress(combo), this);
    }

    /// <summary>A won award stays won, also while its ring still waits to be filled.</summary>
    void ResetProgress()
    {
        if (!LevelManager.IsFinishExtraAward)
            SetProgress(0);
    }

    void SetProgress(int combo)
    {
        filling?.Stop();
        if (Award is not { comboMax: var goal } || IsFinishFill)
            return;

        IsFinishFill = combo >= goal;
        var share = Gap + (1 - 2 * Gap) * Math.Min(1, combo / (float)goal);
        Loop.Tweens.Number(fillImage.Amount, share, FillSeconds, amount => fillImage.Amount = (float)amount, this).With(Ease.OutQuad);
        progressText.Value = $"{Math.Min(combo, goal)}/{goal}";
        if (combo < 1)
            return;

        SoundPlay.PlaySFX(Table.Sound.sfx_daily_star_unlock);
        (IsFinishFill ? fillFinishParticle : FillParticle).Play();
    }

    /// <summary>The row, or without one what it would win.</summary>
    void SetComboText(int combo)
    {
        comboNum.Value = CommonUtil.Times(combo);
        comboNum.Alpha = 1;
        comboShowText.ScaleTo(combo > 0 ? 1 : 0, TextSeconds).Replacing();
        award.ScaleTo(combo > 0 ? 0 : 1, TextSeconds).Replacing();
    }

    /// <summary>The newest stands lowest. Each is gone after a while, the oldest first.</summary>
    void SendBurst(int count)
    {
        var burst = Res.LoadResource<SceneObject>(Burst)!;
        burst.SetParent(comboSpawnPos, keepWorldPlace: false);
        (burst.Place.LocalScale, burst.Active) = (Vector3.One, true);
        burst.Child<Text>("Text")!.Value = CommonUtil.Times(count);
        burst.Get<MotionPlayer>()!.Play(IsFinishFill ? "combo_new_a2" : "combo_new_a");
        comboPool.Enqueue(burst);
        foreach (var (place, shown) in comboPool.Reverse().Index())
            shown.Place.LocalPosition = new Vector3(0, BetweenBursts * place, 0);

        Loop.Routines.After(BurstStays, () =>
        {
            if (comboPool.TryPeek(out var oldest) && oldest == burst)
                Res.Recycle(comboPool.Dequeue());
        }, this);
    }
}
