/*
 * Moves three boxes in and out sideways: X 0 is on show, Away is parked. OnSelectTypeChange goes
 * deeper and Back goes up, both through showGroup, which sets the level at once while the boxes
 * follow. Begin must come first, as it hands the list its stage.
 */
namespace Petalwheel.Avatar;

/// <summary>The way to a garment: categories, those of the ornaments, and the clothes of one. One of the three stands on the screen.</summary>
public sealed class DressMenu : Component
{
    const int Categories = 0, Ornaments = 1, Clothes = 2;
    const float Away = 300;
    const double SlideSeconds = 0.3;

    [Bind("firstLevelButtons")] Box firstLevelButtons = null!;
    [Bind("secondLevelButtons")] Box secondLevelButtons = null!;
    [Bind("DetailList")] Box detailList = null!;
    [Bind("DetailList")] DressList list = null!;

    [NotCopied] Box[] btnRectGroups = [];
    [NotCopied] int currentMenuLevel;
    [NotCopied] Tween sliding;
    [NotCopied] DressUIShortType curSelectType = DressUIShortType.None;

    public DressList List => list;
    /// <summary>
    /// False during a slide, even when the categories are already the target.
    /// </summary>
    public bool IsAtFirstLevel => currentMenuLevel == Categories && !sliding.IsAlive;

    /// <summary>Begins with the categories.</summary>
    public void Begin(DressStage stage)
    {
        list.Stage = stage;
        list.Begin();
        curSelectType = DressUIShortType.None;
        // A slide still running would go on moving a box after it is placed below.
        sliding.Kill();
        currentMenuLevel = Categories;
        foreach (var group in btnRectGroups)
            group.AnchoredPosition = group.AnchoredPosition with { X = group == firstLevelButtons ? 0 : Away };

        RefreshRedPointForGroup();
    }

    public void OnSelectTypeChange(DressUIShortType category)
    {
        curSelectType = category;
        showGroup(category == DressUIShortType.Ornament ? Ornaments : Clothes);
        if (category != DressUIShortType.Ornament)
            list.RefreshDressList(category);
    }

    /// <summary>One step back, unless something is still on its way.</summary>
    public void Back()
    {
        if (sliding.IsAlive)
            return;

        // An ornament's clothes lead back to the ornaments, the rest to the categories. IsOrnament
        // must be false for Ornament itself, or Back could not leave that level.
        var isOrnament = curSelectType.IsOrnament();
        curSelectType = isOrnament ? DressUIShortType.Ornament : DressUIShortType.None;
        showGroup(isOrnament ? Ornaments : Categories);
    }

    public void RefreshRedPointForGroup()
    {
        foreach (var button in btnRectGroups[currentMenuLevel].Object.GetAllBelow<DressBtn>())
            button.RefreshAvatarGroupButtonRedPoint();
    }

    /// <summary>
    /// The order must match Categories, Ornaments and Clothes, which are used as indices.
    /// </summary>
    protected override void OnCreated() => btnRectGroups = [firstLevelButtons, secondLevelButtons, detailList];

    /// <summary>What stands there makes room first.</summary>
    void showGroup(int index)
    {
        sliding.Kill();
        currentMenuLevel = index;
        RefreshRedPointForGroup();
        var incoming = btnRectGroups[index];
        // Finds a box caught halfway too. If the incoming box is itself the one halfway out, say
        // at 150, nothing else is found and it slides straight back.
        var outgoing = Array.FindLast(btnRectGroups, group => group != incoming && group.AnchoredPosition.X < Away);
        // The second slide is stored in the same field, so IsAlive covers both halves, 0.3 seconds
        // each.
        sliding = outgoing is null ? Slide(incoming, 0) : Slide(outgoing, Away).Then(() => sliding = Slide(incoming, 0));

        static Tween Slide(Box group, float x) => group.Object.AnchorXTo(x, SlideSeconds).With(x == 0 ? Ease.OutCubic : Ease.InCubic).Replacing();
    }
}
