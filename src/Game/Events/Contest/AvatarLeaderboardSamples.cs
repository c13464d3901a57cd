/*
 * Opens the contest's screens with made-up data for the sample tool. Nearly all samples go through
 * Open, which begins a rehearsal of the event, writes the player's state into storage, shows the
 * main screen and then switches to the wanted panel. Samples that need more add it around that
 * call: stored votes and a candidate before it, board rows or a button press after it.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class AvatarLeaderboardSamples
{
    const string Screen = "Activity/AvatarLeaderboard/UIAvatarLeaderboardMain";

    static AvatarLeaderboardActivityLogic Contest => ActivityManager.Instance.LeaderboardLogic;

    [Sample(Screen)]
    static void Main() => Open(AvatarLeaderboardPanel.MAIN);

    [Sample(Screen + "/Dressing")]
    static void Dressing() => Open(AvatarLeaderboardPanel.DRESSING);

    [Sample(Screen + "/Voting")]
    static void Voting()
    {
        EventRehearsal.Begin(Contest);
        // Stored under the current account and contest ID, so the rehearsal has to begin first.
        // RequestVotingPlayer then finds this outfit and does not ask the server.
        AvatarLeaderboardActivityLogic.SerializeVotingPlayer(Somebody(1, "Marlow", 214, "10004,110021,120000,20003,70003,160003,170003,200022"));
        // DailyVote only raises the day's count; no ticket is spent and nothing is sent.
        for (var vote = 0; vote < 6; vote++)
            AvatarLeaderboardActivityLogic.DailyVote();

        Contest.OnLevelSuccessed();
        Open(AvatarLeaderboardPanel.VOTING);
    }

    [Sample(Screen + "/Board")]
    static void Board()
    {
        var screen = Open(AvatarLeaderboardPanel.BILLBOARD);
        string[] names = ["Odette", "Fennel", "小满", "Ivo", "Lotte", "Runa", "Tansy"];
        // Show ignores rows while the panel is not active, so the board is opened first. As page
        // 1, places 1 to 3 go to the podium and the other four to the list, with likes falling
        // from 412 to 226. An answer for page 1 that comes later is dropped, because that page is
        // already counted.
        screen.Object.Child("LeaderboardPanel")!.Get<AvatarLeaderboardBillboardPanel>()!.Show([.. names.Select(static (name, place) => Somebody(place + 1, name, 412 - 31 * place, "10001,40001,50001,70001"))]);
    }

    [Sample(Screen + "/Prizes")]
    static void Prizes() => Open(AvatarLeaderboardPanel.BILLBOARD).Object.Child("LeaderboardPanel/Sheet/btn_showreward")!.Get<Button>()!.Press();

    [Sample(Screen + "/MoreVotes")]
    static void MoreVotes()
    {
        // Leaves the voting panel open, over which the ticket bar is then tapped.
        Voting();
        TopBarAvatarleaderboardTicket.OnTopBarClick!();
    }

    [Sample("Tips/UIAvatarleaderboardEnterlevel")]
    static void PlayForVotes() => UIManager.Instance.ShowUI(UIModuleEnum.UINotEnoughVotingTimesTips);

    [Sample("UITipActivity/Contest")]
    static void Announcement()
    {
        EventRehearsal.Begin(Contest);
        Contest.TryGetActivity(out var run);
        UIManager.Instance.ShowUI(nameof(UITipActivity), UITipActivity.About(Contest.Title, Contest.Config!.AnnouncementText, run, null, Contest.Config.AnnouncementPicture));
    }

    /// <summary>The day's tickets have been given and everything is explained, so that nothing lies over the panel.</summary>
    static UIAvatarLeaderboardMain Open(AvatarLeaderboardPanel panel)
    {
        EventRehearsal.Begin(Contest);
        // With today's time stored, CheckCanRefillDailyFreeTickets returns false.
        StorageManager.User.CDRecord[AvatarLeaderboardActivityLogic.FREE_TICKET_TIME] = SystemClock.ServerTime;
        (DataManager.userInfo.AvatarLeaderboardTicket, DataManager.userInfo.HeadIconID, DataManager.userInfo.NickName) = (5, 1, "Marigold");
        // SelfAvatarLeaderboardData falls back on this outfit until the server has told the
        // player's own.
        StorageManager.User.RoleUseAvatar[UserInfo.Heroine] = "10001,40001,50001,70001,170001,";
        foreach (var guide in (int[])[10023, 10024, 10025])
            GuideMananger.Instance.AddGuideId(guide);

        var screen = UIManager.Instance.ShowUI<UIAvatarLeaderboardMain>(Screen)!;
        if (panel != AvatarLeaderboardPanel.MAIN)
            screen.OnOpenSubPanel(panel);

        return screen;
    }

    /// <summary>
    /// The place doubles as PlayerID, which keeps the rows apart when one is selected. Icons run
    /// from 1 to 6: place 5 gets 6, place 6 gets 1.
    /// </summary>
    static AvatarLeaderboardData Somebody(int place, string name, int likes, string outfit) =>
        new() { PlayerID = $"{place}", PlayerRank = place, PlayerNickName = name, PlayerVotingCount = likes, PlayerIcon = $"{1 + place % 6}", PlayerAvatarInfo = outfit };
}
