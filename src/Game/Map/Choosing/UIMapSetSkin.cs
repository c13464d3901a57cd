/*
 * Lets the player pick furniture by tapping bubbles that hang over the pieces in the villa.
 * OnShowBegin has the bubbles made, then may move the camera towards one of them, and OnHideEnd
 * destroys them, so bubbleList is filled only between the two. While another screen pauses this
 * one, the bubbles and the tip are hidden; on return each bubble reads its icon anew, since the
 * saved variant may have changed.
 */
using System.Numerics;

namespace Petalwheel.Map;

/// <summary>Shows over all furniture that can look another way, so that the player can go through the villa and choose.</summary>
public sealed class UIMapSetSkin : BaseUI
{
    const float LookSeconds = 0.3f;

    [Bind("Return")] Button buttonReturn = null!;
    [Bind("Bag")] Button buttonBag = null!;
    [Bind("Bag/Red")] SceneObject redPoint = null!;
    [Bind("Suits")] Button buttonSuits = null!;
    [Bind("Tip")] SceneObject tip = null!;
    [Bind("Bubbles")] SceneObject holder = null!;
    [Bind("Bubbles/Bubble")] SceneObject pattern = null!;

    [NotCopied] List<UISetSkinBubble> bubbleList = [];

    public static void Open() => UIManager.Instance.ShowUI(UIModuleEnum.UIMapSetSkin);

    protected override void OnAwake()
    {
        buttonReturn.Clicked += () => Hide();
        buttonBag.Clicked += OnPackage;
        buttonSuits.Clicked += OpenSuits;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        holder.Active = tip.Active = true;
        SetRedPointActive(ActivityManager.Instance.LockObjPackageLogic.ISRED);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        MapManager.ShowFurnitureOnly(true, this);
        SoundPlay.PlaySFX(Table.Sound.sfx_bubble);
        // The bubbles must exist before the next two steps and the report below, which all read
        // bubbleList.
        ShowSetSkinBubbles();
        LeadToTheNearest();
        ExplainTheOnlyOne();
        // OnOpen sets the dot from the current state; from here on the event keeps it up to date.
        Hear(EventKey.OnPackRedChange, SetRedPointActive);
        TableBI.Public_Furniture_Click(1, bubbleList.Count);
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        MapManager.ShowFurnitureOnly(false, this);
        // Has to come before the list is cleared, or the report would count 0 bubbles.
        TableBI.Public_Furniture_Click(2, bubbleList.Count);
        ClearSetSkinBubbles();
    }

    /// <summary>While a piece is chosen, nothing hides it, and the counters take the place of the words.</summary>
    protected override void OnPause() => holder.Active = tip.Active = false;

    protected override void OnResume()
    {
        holder.Active = tip.Active = true;
        bubbleList.ForEach(static bubble => bubble.ShowStyle());
    }

    void SetRedPointActive(bool isActive) => redPoint.Active = isActive;

    void OnPackage() => UIManager.Instance.PushUI(UIModuleEnum.UILockObjPackage);

    /// <summary>A piece that is put up there is seen without the bubbles.</summary>
    void OpenSuits()
    {
        Hide();
        UIFurnitureSuits.Open(UIFurnitureSuits.GetOpen());
    }

    void ShowSetSkinBubbles() => bubbleList = MapManager.ShowSkinBubbleWorldPos(pattern, holder);

    void ClearSetSkinBubbles()
    {
        bubbleList.ForEach(static bubble => bubble.Object.Destroy());
        bubbleList.Clear();
    }

    /// <summary>Nobody looks for the first thing to tap.</summary>
    void LeadToTheNearest()
    {
        // Shrinks the window by half a bubble's width, 40 for a width of 80, so that a bubble
        // centred just inside the edge does not count as seen.
        var seen = Loop.Stage.Window.Grown(-pattern.Box.Width / 2);
        Box[] inFront = [tip.Box, buttonReturn.Box, buttonBag.Box, buttonSuits.Box];
        var signs = bubbleList.ConvertAll(static bubble => bubble.Box.StageCenter);
        // The camera stays where it is as soon as one centre lies in the window and under none of
        // the four boxes. An empty list has to be ruled out first: Exists would find nothing in it
        // and MinBy would throw.
        if (signs.Count > 0 && !signs.Exists(sign => seen.Contains(sign) && !inFront.Any(thing => thing.Covers(sign))))
            MapManager.LookAtSeen(signs.MinBy(sign => Vector2.Distance(sign, seen.Center)), LookSeconds);
    }

    /// <summary>Once, when there is a first piece to choose.</summary>
    void ExplainTheOnlyOne()
    {
        // Goes on only with exactly one bubble and no counter of this name; registering the
        // counter below keeps the hint from coming a second time.
        if (bubbleList is not [var only] || CounterManager.Instance.IsExistCountId(CounterManager.SkinBubbleIndicator))
            return;

        CounterManager.Instance.RegisterCounterId(CounterManager.SkinBubbleIndicator, 0);
        MapManager.LookAtPos(only.worldPos, LookSeconds);
        only.ShowIndicator(true);
    }
}
