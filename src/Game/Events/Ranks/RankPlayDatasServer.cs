namespace Petalwheel.Events;

/// <summary>The first three of a competition with the outfits they show, as the server tells them.</summary>
public sealed class RankPlayDatasServer
{
    public MyOwn own = new();
    public List<RankPlayData2> dressup_list = [];
    public int code;
    public string name = "";

    /// <summary>Reads the texts within the reply.</summary>
    public void Parse()
    {
        own.Parse();
        dressup_list.ForEach(static row => row.Parse());
    }
}

/// <summary>Where this game's player stands.</summary>
public sealed class MyOwn
{
    public int rank;
    public string userinfo = "";
    public int score;

    [NotSaved] public RankUserInfo1? Userinfo { get; private set; }

    public void Parse() => Userinfo = RankList.ReadCard<RankUserInfo1>(userinfo);
}

/// <summary>One who stands on the podium.</summary>
public sealed class RankPlayData2
{
    public int rank;
    public string userinfo = "";
    public int score;
    public List<string>? dressups;

    [NotSaved] public RankUserInfo1? Userinfo { get; private set; }

    /// <summary>The newest first.</summary>
    [NotSaved] public List<PlayPlayerData>? Dressups { get; private set; }

    public void Parse()
    {
        Userinfo = RankList.ReadCard<RankUserInfo1>(userinfo);
        Dressups = dressups?.Select(RankList.ReadCard<PlayPlayerData>).OfType<PlayPlayerData>().ToList();
    }

    /// <summary>Puts an outfit before all others.</summary>
    public void Show(PlayPlayerData outfit) => (Dressups ??= []).Insert(0, outfit);
}
