namespace Petalwheel.Events;

/// <summary>
/// A level of the Harbour Cup. Gulls settle on the board, and the pennants that they carry are the score of the season, but only if enough of them are
/// caught. The ticket is used up when the level ends, won or lost; another try costs another one.
/// </summary>
public sealed class UIActivityTourMatchPlay : ActivityCollectPlay
{
    const string EnterTip = Const.ActivityUIPath + "CommonUI/16";
    const float FailPause = 2;
    const int Lost = 4, TriesAgain = 6;

    static TournamentActivityLogic Cup => ActivityManager.Instance.TournamentActivityLogic;

    public override bool IsShowReplay { get => false; set { } }

    protected override string SuccessAnim => "idleButterfly";

    protected override void OnInitData()
    {
        base.OnInitData();
        levelTxt.Value = GameConfig.DebugEnable ? $"{levelTxt.Value}/{TournamentActivityLogic.CurPassLevelCount}" : "";
        FinishLayout = Explain;
    }

    protected override void GameComplete()
    {
        Cup.UpdateUsedTicketState(0);
        Cup.AddButterfly(CollectButterfly, GetCurLevel());
        LevelManager.CurScore += CollectButterfly;
        SoundPlay.PlaySFX(Table.Sound.sfx_gull);
        base.GameComplete();
    }

    protected override IEnumerable<Goods> ExtraAwards() => [new(Cup.CurrencyType, CollectButterfly)];

    /// <summary>The next level is drawn by lot.</summary>
    protected override void HandleNextLevel()
    {
        var next = LevelManager.RandomLevel();
        LevelManager.SetLevelCount((int)ActivityId.Kind, ActivityId.Run, next, passed: false);
        EventDispatcher.TriggerEvent(EventKey.ActyLevelChange, ActivityId.Run, GetCurLevel(), next, LevelManager.Reward);
        StorageManager.Instance.SaveToLocal(null);
    }

    /// <summary>What was caught is lost, and the same level waits for another ticket.</summary>
    protected override void GameFailed()
    {
        isLost = true;
        Cup.UpdateUsedTicketState(0);
        var (target, caught) = (LevelManager.CurMaxCollect, CollectButterfly);
        Report(Lost, LevelStat.GetTotalTime);
        ClearLevelProgress();
        LockScreen(false);
        var hold = Loop.InputBlocks.Hold("the gulls are gone", this);
        Loop.Routines.After(FailPause, () =>
        {
            hold.Release();
            UIGameFailed.Open(TryAgain, ExitLevel, null, UIGameFailed.TextKey.FAILED_introduce2, hasHelp: false, Table.GoodsId.TournamentTicket)?
                .SetFailedData(target, caught, _collectIcon.Sprite);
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
        butterflyComponent.Trigger();
    }

    void TryAgain()
    {
        Report(TriesAgain, 0);
        LevelManager.NextLevel();
    }

    void Report(int state, int time) =>
        TableBI.LevelByActivity(ActivityId.Run, state, GetCurLevel(), time, [], GetCurLevel().ToString());
}
