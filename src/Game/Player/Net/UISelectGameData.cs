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

    /// <summary>After an evening of events both may have the same level.</summary>
    [Sample(UIModuleEnum.UISelectGameData + "/States")]
    static void ChooseState()
    {
        const int anHour = 3600;
        DataManager.userInfo.Level = 13;
        StorageManager.Account.PlayedAt = SystemClock.Now - 30 * anHour;
        var save = StorageManager.Instance.getJson();
        DataManager.userInfo.SetGoodsCount(Table.GoodsId.Coin, 1250);
        StorageManager.Account.PlayedAt = SystemClock.Now - anHour;
        AskWhichGoesOn(JsonTree.Parse(save), static _ => { });
    }

    /// <summary>Behind the pass that the player has shown stands another villa. Whoever just leaves stays here.</summary>
    /// <param name="waiting">The name, portrait and level of whoever lives there.</param>
    public static void Ask(JsonTree waiting, Action selectedServer) => Open("Villas_Text", "Villas_Server", "Villas_Promise", "Villas_Go", "Villas_Stay", isServers =>
    {
        if (isServers)
            selectedServer();
    })?.Fill((waiting["name"].Text, waiting["head"].Int, waiting["level"].Int));

    /// <summary>The same villa was played on two computers that could not hear of each other.</summary>
    /// <param name="elsewhere">The server's save.</param>
    /// <param name="chosen">Hears whether that one goes on.</param>
    public static void AskWhichGoesOn(JsonTree elsewhere, Action<bool> chosen)
    {
        var screen = Open("Villas_Both", "Villas_Elsewhere", "Villas_Copy", "Villas_This", "Villas_This", chosen);
        var player = elsewhere["StorageUserInfo"];
        screen?.Fill((player["_NickName"].Text, player["_HeadIconID"].Int, player["_Level"].Int));
        screen?.TellApart(elsewhere["StorageAccountInfo"]["_PlayedAt"].Int, player["_GoodsCount"]);
    }

    static UISelectGameData? Open(string question, string place, string comfort, string takesServers, string takesLocal, Action<bool> chosen)
    {
        var screen = UIManager.Instance?.ShowUI<UISelectGameData>(UIModuleEnum.UISelectGameData);
        if (screen is null)
            return null;

        screen.chosen = chosen;
        screen.content.Value = LanguageTool.Get(question);
        screen.promise.Value = SaveNotice.Reason is { Length: > 0 } reason ? reason : LanguageTool.Get(comfort);
        screen.server.Child<Text>("Place")!.Value = LanguageTool.Get(place);
        screen.server.Child<Button>("Go")!.Label!.Value = LanguageTool.Get(takesServers);
        screen.local.Child<Button>("Stay")!.Label!.Value = LanguageTool.Get(takesLocal);
        return screen;
    }

    void Fill((string Name, int Head, int Level) there)
    {
        var player = DataManager.userInfo;
        Fill(server, there);
        Fill(local, (player.NickName, player.HeadIconID, player.Level));
    }

    static void Fill(SceneObject villa, (string Name, int Head, int Level) player)
    {
        villa.Child<ProfileItem>("Head")!.InitData(Table.Head.Get(player.Head) is null ? Table.GameConst.defaultHeadIcon : player.Head);
        villa.Child<Text>("Name")!.Value = UserInfo.NameToShow(player.Name);
        villa.Child<Text>("Level")!.Value = string.Format(LanguageTool.Get("Main_Level"), Math.Max(1, player.Level));
        villa.Child<Text>("More")!.Value = "";
    }

    /// <summary>Two states of one villa have the same owner, and often the same level. So each says when it was played last, and the first of its sums that differs.</summary>
    void TellApart(int playedThere, JsonTree goodsThere)
    {
        TellWhen(server, playedThere);
        TellWhen(local, StorageManager.Account.PlayedAt);
        var player = DataManager.userInfo;
        if (Currencies.All.FirstOrDefault(goods => goods.Sum is not null && goodsThere[$"{goods.Id}"].Int != player.GetGoodsCount(goods.Id)) is not { } currency)
            return;

        server.Child<Text>("More")!.Value = string.Format(LanguageTool.Get(currency.Sum!), goodsThere[$"{currency.Id}"].Int);
        local.Child<Text>("More")!.Value = string.Format(LanguageTool.Get(currency.Sum!), player.GetGoodsCount(currency.Id));
    }

    /// <summary>Older saves do not say when.</summary>
    static void TellWhen(SceneObject villa, int played)
    {
        if (played > 0)
            villa.Child<Text>("Name")!.Value = string.Format(LanguageTool.Get("Villas_Ago"), CommonUtil.SecondToTimeFormatActivity(Math.Max(0, SystemClock.Now - played)));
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
