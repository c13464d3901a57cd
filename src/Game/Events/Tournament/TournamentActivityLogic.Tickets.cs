using System.Numerics;

namespace Petalwheel.Events;

// Tickets, pennants, and the laurels that they bring.
public sealed partial class TournamentActivityLogic
{
    const string TourTicketLastDayRefreshCDTime = "TourTicketLastDayRefreshCDTime", TourActivityPlayUsedTicket = "TourActivityPlayUsedTicket";
    const int FirstPrice = 1;

    public static int tickets => Player.TournamentTicket;

    /// <summary>When the free tickets of a day were given last; 0 for never.</summary>
    public static int TicketLastDayRefreshCDTime
    {
        get => StorageManager.User.CDRecord.GetValueOrDefault(TourTicketLastDayRefreshCDTime);
        set => StorageManager.User.CDRecord[TourTicketLastDayRefreshCDTime] = value;
    }

    /// <summary>The rules of a level were explained.</summary>
    public static bool IsFinishEnterLevelTip { get => StorageData.EnterLevelTip; set => StorageData.EnterLevelTip = value; }

    public static int CurPassLevelCount => StorageData.CurLevelCount;

    static int Ticket => Table.GoodsId.TournamentTicket;

    /// <summary>Of each device, account and season: a ticket is paid, and its level is not over.</summary>
    string UsedTicketKey => $"{TourActivityPlayUsedTicket}{StorageManager.Account.Uid}{ID}";

    /// <summary>Once a day, fills up what the player has to the free number, and lets the prices begin anew.</summary>
    public void RefreshTourFreeTicketsCount()
    {
        if (CheckIsSameDayEnter())
            return;

        using var rest = new PlayCounts.Rest();
        TicketLastDayRefreshCDTime = SystemClock.ServerTime;
        ResetBuyTicketBoughtValue();
        if (Table.GameConst.TourFreeTicketNumOneDay - tickets is > 0 and var missing)
            Player.ChangeGoodsCount(Ticket, missing, -1, BITournament);
    }

    public static void ResetBuyTicketBoughtValue() => StorageData.BoughtTicketGearValue = FirstPrice;

    public bool CheckTicketsEnoughEnter()
    {
        RefreshTourFreeTicketsCount();
        TableBI.UIAction(1, 2, 24, tickets);
        return tickets > 0;
    }

    /// <summary>The last ticket is still good: its level was left before its end.</summary>
    public bool CheckUsedTicketState() => CPlayerPrefs.GetInt(UsedTicketKey) != 0;

    /// <summary>1 when a ticket is paid, 0 when its level is over. Written in one step with the tickets, so that none is lost or good twice.</summary>
    public void UpdateUsedTicketState(int state)
    {
        CPlayerPrefs.SetInt(UsedTicketKey, state);
        StorageManager.Instance.SaveToLocal(null);
        GameLoop.Current.Prefs.Hurry();
    }

    /// <summary>Takes a ticket, lets it fly to where the player looks, and goes on. Without one nothing happens.</summary>
    public void UseTourTicketForPlay(Component asker, Vector3 target, Action goesOn)
    {
        if (tickets < 1)
            return;

        TicketFlight.Pay(asker, Ticket, BITournament, target, goesOn);
        UpdateUsedTicketState(1);
    }

    /// <summary>
    /// What every button does that begins a level of the cup: goes on at once when a ticket is still good, else takes one, else offers some. After the season none is taken.
    /// </summary>
    public void PayForLevel(Component asker, Vector3 target, Action goesOn)
    {
        if (TellIfOver())
            return;

        var isEnough = CheckTicketsEnoughEnter();
        if (CheckUsedTicketState())
            goesOn();
        else if (isEnough)
            UseTourTicketForPlay(asker, target, goesOn);
        else
            UIManager.Instance.ShowUI(UIModuleEnum.UIConfirmTourTicketBuy);
    }

    /// <summary>What tickets cost now. Each purchase makes the next one dearer, until the morning.</summary>
    public TableTourMatchTicketCost? GetTicketOffer()
    {
        RefreshTourFreeTicketsCount();
        if (StorageData.BoughtTicketGearValue < FirstPrice)
            ResetBuyTicketBoughtValue();

        var offers = Table.TourMatchTicketCost.GetAll();
        return StorageData.BoughtTicketGearValue > offers.Count ? offers.MaxBy(static offer => offer.BoughtValue) : offers.Find(static offer => offer.BoughtValue == StorageData.BoughtTicketGearValue);
    }

    /// <summary>Sells tickets for coins or emeralds, and tells what the player has got; nothing when that is too dear.</summary>
    public List<Goods> BuyTickets(TableTourMatchTicketCost offer, int currency)
    {
        var price = currency == Table.GoodsId.Coin ? offer.CoinCost : offer.ACoinCost;
        if (!CommonUtil.IsEnough(currency, price))
            return [];

        List<Goods> bought = [new(Ticket, offer.TicketNum, -1)];
        Player.ChangeGoodsCount(currency, -price, -1, BITournament);
        StorageData.BoughtTicketGearValue++;
        Player.Give(bought, BITournament);
        return bought;
    }

    /// <summary>A level is won: its pennants count for the season, here and on the server.</summary>
    public void AddButterfly(int count, int level)
    {
        StorageData.AddButterfly(ID, count);
        ServerDataManager.TourMatchInfo.SendScore(count, TypeID, ID, ID, level, tickets);
        StorageData.AddJoinedSeason(ID, Run?.activity_show_end ?? 0);
    }

    /// <summary>Pays laurels for each stage that the player has reached since the last time, and tells how many.</summary>
    public int GetStageAward()
    {
        var reached = Table.TourMatchStageRewarf.GetAll().FindAll(stage => stage.ThresholdValue <= StorageData.GetButterfly(ID) && !StorageData.isGetedHuDieToHonor(ID, stage.Id));
        if (reached.Count == 0)
            return 0;

        reached.ForEach(stage => StorageData.SetGetHudieToHonorPoint(ID, stage.Id));
        var laurels = reached.Sum(static stage => stage.Award);
        Player.Give(new Goods(Table.GoodsId.HonorPoints, laurels, -1), BITournament);
        return laurels;
    }

    /// <summary>The stages before and after what the player has caught; zeros when all are reached.</summary>
    public Int2 GetStageProgress() => StagesAround(StorageData.GetButterfly(ID));

    /// <summary>The same for any number of pennants.</summary>
    public static Int2 StagesAround(int pennants)
    {
        var stages = Table.TourMatchStageRewarf.GetAll();
        var next = stages.FindIndex(stage => stage.ThresholdValue > pennants);
        return next < 0 ? new(0, 0) : new(next == 0 ? 0 : stages[next - 1].ThresholdValue, stages[next].ThresholdValue);
    }

    /// <summary>Whether a step of the honour ladder is out of reach, waits to be taken, or was.</summary>
    public static AwardState GetHonorState(TableTourMatchReward step) =>
        StorageData.isGeted(step.ThresholdValue) ? AwardState.Gain : Player.HonorPoints < step.ThresholdValue ? AwardState.Not : AwardState.NotGain;

    public static bool HasHonorReward => Table.TourMatchReward.GetAll().Exists(static step => GetHonorState(step) == AwardState.NotGain);

    /// <summary>Gives what waits on a step of the honour ladder, once. The laurels stay with the player.</summary>
    public bool TakeHonorReward(TableTourMatchReward step)
    {
        if (GetHonorState(step) != AwardState.NotGain)
            return false;

        StorageData.SetGetHonorPoint(step.ThresholdValue);
        Player.ChangeGoodsCount(step.Award[0], BITournament);
        return true;
    }

    /// <summary>A level that is not drawn again so soon.</summary>
    public static bool IsLately(int level) => StorageData.LatelyLevel.Contains(level);

    public static void AddLevel(int level, int max) => StorageData.AddLevel(level, max);

    /// <summary>Today's tickets were given, or the server's day is not known.</summary>
    static bool CheckIsSameDayEnter() =>
        !SystemClock.Instance.CheckNetworkReachability() || SystemClock.Instance.SameDay(SystemClock.ServerTime, TicketLastDayRefreshCDTime);
}
