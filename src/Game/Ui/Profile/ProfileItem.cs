namespace Petalwheel.Ui;

/// <summary>A portrait in its round frame. Who shows it decides about the marks on it.</summary>
public sealed class ProfileItem : Component
{
    [Bind("Image_HeadMask")] Picture behind = null!;
    [Bind("Image_HeadMask/Image_Head")] Picture head = null!;
    [Bind("Image_GreenHeadBG")] SceneObject? chosen = null;
    [Bind("Image_GrayHeadBG")] SceneObject? usual = null;
    [Bind("Image_Gou")] SceneObject? tick = null;
    [Bind("Image_RedPoint")] SceneObject? isNew = null;
    [Bind("Image_Lock")] SceneObject? locked = null;

    public void InitData(int id)
    {
        if (Table.Head.Get(id) is null)
            DebugUtil.LogError("Head ID :" + id + " doesn't exist!!");

        head.Sprite = Table.Head.Get(id) is null ? null : CommonUtil.GetProfileSprite(id);
        behind.Sprite = Table.Head.Get(id) is null ? null : CommonUtil.GetProfileBgSprite(id);
    }

    /// <summary>It is the player's present one, or the one that is pointed out.</summary>
    public void ShowChosen(bool isChosen, bool isWorn)
    {
        chosen?.Active = isChosen;
        usual?.Active = !isChosen;
        tick?.Active = isWorn;
    }

    public void ShowNew(bool isShown) => isNew?.Active = isShown;

    public void ShowLocked(bool isLocked)
    {
        locked?.Active = isLocked;
        head.Alpha = isLocked ? 0.45f : 1;
    }
}
