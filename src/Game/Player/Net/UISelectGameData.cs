using Petalwheel.DevTools;

namespace Petalwheel.Player;

/// <summary>Shows two villas with their owners and levels, or two states of one, and the player says where to go on.</summary>
public sealed class UISelectGameData : BaseUI, IQuestion
{
    [Bind("Bg/Content")] Text content = null!;
    [Bind("Bg/Promise")] Text promise = null!;
    [Bind("Bg/Server")] SceneObject server = null!;
    [Bind("Bg/Local")] SceneObject local = null!;

    [NotCopied] Action<bool>? chosen;

    [Sample(UIModuleEnum.UISelectGameData)]
    static void Choose() => Ask(JsonTree.Parse("""{"name":"Poppy","head":3,"level":48}"""), static () => { });

    /// <summary>Behind the pass that the player has shown stands another villa. Whoever just leaves stays here.</summary>
    /// <param name="waiting">The name, portrait and level of whoever lives there.</param>
    public static void Ask(JsonTree waiting, Action selectedServer) => UIManager.Instance?.ShowUI<UISelectGameData>(UIModuleEnum.UISelectGameData)?.Show(
        "Villas_Text", "Villas_Server", "Villas_Promise", (waiting["name"].Text, waiting["head"].Int, waiting["level"].Int), isServers =>
        {
            if (isServers)
                selectedServer();
        });

    /// <summary>The same villa was played on two computers that could not hear of each other.</summary>
    /// <param name="elsewhere">What the server's save says of the player.</param>
    /// <param name="chosen">Hears whether that one goes on.</param>
    public static void AskWhichGoesOn(JsonTree elsewhere, Action<bool> chosen) => UIManager.Instance?.ShowUI<UISelectGameData>(UIModuleEnum.UISelectGameData)?.Show(
        "Villas_Both", "Villas_Elsewhere", "Villas_Copy", (elsewhere["_NickName"].Text, elsewhere["_HeadIconID"].Int, elsewhere["_Level"].Int), chosen);

    void Show(string question, string place, string comfort, (string Name, int Head, int Level) there, Action<bool> chosen)
    {
        var player = DataManager.userInfo;
        this.chosen = chosen;
        (content.Value, promise.Value) = (LanguageTool.Get(question), LanguageTool.Get(comfort));
        server.Child<Text>("Place")!.Value = LanguageTool.Get(place);
        Fill(server, there);
        Fill(local, (player.NickName, player.HeadIconID, player.Level));
    }

    static void Fill(SceneObject villa, (string Name, int Head, int Level) player)
    {
        villa.Child<ProfileItem>("Head")!.InitData(Table.Head.Get(player.Head) is null ? Table.GameConst.defaultHeadIcon : player.Head);
        villa.Child<Text>("Name")!.Value = UserInfo.NameToShow(player.Name);
        villa.Child<Text>("Level")!.Value = string.Format(LanguageTool.Get("Main_Level"), Math.Max(1, player.Level));
    }

    void GoThere() => Choose(isServers: true);

    void StayHere() => Choose(isServers: false);

    /// <summary>The question may come in the middle of play. A click that was on its way then was meant for something else.</summary>
    void Choose(bool isServers)
    {
        if (m_CurrentStage != UILifeCircle.ShowEnd)
            return;

        Hide(immediately: isServers);
        chosen?.Invoke(isServers);
    }
}
