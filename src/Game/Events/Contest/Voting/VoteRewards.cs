/*
 * Keeps two daily counters and their rewards: votes lead through the steps of a reward table, and
 * levels won are exchanged for tickets. Progress is not stored here but worked out at each Refresh
 * from the day's counts and from what Record says was already taken. The two buttons check the
 * same figures again before they pay, then call Refresh so that texts, bars and icons follow.
 * Whoever changes votes or levels elsewhere has to call Refresh to have it shown.
 */
namespace Petalwheel.Events;

/// <summary>What the day's votes pay, and the tickets that the day's levels pay.</summary>
public sealed class VoteRewards : Component
{
    const double ShakeSeconds = 0.5;
    const float ShakeDegrees = 12, Ready = 1.1f;

    [Bind("get_reward_tips")] SceneObject voteTips = null!;
    [Bind("get_reward_tips/txt_progress")] Text voteTimesText = null!;
    [Bind("get_reward_tips/img_process")] Slider voteProcessImage = null!;
    /// <summary>
    /// Sits on the same object as voteTips, so hiding the tip takes the button away too.
    /// </summary>
    [Bind("get_reward_tips")] Button getRewardButton = null!;
    [Bind("get_reward_tips/icon_gift")] Picture giftIcon = null!;
    [Bind("pass_level_tips")] SceneObject passLevelObject = null!;
    [Bind("pass_level_tips/txt_progress")] Text passLevelText = null!;
    [Bind("pass_level_tips/img_process")] Slider passLevelProcessImage = null!;
    [Bind("pass_level_tips")] Button addVotingTicketButton = null!;
    [Bind("pass_level_tips/icon_Ticket")] Picture ticketIcon = null!;

    [NotCopied] Tween getRewardTweenerButton;

    static StorageDictionary<string, int> Record => StorageManager.User.CDRecord;

    /// <summary>The step that the player is on; none when the day has no more.</summary>
    static TableAvatarVoteReward? NextReward => Table.AvatarVoteReward.GetAll().ElementAtOrDefault(Taken + 1);

    /// <summary>
    /// List index of the last step taken, -1 for none. Then the next step is index 0, and
    /// VotesOfStep finds no earlier step and subtracts 0.
    /// </summary>
    static int Taken => Record.GetValueOrDefault(AvatarLeaderboardActivityLogic.DAILY_REWARDED_LEVEL, -1);

    /// <summary>The votes since the last step that was taken.</summary>
    static int VotesOfStep => AvatarLeaderboardActivityLogic.GetDailyVoteTimes() - (Table.AvatarVoteReward.GetAll().ElementAtOrDefault(Taken)?.TotalVoteTimes ?? 0);

    public void Refresh()
    {
        RefreshVoteReward();
        RefreshVoteTicket();
    }

    protected override void OnCreated()
    {
        getRewardButton.Clicked += OnBtnGetRewardClick;
        addVotingTicketButton.Clicked += OnBtnExchangeVoteTickClick;
    }

    void RefreshVoteReward()
    {
        // With 13 votes today and a last step whose total is 10, this is 3; if the next step needs
        // 5, the text reads 3/5 and the bar stands at 0.6.
        var have = VotesOfStep;
        voteTips.Active = NextReward is not null;
        if (NextReward is not { VoteTime: var need })
            return;

        var isReady = have >= need;
        voteTimesText.Value = $"{have}/{need}";
        // The cast avoids whole-number division, which would leave the bar at 0 until the step is
        // full. The bar stops at 1, while the text may read 7/5.
        voteProcessImage.Value = Math.Min(1, (float)have / need);
        CommonUtil.SetImgGray(giftIcon, !isReady);
        giftIcon.Place.LocalScale = System.Numerics.Vector3.One * (isReady ? Ready : 1);
        Shake(isReady);
    }

    void Shake(bool isReady)
    {
        // Refresh comes often; a shake that already runs is left alone instead of starting over.
        if (isReady == getRewardTweenerButton.IsAlive)
            return;

        getRewardTweenerButton.Kill();
        // Starts at one end of the swing, so that the tween to the other end and back is even
        // around the upright. When not ready the icon is set straight.
        giftIcon.Place.LocalTurn = new(0, 0, isReady ? -ShakeDegrees : 0);
        if (isReady)
            getRewardTweenerButton = giftIcon.Object.TurnTo(new System.Numerics.Vector3(0, 0, ShakeDegrees), ShakeSeconds).With(Ease.InOutSine).ThereAndBack();
    }

    void OnBtnGetRewardClick()
    {
        // The button can be pressed before the step is full, so the votes are checked here. The
        // step is held in a variable because NextReward moves on once the record is written.
        if (NextReward is { } step && VotesOfStep >= step.VoteTime)
        {
            // Taken reads this as a list index, so ids have to count from 1 in table order: id 1
            // is stored as 0, and index 1 comes next. Written before the reward is given, so the
            // same step is not paid twice.
            Record[AvatarLeaderboardActivityLogic.DAILY_REWARDED_LEVEL] = step.Id - 1;
            DataManager.userInfo.Give(step.RewardInfo, []);
            AvatarLeaderboardActivityLogic.ShowReward(step.RewardInfo, null);
        }

        Refresh();
    }

    void RefreshVoteTicket()
    {
        var (levels, perTicket) = LevelsForTickets();
        passLevelObject.Active = perTicket > 0;
        if (perTicket == 0)
            return;

        passLevelText.Value = $"{levels}/{perTicket}";
        passLevelProcessImage.Value = Math.Min(1, (float)levels / perTicket);
        CommonUtil.SetImgGray(ticketIcon, levels < perTicket);
    }

    /// <summary>Levels that have not been paid for, and how many a ticket takes: 0 when the day has no more tickets.</summary>
    static (int Levels, int PerTicket) LevelsForTickets()
    {
        var (most, perTicket) = (Table.GameConst.AVATARLEADERBOARD_DAILY_MAX_PASS_LEVEL_COUNT, Table.GameConst.AVATARLEADERBOARD_DAILY_PASSLEVEL_TO_TICKET);
        // Levels beyond the daily limit earn nothing.
        var passed = Math.Min(most, AvatarLeaderboardActivityLogic.GetDailyPassLevelCount());
        var taken = Record.GetValueOrDefault(AvatarLeaderboardActivityLogic.DAILY_EXCHANGE_TICKET_COUNT);
        // The test for 0 or less comes first and guards the division. With a limit of 10 and 3
        // levels a ticket, the day has 3 tickets; after 8 levels and 2 tickets, 8 - 6 leaves 2 of
        // 3.
        return perTicket <= 0 || taken >= most / perTicket ? (0, 0) : (Math.Max(0, passed - taken * perTicket), perTicket);
    }

    static void OpenEnterLevelTips() => UIManager.Instance.ShowUI(UIModuleEnum.UINotEnoughVotingTimesTips);

    void OnBtnExchangeVoteTickClick()
    {
        var (levels, perTicket) = LevelsForTickets();
        // When the day has no more tickets both values are 0, and the second test alone would
        // pass.
        if (perTicket > 0 && levels >= perTicket)
        {
            AvatarLeaderboardActivityLogic.Instance.ExchangeTicket();
            UITopBar.Instance.Fly(new TopBarFlyData(ticketIcon.Place.Position, Table.GoodsId.AvatarLeaderboardTicket, 1));
        }
        else
        {
            OpenEnterLevelTips();
        }

        Refresh();
    }
}
