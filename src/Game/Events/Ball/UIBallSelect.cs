namespace Petalwheel.Events;

/// <summary>Lets the player choose who runs for them.</summary>
public sealed class UIBallSelect : Component
{
    [Bind("Runners/Runner")] Toggle templateGo = null!;

    [NotCopied] readonly List<Toggle> ballItems = [];
    [NotCopied] UIBallActivity ui = null!;

    /// <summary>Who is picked now.</summary>
    string? CurSelectBallTextureName => ballItems.Find(static item => item.IsOn)?.Object.Name;

    public void Init(UIBallActivity page)
    {
        ui = page;
        var runners = page.Race.GetBallTextureList();
        foreach (var (item, name) in templateGo.Object.Repeat(runners.Count).Zip(runners))
        {
            item.Name = name;
            item.Child("Icon")!.Get<Picture>()!.Sprite = Res.LoadResource<Sprite>(PathMapper.getBallIcon(name));
            ballItems.Add(item.Get<Toggle>()!);
        }

        ballItems.FirstOrDefault()?.IsOn = true;
    }

    void OnConfirm()
    {
        if (CurSelectBallTextureName is { } runner)
            ui.Race.ConfirmSelectBallTexture(runner);

        ui.ShowMain(true);
    }
}
