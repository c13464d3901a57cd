/*
 * Stages the server's race for the samples. Each method lets EventRehearsal begin the event before
 * it touches or shows anything, because the record of the race is kept under the ID of the run.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class BallSamples
{
    static BallActivityLogic Snails => ActivityManager.Instance.BallActivityLogic;

    [Sample("Activity/Ball/UIBallActivity")]
    static void Choice()
    {
        EventRehearsal.Begin(Snails);
        Snails.Show();
    }

    /// <summary>The snail has won a level and moves on.</summary>
    [Sample("Activity/Ball/UIBallActivity/Race")]
    static void Race()
    {
        EventRehearsal.Begin(Snails);
        IRace race = Snails;
        race.ConfirmSelectBallTexture("snail2");
        // The own runner comes first in Places, so it stands at 8 and was last seen at 7, which
        // leaves one step to show. The gifts with the ids 1 and 2 count as given.
        StorageManager.User.ActivityLevel[Snails.ID] = 9;
        (race.Places, race.Given, race.Seen) = ("8,4,6,2,5", "1,2", 7);
        Snails.Show();
    }

    [Sample(UIModuleEnum.UIAvatarPreview)]
    static void WallpaperOfTheLastGift()
    {
        EventRehearsal.Begin(Snails);
        // The last row in the order of the table; without rows this throws.
        Previews.Show(Snails.Rows[^1].Reward);
    }

    [Sample("UITipActivity/Snails")]
    static void Announcement()
    {
        EventRehearsal.Begin(Snails);
        Snails.TryGetActivity(out var run);
        UIManager.Instance.ShowUI(nameof(UITipActivity), UITipActivity.About(Snails.Title, Snails.Config!.AnnouncementText, run, null, Snails.Config.AnnouncementPicture));
    }
}
