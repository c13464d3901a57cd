namespace Petalwheel.Wordplay;

/// <summary>The topics of the help, as other screens ask for them.</summary>
public enum GamePlayHelpType { CommonPlay = 1, BonusWord, HardLevel }

/// <summary>Explains how levels are played, a page for each thing that the player has met. A topic's title leads to its first page.</summary>
public sealed class UIGamePlayHelp : BaseUI
{
    const string Pages = "UIs/GameWord/Help/";

    [Bind("Bg/Pages")] CommonPageView pageView = null!;
    [Bind("Bg/Pages/Viewport/Content")] SceneObject content = null!;
    [Bind("Titles")] SceneObject titleContent = null!;
    [Bind("Titles/Title")] Toggle helpTitleToggleModel = null!;
    [Bind("Bg/Dots")] SceneObject dotToggleContent = null!;
    [Bind("Bg/Dots/Dot")] Toggle helpDotToggleModel = null!;

    /// <summary>A page that is shown, and what belongs to it.</summary>
    [NotCopied] readonly List<(TableGameHelp Topic, string Name, SceneObject Page, Toggle Dot)> pages = [];
    [NotCopied] readonly Dictionary<int, Toggle> helpTitleTextDict = [];

    GamePlayHelpType currentHelpType = GamePlayHelpType.CommonPlay;
    string indexName = "";

    /// <summary>On the topic that was read last, else on the first.</summary>
    public static void Open() => UIManager.Instance.ShowUI<UIGamePlayHelp>(UIModuleEnum.UIGamePlayHelp, static help => help.indexName = "", Const.LevelUIPath);

    /// <summary>On a topic, and one of its pages if the player has met what it is about.</summary>
    public static UIGamePlayHelp? Open(GamePlayHelpType topic, string page = "") =>
        UIManager.Instance.ShowUI<UIGamePlayHelp>(UIModuleEnum.UIGamePlayHelp, help => (help.currentHelpType, help.indexName) = (topic, page), Const.LevelUIPath);

    /// <summary>The same, with nothing else to be seen meanwhile.</summary>
    public static void OpenAlone(GamePlayHelpType topic, string page = "") =>
        UIManager.Instance.PushUI<UIGamePlayHelp>(UIModuleEnum.UIGamePlayHelp, help => (help.currentHelpType, help.indexName) = (topic, page), Const.LevelUIPath);

    protected override void OnAwake() => pageView.OnPageChanged = PageChanged;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        InitList();
        pageView.InitPage();
        HelpItemClick((int)currentHelpType, immediately: true, indexName);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        foreach (var (_, _, page, dot) in pages)
        {
            Res.Recycle(page);
            dot.Object.Destroy();
        }

        foreach (var title in helpTitleTextDict.Values)
            title.Object.Destroy();

        pages.Clear();
        helpTitleTextDict.Clear();
    }

    /// <summary>The pages of a topic about things that the player has met.</summary>
    static List<string> CheckUnlockHelp(TableGameHelp topic) =>
        [.. topic.IconList.Zip(topic.ConditionList).Where(static page => ConditionManager.Instance.CheckCondition(page.Second)).Select(static page => page.First)];

    void InitList()
    {
        foreach (var topic in Table.GameHelp.GetAll())
        {
            var names = CheckUnlockHelp(topic);
            if (names.Count == 0)
                continue;

            helpTitleTextDict[topic.Type] = AddTitle(topic);
            foreach (var name in names)
            {
                if (Res.LoadResource<SceneObject>(Pages + name) is not { } page)
                    continue;

                page.SetParent(content, keepWorldPlace: false);
                page.Active = true;
                var dot = helpDotToggleModel.Object.Copy(dotToggleContent).Get<Toggle>()!;
                dot.Object.Active = true;
                pages.Add((topic, name, page, dot));
            }
        }
    }

    Toggle AddTitle(TableGameHelp topic)
    {
        var title = helpTitleToggleModel.Object.Copy(titleContent).Get<Toggle>()!;
        title.Object.Active = true;
        title.Object.Child<Text>("Text")!.Value = LanguageTool.Get(topic.Title);
        UIEventListener.Get(title.Object).onClick += _ =>
        {
            SoundPlay.PlaySFX(Table.Sound.sfx_pageturn);
            HelpItemClick(topic.Type);
        };
        return title;
    }

    /// <summary>Turns to a page of a topic, else to the topic's first; to the very first of all when the player has met nothing of it.</summary>
    void HelpItemClick(int topic, bool immediately = false, string name = "")
    {
        if (pages.Count == 0)
            return;

        var first = pages.FindIndex(page => page.Topic.Type == topic);
        var named = pages.FindIndex(page => page.Topic.Type == topic && page.Name == name);
        pageView.TurnToPage(Math.Max(0, named < 0 ? first : named), immediately);
    }

    void PageChanged(int number)
    {
        currentHelpType = (GamePlayHelpType)pages[number].Topic.Type;
        foreach (var (type, title) in helpTitleTextDict)
            title.IsOn = type == (int)currentHelpType;

        foreach (var (index, page) in pages.Index())
            page.Dot.IsOn = index == number;
    }
}
