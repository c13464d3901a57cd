namespace Petalwheel.Events;

/// <summary>
/// A level of the Harbour Cup. Gulls settle on the board, and the pennants that they carry are the score of the season, but only if enough of them are
/// caught. The ticket is used up when the level ends, won or lost; another try costs another one.
/// </summary>
public sealed class UIActivityTourMatchPlay : UIActivityPlay
{
    const string EnterTip = Const.ActivityUIPath + "CommonUI/16";
    const float FailPause = 2;
    const int Lost = 4, TriesAgain = 6;

    static TournamentActivityLogic Cup => ActivityManager.Instance.TournamentActivityLogic;

    public override bool IsShowReplay { get => false; set { } }

    int Caught => collectComponent!.CollectButterfly;

    protected override void OnInitData()
    {
        base.OnInitData();
        levelTxt.Value = GameConfig.DebugEnable ? $"{levelTxt.Value}/{TournamentActivityLogic.CurPassLevelCount}" : "";
        FinishLayout = Explain;
    }

    protected override void GameComplete()
    {
        Cup.AddButterfly(Caught, GetCurLevel());
        LevelManager.CurScore += Caught;
        SoundPlay.PlaySFX(Table.Sound.sfx_gull);
        base.GameComplete();
    }

    protected override IEnumerable<Goods> ExtraAwards() => [new(Cup.CurrencyType, Caught)];

    /// <summary>The next level is drawn by lot. The win screen tells of laurels that the player has by then.</summary>
    protected override void HandleNextLevel()
    {
        extraCollect.Add(new(Table.GoodsId.HonorPoints, Cup.GetStageAward()));
        var next = LevelManager.RandomLevel();
        LevelManager.SetLevelCount((int)ActivityId.Kind, ActivityId.Run, next, passed: false);
        EventDispatcher.TriggerEvent(EventKey.ActyLevelChange, ActivityId.Run, GetCurLevel(), next, LevelManager.Reward);
        Cup.UpdateUsedTicketState(0);
    }

    /// <summary>What was caught is lost, and the same level waits for another ticket.</summary>
    protected override void GameFailed()
    {
        Cup.UpdateUsedTicketState(0);
        var (target, caught) = (LevelManager.CurMaxCollect, Caught);
        Report(Lost, LevelStat.GetTotalTime);
        ClearLevelProgress();
        LockScreen(false);
        var hold = Loop.InputBlocks.Hold("the gulls are gone", this);
        Loop.Routines.After(FailPause, () =>
        {
            hold.Release();
            UIGameFailed.Open(TryAgain, ExitLevel, null, UIGameFailed.TextKey.FAILED_introduce2, hasHelp: false, Table.GoodsId.TournamentTicket)?
                .SetFailedData(target, caught, collectComponent!.Picture);
        }, this, realTime: true);
    }

    void Explain()
    {
        if (TournamentActivityLogic.IsFinishEnterLevelTip)
            SendGull();
        else
            ShowEnterTip(EnterTip, () =>
            {
                TournamentActivityLogic.IsFinishEnterLevelTip = true;
                SendGull();
            });
    }

    void SendGull()
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_gull);
        collectComponent!.butterflies.Trigger();
    }

    void TryAgain()
    {
        Report(TriesAgain, 0);
        LevelManager.NextLevel();
    }

    void Report(int state, int time) =>
        TableBI.LevelByActivity(ActivityId.Run, state, GetCurLevel(), time, [], GetCurLevel().ToString());
}
