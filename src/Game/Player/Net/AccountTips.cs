/*
 * Shows a short notice after a login or logout, with one screen for each kind of account. Open
 * hands ShowUI a callback that runs Show on the screen, and Show writes the text chosen for the
 * news into the bound content. The two screens share no state.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Player;

public enum FacebookTipType { Login_Suc = 1, Login_Fail, Logout_Suc }

/// <summary>
/// Logout_suc is 2 here, while in FacebookTipType 2 is Login_Fail and the logout is 3, so numbers
/// cannot be carried from one enum to the other.
/// </summary>
public enum AppleTipType { Login_Suc = 1, Logout_suc }

/// <summary>Tells whose villa it is after the pass has changed.</summary>
public sealed class UIFacebookTips : BaseUI
{
    [Bind("Bg/Content")] Text content = null!;

    [Sample(UIModuleEnum.UIFacebookTips)]
    static void Tell() => Open(FacebookTipType.Logout_Suc);

    public static BaseUI? Open(FacebookTipType news) => UIManager.Instance.ShowUI<UIFacebookTips>(UIModuleEnum.UIFacebookTips, screen => screen.Show(news));

    void Show(FacebookTipType news) => content.Value = LanguageTool.Get(news == FacebookTipType.Logout_Suc ? "Facebook_Button" : "Facebook_Content_01");
}

/// <summary>The same about an account of the platform.</summary>
public sealed class UIAppleTips : BaseUI
{
    [Bind("Bg/Content")] Text content = null!;

    [Sample(UIModuleEnum.UIAppleTips)]
    static void Tell() => Open(AppleTipType.Login_Suc);

    public static BaseUI? Open(AppleTipType news) => UIManager.Instance.ShowUI<UIAppleTips>(UIModuleEnum.UIAppleTips, screen => screen.Show(news));

    void Show(AppleTipType news) => content.Value = LanguageTool.Get(news == AppleTipType.Logout_suc ? "IPhone_Button" : "Iphone_Content_01");
}
