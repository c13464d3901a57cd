namespace Petalwheel.Events;

/// <summary>The shelf below the album's pages. On it stands the next one with a great reward.</summary>
public sealed class UIBattlePassMaskItem : Component
{
    [Bind("Title")] Text title = null!;
    [Bind("Page")] UIBattlePassItem page = null!;

    /// <summary>Each stage ends with a great reward. Shown is the first one that is not above this page.</summary>
    public void Init(int lastSeen, UIBattlePass screen)
    {
        var pages = BattlePassActivityLogic.Pages;
        var next = pages.Skip(lastSeen).FirstOrDefault(static page => page.Next?.Stage != page.Stage, pages[^1]);
        title.Value = LanguageTool.Get(next.Next is null ? "Album_Last" : "Album_Next");
        page.Init(next, screen);
    }
}
