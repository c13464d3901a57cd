/*
 * Shows one character in the row and reports a click with the index it was given. The panel calls
 * Init on every redraw and Select after it, since Init leaves the item unselected; a change of
 * choice calls Select alone.
 */
namespace Petalwheel.Story;

/// <summary>A character in the row of the story book.</summary>
public sealed class UIStoryCharacterItem : Component
{
    static readonly Color selected = Color.Parse("#FF8FA6"), unselected = Color.White, chosenName = Color.White, otherName = Color.Parse("#4A2440");

    [Bind] Button btnRole = null!;
    [Bind("Ring")] Picture ring = null!;
    [Bind("Head/Icon")] Picture imgRoleIcon = null!;
    [Bind("Plate")] SceneObject imgSelectBg = null!;
    [Bind("Name")] Text textRoleName = null!;
    [Bind("Tip")] Text textComingSoon = null!;
    [Bind("Lock")] SceneObject imgLock = null!;
    [Bind("New")] SceneObject imgNew = null!;

    [NotCopied] Action<int>? onClickCallBack;
    [NotCopied] int index;

    public void Init(int index, string characterPath, string roleName, bool isNew, bool isComingSoon, bool isLocked, string tip, Action<int>? whenClicked)
    {
        (this.index, onClickCallBack) = (index, whenClicked);
        imgRoleIcon.Sprite = Res.LoadResource<Sprite>(PathMapper.getCharacterRolePicByID(characterPath));
        CommonUtil.SetImgGray(imgRoleIcon, isComingSoon || isLocked);
        (textRoleName.Value, textComingSoon.Value) = (roleName, tip);
        (imgNew.Active, imgLock.Active) = (isNew, isLocked);
        // Only a character still to come refuses clicks. A locked one is grey too, but can be
        // chosen to look at their stories.
        btnRole.Clickable = !isComingSoon;
        Select(false);
    }

    public void Select(bool isChosen)
    {
        imgSelectBg.Active = isChosen;
        ring.Color = isChosen ? selected : unselected;
        (textRoleName.Color, textRoleName.HasOutline) = (isChosen ? chosenName : otherName, isChosen);
    }

    protected override void OnCreated() => btnRole.Clicked += () =>
    {
        // The sign goes at once, because choosing a character redraws the stories but not the row.
        // It stays off until the next Init sets it anew.
        imgNew.Active = false;
        onClickCallBack?.Invoke(index);
    };
}
