using System.Globalization;

namespace Petalwheel.Events;

/// <summary>A present on the tree, in its glass ball.</summary>
public sealed class UIWishingTreeGiftItem : Component
{
    const float BubbleDistance = 60;

    [Bind("Icon")] Picture icon = null!;
    [Bind("Open")] SceneObject ImgBoxIconOpen = null!;
    [Bind("Light")] SceneObject ImgSweepIcon = null!;

    [NotCopied] GMTableWishingTree dataInfo = null!;

    public int Id => dataInfo.Id;
    public List<Goods> Award => dataInfo.Award;
    public bool IsOpen { get; private set; }

    public void SetData(GMTableWishingTree present, bool isOpen)
    {
        (dataInfo, IsOpen) = (present, isOpen);
        icon.Sprite = present.Award[0].Picture;
        icon.Alpha = isOpen ? 0.5f : 1;
        ImgBoxIconOpen.Active = isOpen;
        ImgSweepIcon.Active = false;
    }

    /// <summary>The light of a wish passes.</summary>
    public void PlaySweepAni(double seconds)
    {
        CommonUtil.PlayCommonBtnSound();
        ImgSweepIcon.Active = true;
        Loop.Routines.After(seconds, () => ImgSweepIcon.Active = false, this);
    }

    void OnClickPreviewBtn()
    {
        TableBI.UIAction(1, 2, 61, Id);
        UIManager.Instance.ShowUI(UIModuleEnum.UIReward, dataInfo.Award, Place.Position, BubbleDistance);
    }
}

/// <summary>A gift for having made many wishes.</summary>
public sealed class UIWishingTreeExtraGift : Component
{
    const float BubbleDistance = 50;

    [Bind("Gift")] Picture gift = null!;
    [Bind("Glow")] SceneObject glow = null!;
    [Bind("Count")] Text TxtNumber = null!;

    public Sprite? closed, open;

    [NotCopied] WishingTreeActivityLogic logic = null!;
    [NotCopied] GMTableWishingTree row = null!;

    public int WishNum => row.WishNum;
    public bool IsObtained => logic.IsExtraRewardObtained(row);

    /// <summary>It has been reached and waits.</summary>
    public bool IsUnlock => logic.CheckExtraRewardIsUnlock(row);

    public void SetData(WishingTreeActivityLogic tree, GMTableWishingTree about)
    {
        (logic, row) = (tree, about);
        TxtNumber.Value = about.WishNum.ToString(CultureInfo.InvariantCulture);
        gift.Sprite = IsObtained ? open : closed;
        glow.Active = IsUnlock;
    }

    /// <summary>Gives it and opens its box, and goes on when that has closed.</summary>
    public void Claim(Action? then)
    {
        if (!logic.GainGift(row))
            return;

        SetData(logic, row);
        if (UIGetReward.OpenBox([row.ExtraAward], Place.Position) is not { } shown)
            return;

        shown.StopQueue();
        shown.CloseCallBack += then;
    }

    void OnClickGiftBoxBtn()
    {
        TableBI.UIAction(1, 2, 62, WishNum);
        if (IsUnlock)
            Claim(then: null);
        else
            UIManager.Instance.ShowUI(UIModuleEnum.UIReward, (List<Goods>)[row.ExtraAward], Place.Position, BubbleDistance);
    }
}

/// <summary>A mission that pays wishing coins.</summary>
public sealed class UIWishingTreeMissionItem : Component
{
    [Bind("Des")] Text TxtDes = null!;
    [Bind("Bar")] Slider slider = null!;
    [Bind("Bar/Text")] Text TxtSlider = null!;
    [Bind("Award/Count")] Text TxtAwardNum = null!;
    [Bind("Done")] SceneObject ImgComplete = null!;
    [Bind("Go")] Picture BtnGoLvl = null!;
    [Bind("Go/Text")] Text TxtBtnGo = null!;
    [Bind("Go/Film")] SceneObject film = null!;

    public Sprite? Green, Yellow;
    public Color GreenEdge, YellowEdge;

    [NotCopied] UIWishingTree screen = null!;
    [NotCopied] TableChallengeLib table = null!;

    /// <summary>It is done by seeing a film.</summary>
    bool IsFilm => table.Type == (int)ChallengeType.WatchAds;

    static WishingTreeMissionProxy MissionProxy => ActivityManager.Instance.WishingTreeActivityLogic.MissionProxy;

    public void SetData(UIWishingTree within, TableChallengeLib mission) => (screen, table) = (within, mission);

    public void RefreshView()
    {
        var (state, progress) = (MissionProxy.GetMissionStateById(table), MissionProxy.ProgressOf(table));
        TxtDes.Value = string.Format(CultureInfo.InvariantCulture, LanguageTool.Get(table.Des), table.Args.Count);
        TxtSlider.Value = $"{progress}/{table.Args.Count}";
        slider.Value = (float)progress / table.Args.Count;
        TxtAwardNum.Value = CommonUtil.Times(table.FihishAward[0].Count);
        ImgComplete.Active = state == NormalRewardGetState.IsGot;
        BtnGoLvl.Object.Active = !ImgComplete.Active && (!IsFilm || AdManager.IsOffered);
        film.Active = IsFilm;
        (BtnGoLvl.Sprite, TxtBtnGo.OutlineColor) = state == NormalRewardGetState.UnLock ? (Green, GreenEdge) : (Yellow, YellowEdge);
        TxtBtnGo.Value = LanguageTool.Get(state == NormalRewardGetState.UnLock ? "CLAIM" : IsFilm ? "Wish_Watch" : "GO");
    }

    void OnBtnClick()
    {
        if (MissionProxy.GetMissionStateById(table) == NormalRewardGetState.Lock)
        {
            if (IsFilm)
                MissionProxy.OnWatchAd(table, screen.RefreshView);
            else
                LevelManager.EnterGamePlay();
        }
        else if (MissionProxy.FinisheOneMission(table))
        {
            screen.RefreshView();
            UIGetReward.Open(table.FihishAward)?.StopQueue();
        }
    }
}
