using System.Numerics;

namespace Petalwheel.Events;

// The three change places: whoever is tapped or dragged there comes to the middle.
public sealed partial class UITournamentRankShow
{
    const int Middle = 1;
    const float HalfWay = 0.5f;
    const double moveDelayTime = 0.4, SnapTime = 0.1;

    /// <summary>Who stands left, in the middle and right, when the first, the second or the third is in the middle.</summary>
    static readonly int[][] posArrList = [[2, 1, 3], [3, 2, 1], [1, 3, 2]];

    /// <summary>The places on the stage, from left to right, as the template has them.</summary>
    [NotCopied] Vector2[] roleImgRankPoints = [];
    [NotCopied] int curFocusRank = 1;

    /// <summary>Only one is dragged at a time; none while they move by themselves.</summary>
    [NotCopied] UITourImgDragItem? dragged;
    [NotCopied] bool isMoving;

    /// <summary>How far the dragged one has come to the middle, up to 1. Below 0 it was pulled away from it.</summary>
    [NotCopied] float moveRatio;

    public UITourImgDragItem? GetTourItemByRank(int rank) => Array.Find(roleImgs, item => item.rank == rank);

    void PrepareStage()
    {
        roleImgRankPoints = [.. posArrList[0].Select(rank => GetTourItemByRank(rank)!.Box.AnchoredPosition)];
        foreach (var item in roleImgs)
            (item.inDragAction, item.clickUpAction) = (OnItemDragMoving, OnClickPointUp);
    }

    void SetRoleInitSettingInfo()
    {
        (curFocusRank, dragged, isMoving, moveRatio) = (1, null, false, 0);
        Arrange(1, 1, 0);
        first.Object.MoveToFront();
    }

    void OnItemDragMoving(UITourImgDragItem item, float way)
    {
        if (!CanMove(item))
            return;

        dragged = item;
        item.Object.MoveToFront();
        moveRatio = Math.Min(1, way / (roleImgRankPoints[Middle].X - PointOf(item.rank, curFocusRank).X));
        Arrange(curFocusRank, item.rank, Math.Max(0, moveRatio));
    }

    /// <summary>A tap counts as much as being dragged more than half of the way.</summary>
    void OnClickPointUp(UITourImgDragItem item)
    {
        if (!CanMove(item))
            return;

        var (focus, isWanted) = (curFocusRank, moveRatio is 0 or > HalfWay);
        curFocusRank = isWanted ? item.rank : focus;
        isMoving = true;
        GetTourItemByRank(curFocusRank)!.Object.MoveToFront();
        Loop.Tweens.Number(Math.Max(0, moveRatio), isWanted ? 1 : 0, moveRatio is 1 or < 0 ? SnapTime : moveDelayTime, share => Arrange(focus, item.rank, (float)share), this)
            .Then(() => (dragged, isMoving, moveRatio) = (null, false, 0));
    }

    bool CanMove(UITourImgDragItem item) => !isMoving && item.rank != curFocusRank && (dragged ?? item) == item;

    /// <summary>Puts all three between two orders: the one with somebody in the middle, and the one with somebody else there.</summary>
    void Arrange(int focus, int next, float share)
    {
        foreach (var item in roleImgs)
        {
            item.Box.AnchoredPosition = Vector2.Lerp(PointOf(item.rank, focus), PointOf(item.rank, next), share);
            item.Closeness = (item.rank == focus ? 1 - share : 0) + (item.rank == next ? share : 0);
        }
    }

    Vector2 PointOf(int rank, int focus) => roleImgRankPoints[Array.IndexOf(posArrList[focus - 1], rank)];
}
