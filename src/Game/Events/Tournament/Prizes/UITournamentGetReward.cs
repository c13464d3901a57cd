using System.Numerics;

namespace Petalwheel.Events;

/// <summary>Hands over laurels that are the player's already. A tap lets them burst out leaf by leaf and fly to their counter.</summary>
public sealed class UITournamentGetReward : BaseUI
{
    const double FlightSeen = 0.3, BetweenLeaves = 0.1;
    const int MostSingleLeaves = 10;

    [Bind("click")] Button click = null!;
    [Bind("Wreath")] Puppet wreath = null!;
    [Bind("Wreath/Honor")] SceneObject honor = null!;
    [Bind("Wreath/Honor/numText")] Text numText = null!;
    [Bind("Burst/Model")] SceneObject icon = null!;
    [Bind("t1")] Text t1 = null!;
    [Bind("t2")] Text t2 = null!;
    [Bind("Tap")] SceneObject tap = null!;

    [NotCopied] int num;

    /// <summary>Leaves that are under way, and those that have arrived.</summary>
    [NotCopied] int iconCnt, comCnt;

    /// <summary>All is seen, and a tap is awaited.</summary>
    [NotCopied] bool isAppear;

    public static UITournamentGetReward? Open(int laurels) => UIManager.Instance.ShowUI<UITournamentGetReward>(UIModuleEnum.UITournamentGetReward, screen => screen.Show(laurels));

    protected override void OnAwake() => click.Clicked += Fly;

    void Show(int laurels)
    {
        num = laurels;
        isAppear = honor.Active = t1.Object.Active = t2.Object.Active = tap.Active = wreath.Object.Active = false;
        var pennants = TournamentActivityLogic.StorageData.GetButterfly(ActivityManager.Instance.TournamentActivityLogic.ID);
        numText.Value = CommonUtil.More(num);
        t1.Value = string.Format(LanguageTool.Get("TourMatch_01"), pennants);
        t2.Value = string.Format(LanguageTool.Get("TourMatch_02"), num);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        EventDispatcher.TriggerEvent(EventKey.OnGameWinTourButterFlyShow, false);
    }

    protected override void OnShowEnd()
    {
        base.OnShowEnd();
        if (num < 1)
        {
            Hide(immediately: true);
            return;
        }

        wreath.Object.Active = true;
        SoundPlay.PlaySFX(Table.Sound.sfx_common_gift_open);
        wreath.Play(0, "appear").Completed += AnimationState_Complete;
    }

    protected override void OnHideEnd()
    {
        base.OnHideEnd();
        EventDispatcher.TriggerEvent(EventKey.OnGameWinTourButterFlyShow, true);
    }

    /// <summary>The wreath is there, and with it what it tells.</summary>
    void AnimationState_Complete(PuppetPlay appeared)
    {
        wreath.Play(0, "idle", loop: true);
        isAppear = honor.Active = t1.Object.Active = t2.Object.Active = tap.Active = true;
    }

    void Fly()
    {
        if (!isAppear)
            return;

        isAppear = honor.Active = tap.Active = false;
        var leaves = SharesOf(num);
        (iconCnt, comCnt) = (leaves.Count, 0);
        foreach (var (i, laurels) in leaves.Index())
            Loop.Routines.After(i * BetweenLeaves, () => Play(laurels, i * 360f / iconCnt), this, realTime: true);
    }

    /// <summary>A few laurels are a leaf each; more of them share ten leaves, and what is left over has one of its own.</summary>
    internal static List<int> SharesOf(int laurels)
    {
        if (laurels <= MostSingleLeaves)
            return [.. Enumerable.Repeat(1, laurels)];

        var (each, rest) = Math.DivRem(laurels, MostSingleLeaves);
        return [.. Enumerable.Repeat(each, MostSingleLeaves), .. rest > 0 ? (int[])[rest] : []];
    }

    void Play(int laurels, float direction)
    {
        var leaf = icon.Copy(icon.Parent);
        (leaf.Active, leaf.Place.LocalTurn) = (true, new Vector3(0, 0, -direction));
        var told = leaf.Get<AnimationEventCallback>()!;
        (told.parm, told.EventF1) = (laurels, AnimationComplete);
        leaf.Get<MotionPlayer>()!.Play("fly");
        SoundPlay.PlaySFX(Table.Sound.sfx_common_getcoins, pitch: SoundPlay.PitchOf((int)(direction / 72)));
    }

    /// <summary>A leaf is out, and sets off to the counter with its share.</summary>
    void AnimationComplete(AnimationEventCallback leaf)
    {
        var picture = leaf.Object.Child("Leaf")!;
        UITopBar.Instance.Fly(new TopBarFlyData(picture.Place.Position, Table.GoodsId.HonorPoints, (int)leaf.parm!, flyModel: picture, isWhole: true, callback: () =>
        {
            if (++comCnt == iconCnt)
                Loop.Routines.After(FlightSeen, () => Hide(), this, realTime: true);
        }));
        leaf.Object.Destroy();
    }
}
