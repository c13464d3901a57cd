namespace Petalwheel.Player;

/// <summary>Invites the player to the town's notice board. It stays open behind the page, for those who come back too soon.</summary>
public sealed class UIFbFans : StackBaseUI
{
    [Bind("Bg/Award")] Picture icon = null!;
    [Bind("Bg/Award/Count")] Text award = null!;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        FBFansLogic.NoteShown();
        FBTool.LogTaskParams(FBTaskParamType.FollowPopShow);
        var present = Table.FbFans.Head()!.FollowAward[0];
        (icon.Sprite, award.Value) = (present.Picture, $"+{present.Count}");
    }

    void Go()
    {
        FBTool.LogTaskParams(FBTaskParamType.FollowPopClick);
        ActivityManager.Instance.FbFansLogic.GoToFBFans();
    }

    void Cancel() => Hide();
}

/// <summary>Keeps the way to the notice board open until its present is earned.</summary>
public sealed class SideButtonFbFans : BaseSideButton
{
    public override int UnLockLevel() => Table.UnlockConfig.FbFans_Unlock_Level;

    public override bool IsEnable() => FBFansLogic.IsOpen;

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        UIManager.Instance.ShowUI(UIModuleEnum.UIFbFans);
    }

    internal override void Watch(bool isOpen)
    {
        if (isOpen)
            EventDispatcher.AddEventListener(EventKey.OnFollowFbFans, Leave);
        else
            EventDispatcher.RemoveEventListener(EventKey.OnFollowFbFans, Leave);
    }

    static void Leave() => EventDispatcher.TriggerEvent(EventKey.OnUIMainGameRightToolBtnEventEnd);
}
