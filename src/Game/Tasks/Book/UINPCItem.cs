namespace Petalwheel.Tasks;

/// <summary>Somebody of the story, small. A tap tells more of those who have appeared.</summary>
public sealed class UINPCItem : Component
{
    [Bind("Head")] ProfileItem head = null!;
    [Bind("Head/Image_HeadMask/Image_Head")] Picture face = null!;
    [Bind("Name")] Text nameText = null!;

    /// <summary>There is a story of theirs that the player has not seen yet.</summary>
    [Bind("New")] SceneObject newStory = null!;

    [NotCopied] string? known;

    public void configItem(TableRole role)
    {
        known = role.TaskID == 0 || DataManager.taskInfo.TaskIsFinshed(role.TaskID) ? role.RoldId : null;
        head.InitData(role.HeadID);
        if (known is null)
            face.Sprite = Res.LoadResource<Sprite>($"Texture/Base/NpcIcon/{Table.Head.Get(role.HeadID)?.HeadUnLockIcon}");

        face.Color = Color.Parse(known is null ? "#2A1426" : "#FFFFFF");
        face.Alpha = known is null ? 0.8f : 1;
        newStory.Active = known is not null && StoryManager.Instance.roleHasNewStory(known);
        nameText.Value = known is null ? "???" : RoleController.NameOf(known);
    }

    protected override void OnCreated() => Object.Get<Button>()!.Clicked += Open;

    void Open()
    {
        newStory.Active = false;
        if (known is null)
            return;

        UIManager.Instance.PushUI(UIModuleEnum.UINpcInfoShow, known);
    }
}
