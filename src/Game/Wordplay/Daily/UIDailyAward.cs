/*
 * Lays out awards along a track measured in stars and keeps the state of each. InitData comes
 * first: it sizes the track and, through InitInfo, draws it at the star count in Last, with
 * scrolling locked. OnShowEnd unlocks scrolling and, if Last is below Crowns, moves fill and
 * cursor up to Crowns before the pieces reached on the way open. Each UIDailyPhaseAward draws one
 * row from the AwardItemState it is given, and its Claim writes the row to DailyAwardProgress,
 * from which later states are worked out.
 */
using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>A piece on the track for a player who has come so far.</summary>
public readonly record struct AwardItemState(TableDailyAward Row, NormalRewardGetState State);

/// <summary>The track on which the stars of the day's puzzles lead from one piece of furniture to the next.</summary>
public sealed class UIDailyAward : Component
{
    const float StartX = 70, StartY = -45, UnitLength = 43.333332f, Margin = 148, Ahead = 560, CursorY = -30;
    const double Seconds = 1.3;
    const string OldCrowns = "Daily_OldCrowns";

    [Bind("Scroll")] ScrollArea scrollRect = null!;
    [Bind("Scroll/Viewport/Content")] Box contentParent = null!;
    [Bind("Scroll/Viewport/Content/Bar")] Box progressBar = null!;
    [Bind("Scroll/Viewport/Content/Bar/Fill")] Picture fill = null!;
    [Bind("Scroll/Viewport/Content/Cursor")] Box cursorRTrans = null!;
    [Bind("Scroll/Viewport/Content/Cursor/Text")] Text cursorText = null!;
    [Bind("Scroll/Viewport/Content/Award")] UIDailyPhaseAward phaseAwardItemClone = null!;

    [NotCopied] readonly List<UIDailyPhaseAward> phaseChacheComs = [];

    /// <summary>
    /// The last row sets the length of the track, so the rows have to stand in rising order of
    /// Number. An empty table gives 1, which keeps Top usable as a divisor.
    /// </summary>
    static int Top => Table.DailyAward.GetAll() is [.., var last] ? last.Number : 1;
    static int Crowns => Math.Min(LevelManager.DailyStars, Top);

    /// <summary>The stars that the track has shown before.</summary>
    static int Last => Math.Min(CPlayerPrefs.GetInt(OldCrowns, Crowns), Crowns);

    public void InitData()
    {
        scrollRect.Horizontal = false;
        phaseAwardItemClone.Object.Active = false;
        contentParent.Width = Top * UnitLength + Margin;
        progressBar.Width = Top * UnitLength;
        InitInfo();
        // Must not exceed 0, or Math.Clamp would throw when the content is narrower than the
        // window.
        var mostLeft = Math.Min(0, scrollRect.Window!.Width - contentParent.Width);
        // Shifts the content so that the spot for Crowns comes 560 units along: 30 stars give 560
        // - 1300 - 70 = -810. Up to 11 stars the result is positive, so the track stays at 0.
        contentParent.AnchoredPosition = contentParent.AnchoredPosition with { X = Math.Clamp(Ahead - Crowns * UnitLength - StartX, mostLeft, 0) };
    }

    /// <summary>
    /// A claimed row is IsGot whatever the stars. Otherwise, with 10 crowns, a row with Number 10
    /// is UnLock and one with 11 is Lock.
    /// </summary>
    static List<AwardItemState> GetAwardItemStateList(int crowns) => Table.DailyAward.GetAll().ConvertAll(row => new AwardItemState(row,
        DataManager.userInfo.DailyAwardProgress.Contains(row.Id) ? NormalRewardGetState.IsGot : crowns >= row.Number ? NormalRewardGetState.UnLock : NormalRewardGetState.Lock));

    /// <summary>Everything as it was when the player last saw it.</summary>
    void InitInfo()
    {
        foreach (var (index, item) in GetAwardItemStateList(Last).Index())
        {
            // Copies are kept and filled again on a later call, so a new one is made only when the
            // rows outnumber them.
            if (index == phaseChacheComs.Count)
                phaseChacheComs.Add(phaseAwardItemClone.Object.Copy(contentParent.Object).Get<UIDailyPhaseAward>()!);

            var award = phaseChacheComs[index];
            award.Object.Active = true;
            award.Box.AnchoredPosition = new Vector2(item.Row.Number * UnitLength + StartX, StartY);
            award.SetData(item);
        }

        fill.Amount = (float)Last / Top;
        cursorRTrans.AnchoredPosition = new Vector2(Last * UnitLength + StartX, CursorY);
        cursorText.Value = Last.ToString();
    }

    /// <summary>Lets the new stars run along the track, and what they reach opens.</summary>
    public void OnShowEnd()
    {
        scrollRect.Horizontal = true;
        var (last, now, top) = (Last, Crowns, Top);
        if (last >= now)
            return;

        cursorRTrans.Object.AnchorXTo(now * UnitLength + StartX, Seconds);
        Loop.Tweens.Number(last, now, Seconds, crowns =>
        {
            fill.Amount = (float)crowns / top;
            // The cast cuts off the fraction, so a star is shown only once it is fully reached:
            // 4.9 reads 4.
            cursorText.Value = ((int)crowns).ToString();
        }).Then(() =>
        {
            foreach (var (award, item) in phaseChacheComs.Zip(GetAwardItemStateList(now)))
                award.SetOpenState(item);

            CPlayerPrefs.SetInt(OldCrowns, LevelManager.DailyStars);
        });
    }
}

/// <summary>A piece of furniture on the track. It can be taken when the stars have come so far and the player has that piece in the villa.</summary>
public sealed class UIDailyPhaseAward : Component
{
    const int StylesOfPiece = 1000;

    [Bind("Claimed")] SceneObject markImg = null!;
    [Bind("Light")] SceneObject lightImg = null!;
    [Bind("Count")] Text crownCountTxt = null!;
    [Bind("Icon")] Picture itemIcon = null!;
    [Bind("Unknown")] SceneObject unknowIcon = null!;

    /// <summary>Says that it can be taken.</summary>
    [Bind("Take")] SceneObject take = null!;

    [NotCopied] AwardItemState awardState;

    static UserInfo Player => DataManager.userInfo;

    TableDailyAward Row => awardState.Row;
    int Piece => Row.Award.Item / StylesOfPiece;
    bool IsOwned => Player.SkinIsUnlock(Row.Award);

    public void SetData(AwardItemState item)
    {
        awardState = item;
        var state = item.State;
        markImg.Active = state == NormalRewardGetState.IsGot;
        lightImg.Active = state == NormalRewardGetState.UnLock;
        crownCountTxt.Value = Row.Number.ToString();
        itemIcon.Sprite = Row.Award.Picture;
        // A claimed piece keeps its picture even if the ownership check fails; any other unowned
        // one shows the unknown sign instead.
        itemIcon.Object.Active = state == NormalRewardGetState.IsGot || IsOwned;
        itemIcon.Alpha = state == NormalRewardGetState.Lock ? 0.5f : 1;
        unknowIcon.Active = !itemIcon.Object.Active;
        take.Active = lightImg.Active && IsOwned;
    }

    /// <summary>Opens if new stars have reached it.</summary>
    public void SetOpenState(AwardItemState item)
    {
        // Only the step from Lock to UnLock plays. SetData then stores the new state, so a second
        // call with the same item does nothing.
        if (awardState.State != NormalRewardGetState.Lock || item.State != NormalRewardGetState.UnLock)
            return;

        SetData(item);
        itemIcon.PunchTurn(new Vector3(0, 0, 20), 0.3);
        itemIcon.ScaleTo(new Vector3(1.3f), 0.3).Then(() => itemIcon.Place.LocalScale = Vector3.One);
    }

    void Claim()
    {
        if (!IsOwned && awardState.State != NormalRewardGetState.IsGot)
        {
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("pop_3"));
            return;
        }

        if (awardState.State != NormalRewardGetState.UnLock)
            return;

        // The state turns to IsGot before anything is paid, so another call ends at the check
        // above.
        SetData(awardState with { State = NormalRewardGetState.IsGot });
        Player.DailyAwardProgress.Add(Row.Id);
        // Has to be read before ChangeGoodsCount, which hands out the award and so can change the
        // answer.
        var isNew = !Row.Award.IsOwned;
        Player.ChangeGoodsCount(Row.Award, Const.FormatAction(DataAction.Level));
        if (!isNew)
        {
            // What comes instead is all that there is to see.
            UIGetReward.Open([Row.Award]);
            return;
        }

        WonFurniture.Choose(Row.Award);
        UIManager.Instance.HideUI(UIModuleEnum.UIDailyPuzzleCalendar, immediately: true);
        // Worked out now, so that the callback holds a plain number and not this component, whose
        // calendar is already hidden.
        var piece = Piece;
        FurnitureTrip.Do(Row.Award.Item, new AOPOpenUI(() => UISetSkin.Open(piece)));
    }
}
