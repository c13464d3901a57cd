/*
 * Plays a level as a row of boards and moves from one to the next without winning in between.
 * OnInitData works out the round from the storage, and Begin leads through a tip, a reward panel
 * or a short wait to the band that announces it. GameComplete passes the last round to the base
 * class; for an earlier one it blocks input, saves the next round and hands Startup to the closing
 * animation. The flag isShowNextRoundTweening links the two boards: GameComplete raises it, and
 * Begin lowers it and goes straight to the band.
 */
namespace Petalwheel.Wordplay;

/// <summary>A level of the story with several boards. Only the last one wins it; who leaves goes on with the board where he was.</summary>
public sealed class UISeriaLLevelsPlay : SpecialPlay
{
    const string EnterTip = "UIs/GameWord/4";
    const float LastPause = 2, RoundPause = 2, IntroAfter = 0.7f;
    const float SlideIn = 0.5f, Stay = 1.3f, FadeOut = 0.3f, Outside = 640, FillSeconds = 0.5f;

    [Bind("UILayer/StatusBar (1)/Content/Rounds/Fill")] Picture imgRoundProcess = null!;
    [Bind("UILayer/StatusBar (1)/Content/Rounds/Text")] Text txtRoundNum = null!;

    /// <summary>Announces a round.</summary>
    [Bind("UILayer/Round")] SceneObject newRoundRoot = null!;
    [Bind("UILayer/Round/Band")] Picture newRoundImgBg = null!;
    [Bind("UILayer/Round/Number")] Text newRoundTextNum = null!;
    [Bind("UILayer/Round/Of")] Text newRoundTextRound = null!;

    /// <summary>
    /// The round counts from 1, so the same number used as an index into LevelGroup gives the round
    /// after it.
    /// </summary>
    int curRoundIndex = 1, maxRoundIndex = 2;
    bool isShowNextRoundTweening, isAnnounced;
    /// <summary>
    /// Taken in GameComplete and given back when the band of the next round has faded, so input
    /// stays blocked across the change of boards.
    /// </summary>
    InputHold? betweenRounds;

    /// <summary>
    /// True from Begin until the band has faded, which includes the time that a tip or the reward
    /// panel is open before it.
    /// </summary>
    internal override bool IsAnnounced => isAnnounced;

    protected override SpaciousLevelStorageData Storage => LevelManager.MainSerialLevelsStorage;

    /// <summary>Between two rounds no tip could be closed.</summary>
    protected override bool ExplainsEvents => base.ExplainsEvents && !isShowNextRoundTweening;

    protected override void OnInitData()
    {
        base.OnInitData();
        newRoundRoot.Active = false;
        SetRoundTextInfo();
    }

    protected override void Begin()
    {
        isAnnounced = true;
        if (isShowNextRoundTweening)
        {
            // Lowered before the band starts, because the end of the band releases the input only
            // if the flag is down.
            isShowNextRoundTweening = false;
            ShowNextRoundAni();
        }
        else if (!Storage.AlreadlyTip)
        {
            Storage.AlreadlyTip = ShowEnterTip(EnterTip, ShowNextRoundAni);
        }
        else if (CurLevelDifficulty is { Reward.Count: > 0 })
        {
            UILevelHardTip.Open(CurLevelDifficulty, ShowNextRoundAni, closesItself: true);
        }
        else
        {
            Loop.Routines.After(IntroAfter, ShowNextRoundAni, this);
        }
    }

    /// <summary>The next round is saved before the board goes.</summary>
    protected override void GameComplete()
    {
        if (curRoundIndex >= maxRoundIndex)
        {
            SetRoundTextProcessTween(maxRoundIndex, 1);
            gameWinDelay = LastPause;
            base.GameComplete();
            return;
        }

        // A second completion during the change would take another hold on the input and start the
        // pause again.
        if (isShowNextRoundTweening)
            return;

        isShowNextRoundTweening = true;
        betweenRounds = Loop.InputBlocks.Hold("between two rounds", this);
        TableBI.LevelByActivity(ActivityId.Run, 3, GetCurLevel(), LevelStat.GetTotalTime, [], HardLevelKey);
        // Must come before TakeFlowersAlong, which writes the flowers into the level's memory;
        // clearing afterwards could lose them.
        ClearLevelProgress();
        // After round 1 of 3 the bar fills to 1/3, the same amount that SetRoundTextInfo sets for
        // round 2, so it does not jump when the next board starts.
        SetRoundTextProcessTween(curRoundIndex, (float)curRoundIndex / maxRoundIndex);
        SoundPlay.PlaySFX(Table.Sound.sfx_complete_change);
        GoToNextRound();
        TakeFlowersAlong();
        Loop.Routines.After(RoundPause, () => OverAnimForSerialLevelsRound(Startup), this);
    }

    /// <summary>Where the player is among the rounds.</summary>
    void SetRoundTextInfo()
    {
        var rounds = CurLevelDifficulty!.LevelGroup;
        maxRoundIndex = rounds.Length;
        // An id that is not in the group gives -1, which is raised to 0 and so means round 1. The
        // third id has index 2 and gives round 3.
        curRoundIndex = Math.Max(0, Array.IndexOf(rounds, Storage.GetSerialLevelCurRoundId())) + 1;
        imgRoundProcess.Amount = (curRoundIndex - 1f) / maxRoundIndex;
        ShowRound(curRoundIndex);
    }

    void ShowRound(int round) => txtRoundNum.Value = $"{round}/{maxRoundIndex}";

    void SetRoundTextProcessTween(int round, float fill) => imgRoundProcess.FillTo(Math.Min(fill, 1), FillSeconds).Then(() => ShowRound(round));

    void GoToNextRound()
    {
        // In round 1 this reads index 1, the second board. It stays within the array because
        // GameComplete has already turned away the last round.
        var next = CurLevelDifficulty!.LevelGroup[curRoundIndex];
        if (LevelManager.Config?.GetLevelDetail(CurLevelDifficulty.WordSheet, next) is not { } detail)
            return;

        Storage.CurLevelID = next;
        LevelManager.SetCurLevelAward(detail);
    }

    /// <summary>They are paid with the level, and wait on the next board until then.</summary>
    void TakeFlowersAlong()
    {
        // Read after GoToNextRound has set the level, as the flowers are to be kept under the next
        // board's level and answer.
        var next = LevelManager.CurLevelData.levelLayout;
        Memory.Keep(new SpaciousMainCollectLevelProgress { lastestlevel = next.level, answer = next.answer, flower = totalGetFlowers });
    }

    /// <summary>A band with the number of the round comes over the board and goes again.</summary>
    void ShowNextRoundAni()
    {
        newRoundTextNum.Value = string.Format(LanguageTool.Get("Round_Number"), curRoundIndex);
        newRoundTextRound.Value = string.Format(LanguageTool.Get("Round_Of"), maxRoundIndex);
        newRoundRoot.Active = true;
        newRoundRoot.GetOrAdd<GroupFade>().Alpha = 1;
        newRoundImgBg.Place.LocalScale = System.Numerics.Vector3.Zero;
        newRoundImgBg.ScaleTo(1, SlideIn).With(Ease.OutBack);
        newRoundTextNum.AnchorXTo(0, SlideIn).From(new(-Outside));
        newRoundTextRound.AnchorXTo(0, SlideIn).From(new(Outside));
        SoundPlay.PlaySFX(Table.Sound.sfx_special_panel_show);
        // The wait runs alongside the slide: 0.5 of the 1.3 seconds go to sliding in, about 0.8
        // are left for reading, and the band is gone after 1.6.
        newRoundRoot.Get<GroupFade>()!.FadeTo(0, FadeOut).After(Stay).Then(() =>
        {
            newRoundRoot.Active = isAnnounced = false;
            if (!isShowNextRoundTweening)
                betweenRounds?.Release();
        });
    }
}
