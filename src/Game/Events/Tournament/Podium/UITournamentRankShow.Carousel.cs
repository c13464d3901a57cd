using System.Numerics;

namespace Petalwheel.Events;

public enum TourItemPositionState { Left, Mid, Right }

// The three change places: whoever is tapped or dragged there comes to the middle.
public sealed partial class UITournamentRankShow
{
    const float HalfWay = 0.5f;
    const double MoveDelayTime = 0.4, SnapTime = 0.1;

    /// <summary>Who stands left, in the middle and right, when the first, the second or the third is in the middle.</summary>
    static readonly int[][] posArrList = [[2, 1, 3], [3, 2, 1], [1, 3, 2]];

    /// <summary>The places on the stage, from left to right, as the template has them.</summary>
    [NotCopied] Vector2[] roleImgRankPoints = [];
    [NotCopied] int curFocusRank = 1;

    public UITourImgDragItem? GetTourItemByRank(int rank) => Array.Find(roleImgs, item => item.rank == rank);

    static int[] GetPosArrByRank(int focus) => posArrList[focus - 1];

    void PrepareStage()
    {
        roleImgRankPoints = [.. GetPosArrByRank(1).Select(rank => GetTourItemByRank(rank)!.Box.AnchoredPosition)];
        foreach (var item in roleImgs)
            (item.beginDragAction, item.inDragAction, item.clickUpAction) = (OnItemBeginDragMoving, OnItemDragMoving, OnClickPointUp);
    }

    void SetRoleInitSettingInfo()
    {
        curFocusRank = 1;
        SetDragMovingItemsByRatio(1, 1, 0);
        first.Object.MoveToFront();
        ResetDragItemsParamsState();
    }

    /// <summary>Only one is dragged at a time.</summary>
    void OnItemBeginDragMoving(UITourImgDragItem item)
    {
        item.Object.MoveToFront();
        foreach (var other in roleImgs)
            other.SetItemCanDrag(other == item);
    }

    void OnItemDragMoving(UITourImgDragItem item, float way)
    {
        item.moveRatio = GetRatioByDragMovingItem(item, way);
        SetDragMovingItemsByRatio(curFocusRank, item.rank, Math.Max(0, item.moveRatio));
    }

    /// <summary>How much of the way to the middle it has come, up to 1; below 0 when it was pulled away from there.</summary>
    float GetRatioByDragMovingItem(UITourImgDragItem item, float way) =>
        Math.Min(1, way / (roleImgRankPoints[(int)TourItemPositionState.Mid].X - PointOf(item.rank, curFocusRank).X));

    /// <summary>A tap counts as much as being dragged more than half of the way.</summary>
    void OnClickPointUp(UITourImgDragItem item) => ExchangeRoleToStagePos(item, item.moveRatio is 0 or > HalfWay);

    /// <summary>Leads all three to their new places, or back to the old ones.</summary>
    void ExchangeRoleToStagePos(UITourImgDragItem item, bool isWanted)
    {
        var (focus, ratio) = (curFocusRank, item.moveRatio);
        if (isWanted)
            SoundPlay.PlaySFX(Table.Sound.sfx_pageturn);

        curFocusRank = isWanted ? item.rank : focus;
        GetTourItemByRank(curFocusRank)!.Object.MoveToFront();
        Array.ForEach(roleImgs, static item => item.SetItemCanDrag(false));
        Loop.Tweens.Number(Math.Max(0, ratio), isWanted ? 1 : 0, ratio is 1 or < 0 ? SnapTime : MoveDelayTime, share => SetDragMovingItemsByRatio(focus, item.rank, (float)share), this)
            .Then(ResetDragItemsParamsState);
    }

    /// <summary>Who is not in the middle can be brought there.</summary>
    void ResetDragItemsParamsState()
    {
        foreach (var item in roleImgs)
        {
            item.moveRatio = 0;
            item.SetItemCanDrag(item.rank != curFocusRank);
        }
    }

    /// <summary>Puts all three between two orders: the one with somebody in the middle, and the one with somebody else there.</summary>
    void SetDragMovingItemsByRatio(int focus, int next, float ratio)
    {
        foreach (var item in roleImgs)
        {
            item.Box.AnchoredPosition = Vector2.Lerp(PointOf(item.rank, focus), PointOf(item.rank, next), ratio);
            item.UpdateItemColorScaleInfoByRatio((item.rank == focus ? 1 - ratio : 0) + (item.rank == next ? ratio : 0));
        }
    }

    Vector2 PointOf(int rank, int focus) => roleImgRankPoints[Array.IndexOf(GetPosArrByRank(focus), rank)];
}
