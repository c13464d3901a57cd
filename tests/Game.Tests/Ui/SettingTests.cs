/*
 * Works the switches, buttons and fields of the settings, portrait and name screens and checks
 * what ends up in the player's data, the stored user settings and the sound settings. Paths such
 * as "Bg/Close" are looked up below the screen the game currently points to; Show moves that
 * pointer to the screen it opens, and TurnTo moves it to one that was opened by something else.
 * Storage is initialised before the player's values are set, and the screens are brought up last.
 */
using Petalwheel.Sdk;

namespace Petalwheel.Tests.Ui;

public sealed class SettingTests : IDisposable
{
    readonly TestGame game = new();

    public SettingTests()
    {
        // Level 12 and portrait 1 are the starting values that later checks rely on, such as the
        // level text and the portrait that a tap on a locked one leaves alone.
        StorageManager.Instance.Init();
        (Player.Level, Player.HeadIconID) = (12, 1);
        game.Loop.Modules.Add(ZQDSdk.ModuleClass, new DataModule());
        // The value is thrown away; the property is read for its effect, so that the screens exist
        // before a test asks for them.
        _ = game.Screens;
    }

    static UserInfo Player => DataManager.userInfo;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_switch_is_saved_as_it_is_turned()
    {
        // Reminders must start switched on and allowed, because each switch is pressed just once
        // and is expected to end up off.
        StorageManager.User.OpenNotification = true;
        game.Loop.Reminders.Permission = ReminderPermission.Allowed;
        game.Show(UIModuleEnum.UIMainGameSetting);
        foreach (var name in (string[])["Sounds/Music", "Sounds/Sound", "Choices/Reminders", "Choices/Sharing"])
            game.Press($"Bg/Cards/{name}/Switch");

        // Sharing is stored the other way round: turning the switch off sets IsOpenDoNotSend to
        // true.
        Assert.Equal((false, false, false, true), (SoundPlay.isMusicOpen, SoundPlay.isSoundOpen, StorageManager.User.OpenNotification, StorageManager.User.IsOpenDoNotSend));
        game.Press("Bg/Close");
        game.Run(1);
        // Opening the screen again shows that the switch is set from the saved value and not just
        // left as it was pressed.
        game.Show(UIModuleEnum.UIMainGameSetting);
        Assert.False(game.Find("Bg/Cards/Sounds/Music/Switch").Get<Toggle>()!.IsOn);
    }

    /// <summary>
    /// A player who was never asked is led to the screen that asks; one who refused stays on the
    /// settings. In both cases the switch shows off although the stored wish is on, and the press
    /// leaves that wish untouched.
    /// </summary>
    [Theory]
    [InlineData(ReminderPermission.NotAsked, "UILocalNotification")]
    [InlineData(ReminderPermission.Refused, UIModuleEnum.UIMainGameSetting)]
    public void The_switch_for_reminders_stays_off_while_none_can_come(ReminderPermission permission, string shown)
    {
        StorageManager.User.OpenNotification = true;
        game.Loop.Reminders.Permission = permission;
        game.Show(UIModuleEnum.UIMainGameSetting);
        game.Press("Bg/Cards/Choices/Reminders/Switch");
        game.Run(1);

        Assert.False(game.Find("Bg/Cards/Choices/Reminders/Switch").Get<Toggle>()!.IsOn);
        Assert.True(game.Screens.IsUIVisible(shown));
        Assert.True(StorageManager.User.OpenNotification);
    }

    [Theory]
    [InlineData("No", false)]
    [InlineData("Yes", true)]
    public void Sharing_begins_again_only_with_a_yes(string answer, bool shares)
    {
        // Sharing starts switched off, so the press asks for it to begin and UIATT opens first.
        // Only "Yes" turns the switch on and clears the stored flag, which is why the two expected
        // values are opposites.
        StorageManager.User.IsOpenDoNotSend = true;
        game.Show(UIModuleEnum.UIMainGameSetting);
        game.Press("Bg/Cards/Choices/Sharing/Switch");
        game.Run(1);
        game.TurnTo(UIModuleEnum.UIATT);
        game.Press("Bg/Buttons/" + answer);
        game.Run(1);
        game.TurnTo(UIModuleEnum.UIMainGameSetting);
        Assert.Equal((shares, !shares), (game.Find("Bg/Cards/Choices/Sharing/Switch").Get<Toggle>()!.IsOn, StorageManager.User.IsOpenDoNotSend));
    }

    [Theory]
    [InlineData(false, "Bg/Cards/Player/Name")]
    [InlineData(true, "Bg/Name/Text")]
    public void A_name_with_signs_of_the_markup_is_shown_as_typed(bool isProfile, string label)
    {
        // Holds a tag in angle brackets and a sign in square brackets. Both must reach the label
        // as plain letters on either screen.
        Player.NickName = "<size=99>[p_0]";
        game.Show(() => isProfile ? UIProfileSetting.Open() : game.Screens.ShowUI(UIModuleEnum.UIMainGameSetting));

        Assert.Equal("<size=99>[p_0]", game.Find(label).Get<Text>()!.Shown);
    }

    [Fact]
    public void Another_language_is_spoken_at_once_and_everywhere()
    {
        game.Show(UIModuleEnum.UIDailySign);
        // Opened and closed once in the old language, so that the last check also covers a screen
        // that was already used before the change.
        game.Screens.HideUI(UIModuleEnum.UIDailySign, immediately: true);
        game.Show(UIModuleEnum.UIMainGameView);
        var view = game.Root!;
        game.Run(1);
        game.Show(UIModuleEnum.UIMainGameSetting);
        // No time runs between this choice and the checks below, so the open screen must change
        // its texts at once.
        game.Find("Bg/Cards/Language/Choice").Get<DropDown>()!.Value = 1;

        Assert.Equal(("设置", "第12关"), (game.TextOf("Bg/Ribbon/Text"), game.TextOf("Bg/Cards/Player/Level")));
        Assert.StartsWith("编号", game.TextOf("VersionText"), StringComparison.Ordinal);
        // Points back at the main view, which was opened before the settings, to check that its
        // texts have changed as well.
        game.Root = view;
        Assert.Equal("第12关", game.TextOf("BottomBtns/PlayBtnContent/PlayBtn/Text"));
        Assert.Contains(game.Show(UIModuleEnum.UIDailySign).Object.GetAllBelow<Text>(), static text => text.Value == "第1天");
    }

    [Fact]
    public void A_portrait_is_chosen_by_a_tap_unless_it_is_locked()
    {
        const string page = "Bg/Pages/Viewport/Content/Page/";
        game.Screens.Object.Get<UICommonLogic>()!.Init();
        Assert.True(DataManager.ProfileInfo.IsShowRed(4));
        var screen = game.Show(static () => UIProfileSetting.Open());
        // This portrait is locked, so the tap must leave portrait 1 in place.
        game.Press(page + "Head9");
        Assert.Equal(1, Player.HeadIconID);

        game.Press(page + "Head3");
        Assert.Equal(3, Player.HeadIconID);
        Assert.True(game.Shows(page + "Head3/Image_Gou"));
        Assert.False(game.Shows(page + "Head1/Image_Gou"));

        screen.Hide();
        game.Run(1);
        // Portrait 4 had a red mark before the screen was opened; after a visit no mark is left,
        // although portrait 4 itself was never tapped.
        Assert.False(DataManager.ProfileInfo.IsRed);
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("Two words", false)]
    [InlineData("Admin", false)]
    [InlineData("Marigold", true)]
    public void A_name_is_taken_when_it_is_allowed(string name, bool isAllowed)
    {
        Player.NickName = "Before";
        var screen = game.Show(UIModuleEnum.UISetName);
        Assert.Equal("Before", game.Find("Bg/Name").Get<Input>()!.Value);

        game.Find("Bg/Name").Get<Input>()!.Value = name;
        game.Press("Bg/Ok");
        game.Run(1);

        // A refused name must leave the old one in place and the screen open; an allowed one is
        // stored and closes the screen.
        Assert.Equal((isAllowed ? name : "Before", !isAllowed), (Player.NickName, game.Screens.IsUIVisible(screen)));
    }

    [Theory]
    [InlineData(Key.Enter, "", "Before")]
    [InlineData(Key.Enter, "Marigold", "Marigold")]
    [InlineData(Key.Escape, "", "Before")]
    public void Who_is_asked_for_a_name_can_type_at_once_or_go_on(Key key, string typed, string name)
    {
        Player.NickName = "Before";
        var screen = game.Show(UIModuleEnum.UISetName);
        // Nothing is pressed first, so the field must already have the focus. Typing replaces the
        // old name, giving "Marigold" and not "BeforeMarigold", and typing nothing leaves "Before"
        // to be confirmed.
        game.Type(typed);
        game.Press(key);
        game.Run(1);

        Assert.Equal((name, false), (Player.NickName, game.Screens.IsUIVisible(screen)));
    }

    [Fact]
    public void Enter_takes_the_name_that_was_typed_and_one_that_is_refused_can_be_mended_at_once()
    {
        Player.NickName = "Before";
        var screen = game.Show(UIModuleEnum.UISetName);
        game.Press("Bg/Name");
        game.Type("Marigold B");
        game.Press(Key.Enter);
        // The name was refused for its space. Two Backspaces remove the "B" and the space, and
        // they work only if the field kept the focus after the refusal.
        game.Press(Key.Backspace);
        game.Press(Key.Backspace);
        game.Press(Key.Enter);
        game.Run(1);

        Assert.Equal(("Marigold", false), (Player.NickName, game.Screens.IsUIVisible(screen)));
    }
}
