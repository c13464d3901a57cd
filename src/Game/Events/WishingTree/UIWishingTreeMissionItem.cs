namespace Petalwheel.Events;

/// <summary>A mission that pays wishing coins.</summary>
public sealed class UIWishingTreeMissionItem : Component
{
    [Bind("Des")] Text TxtDes = null!;
    [Bind("Bar")] Slider slider = null!;
    [Bind("Bar/Text")] Text TxtSlider = null!;
    [Bind("Award")] Picture ImgAwardIcon = null!;
    [Bind("Award/Count")] Text TxtAwardNum = null!;
    [Bind("Done")] SceneObject ImgComplete = null!;
    [Bind("Go")] Picture BtnGoLvl = null!;
    [Bind("Go/Text")] Text TxtBtnGo = null!;
    [Bind("Go/Film")] SceneObject film = null!;

    public Sprite? Green, Yellow;
    public Color GreenEdge, YellowEdge;

    [NotCopied] TableChallengeLib table = null!;
    [NotCopied] Action getRewardCallBack = null!;

    public bool IsObtained => MissionProxy.GetMissionStateById(table) == NormalRewardGetState.IsGot;

    /// <summary>It is done by seeing a film.</summary>
    bool IsFilm => table.Type == (int)ChallengeType.WatchAds;

    static WishingTreeMissionProxy MissionProxy => ActivityManager.Instance.WishingTreeActivityLogic.MissionProxy;

    /// <param name="getReward">Called when it has paid.</param>
    public void SetData(TableChallengeLib mission, Action getReward)
    {
        (table, getRewardCallBack) = (mission, getReward);
        RefreshView();
    }

    void RefreshView()
    {
        var (state, progress) = (MissionProxy.GetMissionStateById(table), MissionProxy.ProgressOf(table));
        TxtDes.Value = string.Format(LanguageTool.Get(table.Des), table.Args.Count);
        TxtSlider.Value = $"{progress}/{table.Args.Count}";
        slider.Value = (float)progress / table.Args.Count;
        ImgAwardIcon.Sprite = table.FihishAward[0].Picture;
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
                MissionProxy.OnWatchAd(table, getRewardCallBack);
            else
                LevelManager.EnterGamePlay();
        }
        else if (MissionProxy.FinisheOneMission(table))
        {
            getRewardCallBack();
            UIGetReward.Open(table.FihishAward)?.StopQueue();
        }
    }
}
