namespace Petalwheel.Ui;

/// <summary>Tells new players what is kept about them, until they have agreed to it.</summary>
public sealed class UIPrivacyTip : BaseUI
{
    [Bind("Bg/Terms")] Text linkTxt1 = null!;
    [Bind("Bg/Privacy")] Text linkTxt2 = null!;
    [Bind("Bg/Button")] Button btn = null!;

    protected override void OnAwake()
    {
        btn.Clicked += () => Hide();
        foreach (var link in (Text[])[linkTxt1, linkTxt2])
            link.Get<TextLinks>()!.Tapped += address => Loop.Device.OpenLink(address);
    }

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        var address = Table.GameConst.PrivacyLink;
        linkTxt1.Value = $"<a href={address}>{LanguageTool.Get("Privacy_1")}</a>";
        linkTxt2.Value = $"<a href={address}>{LanguageTool.Get("Privacy_2")}</a>";
    }

    public override void Hide(bool immediately = false)
    {
        StorageManager.User.IsShowPrivacyTip = true;
        AnalyticsTool.SetPrivacyAgree(true);
        SoundPlay.PlaySFX(Table.Sound.sfx_common_btn);
        base.Hide(immediately: true);
    }
}
