using Petalwheel.DevTools;

namespace Petalwheel.Player;

public enum FacebookTipType { Login_Suc = 1, Login_Fail, Logout_Suc }

public enum AppleTipType { Login_Suc = 1, Logout_suc }

/// <summary>Tells whose villa it is after the pass has changed, or why it has not. Opened with the <see cref="FacebookTipType"/>.</summary>
public sealed class UIFacebookTips : BaseUI
{
    [Bind("Bg/Ribbon/Text")] Text title = null!;
    [Bind("Bg/Content")] Text content = null!;

    [Sample(UIModuleEnum.UIFacebookTips)]
    static void Tell() => UIManager.Instance.ShowUI(UIModuleEnum.UIFacebookTips, FacebookTipType.Logout_Suc);

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        var (titleKey, key) = objs.ElementAtOrDefault(0) switch
        {
            FacebookTipType.Login_Fail => ("Pass_Title", "Facebook_Content_02"),
            FacebookTipType.Logout_Suc => ("Title_Welcome", "Facebook_Button"),
            _ => ("Title_Welcome", "Facebook_Content_01"),
        };
        (title.Value, content.Value) = (LanguageTool.Get(titleKey), LanguageTool.Get(key));
    }
}

/// <summary>The same about an account of the platform. Opened with the <see cref="AppleTipType"/>.</summary>
public sealed class UIAppleTips : BaseUI
{
    [Bind("Bg/Content")] Text content = null!;

    [Sample(UIModuleEnum.UIAppleTips)]
    static void Tell() => UIManager.Instance.ShowUI(UIModuleEnum.UIAppleTips, AppleTipType.Login_Suc);

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        content.Value = LanguageTool.Get(objs.ElementAtOrDefault(0) is AppleTipType.Logout_suc ? "IPhone_Button" : "Iphone_Content_01");
    }
}
