namespace Petalwheel.Events;

/// <summary>Films on the promenade, and what they bring.</summary>
static class MonopolyFilm
{
    /// <param name="place">Where the film was offered, for reports.</param>
    /// <param name="seen">Called when it was seen to its end, before the reward is shown.</param>
    public static void Show(string place, List<Goods> reward, bool isOfTile, Action? seen = null)
    {
        var walk = ActivityManager.Instance.MonopolyActivityLogic;
        AdManager.Instance.ShowRewardAd(
            () =>
            {
                walk.TakeFilm(reward, isOfTile);
                seen?.Invoke();
                UIGetReward.Open(reward)?.StopQueue();
            },
            AdReports.Describe(place, AdStep.Click, AdScene.Monopoly, activityId: walk.ID));
    }
}
