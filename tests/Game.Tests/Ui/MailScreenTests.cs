/*
 * Drives the mail box and its screens through a TestGame. Letters are put in with AddNewMail and
 * opened in UIMailDetail, from the list, from the main view or from the envelope. Buttons are then
 * pressed by path, and the tests read goods, saved mail data and visible screens. The constructor
 * initialises storage before the activities, and a fresh game is built for each case and disposed
 * after it. Game time moves only through game.Run and its kin, so an assertion right after a press
 * sees the state before any flight has had its seconds.
 */
using Petalwheel.Events;
using Petalwheel.Tables;
using Petalwheel.Tasks;

namespace Petalwheel.Tests.Ui;

public sealed class MailScreenTests : IDisposable
{
    const int Gift = 6, News = 2;

    readonly TestGame game = new();

    public MailScreenTests()
    {
        StorageManager.Instance.Init();
        ActivityManager.Init();
        game.Root = game.Screens.Object;
        UICommonLogic.Instance.Init();
    }

    /// <summary>
    /// Looked up anew on each use, so Box and Player follow whatever the managers hold after a
    /// Refresh.
    /// </summary>
    static MailLogic Box => ActivityManager.Instance.MailLogic;
    static UserInfo Player => DataManager.userInfo;

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_lies_in_a_letter_is_paid_once_and_saved_before_it_flies()
    {
        Box.AddNewMail(Gift);
        var letter = Box.ReadMail()!;
        // Fetched before anything is taken, so that the end of the test can offer the box a record
        // that dates from before the payment.
        var history = Box.GetSortedLocalMailData()[0];
        game.Show(UIModuleEnum.UIMailDetail, letter);

        game.Press("Letter/Buttons/BtnGet");

        Assert.Equal(50, Player.GetGoodsCount(Table.GoodsId.Coin));
        // This test saves nothing itself. That the same 50 coins and the empty MailData are still
        // there after Refresh shows that the press stored both, before game.Run(4) gives the
        // flight its time.
        StorageManager.Instance.Refresh();
        Assert.Equal((50, 0), (Player.GetGoodsCount(Table.GoodsId.Coin), StorageManager.User.MailData.Count));

        // The second press finds a letter already paid: it closes the screen and the count must
        // stay at 50 instead of going to 100.
        game.Press("Letter/Buttons/BtnGet");
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIMailDetail));
        game.Run(4);

        // Another device may still show it as it was.
        Assert.False(Box.TakeRewards(history, isFromMailListUI: true));
        Assert.Equal(50, Player.GetGoodsCount(Table.GoodsId.Coin));
    }

    [Fact]
    public void A_box_in_a_letter_is_unpacked_before_the_player()
    {
        Box.AddNewMail(new MailData(0, "", "", "", [new(Table.GoodsId.Gift, 1, 12004)]));
        game.Show(UIModuleEnum.UIMailDetail, Box.ReadMail());
        game.Press("Letter/Buttons/BtnGet");
        // Read straight after the press: 60 coins and one piece of goods 103 are owned before the
        // reward screen has appeared.
        Assert.Equal((60, 1), (Player.GetGoodsCount(Table.GoodsId.Coin), Player.GetGoodsCount(103)));

        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGetReward), "what was in it");
        game.TurnTo(UIModuleEnum.UIGetReward);
        Assert.Equal(2, game.Find("RewardPanel/PageView/Viewport/Content").Children.Count);
        // The coins are owned and pending at once. GetGoodsCount has had them since the press,
        // while GetPending keeps all 60 until they have flown.
        Assert.Equal(60, Player.GetPending(Table.GoodsId.Coin));
    }

    [Fact]
    public void A_letter_speaks_the_language_that_is_chosen_when_it_is_read()
    {
        // Title, text and sender are keys and the 3 is kept beside them, so the sentence can be
        // put together when the letter is opened.
        Box.AddNewMail(new MailData(7, "Rank_Mail_Title", "TourMatch_mail", "Rank_Mail_Sender", []) { Values = ["3"] });
        // Saving and reloading before the language changes proves that keys and values survive
        // storage, not a text finished in the old language.
        StorageManager.Instance.SaveToLocal(null);
        StorageManager.Instance.Refresh();
        LanguageTool.SetLangType(LangType.CHN);

        game.Show(UIModuleEnum.UIMailDetail, Box.ReadMail());

        Assert.Contains("第3名", game.TextOf("Letter/Pocket/Paper/Scroll"));
    }

    [Theory]
    [InlineData(News, MailDetailOpenState.OpenedAndGotReward, 0)]
    [InlineData(Gift, MailDetailOpenState.OpenedButNotgetReward, 1)]
    public void A_letter_that_is_put_away_waits_only_with_something_in_it(int id, MailDetailOpenState state, int pending)
    {
        Box.AddNewMail(id);
        game.Show(UIModuleEnum.UIMailDetail, Box.ReadMail());

        game.Press("Letter/Close");
        game.Run(1);

        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIMailDetail));
        // Nothing is unread in either case, as closing counts as reading. Only the letter with
        // goods keeps its entry in MailData: 0 for News, 1 for Gift.
        Assert.Equal((0, pending), (Box.GetUnReadMail(), StorageManager.User.MailData.Count));
        Assert.Equal((int)state, Box.GetSortedLocalMailData()[0].openState);
    }

    [Fact]
    public void The_envelope_of_the_theme_takes_a_second_to_open()
    {
        EventRehearsal.Begin(ActivityManager.Instance.ThemeActivity);
        Box.AddNewMail(6);
        game.Show(UIModuleEnum.UIReceiveNewMail, 6);
        game.Run(1);
        game.Press("Btn");
        // The envelope is pressed once; after 0.8 seconds the letter must still be hidden, and
        // after 1.2 it is there and the envelope is gone.
        game.Run(0.8);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIMailDetail));
        game.Run(0.4);
        Assert.Equal((true, false), (game.Screens.IsUIVisible(UIModuleEnum.UIMailDetail), game.Screens.IsUIVisible(UIModuleEnum.UIReceiveNewMail)));
    }

    /// <summary>Letters with which a player is helped: they hold no goods that could fly.</summary>
    [Fact]
    public void A_letter_can_set_a_players_progress_right()
    {
        // Entries are parted by semicolons and each is an id and a value. Here -1:10007 makes task
        // 10006 count as finished, and -2:30 sets the level to 30.
        Box.AddNewMail(new MailData(7, "", "", "-1:10007;-2:30", ""));
        game.Show(UIModuleEnum.UIMailDetail, Box.ReadMail());
        game.Press("Letter/Close");
        game.Run(1);
        // Closing the letter only reads it; the progress changes when BtnGet is pressed.
        Assert.False(DataManager.taskInfo.TaskIsFinshed(10006));

        game.Show(UIModuleEnum.UIMailDetail, Box.GetSortedLocalMailData()[0], true);
        game.Press("Letter/Buttons/BtnGet");

        Assert.Equal((true, 30), (DataManager.taskInfo.TaskIsFinshed(10006), Player.Level));
        Assert.Empty(StorageManager.User.MailData);
    }

    [Fact]
    public void Furniture_from_a_letter_is_chosen_where_its_piece_is_built()
    {
        var lamp = Table.MapObj.Get("HallLamp")!;
        // The tasks of the lamp are entered first, because the style is to be selected on a piece
        // that is already built.
        foreach (var task in lamp.TaskIds)
            TaskInfo.forceAddTaskID(task);

        // Goods are written as kind, count and a third value, which here names style 2 of the
        // lamp's skin. GetSkinIndex must then return that same 2.
        Box.AddNewMail(new MailData(7, "", "", $"{Table.GoodsId.Skin}:1:{DataTransfer.SkinStyleId(lamp.SkinId, 2)}", ""));
        Box.TakeRewards(Box.ReadMail()!, isFromMailListUI: false);

        Assert.Equal(2, Player.GetSkinIndex(lamp.SkinId));
    }

    [Fact]
    public void The_list_follows_what_is_done_with_its_letters()
    {
        Box.AddNewMail(News);
        // Gives the two letters different arrival times before the test relies on which of them is
        // Cell 0 and which is Cell 1.
        game.DeviceTime += TimeSpan.FromHours(1);
        Box.AddNewMail(Gift);
        game.Show(UIModuleEnum.UIMailListNew);
        Assert.Equal("Dress up the villa!", game.TextOf("Bg/Rows/Container/Cell 0/Title"));

        game.Press("Bg/Rows/Container/Cell 1");
        Read("Letter/Buttons/BtnGet");
        Assert.False(game.Shows("Bg/Rows/Container/Cell 1/Dot"));

        // The letter has kept its place after being read, so the same cell opens it again, now to
        // be deleted.
        game.Press("Bg/Rows/Container/Cell 1");
        Read("Letter/Buttons/FromMailList/Delete");
        Assert.Single(Box.GetLocalMailData());
        // The deleted letter had been read, so the one left over is the one that still counts as
        // unread.
        Assert.Equal(1, Box.GetUnReadMail());
    }

    [Fact]
    public void The_button_on_the_main_view_stays_until_the_last_letter_is_read_and_then_flies_to_the_settings()
    {
        Player.Level = Table.UnlockConfig.MainUI_Mail + 1;
        Box.AddNewMail(News);
        game.Loop.Scenes.Load("Main");
        game.Frame();
        var view = game.Show(UIModuleEnum.UIMainGameView).Object;
        var button = view.GetAllBelow<SideButtonEmail>().Single();
        Assert.True(button.IsShown);
        // Comes while the view is open; the badge must say 2 without the view being shown again.
        Box.AddNewMail(News);
        Assert.Equal("2", game.TextOf("RightPouchBg/Viewport/RightToolBtns/EmailBtnContent/EmailBtn/Badge/Text"));

        game.Run(1);
        game.Press("RightPouchBg/Viewport/RightToolBtns/EmailBtnContent/EmailBtn");
        Read("Letter/Buttons/BtnGet");
        Assert.Equal(1, Box.GetUnReadMail());
        // The button is not pressed a second time: after the first letter is done, the next unread
        // one opens by itself.
        Read("Letter/Buttons/BtnGet");

        game.Run(1);
        // One second after the last letter the button is still there; it may go only within the
        // six seconds that follow.
        Assert.True(button.IsShown);
        game.Run(6);
        Assert.False(button.IsShown);
        Assert.False(Box.MailIconEnQueFly);
    }

    void Read(string with)
    {
        // TurnTo moves game.Root to the letter. The old root is put back at the end, so that
        // callers can go on with paths of the screen below.
        var below = game.Root;
        game.Run(1.5);
        game.TurnTo(UIModuleEnum.UIMailDetail);
        game.Press(with);
        game.Run(2);
        game.Root = below;
    }
}
