namespace Petalwheel.Player;

/// <summary>Tells the player when nothing that they reach can be saved, and when it can be again.</summary>
public sealed class SaveNotice
{
    WriteProblem told;

    /// <summary>Why nothing can be saved now; empty while all is well.</summary>
    internal static string Reason => TextOf(GameLoop.Current.Prefs.Problem);

    static UIManager? Screens => UIManager.Instance.Existing();

    /// <summary>Other notices are read first, and nobody reads while the input is held: what comes then, such as another scene or the screen for a won level, would cover it.</summary>
    static bool IsHeard => LoginManager.Instance.IsVillaOpen && !GameLoop.Current.InputBlocks.Any
        && Screens is { } screens && !screens.UIModulesList.Exists(static other => UIManager.IsNotice(other) || other is UICommonTipWithTitle { IsOpen: true })
        && (screens.GetUI(UIModuleEnum.UIGameLogin) is not { } title || (title.m_CurrentStage == UILifeCircle.ShowEnd && StorageManager.User.IsShowPrivacyTip));

    /// <summary>Looks once a frame.</summary>
    public void Follow()
    {
        var problem = GameLoop.Current.Prefs.Problem;
        if (problem == told || !IsHeard)
            return;

        told = problem;
        if (problem == WriteProblem.None)
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("Save_Again"));
        else
            Tell(TextOf(problem));
    }

    /// <summary>Wherever the player is, the pop-up queue takes no part in it.</summary>
    internal static BaseUI? Tell(string text)
    {
        var notice = UICommonTipWithTitle.Say(LanguageTool.Get("Start_Problem_Title"), text);
        notice?.StopQueue();
        return notice;
    }

    static string TextOf(WriteProblem problem) => problem switch
    {
        WriteProblem.None => "",
        WriteProblem.DiskFull => LanguageTool.Get("Save_DiskFull"),
        _ => LanguageTool.Get("Save_Refused"),
    };
}
