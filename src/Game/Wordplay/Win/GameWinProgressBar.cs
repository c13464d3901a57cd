namespace Petalwheel.Wordplay;

/// <summary>
/// A bar on the win screen that runs to the next level of the story at which something waits. It first stands as it was before the win, then fills by
/// the level just won, and shows once what was reached.
/// </summary>
public abstract class GameWinProgressBar : Component
{
    const double FillSeconds = 1;

    [Bind("Slider")] Slider slider = null!;
    [Bind("Text")] Text text = null!;
    [Bind("Caption")] Text caption = null!;
    [Bind("Icon")] protected Picture Icon = null!;

    /// <summary>The level just won, the one that the bar leads to, and where it began.</summary>
    [NotCopied] protected int _proCur, _proTar, _proPre;

    /// <summary>Where the bar leads after that.</summary>
    [NotCopied] protected int _nextPoints;
    [NotCopied] protected string? _nextIconPath;

    [NotCopied] Tween sliderTween;
    [NotCopied] Action? triggerCallback;

    /// <summary>Somebody else decides when it shows what was reached.</summary>
    [NotCopied] protected bool IsManual { get; private set; }

    /// <summary>It has shown what was reached.</summary>
    [NotCopied] public bool HasTriggered { get; private set; }

    public bool IsFilling => sliderTween.IsAlive;

    /// <summary>What it leads to.</summary>
    protected abstract string Title { get; }

    /// <summary>Only levels of the story count.</summary>
    public virtual bool IsEnable => !LevelManager.IsInEvent;

    /// <summary>Fills the bar for a level that was just won.</summary>
    public virtual void Init(int curLevel) => SetActive(IsEnable);

    public void SetActive(bool isShown) => Object.Active = isShown;

    public bool IsAchieve() => _proTar >= 1 && _proTar == _proCur;

    /// <summary>Moves on to the level just won, and then shows what was reached. Whoever waits is called after that.</summary>
    public virtual void ProgressAnim(Action? callback)
    {
        triggerCallback = callback;
        SetActive(IsEnable);
        if (!IsEnable)
        {
            Trigger(callback);
            return;
        }

        Count(_proCur, _proTar);
        sliderTween = Loop.Tweens.Number(slider.Share, ShareOf(_proCur), FillSeconds, share => slider.Share = (float)share, this).Then(Arrive);
    }

    /// <summary>From now on only <see cref="ExecuteTrigger"/> shows what was reached.</summary>
    public void TurnOnManualTrigger() => IsManual = true;

    public void ExecuteTrigger()
    {
        if (HasTriggered)
            return;

        HasTriggered = true;
        Trigger(triggerCallback);
    }

    /// <summary>Fills up at once, and calls someone else instead if wanted.</summary>
    public void CompleteProgress(Action? callback = null)
    {
        triggerCallback = callback ?? triggerCallback;
        sliderTween.Finish();
    }

    /// <summary>Shows what was reached, if anything, and calls back.</summary>
    protected abstract void Trigger(Action? callback);

    protected void InitData(int cur, int tar, int pre, string? iconPath)
    {
        (_proCur, _proTar, _proPre) = (cur, tar, pre);
        Count(cur - 1, tar);
        slider.Share = ShareOf(cur - 1);
        UpdateIcon(iconPath);
    }

    /// <summary>Leads from the level that was reached to the next one. After the last it stays full.</summary>
    protected void NextProgress()
    {
        Count(_proCur, _nextPoints);
        slider.Share = _nextPoints > _proCur ? 0 : 1;
        UpdateIcon(_nextIconPath);
    }

    /// <summary>The numbers are those of levels, while the bar begins anew at each thing that was reached: so it also says how many are left.</summary>
    void Count(int level, int goal)
    {
        text.Value = $"{level}/{goal}";
        caption.Value = goal > level ? string.Format(LanguageTool.Get("Win_ToGo"), LanguageTool.Get(Title), goal - level) : LanguageTool.Get(Title);
    }

    void UpdateIcon(string? path)
    {
        if (path is not null)
            Icon.Sprite = Res.LoadResource<Sprite>(path);
    }

    void Arrive()
    {
        if (!IsManual)
            ExecuteTrigger();
    }

    float ShareOf(int level) => _proTar > _proPre ? (level - _proPre) / (float)(_proTar - _proPre) : 1;
}
