/*
 * Plays dialogs and the video call through the real screens, with taps and button presses as input
 * and the shown texts as evidence. Each test gets its own TestGame, with storage initialised in
 * the constructor. Most steps turn on timing: a tap means something else while a line is still
 * being typed than after it is complete, so the seconds run between taps are part of what is
 * tested.
 */
using System.Numerics;
using Petalwheel.Story;

namespace Petalwheel.Tests.Story;

public sealed class DialogTests : IDisposable
{
    static readonly Vector2 middle = new(360, 640);

    readonly TestGame game = new();

    public DialogTests() => StorageManager.Instance.Init();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_tap_completes_the_line_and_the_next_one_leads_on()
    {
        var dialog = game.Show(() => UIDialog.Open(10001));
        Assert.False(game.Shows("SkipDialogBtn"));
        game.Run(0.5);
        Assert.StartsWith("It opens", game.TextOf("Container/ContentBg/ContentLabel"));
        var text = dialog.Object.Child<Text>("Container/ContentBg/ContentLabel")!;
        Assert.InRange(text.Typed, 1, text.Length - 1);

        game.PressAt(middle);
        Assert.Equal(1, dialog.curConfDialog!.Index);
        Assert.True(text.Typed >= text.Length);

        game.Run(0.5);
        game.PressAt(middle);
        game.Run(1);
        Assert.Equal((2, "1"), (dialog.curConfDialog.Index, dialog.curConfDialog.RoleId));
        Assert.True(game.Shows("Container/LeftSpine"));
        Assert.False(game.Shows("Container/RightSpine"));
    }

    [Theory]
    [InlineData(10001)]
    [InlineData(10005)]
    public void People_and_the_cat_look_over_the_box_when_they_speak(int group)
    {
        const float face = 250;
        game.Show(() => UIDialog.Open(group));
        game.Run(1);
        var (figure, box) = (game.Find("Container/RightSpine/RightRoleSpine").Box, game.Find("Container/ContentBg").Box);
        // Stage Y grows upward here: the figure's top edge must lie more than 250 above that of
        // the box, or the face would be hidden.
        Assert.True(figure.ToStage(new Vector2(0, figure.Area.Top)).Y > box.ToStage(new Vector2(0, box.Area.Top)).Y + face);
    }

    [Fact]
    public void A_call_rings_until_it_is_answered_and_ends_with_the_last_line()
    {
        game.Show(() => UIVideoChat.Open(10014, 80));
        game.Run(65);
        Assert.Equal("01:05", game.TextOf("Phone/Ringing/mTxtTimer"));
        Assert.False(game.Shows("Phone/mGroupScreen"));

        game.Press("Phone/Ringing/mBtnAccept");
        var text = game.Root.Child<Text>("Phone/mGroupScreen/mRectContent/mTxtContent")!;
        HashSet<string> lines = [];
        // Ten taps for five lines make two a line. The set is filled before each tap, so a line
        // met twice counts once.
        for (var taps = 0; taps < 10; taps++)
        {
            Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIVideoChat));
            lines.Add(text.Value);
            game.PressAt(middle);
        }

        game.Run(1);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UIVideoChat));
        Assert.Equal(5, lines.Count);
    }

    [Fact]
    public void Impatient_taps_read_it_to_its_end_and_every_line_is_shown()
    {
        var dialog = game.Show(() => UIDialog.Open(10001));
        var lines = new HashSet<int>();
        // The limit of 600 taps keeps a dialog that never closes from hanging the test; the
        // assertion after the loop then fails.
        for (var i = 0; i < 600 && game.Screens.IsUIVisible("UIDialog"); i++)
        {
            // Before the first line is there, curConfDialog is null and counts as 0, which the
            // superset check below tolerates.
            lines.Add(dialog.curConfDialog?.Index ?? 0);
            game.PressAt(middle);
        }

        Assert.False(game.Screens.IsUIVisible("UIDialog"));
        Assert.True(lines.IsSupersetOf(Enumerable.Range(1, 7)));
    }

    [Fact]
    public void A_skip_closes_it_once_and_it_opens_afresh()
    {
        game.Show(() => UIDialog.Open(10002, true));
        game.Run(0.2);
        game.Press("SkipDialogBtn");
        game.Press("SkipDialogBtn");
        game.PressAt(middle);
        game.RunUntil(() => !game.Screens.IsUIVisible("UIDialog"), "its end", atMostSeconds: 1.5);

        var dialog = game.Show(() => UIDialog.Open(10001));
        game.Run(1);
        Assert.Equal(1, dialog.curConfDialog!.Index);
        Assert.True(game.Shows("Container/ContentBg"));
    }

    [Fact]
    public void The_next_task_is_announced_for_a_while_when_all_is_said()
    {
        game.Show(() => UIDialog.Open(10001, true));
        for (var i = 0; i < 600 && game.Screens.IsUIVisible("UIDialog"); i++)
        {
            // While the dialog is still up the tip must stay hidden, so it is checked before each
            // tap.
            Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UITaskTip));
            game.PressAt(middle);
        }

        Assert.Equal("Light the hall lamp", game.Screens.GetUI(UIModuleEnum.UITaskTip)!.Object.Child<Text>("Tip/Name")!.Value);
        game.Run(4);
        Assert.False(game.Screens.IsUIVisible(UIModuleEnum.UITaskTip));
    }

    [Fact]
    public void Without_lines_it_closes_instead_of_holding_the_story()
    {
        game.Expect("dialog group id: 777");
        game.Show(() => UIDialog.Open(777));
        // Nobody taps here, so the dialog has to close by itself when its group has no lines.
        game.RunUntil(() => !game.Screens.IsUIVisible("UIDialog"), "its end");
    }
}
