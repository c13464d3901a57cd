/*
 * Detects that the glasses are full, settles the win in the data at once, and then plays a timed
 * farewell. CheckComplete runs after each painted word and at startup, so a restored level that is
 * already full is won too. GameComplete blocks input until the animations are over and then leads
 * to the win screen.
 */
namespace Petalwheel.Wordplay;

// From the last full glass to the win screen.
public abstract partial class PalettePlayBase
{
    const float CheerAfter = 1.8f, BetweenHops = 0.15f, OverAfter = 3, WinAfter = 3.5f, Leaving = 0.5f, Away = 500;

    protected void CheckComplete()
    {
        if (!IsOver && GlassDic.Values.All(static glass => glass.IsFinish))
            GameComplete();
    }

    /// <summary>Pays and opens the next level at once; what follows only shows it.</summary>
    void GameComplete()
    {
        // Set before anything is paid: CheckComplete tests it, so the reward cannot be given
        // twice, and CheckAnswer takes no more words.
        IsOver = true;
        var hold = Loop.InputBlocks.Hold("the level is won", this);
        var rewards = _detail.Reward.ConvertAll(static goods => new Goods(goods.Kind, goods.Count, goods.Item));
        DataManager.userInfo.ChangeGoodsCount(rewards, BIAction);
        // Reads the total time before ClearProgress wipes the statistics.
        TableBI.LevelByActivity(ActivityId.Run, 3, _level, LevelStat.GetTotalTime, [], "");
        ClearProgress();
        PaidWords.Forget(ActivityId.Run);
        LevelManager.HandleNextLevel(_level, rewards);
        // Glasses hop one after another from the left, at 1.8, 1.95 and 2.1 seconds for the first
        // three.
        foreach (var (place, glass) in GlassDic.Values.Index())
            Loop.Routines.After(CheerAfter + BetweenHops * place, glass.Hop, glass);

        Loop.Routines.After(CheerAfter, static () => SoundPlay.PlaySFX(Table.Sound.sfx_win_effect), this);
        Loop.Routines.After(OverAfter, OverAnim, this);
        // Fires just as OverAnim ends, 3 + 0.5 seconds, so these constants have to change
        // together.
        Loop.Routines.After(WinAfter, () =>
        {
            hold.Release();
            SmallTargetActivityLogic.ShowReached(Place.Position, () => ShowWin(rewards));
        }, this);
    }

    static void ShowWin(List<Goods> rewards)
    {
        // Without a win screen the player would be left on an emptied level, so the map opens
        // instead.
        if (GameWinPalette.Open(rewards) is null)
            SceneLoadManager.Instance.ChangeScene(SceneName.MapScene);
    }

    /// <summary>Everything leaves.</summary>
    void OverAnim()
    {
        UITopBar.Instance.Hide();
        ExtraInfo.Object.Active = false;
        StatusBarRect.AnchorYTo(Away, Leaving);
        glassRect.AnchorYTo(Away, Leaving);
        SpellWordComponent.ScaleTo(0, Leaving);
        WordArea.GetOrAdd<GroupFade>().FadeTo(0, Leaving);
        // Tools anchored in the left half slide out to the left, the others to the right.
        foreach (var tool in Skill.Object.Children)
            tool.AnchorXTo(tool.Box.AnchorMin.X < 0.5f ? -Away : Away, Leaving);
    }
}
