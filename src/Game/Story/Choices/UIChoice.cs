using System.Numerics;

namespace Petalwheel.Story;

/// <summary>A story with choices: its background, and in front of it the people who speak. <see cref="ChoicePlayer"/> opens it and tells it what to show.</summary>
public sealed class UIChoice : BaseUI
{
    [Bind("Background")] Puppet mainBG = null!;
    [Bind("Exit")] Button exitButton = null!;
    [Bind("Debug")] Text titleTxt = null!;

    [NotCopied] string lastBGName = "";
    [NotCopied] bool opDisabled;

    [Bind("Dialog")] public UIChoiceDialog uiChoiceDialog { get; private set; } = null!;

    /// <summary>Where the player stands in the story.</summary>
    [NotCopied] public ChoiceDialogData data { get; private set; } = new();

    internal Box BackgroundBox => mainBG.Box;

    /// <summary>Where the background goes on beside the stage.</summary>
    SceneObject Sides => Object.Child("Sides")!;

    /// <summary>Lets people speak a group, or goes back to an outfit that is still to be chosen.</summary>
    public void OpenByChoiceType(ChoiceType choiceType, int groupId, int stepIndex)
    {
        setDebugInfo(groupId, -1);
        if (choiceType == ChoiceType.ChoiceDialog)
        {
            uiChoiceDialog.Object.Active = true;
            uiChoiceDialog.Init(groupId, stepIndex);
            return;
        }

        uiChoiceDialog.Reset();
        uiChoiceDialog.Object.Active = false;
        var lines = GetChoiceGroup(data.isResume ? data.DialogGroupID : groupId);
        OutfitBranch.Open(lines.ElementAtOrDefault(data.isResume ? data.DialogIndex - 1 : 0));
    }

    public void SetMainBG(string name)
    {
        (mainBG.Box.AnchoredPosition, lastBGName, data.MainBG) = (default, name, name);
        mainBG.Place.LocalScale = new Vector3(Math.Max(1, Loop.Stage.Size.Y / Stage.UsualSize.Y));
        mainBG.Object.Active = name != "";
        mainBG.Data = name == "" ? null : Res.LoadResource<PuppetData>(PathMapper.getStoryBackgroundByName(name));
        if (name == "")
            return;

        if (!mainBG.HasState)
        {
            Log.Error($"not find ani idle spinePath = {PathMapper.getStoryBackgroundByName(name)}");
            return;
        }

        mainBG.TakeNativeSize();
        mainBG.Skin = "default";
        if (mainBG.Has("idle"))
            mainBG.Play(0, "idle", loop: true);
    }

    public bool needChangeBG(string name) => name == "" || name != lastBGName || !mainBG.HasState;

    /// <summary>Nobody speaks while the background changes, and the player stays.</summary>
    public void hideContent() => (uiChoiceDialog.Object.Active, opDisabled) = (false, true);

    public void showContent() => (uiChoiceDialog.Object.Active, opDisabled) = (true, false);

    /// <summary>Takes up the record of the story that is current now.</summary>
    public void resetData()
    {
        data = StoryManager.Instance.loadCurrent() ?? new ChoiceDialogData();
        uiChoiceDialog.refreshData();
    }

    public void SetMyTopBar(TopBarType type)
    {
        if (m_TopBarType == type)
            return;

        m_TopBarType = type;
        UICommonLogic.Instance.Existing()?.RefreshTopBar();
    }

    /// <summary>Leaves the story as it stands; it goes on at this line.</summary>
    public void exit()
    {
        if (opDisabled)
            return;

        ChoicePlayer.Instance.clear();
        Hide();
        StoryManager.Instance.refresh();
    }

    /// <summary>The heroine is dressed: the story goes on as it suits her.</summary>
    public void SelectSuitEnd()
    {
        if (data.choiceType == ChoiceType.ChoiceSelcetSuit && OutfitBranch.GroupFor(Table.Choice.GetChoiceByID(data.choiceDialogID)) is { } group)
            toNextDialogGroup(group);
    }

    /// <summary>The lines of a group in their order.</summary>
    public List<DialogData> GetChoiceGroup(int groupId) => [.. DialogData.getDialogACList(groupId).OrderBy(static line => line.Index)];

    /// <summary>Goes on with the clip that begins with this group.</summary>
    internal void toNextDialogGroup(int group)
    {
        if (GetChoiceGroup(group) is not [var line, ..])
            return;

        (data.choiceDialogID, data.DialogGroupID, data.DialogIndex) = (line.Id, line.GroupId, 0);
        (data.CutsceneName, data.CutsceneDuration) = (line.cutSceneName, 0);
        (data.isResume, data.choiceType) = (false, ChoiceType.ChoiceDialog);
        StoryManager.Instance.refresh();
        ChoicePlayer.Instance.playClip(line.cutSceneName);
    }

    /// <summary>Tells developers where they are.</summary>
    internal void setDebugInfo(int groupId, int position)
    {
        if (titleTxt.Object.Active)
            titleTxt.Value = $"Story ID:{StoryManager.Instance.currentStoryID}\n{ChoicePlayer.Instance.currentClipName}" + (position < 0 ? "" : $"\nGroupID:{groupId} & Index:{position + 1}");
    }

    protected override void OnAwake()
    {
        exitButton.Clicked += exit;
        uiChoiceDialog.exitDelegate = exit;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        titleTxt.Object.Active = GameConfig.DebugEnable;
        resetData();
        (lastBGName, opDisabled, m_TopBarType) = ("", false, TopBarType.None);
        uiChoiceDialog.Reset();
        uiChoiceDialog.Object.Active = mainBG.Object.Active = Sides.Active = false;
        if (data.isResume)
            SetMainBG(data.MainBG ?? "");
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        Hear(EventKey.ChoiceSelectEnd, SelectSuitEnd);
    }

    protected override void OnHideBegin()
    {
        StopRoutines();
        uiChoiceDialog.Reset();
        base.OnHideBegin();
    }

    protected override void OnHideEnd()
    {
        (lastBGName, mainBG.Data) = ("", null);
        base.OnHideEnd();
    }

    /// <summary>Behind its background nothing need be painted. Until that is there, the page is seen from which the story was opened.</summary>
    protected override void Update()
    {
        base.Update();
        Sides.Active = Sides.Active || mainBG is { Object.Active: true, IsReady: true };
        if (!m_bPushFlag && IsOpen && mainBG.Object.Active && !Loop.Pictures.Busy)
            UIManager.Instance.HideBelow(this);
    }

    protected override void OnAndroidExit()
    {
        if (TakesBack())
            exit();
    }
}
