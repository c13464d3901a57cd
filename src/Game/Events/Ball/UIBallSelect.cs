/*
 * Makes one item for each runner name of the race, with the first picked from the start, and hands
 * the picked name to the race on confirmation. The page calls Init before showing anything to
 * confirm, as OnConfirm needs the page kept there.
 */
namespace Petalwheel.Events;

/// <summary>Lets the player choose who runs for them.</summary>
public sealed class UIBallSelect : Component
{
    [Bind("Runners/Runner")] BallItem templateGo = null!;

    [NotCopied] readonly List<BallItem> ballItems = [];
    [NotCopied] UIBallActivity ui = null!;

    /// <summary>Who is picked now.</summary>
    string? CurSelectBallTextureName => ballItems.Find(static item => item.IsPicked)?.BallTextureName;

    public void Init(UIBallActivity page)
    {
        ui = page;
        var runners = page.Race.GetBallTextureList();
        foreach (var (item, name) in templateGo.Object.Repeat(runners.Count).Zip(runners))
        {
            ballItems.Add(item.Get<BallItem>()!);
            ballItems[^1].SetData(name);
        }

        ballItems.FirstOrDefault()?.IsPicked = true;
    }

    void OnConfirm()
    {
        // The choice goes in first, because ShowMain reads the names and places of the race at
        // once.
        if (CurSelectBallTextureName is { } runner)
            ui.Race.ConfirmSelectBallTexture(runner);

        ui.ShowMain(true);
    }
}
