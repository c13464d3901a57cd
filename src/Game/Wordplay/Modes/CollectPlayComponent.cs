namespace Petalwheel.Wordplay;

/// <summary>How a level stands in which things are gathered.</summary>
public enum CollectPlayState
{
    /// <summary>Open.</summary>
    Null,
    CollectSuccess,

    /// <summary>Every word that is left has to yield something.</summary>
    NearDeath,
    Failed,
}

/// <summary>
/// Makes a level one in which something is gathered: it settles on the board, one after the other. Counts what was found, decides after every word whether the
/// level is won or lost, and celebrates the win.
/// </summary>
public sealed class CollectPlayComponent : Component
{
    /// <summary>The page of the help that explains how something on the board is gathered.</summary>
    public const string HelpIcon = "ui_help_8";

    const float PointAfter = 0.7f, PointAgain = 2, LettersLand = 0.5f;

    [Bind("Icon")] Picture icon = null!;
    [Bind("Progress")] Text collectProgress = null!;

    /// <summary>The tick that takes the place of the number.</summary>
    [Bind("Ok")] Puppet okSpine = null!;
    [Bind("Success")] Puppet collectSuccessSpine = null!;

    /// <summary>How many other words can still be spared.</summary>
    [Bind("Spare")] SceneObject spare = null!;
    [Bind("Spare/Heart")] Picture heart = null!;
    [Bind("Spare/Text")] Text spareText = null!;

    BasePlay basePlay = null!;
    bool isTipAnimRunning, isFailed;

    /// <summary>Sends to the board what is gathered.</summary>
    public LevelButterflyComponent butterflies = null!;

    /// <summary>How the win is celebrated. Hard levels have a number for each grade.</summary>
    public string successAnim = "";

    /// <summary>How many are gathered.</summary>
    [NotCopied] public int CollectButterfly { get; set; }

    public bool IsCollect => !isFailed && !IsCollectSuccess;

    /// <summary>What is gathered, as it is drawn.</summary>
    public Sprite? Picture => icon.Sprite;

    public bool IsCollectSuccess => CollectButterfly >= LevelManager.CurMaxCollect;

    int Missing => LevelManager.CurMaxCollect - CollectButterfly;

    public void Init(BasePlay basePlay)
    {
        this.basePlay = basePlay;
        butterflies.Init(basePlay, icon.Object);
        icon.Sprite = CommonUtil.GetItemSprite(LevelManager.CurCollectGoods);
        okSpine.Object.Active = collectSuccessSpine.Object.Active = false;
        collectProgress.Object.Active = true;
        UpdateCollect();
    }

    /// <summary>So many were found. Each flies here, and the next one comes.</summary>
    public void Add(int count)
    {
        CollectButterfly += count;
        SoundPlay.PlaySFX(Table.Sound.sfx_extra_collect);
        butterflies.SetCollectAnim(LettersLand, () =>
        {
            UpdateCollect();
            butterflies.Trigger();
        });
    }

    /// <summary>After every word. Calls back when the level is won or lost, else points at the word where something waits.</summary>
    public void CheckState(Action? collectSuccessCallback, Action? gameFailedCallback)
    {
        if (isFailed)
            return;

        ShowSpare();
        switch (GetSate())
        {
            case CollectPlayState.CollectSuccess:
                collectSuccessCallback?.Invoke();
                break;
            case CollectPlayState.Failed:
                gameFailedCallback?.Invoke();
                break;
            case CollectPlayState.NearDeath:
                StartNearDeathAnim();
                break;
            default:
                Loop.Routines.After(PointAfter, Point, this, realTime: true);
                break;
        }
    }

    public CollectPlayState GetSate()
    {
        if (IsCollectSuccess)
            return CollectPlayState.CollectSuccess;

        var words = basePlay.ReallyNotFind();
        return IsFailed(words) ? CollectPlayState.Failed : IsNearDeath(words) ? CollectPlayState.NearDeath : CollectPlayState.Null;
    }

    /// <summary>Too few words or cells are left.</summary>
    public bool IsFailed(int words) => isFailed = words < Missing || basePlay.RemainCellCount < Missing;

    public bool IsNearDeath(int words) => words == Missing;

    /// <summary>If these cells were open too, enough words would be left that no other word can complete.</summary>
    public bool CanWinWith(List<Cell> opened) =>
        basePlay.GetAllWords().Count(word => word.cellList.Exists(cell => cell is { hasFind: false, AttachWords.Count: 1 } && !opened.Contains(cell)))
        >= Missing - opened.Count(static cell => cell.hasButterfly);

    /// <summary>Points at the word again and again, until the level has ended.</summary>
    public void StartNearDeathAnim()
    {
        if (!isTipAnimRunning)
            Loop.Routines.Start(KeepPointing(), this);
    }

    /// <summary>Celebrates on the counter.</summary>
    public void PlayCollectSuccessAnim(string animation)
    {
        collectProgress.Object.Active = false;
        okSpine.Object.Active = collectSuccessSpine.Object.Active = true;
        okSpine.Play(0, "idle");
        collectSuccessSpine.Play(0, animation).Completed += _ => collectSuccessSpine.Object.Active = false;
    }

    public void ClearData() => (CollectButterfly, isTipAnimRunning, isFailed) = (0, false, false);

    public void Release()
    {
        butterflies.Release();
        isTipAnimRunning = false;
    }

    /// <summary>Shows how many are missing. After the last one the win is celebrated.</summary>
    void UpdateCollect()
    {
        collectProgress.Value = Math.Max(0, Missing).ToString();
        if (basePlay.isComplete)
            PlayCollectSuccessAnim(string.Format(successAnim, basePlay.CurLevelDifficulty?.Difficulty.field2 ?? 0));
    }

    void ShowSpare()
    {
        var left = Math.Max(0, Math.Min(basePlay.ReallyNotFind(), basePlay.RemainCellCount) - Missing);
        spare.Active = !IsCollectSuccess;
        spareText.Value = $"{left}";
        CommonUtil.SetImgGray(heart, left == 0);
    }

    IEnumerator<Wait> KeepPointing()
    {
        isTipAnimRunning = true;
        while (!basePlay.isComplete && !isFailed)
        {
            yield return Wait.Seconds(PointAgain);

            Point();
        }

        isTipAnimRunning = false;
    }

    void Point() => basePlay.GetAllWords().Find(static word => word.isFire)?.Shake();
}
