/*
 * Fills one banner in the list of characters and passes a tap on. UIStoryList calls Show for each
 * copy, which keeps the role and the callback and judges by the role's first story whether the
 * banner is closed. Choose then calls back with the role unless it is closed.
 */
namespace Petalwheel.Story;

/// <summary>One who has stories to tell, on a banner of their own.</summary>
public sealed class UIStoryItem : Component
{
    const int NotWritten = -1;

    [Bind] Button button = null!;
    [Bind("View/Banner")] Picture banner = null!;
    [Bind("Head/Icon")] Picture head = null!;
    [Bind("Plate/Name")] Text nameText = null!;
    [Bind("Tip")] SceneObject tip = null!;
    [Bind("Tip/Text")] Text tipText = null!;
    [Bind("New")] SceneObject newSign = null!;
    [Bind("Lock")] SceneObject lockSign = null!;

    [NotCopied] string role = "";
    [NotCopied] bool isClosed;
    [NotCopied] Action<string>? clickDlgt;

    /// <summary>Whoever has bought the first story still waits here for the others.</summary>
    public void Show(string roleId, Action<string> whenChosen)
    {
        (role, clickDlgt) = (roleId, whenChosen);
        var row = Table.Role.Get(role);
        // Needs a role with at least one story.
        var first = StoryManager.Instance.getStoriesOfRoleID(role)[0];
        var isComing = first.StartGroupID == NotWritten;
        // The condition is not checked for a story that is still to come.
        isClosed = isComing || !ConditionManager.Instance.CheckCondition(first.ConditionID);
        head.Sprite = Res.LoadResource<Sprite>("Texture/Base/NpcIcon/" + Table.Head.Get(row?.HeadID ?? 0)?.HeadIcon);
        // The number is padded to two digits: role "7" gives StoryBanner_07.
        banner.Sprite = Res.LoadResource<Sprite>("Texture/StoryBanner/StoryBanner_" + int.Parse(role).ToString("00"));
        nameText.Value = LanguageTool.Get(row?.Name);
        tipText.Value = isComing ? LanguageTool.Get("Wait_Title") : isClosed ? LanguageTool.Get(first.UnlockTip) : "";
        (tip.Active, lockSign.Active, newSign.Active) = (isClosed, isClosed, StoryManager.Instance.roleHasNewStory(role));
        button.Greyed = isClosed;
    }

    protected override void OnCreated() => button.Clicked += Choose;

    void Choose()
    {
        // This check, not the grey look, keeps a closed banner from opening.
        if (isClosed)
            return;

        // Put out at once; StoryManager is asked again only at the next Show.
        newSign.Active = false;
        clickDlgt?.Invoke(role);
    }
}
