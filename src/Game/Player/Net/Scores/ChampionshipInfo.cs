namespace Petalwheel.Player;

/// <summary>Scores of the Butterfly Derby: one for each thing that is collected in its levels.</summary>
public sealed class ChampionshipInfo() : ScoreQueue<ChampionshipSynScoreBody>("ChampionshipCacheSymbol", 5)
{
    public void SendScore(int score, int actype, int actyId, int levelType, int level, int money, Action? callback = null)
    {
        TableBI.ActRankUpload(score, SystemClock.ServerTime);
        Send(new ChampionshipSynScoreBody(score, $"{actyId}", $"{actype}", levelType, level, money), callback);
    }

    /// <summary>How the players of a run stand. Nobody answers for a run whose row is not here, or in which the player may not take part.</summary>
    public static void GetChampionshipAllData(int actype, int actyId, int money, Action<string, bool> callback)
    {
        if (GMTable.ActivityConfig.Get(actyId) is not { } row || !ActivityManager.Instance.RankChampionshipLogic.IsFor(row))
            return;

        HttpRequestTool.SendMessage(new ChampionshipBody($"{actyId}", $"{actype}", money), text =>
        {
            var isGood = JsonTree.Parse(text)["code"].Is(0);
            callback(isGood ? text : "", isGood);
        }, _ => callback("", false));
    }

    protected override ChampionshipSynScoreBody Read(JsonTree stored) => new(
        stored["score"].Int, stored["activity_id"].Text, stored["activity_type"].Text, stored["levelType"].Int, stored["level"].Int, stored["chargeMoney"].Int);

    protected override (string, int, int) Describe(ChampionshipSynScoreBody body) => (body.activity_id, body.levelType, body.level);
}
