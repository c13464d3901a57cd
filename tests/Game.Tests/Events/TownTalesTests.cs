/*
 * Takes the choice activity twice from its page into the story and out again through Exit, on one
 * TestGame, so the second pass starts from whatever the first left behind. Storage, the story and
 * choice managers and the common UI logic are set up before the event begins. Each pass checks
 * that the activity's own story is current and that the page has given way to it.
 */
using Petalwheel.Events;
using Petalwheel.Story;

namespace Petalwheel.Tests.Events;

public class TownTalesTests
{
    [Fact]
    public void Its_page_leads_into_the_tale_of_this_run_which_can_be_left_and_taken_up_again()
    {
        using var game = new TestGame();
        StorageManager.Instance.Init();
        StoryManager.Instance.init();
        ChoicePlayer.Instance.init();
        game.Screens.Object.Get<UICommonLogic>()!.Init();
        var tales = ActivityManager.Instance.ChoiceActivityLogic;
        EventRehearsal.Begin(tales);

        for (var times = 1; times <= 2; times++)
        {
            tales.Show();
            game.Run(1);
            game.TurnTo("UIActivityEntry");
            game.Press("Pages/Viewport/Content/UIChoiceActivity/Card/Play");
            game.RunUntil(() => game.Screens.IsUIVisible(UIModuleEnum.UIChoice), "the tale");
            Assert.Equal((tales.ID, true), (StoryManager.Instance.currentStoryID, StoryManager.Instance.isActivity));
            game.Run(4);
            // The group is 900101 on the second pass too, so four seconds of the tale and an exit
            // do not move the story on.
            Assert.Equal(900101, StoryManager.Instance.loadCurrent()!.DialogGroupID);
            Assert.False(game.Screens.IsUIVisible("UIActivityEntry"));

            game.TurnTo(UIModuleEnum.UIChoice);
            game.Press("Exit");
            game.Run(1);
        }
    }
}
