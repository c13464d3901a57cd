/*
 * Shows today's missions as rows and counts down to the next server day. InitData must run before
 * ReLoadData, because it stores the callback that each row receives. That callback refreshes the
 * whole screen, which in turn calls ReLoadData and fills the rows from the current list.
 */
using System.Numerics;

namespace Petalwheel.Events;

/// <summary>Today's missions, in the panel below the tree.</summary>
public sealed class UIWishingTreeMission : Component
{
    const double ScrollSeconds = 0.3, PunchSeconds = 0.5;

    [Bind("Today/Time")] UICountDown countDown = null!;
    [Bind("Missions")] ScrollArea taskScrollRect = null!;
    [Bind("Missions/Viewport/Content/Mission")] UIWishingTreeMissionItem itemTemplate = null!;

    [NotCopied] readonly List<UIWishingTreeMissionItem> items = [];
    [NotCopied] Action paid = null!;

    static WishingTreeActivityLogic Logic => ActivityManager.Instance.WishingTreeActivityLogic;

    /// <param name="paid">Called after each mission that has paid.</param>
    public void InitData(Action paid)
    {
        this.paid = paid;
        countDown.SetData(SystemClock.ServerNextDay, EndDay, isServerTime: true);
    }

    public void ReLoadData()
    {
        items.Clear();
        var missions = Logic.MissionProxy.GetAllCurChallengeLibList();
        foreach (var (row, mission) in itemTemplate.Object.Repeat(missions.Count).Zip(missions))
        {
            row.Name = $"{mission.Id}";
            items.Add(row.Get<UIWishingTreeMissionItem>()!);
            items[^1].SetData(mission, paid);
        }
    }

    /// <summary>Leads to what still pays today.</summary>
    public void ShowNext()
    {
        if (items.FindIndex(static item => !item.IsObtained) is var next and >= 0)
        {
            // The position runs from 1 for the first mission to 0 for the last: the second of five
            // gives 1 - 1/4 = 0.75. Math.Max keeps a single mission from dividing by zero.
            taskScrollRect.ScrollTo(new Vector2(0, 1 - (float)next / Math.Max(1, items.Count - 1)), ScrollSeconds).Replacing();
            items[next].Object.PunchScale(new Vector3(0.06f), PunchSeconds, vibrato: 4);
        }
    }

    /// <summary>Who is here at midnight sees the new missions come.</summary>
    void EndDay()
    {
        countDown.SetEndText("Time End");
        if (!Logic.IsOpen)
            return;

        // Starts the clock again for the next day; the callback after it makes the screen load the
        // new list.
        InitData(paid);
        paid();
    }
}
