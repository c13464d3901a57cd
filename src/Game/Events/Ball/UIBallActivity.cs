using System.Numerics;

namespace Petalwheel.Events;

/// <summary>The page of the race: who is where, and the gifts below their marks on the way. Before it begins, the player chooses a runner.</summary>
public sealed class UIBallActivity : BaseActivityEntry<IRace>
{
    /// <summary>How far one goes from the start to the end, and how far apart the runners' lanes are.</summary>
    public float length = 540, lane = 116;

    [Bind("Time/Text")] UICountDown countDown = null!;
    [Bind("Help")] Button helpBtn = null!;
    [Bind("Play")] SceneObject gotoLevelObj = null!;
    [Bind("Field")] SceneObject mainNode = null!;
    [Bind("Field/Runner")] BallPlayerItem runnerTemplate = null!;
    [Bind("Field/Gift")] BallRewardItem giftTemplate = null!;
    [Bind("Choice")] UIBallSelect ballselect = null!;

    [NotCopied] readonly List<BallPlayerItem> playerBallItems = [];
    [NotCopied] readonly List<BallRewardItem> ballRewardItems = [];

    public IRace Race => Logic;

    protected override void OnOpen()
    {
        base.OnOpen();
        LayOut();
        if (Race.TryGetActivity(out var run))
            countDown.SetData(run.activity_end, EndPlay, isServerTime: !Race.IsLocal);

        Race.UpdPlayerProcess(completeLevel: false);
        ShowMain(!Race.ShouldShowBallNotifyTip);
    }

    /// <summary>The runner moves on to where the player is now, and there the gift opens.</summary>
    protected override void OnSeen()
    {
        var place = Race.GetProcessList().FirstOrDefault();
        Race.Seen = place;
        playerBallItems[0].GoOn(Way(place), OpenGift);
    }

    /// <summary>Shows the race, or the choice of a runner.</summary>
    public void ShowMain(bool showRace)
    {
        mainNode.Active = showRace;
        ballselect.Object.Active = !showRace;
        if (!showRace)
            ballselect.Init(this);

        var (names, places, end) = (Race.GetBallTextureList(), Race.GetProcessList(), Race.GetEndPointLevelNum);
        for (var i = 0; i < playerBallItems.Count; i++)
        {
            var place = places.ElementAtOrDefault(i);
            playerBallItems[i].SetData(names[i], place, Way(i == 0 ? Race.Seen ?? place : place), isOwn: i == 0);
        }

        gotoLevelObj.Active = showRace && Race.IsOpen && places.FirstOrDefault() < end;
    }

    void OpenGift()
    {
        var reached = ballRewardItems.FindLast(static gift => gift.IsReached);
        var rewards = Race.GetRewards();
        ballRewardItems.ForEach(static gift => gift.SetRewardState());
        if (reached is not null)
            ShowReward(rewards, reached.Place.Position);
    }

    void LayOut()
    {
        runnerTemplate.Object.Active = giftTemplate.Object.Active = false;
        foreach (var row in Race.Rows)
        {
            var gift = giftTemplate.Object.Copy(mainNode);
            (gift.Active, gift.Name) = (true, $"Gift {row.Id}");
            gift.Box.AnchoredPosition += new Vector2(Way(row.ProcessNum), 0);
            ballRewardItems.Add(gift.Get<BallRewardItem>()!);
            ballRewardItems[^1].SetData(row, Race);
        }

        foreach (var _ in Race.GetBallTextureList())
        {
            var runner = runnerTemplate.Object.Copy(mainNode);
            runner.Active = true;
            runner.Box.AnchoredPosition -= new Vector2(0, lane * playerBallItems.Count);
            playerBallItems.Add(runner.Get<BallPlayerItem>()!);
        }
    }

    float Way(int place) => length * place / Race.GetEndPointLevelNum;

    void EndPlay()
    {
        countDown.SetEndText("EventEnded");
        gotoLevelObj.Active = false;
    }

    void OnClickHelp() => UIUnlockTip.Open(LanguageTool.Get(Race.HelpDesc), helpBtn);

    /// <summary>What the last gift holds.</summary>
    void OnClickPreview() => Previews.Show(Race.Rows[^1].Reward);

    void GoToLevel() => Race.EnterLevel();
}
