namespace Petalwheel.Wordplay;

/// <summary>
/// A screen for a won level: its panel rises while the board still falls. What it has to show besides waits in a queue, and each step calls for the next
/// one when it is done.
/// </summary>
public abstract class GameWinBase : BaseUI
{
    /// <summary>In which the sky comes and the panel rises, in which a thing grows, and between two things that grow.</summary>
    protected const double Rise = 0.3, GrowSeconds = 0.3, BetweenItems = 0.15;

    const float RisesFrom = -700;
    const int Headings = 6, LimitCondition = 8001;

    [Bind("Sky")] Picture sky = null!;
    [Bind("Heroine")] protected Puppet heroine = null!;
    [Bind("Panel")] protected SceneObject panel = null!;
    [Bind("Panel/Ribbon/Text")] Text heading = null!;

    [NotCopied] protected readonly Queue<Action> _taskQueue = new();
    [NotCopied] Playback? audioLevelWait;

    protected abstract void HandleTaskAnim();

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        if (DataManager.userInfo.Level % Headings is var turn and not 0)
            heading.Value = LanguageTool.Get($"Win_Title{turn}");

        sky.Alpha = 0;
        sky.FadeTo(1, Rise);
        var place = panel.Box.AnchoredPosition;
        panel.Box.AnchoredPosition = place with { Y = place.Y + RisesFrom };
        panel.AnchorYTo(place.Y, Rise).With(Ease.OutCubic);
        heroine.Object.Active = false;
        Loop.Routines.After(Rise, () =>
        {
            heroine.Object.Active = true;
            heroine.Play(0, "start").Completed += _ => heroine.Play(0, "loop", loop: true);
        }, this);
    }

    protected override void OnDisabled() => Hush();

    /// <summary>The level's music gives way to a fanfare, and its last chord, if wanted, to a murmur until <see cref="Hush"/>.</summary>
    protected void PlayFanfare(bool waits = true)
    {
        const double chordFades = 1.4;
        var fanfare = SoundPlay.PlayFanfare();
        if (waits && fanfare is not null)
            audioLevelWait = SoundPlay.PlaySFX(Table.Sound.sfx_level_wait, looping: true, delay: (float)(fanfare.Clip.Length - chordFades));
    }

    protected void Hush()
    {
        SoundPlay.StopSFX(audioLevelWait);
        audioLevelWait = null;
    }

    /// <summary>Once, when there are so many flowers that the counter needs an explanation.</summary>
    protected static void TellLimit(Action then)
    {
        var (conditions, counters) = (ConditionManager.Instance, CounterManager.Instance);
        var limit = conditions.GetConditionParam(LimitCondition);
        if (!CalmVisit.HasRoomFor(1) || !conditions.CheckCondition(LimitCondition) || counters.GetCounterIdValueAndRegister(CounterManager.LimitFlowerSymbol, 0) >= limit
            || !UIManager.HasScreen(UIModuleEnum.UILimitTip))
        {
            then();
            return;
        }

        counters.ChangeCounterValue(CounterManager.LimitFlowerSymbol, limit);
        CalmVisit.NoteShown();
        UILimitTip.Open(then);
    }

    protected static void Grow(SceneObject thing, double delay)
    {
        thing.Place.LocalScale = default;
        thing.ScaleTo(1, GrowSeconds).After(delay).With(Ease.OutBack);
    }

    /// <summary>Goes on with the next step, after a film if one is due and nothing else opens after this level. Before the fourth film of a day the player is offered quiet days.</summary>
    protected void LevelInterAd()
    {
        if (!CalmVisit.HasRoomFor(1) || !SystemClock.Instance.CheckNetworkReachability() || !AdBreaks.IsDue())
        {
            HandleTaskAnim();
            return;
        }

        CalmVisit.NoteShown();
        if (!DataManager.userInfo.TipAdRecord(1))
        {
            ShowFilm();
            return;
        }

        UIBuyAdTip.Open(isQuiet => (isQuiet ? HandleTaskAnim : (Action)ShowFilm)());
        DataManager.userInfo.TipAdRecord(2);
    }

    void ShowFilm() => AdManager.Instance.ShowInterstitialAd(
        () =>
        {
            HandleTaskAnim();
            DataManager.userInfo.TipAdRecord(2);
        },
        AdReports.Describe("LevelInterval", AdStep.Click, AdScene.Level, activityId: LevelManager.CurBasePlay?.StatId ?? 0));

    /// <summary>Back to the villa.</summary>
    protected static void ExitLevel()
    {
        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        LevelManager.playType = PlayType.Null;
    }
}
