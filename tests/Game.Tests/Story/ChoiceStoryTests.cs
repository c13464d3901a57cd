/*
 * Plays whole stories as a reader would, by tapping, choosing and leaving, and checks the saved
 * record, the goods and the visible screens. Read starts or resumes a story and waits for its
 * screen. Choose and ReadToTheEnd both build on TapUntil, which taps on until a condition holds. A
 * story ends for these helpers when either the closing question or a photo is on the screen, and a
 * test then has to put that away itself.
 */
using System.Numerics;
using Petalwheel.Story;
using Petalwheel.Tables;
using Petalwheel.Tasks;

namespace Petalwheel.Tests.Story;

public sealed class ChoiceStoryTests : IDisposable
{
    const int Hammer = 201, DeadAir = 301, RainCheck = 402;
    const string Choices = "Dialog/Choices";

    static readonly Vector2 middle = new(360, 500);

    readonly TestGame game = new();

    public ChoiceStoryTests()
    {
        StorageManager.Instance.Init();
        game.Screens.Object.Get<UICommonLogic>()!.Init();
        StoryManager.Instance.init();
        ChoicePlayer.Instance.init();
    }

    public void Dispose() => game.Dispose();

    static UserInfo Player => DataManager.userInfo;

    /// <summary>
    /// It is asked for anew at each use and belongs to the current story. What is to be compared
    /// after leaving must therefore be copied out first.
    /// </summary>
    static ChoiceDialogData Record => StoryManager.Instance.loadCurrent()!;

    [Fact]
    public void A_choice_is_paid_once_and_free_when_the_story_is_read_again()
    {
        // The answer costs 12: 30 become 18, and 18 must still be there after the second reading.
        Player.SetGoodsCount(Table.GoodsId.Ornament, 30);
        Read(Hammer);
        Choose("brand-new");
        Assert.Equal(18, Clovers);
        ReadToTheEnd();
        Close();

        Read(Hammer);
        // Index 0 shows that the story began again and was not merely resumed. Otherwise the
        // question might not come up, and the unchanged 18 would prove nothing.
        Assert.Equal((2, 0), (Record.GetRewardCount, Record.DialogIndex));
        Choose("brand-new");
        Assert.Equal(18, Clovers);
    }

    [Fact]
    public void Hands_point_at_each_answer_of_the_first_choice_and_a_tap_on_one_gives_it()
    {
        const int group = 10035;
        var guide = GuideMananger.Instance;
        Read(Hammer);
        TapUntil(() => game.Shows(Choices));
        game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIGuide), "the hint");
        game.Run(1);
        // Only active children with an icon count as hands, since the group may hold other things
        // too.
        var hands = game.Screens.GetUI(UIModuleEnum.UIGuide)!.Object.Child("AlphaGroup")!.Children.Count(static hand => hand.Active && hand.Child("Icon") is not null);
        Assert.Equal(Options(Choices).Count(), hands);

        // The tap goes to a place on the stage, not straight to the button, so it has to work with
        // the hint still lying over the answers.
        game.PressAt(OptionWith(Choices, "two places").Box.StageCenter);
        game.Run(1);
        // 20102 is the group to which the answer with "two places" leads. It is in the path only
        // if the tap was taken as that answer.
        Assert.Contains(20102, Record.DialogPath);
        Assert.Equal((true, false), (guide.HasGuideId(group), game.Screens.IsUIVisible(UIModuleEnum.UIGuide)));
    }

    [Fact]
    public void Without_enough_clovers_nothing_is_taken_and_the_choice_stays()
    {
        // One less than the price of 12, so the smallest shortage is tried.
        Player.SetGoodsCount(Table.GoodsId.Ornament, 11);
        Read(Hammer);
        Choose("brand-new");
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIExchangeOrnament));
        Assert.Equal(11, Clovers);

        game.Screens.HideUI(UIModuleEnum.UIExchangeOrnament, immediately: true);
        game.Run(0.5);
        // The question must still be open for this. Another answer can then be given, and the
        // story goes on from it.
        Choose("two places");
        game.Run(1);
        Assert.Contains(20102, Record.DialogPath);
    }

    [Fact]
    public void A_story_goes_on_at_the_line_where_it_was_left_also_on_another_day()
    {
        Read(Hammer);
        Choose("two places");
        // This stops in the middle of a group, at index 3, so that a return to the beginning of
        // the group would be noticed.
        TapUntil(() => Record.DialogGroupID == 20105 && Record.DialogIndex == 3);
        var (line, place) = (Record.choiceDialogID, Record.MainBG);
        game.Press("Exit");
        game.Run(3);
        Assert.False(IsReading);

        // Reading the storage again stands for a new start of the game: only what was saved on
        // leaving can bring the reader back to the line.
        StorageManager.Instance.ReadFromLocal();
        Read(Hammer);
        Assert.Equal((line, place), (Record.choiceDialogID, Record.MainBG));
        ReadToTheEnd();
    }

    [Fact]
    public void A_tap_while_the_place_changes_does_not_open_the_story_anew_from_the_page_below()
    {
        var again = game.Show(() => UIStoryDetail.Open("2"))!.Object.Child<Button>("Buttons/Play")!;
        var opened = 0;
        again.Clicked += () => opened++;
        // Read is not used here, because it waits three seconds more. The tap has to come while
        // the screen is up but its dialog is not.
        var record = StoryManager.Instance.configStory(Hammer, false);
        ChoicePlayer.Instance.resumeClip(record.CutsceneName!, 0);
        game.Run(0.5);
        game.TurnTo(UIModuleEnum.UIChoice);
        Assert.False(game.Shows("Dialog"));

        // The tap lands where the button of the page below lies. If the story's screen let it
        // through, the count would become 1.
        game.PressAt(again.Box.StageCenter);
        Assert.Equal(0, opened);
    }

    /// <summary>Before that, the page below would go on there. The second story finds the screen of the first one.</summary>
    [Fact]
    public void A_story_goes_on_beside_the_stage_once_its_background_is_there()
    {
        foreach (var story in (int[])[Hammer, DeadAir])
        {
            ChoicePlayer.Instance.resumeClip(StoryManager.Instance.configStory(story, false).CutsceneName!, 0);
            game.Frame();
            game.TurnTo(UIModuleEnum.UIChoice);
            Assert.False(game.Find("Sides").Active);
            game.Run(0.8);
            // It is looked at twice before the background is due, as the sides could also come on
            // too early during the wait. Three seconds later they must be there.
            Assert.False(game.Find("Sides").Active);

            game.Run(3);
            Assert.True(game.Find("Sides").Active);
            game.Press(Key.Escape);
            game.Run(1);
        }
    }

    /// <summary>It is left on the way, after its last question, or with a photo.</summary>
    [Theory]
    [InlineData(null), InlineData("Send it"), InlineData("Look under")]
    public void Pages_below_a_story_rest_until_it_is_over_and_are_all_there_again(string? answer)
    {
        string[] pages = [UIModuleEnum.UIStoryChapterPanel_New, UIModuleEnum.UIStoryDetail];
        game.Show(pages[0], "2");
        game.Show(() => UIStoryDetail.Open("2"));
        Read(Hammer);
        // No active mask may remain below the story either, not just the pages themselves.
        Assert.Null(game.Screens.Object.GetBelow<UIMaskPanelControl>(inactiveToo: false));
        // Closing any screen could make the ones below come back. Here one is opened and closed
        // over the story, and the pages must stay hidden all the same.
        game.Screens.ShowUI(UIModuleEnum.UIExchangeOrnament)!.Hide(true);
        game.Run(0.1);
        Assert.DoesNotContain(pages, game.Screens.IsUIVisible);

        if (answer is null)
            game.Press(Key.Escape);
        else
            ReadToTheEnd(answer, "Lend");

        // The three ways end differently: with Escape, with the question or with a photo. Hence
        // the photo is put away in any case, and the question is answered only if it is there.
        game.Run(3);
        game.Screens.HideUI(UIModuleEnum.UIPopPhoto);
        if (game.Screens.IsUIVisible(UIModuleEnum.UIConfirmTips))
            Close();

        game.Run(4);
        Assert.False(IsReading);
        Assert.All(pages, page => Assert.True(game.Screens.IsUIVisible(page)));
    }

    [Fact]
    public void An_ending_gives_its_photo_once_to_those_who_came_the_right_way()
    {
        // The mark is a task with the number 40000 + 201 = 40201. Whether it is finished tells
        // whether the photo has been given.
        const int mark = 40000 + Hammer;
        Read(Hammer);
        ReadToTheEnd("Leave it", "Lend");
        Assert.False(DataManager.taskInfo.TaskIsFinshed(mark));
        // The wrong way sets no mark, but the question shows the lock as a hint that there is more
        // to find.
        Assert.True(IsPhotoPromised);
        Close();

        Read(Hammer);
        ReadToTheEnd("Look under", "Lend");
        Assert.True(DataManager.taskInfo.TaskIsFinshed(mark));
        // After the right way the photo stands in place of the question. Once it is put away the
        // story closes by itself, so Close would find nothing to press.
        game.Run(3);
        game.Screens.HideUI(UIModuleEnum.UIPopPhoto);
        game.Run(4);
        Assert.False(IsReading);

        Read(Hammer);
        ReadToTheEnd("Look under", "Lend");
        // ReadToTheEnd stops at a photo as well as at the question, so this tells them apart: the
        // third reading gives no second photo, and none is promised any more.
        Assert.True(game.Screens.IsUIVisible(UIModuleEnum.UIConfirmTips));
        Assert.False(IsPhotoPromised);
    }

    [Theory]
    [InlineData(60, Hammer)]
    [InlineData(61, Hammer + 1)]
    public void After_an_ending_the_next_story_follows_if_the_player_is_far_enough(int level, int current)
    {
        Player.Level = level;
        Read(Hammer);
        ReadToTheEnd("Send it");
        game.Run(1);
        game.Screens.GetUI(UIModuleEnum.UIConfirmTips)!.Object.Child<Button>("Bg/Buttons/Ok")!.Press();
        game.Run(4);
        Assert.Equal(current, StoryManager.Instance.currentStoryID);
    }

    [Fact]
    public void Escape_at_the_question_after_an_ending_closes_the_story()
    {
        Read(Hammer);
        ReadToTheEnd("Send it");
        game.Run(1);
        game.Press(Key.Escape);
        game.Run(1);
        Assert.False(IsReading);
    }

    [Fact]
    public void A_chat_comes_back_with_what_was_written_and_leads_on_when_it_ends()
    {
        Read(DeadAir);
        // The chat is left after exactly five messages, and the same five must be on the phone
        // after coming back.
        TapUntil(() => Record.TextIDs.Count == 5);
        game.Press("Dialog/Chat/Phone/Exit");
        game.Run(1);

        Read(DeadAir);
        Assert.Equal(5, game.Root.Child("Dialog/Chat/Phone/Messages/Viewport/Content")!.Children.Count(static message => message.Active));
        // A chat has its answers at another path than the usual dialog, so the path has to be
        // given.
        Choose("terrible", "Dialog/Chat/Choices");
        TapUntil(() => Record.MainBG == "BG081");
        game.Run(3);
        Assert.False(game.Shows("Dialog/Chat"));
        ReadToTheEnd();
    }

    [Theory]
    [InlineData(true, 40206)]
    [InlineData(false, 40207)]
    public void What_she_wears_decides_how_the_story_goes_on(bool wearsOilskins, int group)
    {
        const int oilskins = 100007;
        Player.ChangeGoodsCount(Table.GoodsId.Avatar, 1, oilskins, []);
        Read(RainCheck);
        Choose("use mine now");
        TapUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIStoryDress));
        game.Run(1);
        var dressing = game.Screens.GetUI(UIModuleEnum.UIStoryDress)!.Object;
        // Confirming at once takes the dress that is shown first, which has to be the oilskins
        // given above. One step on chooses something else, and the story takes the other branch.
        if (!wearsOilskins)
            dressing.Child<Button>("btn_next")!.Press();

        dressing.Child<Button>("package_item_owned/btn_confirmbuy")!.Press();
        game.Run(4);
        Assert.Equal(group, Record.DialogGroupID);
    }

    [Fact]
    public void A_tale_can_be_read_again_from_any_part_that_was_reached()
    {
        const int tale = 1200002, secondPart = 900206;
        var detail = game.Show(() => UIStoryActivityDetail.Open(tale)).Object;
        Assert.False(detail.Child("Buttons/Parts")!.Active);
        detail.Child<Button>("Buttons/Play")!.Press();
        // The button on the page has started the story already. Read would start it a second time,
        // so only the waiting part is used.
        Continue();
        Choose("mend it");
        TapUntil(() => Record.DialogGroupID == secondPart);
        game.Press("Exit");
        game.Run(2);

        // The index is moved off the beginning on purpose. Without this, the 0 at the end could
        // not tell a fresh start of the part from going on where it was left.
        StoryManager.Instance.loadData(tale)!.DialogIndex = 3;
        detail.Child<Button>("Buttons/Parts")!.Press();
        var parts = detail.Child("Replay/List")!.Children.Where(static part => part.Active).Select(static part => part.Get<Button>()!).ToArray();
        // The first two parts have been reached and can be pressed. The third has not and is grey,
        // while the fourth entry stays usable.
        Assert.Equal([false, false, true, false], parts.Select(static part => part.Greyed));
        parts[1].Press();
        Continue();
        Assert.Equal((secondPart, 0), (Record.DialogGroupID, Record.DialogIndex));
    }

    static int Clovers => Player.GetGoodsCount(Table.GoodsId.Ornament);

    bool IsReading => game.Screens.IsUIVisible(UIModuleEnum.UIChoice);

    /// <summary>The question at the end tells of a photo on another way.</summary>
    bool IsPhotoPromised => game.Screens.GetUI(UIModuleEnum.UIConfirmTips)!.Object.Child("Bg/Lock")!.Active;

    /// <summary>
    /// The saved duration is handed over as the starting point, cut to a whole number, so a story
    /// that was left goes on and does not begin again.
    /// </summary>
    void Read(int story)
    {
        var record = StoryManager.Instance.configStory(story, false);
        ChoicePlayer.Instance.resumeClip(record.CutsceneName!, (int)record.CutsceneDuration);
        Continue();
    }

    void Continue()
    {
        game.TurnTo(UIModuleEnum.UIChoice);
        game.Run(3);
    }

    /// <summary>
    /// The condition is tested before each tap, so nothing is tapped if it holds already. While the
    /// dialog is hidden it only waits. It gives up after 401 rounds of 0.3 seconds, about two
    /// minutes of game time, so a story that is stuck fails and does not hang.
    /// </summary>
    void TapUntil(Func<bool> holds)
    {
        for (var taps = 0; !holds(); taps++)
        {
            Assert.InRange(taps, 0, 400);
            if (game.Shows("Dialog"))
                game.PressAt(middle);

            game.Run(0.3);
        }
    }

    void Choose(string words, string choices = Choices)
    {
        TapUntil(() => game.Shows(choices));
        // The answers get time to come in before one is pressed.
        game.Run(1.5);
        OptionWith(choices, words).Press();
        game.Run(0.5);
    }

    /// <summary>Takes the choices with these words, or else the first ones.</summary>
    void ReadToTheEnd(params string[] words)
    {
        // The answering is done inside the condition, so each question met on the way is dealt
        // with before the next tap. The words are tried in the order given, and the first that
        // fits an open answer wins. Choose calls TapUntil again, which returns at once because the
        // choices are showing.
        TapUntil(() =>
        {
            if (Array.Find([Choices, "Dialog/Chat/Choices"], game.Shows) is { } choices)
                Choose(Array.Find(words, word => Options(choices).Any(option => Says(option, word))) ?? "", choices);

            return game.Screens.IsUIVisible(UIModuleEnum.UIConfirmTips) || game.Screens.IsUIVisible(UIModuleEnum.UIPopPhoto);
        });
    }

    void Close()
    {
        game.Screens.GetUI(UIModuleEnum.UIConfirmTips)!.Object.Child<Button>("Bg/Buttons/Cancel")!.Press();
        game.Run(1);
        Assert.False(IsReading);
    }

    Button OptionWith(string choices, string words) => Options(choices).First(option => Says(option, words));

    /// <summary>
    /// Inactive buttons are left out, so the count and the order are those of the answers on the
    /// screen.
    /// </summary>
    IEnumerable<Button> Options(string choices) => game.Root.Child(choices)!.Children.Where(static option => option.Active).Select(static option => option.Get<Button>()!);

    /// <summary>
    /// Part of the text is enough, but upper and lower case must match.
    /// </summary>
    static bool Says(Button option, string words) => option.Object.Child<Text>("Text")!.Value.Contains(words);
}
