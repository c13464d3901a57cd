namespace Petalwheel.Events;

/// <summary>A card with something on it for each day of the event. A day that has passed keeps its card.</summary>
public sealed class DailySignActivityLogic(int typeId) : BaseActivityLogic(typeId)
{
    public override DataAction BIAction => DataAction.DailySign;

    /// <summary>Today's card; none before the first day and after the last one.</summary>
    public static GMTableDailySign? Today => GMTable.DailySign.GetAll().Find(static day => SystemClock.Instance.SameDay(day.ServerTime, SystemClock.ServerTime));

    public override bool CallsPlayer => IsOpen && Today is { } today && !IsClaimed(today);

    public bool IsClaimed(GMTableDailySign day) => Has(day.Id);

    /// <summary>Gives what is on today's card, and the card's other goods for what the player has already, if it names any. The second value tells which of them were replaced.</summary>
    public (List<Goods> Rewards, Dictionary<int, Goods> Replaced) Claim()
    {
        if (!IsOpen || Today is not { } today || IsClaimed(today))
            return ([], []);

        ActivityData![today.Id] = 0;
        var replaced = CommonUtil.GetExchangeGoods(today.Reward, today.RepeatReward);
        List<Goods> given = [.. today.Reward.Where((_, place) => !replaced.ContainsKey(place)), .. replaced.Values];
        DataManager.userInfo.Give(given, BIDailySign(today.Id), Source);
        return (today.Reward, replaced);
    }

    Dictionary<string, string> BIDailySign(int day) => Const.FormatAction(BIAction, $"{ID}", $"{day}");

    /// <summary>The cards need no announcement: the player takes part, and if the run's row says so, they are there once a day.</summary>
    protected override void OnSceneFinish(string scene)
    {
        if (scene != SceneName.MapScene || !IsOpen || SystemClock.Instance.SameDay(ActivityData![PopEveryday], Now))
            return;

        HandlePreCutSceneData();
        ActivityData[PopEveryday] = Now;
        if (Config!.PopAnnouncementType == DailyAnnouncement)
            PopStackManager.Instance.EnQueue(nameof(UIActivityEntry), ID);
    }
}
