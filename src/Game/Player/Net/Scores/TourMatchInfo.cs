namespace Petalwheel.Player;

/// <summary>All that the Harbour Cup asks of the server: its board, the outfits on its podium, and the scores.</summary>
public sealed class TourMatchInfo() : ScoreQueue<TourMatchSynScoreBody>("TourMatchInfoCacheSymbol", 3)
{
    const int LargestGap = 5;

    /// <summary>True after a score has arrived and no other is left: then the server's sum must be ours.</summary>
    bool isVerify;

    /// <summary>It goes out with the next turn.</summary>
    public void SendScore(int score, int actype, int actyId, int levelType, int level, int tickets) =>
        EnCacheQueue(new TourMatchSynScoreBody(score, $"{actyId}", actype, levelType, level, tickets));

    /// <summary>Mends a small gap between the score here and the one on the server, once after all have arrived.</summary>
    public void Verify(int delta, int id, int acty, int tickets)
    {
        if (delta <= LargestGap && isVerify)
            EnCacheQueue(new TourMatchSynScoreBody(delta, $"{id}", acty, acty, 0, tickets));

        isVerify = false;
    }

    /// <summary>Fifty rows of the board from a place on.</summary>
    public static void GetTourMatchAllData(int actype, int actyId, int index, Action<bool, string>? callback) => Ask(new TourMatchBody($"{actyId}", actype, index), callback);

    /// <summary>The podium, and the board below it.</summary>
    public static void GetTourMatchAllData2(int actype, int actyId, Action<bool, string>? callback) => Ask(new TourMatchBody2($"{actyId}", actype), callback);

    public static void UploadDressUpData(int actype, int actyId, string dressdata, Action<bool> callback) =>
        HttpRequestTool.SendMessage(new UploadDressUpDataBody($"{actyId}", actype, dressdata), text => callback(JsonTree.Parse(text)["code"].Is(0)), error =>
        {
            DebugUtil.LogError(error);
            callback(false);
        });

    public static void GetDressUpData(int actype, int actyId, Action<bool, string> callback) =>
        HttpRequestTool.SendMessage(new DressUpDataBody($"{actyId}", actype), text => callback(JsonTree.Parse(text)["code"].Is(0), text), error =>
        {
            DebugUtil.LogError("GetDressUpData, jsonData is error, result == false, error == " + error);
            callback(false, error);
        });

    public override void Send(TourMatchSynScoreBody body, Action? callback = null)
    {
        isVerify = false;
        base.Send(body, callback);
    }

    protected override void Accepted() => isVerify = IsEmpty;

    protected override TourMatchSynScoreBody Read(JsonTree stored) => new(
        stored["score"].Int, stored["activity_id"].Text, stored["activity_type"].Int, stored["levelType"].Int, stored["level"].Int, stored["tickets"].Int);

    protected override (string, int, int) Describe(TourMatchSynScoreBody body) => (body.activity_id, body.levelType, body.level);

    /// <summary>Nothing is asked before the events' configuration is here.</summary>
    static void Ask(Body request, Action<bool, string>? callback)
    {
        if (!GMManager.TableIsInit(nameof(GMTable.ActivityConfig)))
            return;

        HttpRequestTool.SendMessage(request, text =>
        {
            var isGood = JsonTree.Parse(text)["code"].Is(0);
            callback?.Invoke(isGood, isGood ? text : "");
        }, error =>
        {
            DebugUtil.LogError(error);
            callback?.Invoke(false, "");
        });
    }
}
