namespace Petalwheel.Events;

/// <summary>Lets the player choose who runs for them.</summary>
public sealed class UIBallSelect : Component
{
    [Bind("Runners/Runner")] Toggle templateGo = null!;

    [NotCopied] readonly List<Toggle> _ballItems = [];
    [NotCopied] UIBallActivity _ui = null!;

    public void Init(UIBallActivity page)
    {
        _ui = page;
        templateGo.Object.Active = false;
        foreach (var name in page.Race.GetBallTextureList())
        {
            var item = templateGo.Object.Copy(templateGo.Object.Parent);
            (item.Active, item.Name) = (true, name);
            item.Child("Icon")!.Get<Picture>()!.Sprite = Res.LoadResource<Sprite>(PathMapper.getBallIcon(name));
            _ballItems.Add(item.Get<Toggle>()!);
        }

        _ballItems.FirstOrDefault()?.IsOn = true;
    }

    void OnConfirm()
    {
        CommonUtil.PlayCommonBtnSound();
        if (_ballItems.Find(static item => item.IsOn) is { } chosen)
            _ui.Race.ConfirmSelectBallTexture(chosen.Object.Name);

        _ui.ShowMain(true);
    }
}
