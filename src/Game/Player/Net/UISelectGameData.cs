using Petalwheel.DevTools;

namespace Petalwheel.Player;

/// <summary>
/// Behind the pass that the player has shown stands another villa. Both are shown with their owners and levels, and the player says where to go on.
/// Whoever just leaves stays here.
/// </summary>
public sealed class UISelectGameData : BaseUI
{
    [Bind("Bg/Server")] SceneObject server = null!;
    [Bind("Bg/Local")] SceneObject local = null!;

    [NotCopied] Action? selectedServer;

    [Sample(UIModuleEnum.UISelectGameData)]
    static void Choose() => Ask(JsonTree.Parse("""{"name":"Poppy","head":3,"level":48}"""), static () => { });

    /// <param name="waiting">The name, portrait and level of whoever lives behind the pass.</param>
    public static void Ask(JsonTree waiting, Action selectedServer)
    {
        if (UIManager.Instance?.ShowUI<UISelectGameData>(UIModuleEnum.UISelectGameData) is not { } screen)
            return;

        var player = DataManager.userInfo;
        screen.selectedServer = selectedServer;
        Show(screen.server, waiting["name"].Text, waiting["head"].Int, waiting["level"].Int);
        Show(screen.local, player.NickName, player.HeadIconID, player.Level);
    }

    static void Show(SceneObject villa, string name, int head, int level)
    {
        villa.Child<ProfileItem>("Head")!.InitData(Table.Head.Get(head) is null ? Table.GameConst.defaultHeadIcon : head);
        villa.Child<Text>("Name")!.Value = UserInfo.NameToShow(name);
        villa.Child<Text>("Level")!.Value = string.Format(LanguageTool.Get("Main_Level"), Math.Max(1, level));
    }

    void GoThere()
    {
        Hide(immediately: true);
        selectedServer?.Invoke();
    }

    void StayHere() => Hide();
}
