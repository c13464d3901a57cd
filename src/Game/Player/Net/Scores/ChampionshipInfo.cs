using System.Globalization;

namespace Petalwheel.Player;

/// <summary>Scores of the Butterfly Derby: one for each thing that is collected in its levels.</summary>
public sealed class ChampionshipInfo() : ScoreQueue<ChampionshipSynScoreBody>("ChampionshipCacheSymbol", 5)
{
    public void SendScore(int score, int actype, int actyId, int levelType, int level, int money, Action? callback = null)
    {
        TableBI.ActRankUpload(score, SystemClock.ServerTime);
        Send(new ChampionshipSynScoreBody(score, Text(actyId), Text(actype), levelType, level, money), callback);
    }

    protected override ChampionshipSynScoreBody Read(JsonTree stored) => new(
        stored["score"].Int, stored["activity_id"].Text, stored["activity_type"].Text, stored["levelType"].Int, stored["level"].Int, stored["chargeMoney"].Int);

    protected override (string, int, int) Describe(ChampionshipSynScoreBody body) => (body.activity_id, body.levelType, body.level);

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
