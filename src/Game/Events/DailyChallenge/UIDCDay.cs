/*
 * Draws one cell of the calendar from the day's table row, its state and its progress, and hands a
 * tap back through the callback that Show stored. Show must run before a tap can be answered,
 * since it sets both the day and the callback.
 */
namespace Petalwheel.Events;

/// <summary>A day in the fortnight: what it brings, and how many of its riddles are solved. A tap turns the calendar to it.</summary>
public sealed class UIDCDay : Component
{
    [Bind] Button button = null!;
    [Bind("Date")] Text date = null!;
    [Bind("Gift")] Picture gift = null!;
    [Bind("Missed")] SceneObject missed = null!;
    [Bind("Solved")] SceneObject solved = null!;
    [Bind("Chosen")] SceneObject chosen = null!;
    [Bind("Taken")] SceneObject taken = null!;
    [Bind("Dots/Dot")] SceneObject dot = null!;

    [NotCopied] int day;
    [NotCopied] Action<int> choose = null!;

    static DailyChallengeInfo Riddles => DataManager.dailyChallengeInfo;

    public void Show(int shown, bool isChosen, Action<int> whenTapped)
    {
        (day, choose) = (shown, whenTapped);
        var (row, state) = (DailyChallengeInfo.Days[day], Riddles.StateOf(day));
        date.Value = Riddles.DateOfDay(day).Day.ToString();
        gift.Sprite = row.Reward.Picture;
        gift.Object.Active = state != RiddleState.Taken;
        taken.Active = state == RiddleState.Taken;
        // A day whose gift is taken keeps its solved mark; only the gift gives way to the taken
        // mark.
        solved.Active = state is RiddleState.Solved or RiddleState.Taken;
        missed.Active = state == RiddleState.Missed;
        chosen.Active = isChosen;
        // Progress fills the dots from the front: with three riddles and a progress of 2, dots 0
        // and 1 light up and dot 2 stays dark.
        foreach (var (i, one) in dot.Repeat(row.LevelNum).Index())
            one.Child("On")!.Active = i < Riddles.ProgressOf(day);
    }

    protected override void OnCreated() => button.Clicked += () =>
    {
        CommonUtil.PlayCommonBtnSound();
        choose(day);
    };
}
