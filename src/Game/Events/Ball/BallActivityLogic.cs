namespace Petalwheel.Events;

/// <summary>The race of the server's calendar. Each level with paint is a step; in a run without such levels, each level of the story.</summary>
public sealed class BallActivityLogic(int typeId) : BaseActivityLogic(typeId), IRace
{
    /// <summary>Key of the record: levels of the story that were won for the run.</summary>
    const int StoryLevels = -100;

    public override DataAction BIAction => DataAction.ActTouchdown;
    public IReadOnlyList<IRaceGift> Rows => GMTable.Ball.GetAll();
    public string[] Runners => [.. Course.Skip(1)];
    public int GetEndPointLevelNum => int.TryParse(Course.FirstOrDefault(), out var end) ? end : int.MaxValue;
    public int Won => HasLevels ? LevelManager.GetActivityLevel(TypeID, ID) : ActivityData?[StoryLevels] ?? 0;
    public override bool CallsPlayer => ((IRace)this).Waiting.Any();
    public bool ShouldShowBallNotifyTip => !Save.BallShowNotifyTip.Contains(ID);

    string? IRace.Chosen { get => Save.BallSelectTextureName; set => Save.BallSelectTextureName = value; }
    string? IRace.Places { get => Save.BallPlayerProcess[ID]; set => Save.BallPlayerProcess[ID] = value ?? ""; }
    string? IRace.Given { get => Save.BallClaimRewardId[ID]; set => Save.BallClaimRewardId[ID] = value ?? ""; }
    int IRace.FirstDayLevels { get => Save.BallFirstDayCompleteLevel[ID]; set => Save.BallFirstDayCompleteLevel[ID] = value; }
    int IRace.LastStep { get; set; }
    int? IRace.Seen { get; set; }

    /// <summary>The race is over for who has reached its end, whatever the sheet still holds.</summary>
    public override int LevelsLeft => IsOpen && HasLevels ? Math.Max(0, GetEndPointLevelNum - Won) : 0;

    /// <summary>The whole town hears how the race has ended.</summary>
    protected override bool SeesClosing => true;

    static StorageUserInfo Save => StorageManager.User;

    bool HasLevels => ActivityData?.LevelSheet is { Length: > 0 };

    /// <summary>The steps to the end, then the runners.</summary>
    string[] Course => Table.string2ArrayString(Config?.ExtraParams);

    void IRace.SetSelectBallTipShowState()
    {
        if (ShouldShowBallNotifyTip)
            Save.BallShowNotifyTip.Add(ID);
    }

    public void EnterLevel()
    {
        if (HasLevels)
            LevelManager.EnterActivityPlay(TypeID, ID, 0, PlayType.PalettePlay);
        else
            LevelManager.EnterGamePlay();
    }

    /// <summary>Once in a run.</summary>
    bool IRace.MayLeap()
    {
        var leapt = Save.BallAddExtraProcessForSpecialRobot;
        if (leapt.Contains(ID))
            return false;

        leapt.Add(ID);
        return true;
    }

    void IRace.Finish() => ActivityData![FinishSymbol] = Now;

    protected override List<Goods> TakeLeftovers() => ((IRace)this).TakeReached();

    protected override void CheckActivityData() => ((IRace)this).Seen = null;

    protected override void RegisterOnlyOneEvent()
    {
        base.RegisterOnlyOneEvent();
        Hear(EventKey.ActyLevelChange, OnActyLevelFinish);
        HearOfLevels(OnStoryLevelFinish);
    }

    /// <summary>Back in the villa the player sees the snail move on.</summary>
    void OnActyLevelFinish(int activity, int won, int next, List<Goods> reward)
    {
        if (activity != ID)
            return;

        ((IRace)this).UpdateLevel();
        OpenSoon();
    }

    /// <summary>Opens the event when the level has brought a gift.</summary>
    void OnStoryLevelFinish()
    {
        if (HasLevels || !IsOpen)
            return;

        ActivityData![StoryLevels]++;
        if (((IRace)this).UpdateLevel())
            ActivityManager.Instance.News.Add(this);
    }
}
