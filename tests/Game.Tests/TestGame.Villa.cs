using Petalwheel.Boot;
using Petalwheel.Map;
using Petalwheel.Tasks;

namespace Petalwheel.Tests;

/// <summary>The villa as a player meets it.</summary>
public partial class TestGame
{
    /// <summary>The gifts of all chapters that are over have been taken, and the rooms that are finished photographed.</summary>
    public void EnterVilla()
    {
        _ = Screens;
        ChapterAwardInfo.FinishedAward.AddRange(DataManager.chapterAwardInfo.GetActiveAwards());
        RoomAwardInfo.FinishedAward.AddRange(DataManager.roomAwardInfo.GetActiveAwards());
        AreaManager.Instance.init();
        SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
        RunUntil(() => MapManager.isInMap && !SceneLoadManager.Instance.IsChanging && !Loop.InputBlocks.Any, "the villa");
        Run(1);
    }

    /// <summary>Waits until people in the villa talk, and skips what they say.</summary>
    public void SkipTalk()
    {
        RunUntil(() => Screens.GetUI("UIDialog") is { m_CurrentStage: UILifeCircle.ShowEnd } && !Screens.IsUIVisible("AnimTip"), "people to talk");
        TurnTo("UIDialog");
        Run(1);
        Press("SkipDialogBtn");
        RunUntil(() => !Screens.IsUIVisible("UIDialog"), "them to be done");
    }

    /// <summary>Waits until the player may choose how furniture looks, selects a variant and confirms it.</summary>
    public void Choose(int variant)
    {
        Select(variant);
        Press("Bottom/Sure");
    }

    /// <summary>Only selects it.</summary>
    public void Select(int variant)
    {
        RunUntil(() => Screens.GetUI(UIModuleEnum.UISetSkin) is { m_CurrentStage: UILifeCircle.ShowEnd }, "the chooser");
        TurnTo(UIModuleEnum.UISetSkin);
        Press($"Bottom/Strip/Viewport/Content/{variant}");
    }
}
