/*
 * Shows the privacy notice and takes its closing as the player's agreement. A tap on either text
 * goes through Show, which opens the address from Table.GameConst or, without one, a dialog with
 * the game's own words. Hide stores the agreement, and UIGameLogin asks for it before the game
 * starts.
 */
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
        linkTxt1.Get<TextLinks>()!.Tapped += static _ => ShowTerms();
        linkTxt2.Get<TextLinks>()!.Tapped += static _ => ShowDataRules();
    }

    /// <summary>On the operator's own page if there is one.</summary>
    internal static void ShowTerms(Action? next = null) => Show("Terms", next);

    /// <inheritdoc cref="ShowTerms"/>
    internal static void ShowDataRules() => Show("Data", null);

    static void Show(string text, Action? next)
    {
        if (Table.GameConst.PrivacyLink is { Length: > 0 } address)
            GameLoop.Current.Device.OpenLink(address);
        else
            UICommonTipWithTitle.Say(LanguageTool.Get($"Privacy_{text}Title"), LanguageTool.Get($"Privacy_{text}"), then: next);
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        var address = Table.GameConst.PrivacyLink;
        // The handlers from OnAwake drop the link they are given; Show looks the address up again.
        linkTxt1.Value = $"<a href={address}>{LanguageTool.Get("Privacy_1")}</a>";
        linkTxt2.Value = $"<a href={address}>{LanguageTool.Get("Privacy_2")}</a>";
    }

    public override void Hide(bool immediately = false)
    {
        // True means agreed, whatever the name suggests. It is set before the screen closes
        // because UIGameLogin.StartGame hangs on closedEvent and asks again; with false it would
        // open the notice once more.
        StorageManager.User.IsShowPrivacyTip = true;
        AnalyticsTool.SetPrivacyAgree(true);
        SoundPlay.PlaySFX(Table.Sound.sfx_common_btn);
        base.Hide(immediately: true);
    }
}
