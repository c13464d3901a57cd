using System.Globalization;
using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>The track on which the stars of the day's puzzles lead from one piece of furniture to the next.</summary>
public sealed class UIDailyAward : Component
{
    const float start_x = 70, star_y = -45, len_PerUnit = 43.333332f, Margin = 148, Ahead = 560, CursorY = -30;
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

    static int Top => Table.DailyAward.GetAll() is [.., var last] ? last.Number : 1;
    static int Crowns => Math.Min(LevelManager.DailyStars, Top);

    /// <summary>The stars that the track has shown before.</summary>
    static int Last => Math.Min(CPlayerPrefs.GetInt(OldCrowns, Crowns), Crowns);

    public void InitData()
    {
        scrollRect.Horizontal = false;
        phaseAwardItemClone.Object.Active = false;
        contentParent.Width = Top * len_PerUnit + Margin;
        progressBar.Width = Top * len_PerUnit;
        foreach (var (index, row) in Table.DailyAward.GetAll().Index())
        {
            if (index == phaseChacheComs.Count)
                phaseChacheComs.Add(phaseAwardItemClone.Object.Copy(contentParent.Object).Get<UIDailyPhaseAward>()!);

            var award = phaseChacheComs[index];
            award.Object.Active = true;
            award.Box.AnchoredPosition = new Vector2(row.Number * len_PerUnit + start_x, star_y);
            award.SetData(row, Last);
        }

        fill.Amount = (float)Last / Top;
        cursorRTrans.AnchoredPosition = new Vector2(Last * len_PerUnit + start_x, CursorY);
        cursorText.Value = Last.ToString(CultureInfo.InvariantCulture);
        var mostLeft = Math.Min(0, scrollRect.Window!.Width - contentParent.Width);
        contentParent.AnchoredPosition = contentParent.AnchoredPosition with { X = Math.Clamp(Ahead - Crowns * len_PerUnit - start_x, mostLeft, 0) };
    }

    /// <summary>Lets the new stars run along the track, and what they reach opens.</summary>
    public void OnShowEnd()
    {
        scrollRect.Horizontal = true;
        var (last, now, top) = (Last, Crowns, Top);
        if (last >= now)
            return;

        cursorRTrans.Object.AnchorXTo(now * len_PerUnit + start_x, Seconds);
        Loop.Tweens.Number(last, now, Seconds, crowns =>
        {
            fill.Amount = (float)crowns / top;
            cursorText.Value = ((int)crowns).ToString(CultureInfo.InvariantCulture);
        }).Then(() =>
        {
            phaseChacheComs.ForEach(award => award.SetOpenState(now));
            CPlayerPrefs.SetInt(OldCrowns, LevelManager.DailyStars);
        });
    }
}

/// <summary>A piece of furniture on the track. It can be taken when the stars have come so far and the player has that piece in the villa.</summary>
public sealed class UIDailyPhaseAward : Component
{
    const int StylesOfPiece = 1000;

    enum AwardState { Locked, Ready, Claimed }

    [Bind("Claimed")] SceneObject markImg = null!;
    [Bind("Light")] SceneObject lightImg = null!;
    [Bind("Count")] Text crownCountTxt = null!;
    [Bind("Icon")] Picture itemIcon = null!;
    [Bind("Unknown")] SceneObject unknowIcon = null!;

    [NotCopied] TableDailyAward row = null!;
    [NotCopied] AwardState state;

    static UserInfo Player => DataManager.userInfo;

    int Piece => row.Award.Item / StylesOfPiece;
    bool IsOwned => Player.SkinIsUnlock(row.Award);

    public void SetData(TableDailyAward award, int crowns)
    {
        row = award;
        state = Player.DailyAwardProgress.Contains(row.Id) ? AwardState.Claimed : crowns >= row.Number ? AwardState.Ready : AwardState.Locked;
        markImg.Active = state == AwardState.Claimed;
        lightImg.Active = state == AwardState.Ready;
        crownCountTxt.Value = row.Number.ToString(CultureInfo.InvariantCulture);
        itemIcon.Sprite = row.Award.Picture;
        itemIcon.Object.Active = state == AwardState.Claimed || IsOwned;
        itemIcon.Alpha = state == AwardState.Locked ? 0.5f : 1;
        unknowIcon.Active = !itemIcon.Object.Active;
    }

    /// <summary>Opens if it had been locked and these stars reach it.</summary>
    public void SetOpenState(int crowns)
    {
        if (state != AwardState.Locked || crowns < row.Number)
            return;

        SetData(row, crowns);
        itemIcon.PunchTurn(new Vector3(0, 0, 20), 0.3);
        itemIcon.ScaleTo(new Vector3(1.3f), 0.3).Then(() => itemIcon.Place.LocalScale = Vector3.One);
    }

    void Claim()
    {
        if (!IsOwned && state != AwardState.Claimed)
        {
            UICommonLogic.Instance.ShowMessage(LanguageTool.Get("pop_3"));
            return;
        }

        if (state != AwardState.Ready)
            return;

        state = AwardState.Claimed;
        Player.DailyAwardProgress.Add(row.Id);
        Player.ChangeGoodsCount(row.Award, Const.FormatAction(DataAction.Level));
        UIManager.Instance.HideUI(UIModuleEnum.UIDailyPuzzleCalendar, immediately: true);
        UIManager.Instance.ShowUI(UIModuleEnum.UISetSkin, Piece);
    }
}
