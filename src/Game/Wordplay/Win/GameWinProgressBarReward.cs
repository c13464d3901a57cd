/*
 * Finds the first gift row at or after the level won and hands its range to the base class, which
 * fills the bar. Trigger then opens the box, and the bar moves on once that is closed.
 * LevelGift.Give has already paid the goods, so nothing is paid here.
 */
namespace Petalwheel.Wordplay;

/// <summary>Leads to the next gift of the story, and opens the one that was just reached.</summary>
public sealed class GameWinProgressBarReward : GameWinProgressBar
{
    [Bind("Icon")] Button showRewardBtn = null!;

    [NotCopied] LevelGift? gift;

    /// <summary>What the bar leads to.</summary>
    [NotCopied] List<Goods> showDetail = [];

    protected override string Title => "Win_NextGift";

    public override bool IsEnable => base.IsEnable && LevelGift.IsOpen(DataManager.userInfo.Level - 1);

    public override void Init(int curLevel)
    {
        base.Init(curLevel);
        var rows = Table.LevelProgressRewards.GetAll();
        var at = rows.FindIndex(row => row.Level >= curLevel);
        if (!IsEnable || at < 0)
            return;

        // At the last row next is that row again, so NextProgress finds no higher level and leaves
        // the bar full.
        var next = rows[Math.Min(at + 1, rows.Count - 1)];
        gift = LevelGift.Of(curLevel);
        (showDetail, _nextPoints) = ((gift is null ? rows[at] : next).Awards, next.Level);
        if (gift is not null)
            CalmVisit.NoteShown();

        // With gifts at 5 and 10 and level 7 won, the bar starts at (6 - 5) / 5 = 0.2 and fills to
        // 0.4.
        InitData(curLevel, rows[at].Level, at == 0 ? 0 : rows[at - 1].Level, null);
    }

    protected override void OnCreated() => showRewardBtn.Clicked += ShowRewardDetail;

    protected override void Trigger(Action? callback)
    {
        if (gift is null || !IsEnable || UIGetReward.OpenBox(gift.Goods, Icon.Place.Position) is not { } box)
        {
            callback?.Invoke();
            return;
        }

        box.closedEvent += callback;
        box.closedEvent += NextProgress;
    }

    void ShowRewardDetail() => UIReward.Open(showDetail, Icon.Place.Position, Icon.Box.Width / 2, isBeside: true);
}
