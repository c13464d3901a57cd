/*
 * Shows a popup for one milestone, given as an array of strings. Open passes the array and two
 * callbacks to Show, which chooses picture, cover and text by the number of parts and by whether
 * the second one names a role. OK runs its callback and hides the popup, Cancel only hides it, and
 * the closing callback runs when hiding begins.
 */
namespace Petalwheel.Story;

/// <summary>
/// Tells what a level has unlocked: a feature, a character, or a chapter of someone's story, which can be opened at once.
/// </summary>
public sealed class UIFuncUnlockTip : BaseUI
{
    [Bind("Bg/Icon")] Picture icon = null!;

    /// <summary>The cover of a new story takes the place of the picture.</summary>
    [Bind("Bg/Cover")] SceneObject unlockStoryGo = null!;
    [Bind("Bg/Cover/Poster/Picture")] Picture storyIcon = null!;
    [Bind("Bg/Text")] Text desText = null!;
    [Bind("Bg/Buttons/Cancel")] Button cancelBtn = null!;
    [Bind("Bg/Buttons/Ok")] Button okBtn = null!;

    [NotCopied] Action? okCallback, closeCallback;

    /// <param name="unlocked">What a milestone unlocks.</param>
    /// <param name="confirm">What OK does.</param>
    public static UIFuncUnlockTip? Open(string[] unlocked, Action? confirm = null, Action? closed = null) =>
        UIManager.Instance.ShowUI<UIFuncUnlockTip>(UIModuleEnum.UIFuncUnlockTip, tip => tip.Show(unlocked, confirm, closed));

    protected override void OnAwake()
    {
        cancelBtn.Clicked += () => Hide();
        okBtn.Clicked += OKClick;
    }

    void Show(string[] parts, Action? confirm, Action? closed)
    {
        (okCallback, closeCallback) = (confirm, closed);
        // Three parts with a known role mean a chapter, and only then is there a Cancel button and
        // a cover. The length is tested first, so that a single part never leads to parts[1].
        cancelBtn.Object.Active = parts.Length == 3 && Table.Role.Get(parts[1]) is not null;
        // The milestone is found again by comparing the array's content, not its reference.
        // Without a match its icon name becomes empty below.
        var milestone = Table.LevelProgressMilestone.GetAll().Find(row => row.FuncArg.SequenceEqual(parts));
        unlockStoryGo.Active = cancelBtn.Object.Active;
        icon.Object.Active = !unlockStoryGo.Active;
        if (unlockStoryGo.Active)
            storyIcon.Sprite = Res.LoadResource<Sprite>(PathMapper.getRolePosterPicByID(parts[1], int.TryParse(parts[2], out var index) ? index : 0));

        icon.Sprite = parts is [_, var role, ..] && Table.Role.Get(role) is not null
            ? Res.LoadResource<Sprite>(PathMapper.getCharacterRolePicByID(role))
            : Res.LoadResource<Sprite>(PathMapper.GetSettlementDressPartIcon(milestone?.MilestoneIcon ?? ""));
        desText.Value = TextOf(parts);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        // The field is emptied before the call, so a callback that leads back here does not run
        // twice.
        var close = closeCallback;
        closeCallback = null;
        close?.Invoke();
    }

    void OKClick()
    {
        okCallback?.Invoke();
        Hide(true);
    }

    static string TextOf(string[] parts)
    {
        if (parts is [var feature])
            return LanguageTool.Get(feature);

        // With a known role, three parts give "Unlock_Chapter" and other lengths "Unlock_Role",
        // both filled with the role's name. Without one, a third and last part of "0" gives the
        // dressing room, and anything else a new dress.
        return Table.Role.Get(parts[1]) is { } role
            ? string.Format(LanguageTool.Get(parts.Length == 3 ? "Unlock_Chapter" : "Unlock_Role"), LanguageTool.Get(role.Name))
            : LanguageTool.Get(parts is [_, _, "0"] ? "Milestone_DressingRoom" : "Win_NewDress");
    }
}
