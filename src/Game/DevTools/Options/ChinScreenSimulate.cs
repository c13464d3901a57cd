/*
 * Draws a black box in the middle of the stage's upper edge, once OpenSimulate has set the flag in
 * DataManager and made sure that the object exists.
 */
namespace Petalwheel.DevTools;

/// <summary>Shows the game as on a screen with a notch, until the program ends.</summary>
public static class ChinScreenSimulate
{
    const string NotchName = "UISimulateNotch";

    public static void OpenSimulate()
    {
        DataManager.Instance.SimulateChinScreen = true;
        CreateSimulateUI();
    }

    /// <summary>There is only ever one.</summary>
    public static void CreateSimulateUI()
    {
        var loop = GameLoop.Current;
        // Inactive objects are searched too, so a hidden notch is found and no second one is kept.
        if (loop.Scenes.Find(NotchName, inactiveToo: true) is null)
            loop.Scenes.Keep(new SceneObject(NotchName).Add<Notch>().Object);
    }

    sealed class Notch : PanelView
    {
        const float Width = 328, Height = 80;

        protected override void DrawPanel(PanelGui gui)
        {
            var stage = Loop.Stage;
            // Half of the width left over goes on each side: on a stage 1080 wide, x is (1080 -
            // 328) / 2 = 376.
            var corner = stage.ToWindow(new((stage.Size.X - Width) / 2, stage.Size.Y));
            gui.Ground(new PanelRect((int)corner.X, (int)corner.Y, (int)(Width * stage.PixelsPerUnit), (int)(Height * stage.PixelsPerUnit)), Color.Black);
        }
    }
}
