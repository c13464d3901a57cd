using System.Numerics;

namespace Petalwheel.Map;

/// <summary>Shows over all furniture that can look another way, so that the player can go through the villa and choose.</summary>
public sealed class UIMapSetSkin : BaseUI
{
    const float LookSeconds = 0.3f;

    [Bind("Return")] Button Button_Return = null!;
    [Bind("Bag")] Button Button_Bag = null!;
    [Bind("Bag/Red")] SceneObject redPoint = null!;
    [Bind("Suits")] Button buttonSuits = null!;
    [Bind("Bubbles")] SceneObject holder = null!;
    [Bind("Bubbles/Bubble")] SceneObject pattern = null!;
    [Bind("Finger")] SceneObject signIndicator = null!;

    [NotCopied] readonly List<(SceneObject Bubble, Vector3 Place)> bubbleList = [];

    protected override void OnAwake()
    {
        Button_Return.Clicked += () => Hide();
        Button_Bag.Clicked += OnPackage;
        buttonSuits.Clicked += OpenSuits;
    }

    public static void Open() => UIManager.Instance.ShowUI(UIModuleEnum.UIMapSetSkin);

    protected override void InitData(object?[] objs)
    {
        base.InitData(objs);
        SetRedPointActive(ActivityManager.Instance.LockObjPackageLogic.ISRED);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        MapManager.ShowFurnitureOnly(true, this);
        SoundPlay.PlaySFX(Table.Sound.sfx_bubble);
        ShowSetSkinBubbles();
        ExplainTheOnlyOne();
        MapManager.SetActorsActive(false);
        EventDispatcher.AddEventListener<bool>(EventKey.OnPackRedChange, SetRedPointActive);
        TableBI.Public_Furniture_Click(1, bubbleList.Count);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        EventDispatcher.RemoveEventListener<bool>(EventKey.OnPackRedChange, SetRedPointActive);
        MapManager.ShowFurnitureOnly(false, this);
        TableBI.Public_Furniture_Click(2, bubbleList.Count);
        ClearSetSkinBubbles();
        MapManager.SetActorsActive(true);
    }

    /// <summary>While a piece is chosen, nothing hides it.</summary>
    protected override void OnPause() => holder.Active = false;

    /// <summary>What was opened from here may have brought the people back.</summary>
    protected override void OnResume()
    {
        holder.Active = true;
        MapManager.SetActorsActive(false);
    }

    protected override void UpdateLate()
    {
        if (MapManager.Camera is not { } camera)
            return;

        var scale = new Vector3(1 / MapManager.GetMapScale());
        foreach (var (bubble, place) in bubbleList)
            (bubble.Box.AnchoredPosition, bubble.Place.LocalScale) = (Box.FromStage(camera.ToScreen(place)), scale);

        if (signIndicator.Active)
            signIndicator.Box.AnchoredPosition = bubbleList[0].Bubble.Box.AnchoredPosition;
    }

    void SetRedPointActive(bool isActive) => redPoint.Active = isActive;

    void OnPackage() => UIManager.Instance.PushUI(UIModuleEnum.UILockObjPackage);

    /// <summary>A piece that is put up there is seen without the bubbles.</summary>
    void OpenSuits()
    {
        Hide();
        UIFurnitureSuits.Open(UIFurnitureSuits.GetOpen());
    }

    void ShowSetSkinBubbles()
    {
        foreach (var thing in Table.MapObj.GetAll().DistinctBy(static thing => thing.SkinId))
        {
            if (DataManager.userInfo.CanSelectSkin(thing.SkinId) && MapManager.viewRoot?.GetObj(thing.Id) is { } piece)
                Add(thing.SkinId, piece.Middle);
        }
    }

    void ClearSetSkinBubbles()
    {
        bubbleList.ForEach(static one => one.Bubble.Destroy());
        bubbleList.Clear();
    }

    void Add(int skinId, Vector3 place)
    {
        var bubble = pattern.Copy(holder);
        bubble.Name = $"{skinId}";
        bubble.Get<Button>()!.Clicked += () => Choose(skinId);
        bubble.Active = true;
        bubbleList.Add((bubble, place));
    }

    void Choose(int skinId)
    {
        signIndicator.Active = false;
        TableBI.Rehandling_Press(skinId);
        UISetSkin.Open(skinId);
    }

    /// <summary>Once, when there is a first piece to choose.</summary>
    void ExplainTheOnlyOne()
    {
        signIndicator.Active = bubbleList.Count == 1 && !CounterManager.Instance.IsExistCountId(CounterManager.SkinBubbleIndicator);
        if (!signIndicator.Active)
            return;

        CounterManager.Instance.RegisterCounterId(CounterManager.SkinBubbleIndicator, 0);
        MapManager.LookAtPos(bubbleList[0].Place, LookSeconds);
    }
}
