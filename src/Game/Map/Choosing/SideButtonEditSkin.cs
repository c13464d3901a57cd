namespace Petalwheel.Map;

/// <summary>Lets the player choose among the furniture of the whole villa.</summary>
public sealed class SideButtonEditSkin : BaseSideButton
{
    [Bind("Icon")] Picture icon = null!;
    [Bind("Badge")] SceneObject redPoint = null!;

    public override bool IsEnable() => ConditionManager.Instance.CheckCondition(Table.UnlockConfig.MainUI_Furniture);

    protected override void OnCreated() => EventDispatcher.AddEventListener(EventKey.OnPackRedChange, SetRedPointActive);

    protected override void OnDestroyed() => EventDispatcher.RemoveEventListener(EventKey.OnPackRedChange, SetRedPointActive);

    void SetRedPointActive(bool isRed) => redPoint.Active = isRed;

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        redPoint.Active = ActivityManager.Instance.LockObjPackageLogic.ISRED;
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        SceneLoadManager.WhenOpen(TellOnce);
    }

    protected override void OnPointerClick(SceneObject clicked)
    {
        base.OnPointerClick(clicked);
        UIMapSetSkin.Open();
    }

    /// <summary>The button is new. When a lesson or a gift is before the player's eyes, it tells so on another visit.</summary>
    void TellOnce()
    {
        if (!Object.IsActiveInTree || !PopStackManager.IsPlayerFree || CounterManager.Instance.IsExistCountId(CounterManager.GlobalSetSkinTipSymbol))
            return;

        CounterManager.Instance.RegisterCounterId(CounterManager.GlobalSetSkinTipSymbol, 0);
        AnimTip.Open(icon, "Unlock_Tips", "", icon.Sprite);
    }
}
