/*
 * Shows one mission with its progress and a button whose meaning follows the state: Lock leads to
 * a film or a level, UnLock takes the reward, and IsGot hides the button. State and progress are
 * asked of the proxy and not stored here. After a claim the row calls its callback, through which
 * the screen fills its rows again.
 */
namespace Petalwheel.Events;

/// <summary>A mission that pays wishing coins.</summary>
public sealed class UIWishingTreeMissionItem : Component
{
    [Bind("Des")] Text txtDes = null!;
    [Bind("Bar")] Slider slider = null!;
    [Bind("Bar/Text")] Text txtSlider = null!;
    [Bind("Award")] Picture imgAwardIcon = null!;
    [Bind("Award/Count")] Text txtAwardNum = null!;
    [Bind("Done")] SceneObject imgComplete = null!;
    [Bind("Go")] Picture btnGoLvl = null!;
    [Bind("Go/Text")] Text txtBtnGo = null!;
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
        txtDes.Value = string.Format(LanguageTool.Get(table.Des), table.Args.Count);
        txtSlider.Value = $"{progress}/{table.Args.Count}";
        // The cast keeps the fraction: 2 of 5 gives 0.4, where whole numbers would give 0.
        slider.Value = (float)progress / table.Args.Count;
        // Only the first award is pictured and counted, so the list must not be empty; the window
        // after a claim gets the whole list.
        imgAwardIcon.Sprite = table.FihishAward[0].Picture;
        txtAwardNum.Value = CommonUtil.Times(table.FihishAward[0].Count);
        imgComplete.Active = state == NormalRewardGetState.IsGot;
        btnGoLvl.Object.Active = !imgComplete.Active && (!IsFilm || AdManager.IsOffered);
        film.Active = IsFilm;
        (btnGoLvl.Sprite, txtBtnGo.OutlineColor) = state == NormalRewardGetState.UnLock ? (Green, GreenEdge) : (Yellow, YellowEdge);
        // UnLock is tested before the film, so a film that has been seen says CLAIM and not
        // Wish_Watch.
        txtBtnGo.Value = LanguageTool.Get(state == NormalRewardGetState.UnLock ? "CLAIM" : IsFilm ? "Wish_Watch" : "GO");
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
            // Reached only when FinisheOneMission accepts the claim; the screen is refreshed
            // before the reward window opens over it.
            getRewardCallBack();
            UIGetReward.Open(table.FihishAward)?.StopQueue();
        }
    }
}
