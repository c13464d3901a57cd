/*
 * Draws one level on a ladder page and takes its clicks. The page calls SetData, which places the
 * node and paints it, and RefreshState repaints it later from the data kept here. Clicks go on to
 * the ladder's Choose, except for the gift of a locked level, which only shows its contents.
 */
using System.Numerics;

namespace Petalwheel.Events;

/// <summary>A level on the ladder: its number, or the gift that lies on it.</summary>
public sealed class UITimeLimitedLvlItemLvlNode : Component
{
    const float AboveMiddle = 40;

    [Bind] Picture imgBg = null!;
    [Bind] Button btnGoLevel = null!;
    [Bind("Number")] Text txtLvlNum = null!;
    [Bind("Gift")] Button btnGift = null!;
    [Bind("Gift")] Picture imgGiftIcon = null!;
    [Bind("Arrow")] SceneObject arrow = null!;

    public Sprite? done, now, off;

    [NotCopied] UITimeLimitedLvlMain ladder = null!;
    [NotCopied] TimeLimitedLvlItemLvlNodeData dataInfo = null!;

    public void SetData(UITimeLimitedLvlMain shownBy, TimeLimitedLvlItemLvlNodeData level)
    {
        (ladder, dataInfo) = (shownBy, level);
        Object.Name = $"Level {level.ID}";
        SetPosition();
        txtLvlNum.Set($"{level.ID}");
        RefreshState();
    }

    public void RefreshState()
    {
        imgBg.Sprite = dataInfo.LvLState switch { NormalRewardGetState.IsGot => done, NormalRewardGetState.UnLock => now, _ => off };
        arrow.Active = dataInfo.LvLState == NormalRewardGetState.UnLock;
        // Number and gift exclude each other. A level with a prize shows the gift even after it
        // was taken, then with the open icon.
        btnGift.Object.Active = dataInfo.RewardState != AwardState.Null;
        txtLvlNum.Object.Active = !btnGift.Object.Active;
        if (btnGift.Object.Active)
            imgGiftIcon.Sprite = Res.LoadResource<Sprite>(PathMapper.getDailySignIcon(dataInfo.RewardState == AwardState.Gain ? dataInfo.TableInfo.GiftOpenIcon : dataInfo.TableInfo.GiftIcon));
    }

    /// <summary>
    /// RectPos is a Goods used as a pair of numbers, Kind for x and Count for y: 120 and -40 put
    /// the node at (120, -40).
    /// </summary>
    void SetPosition() => Box.AnchoredPosition = new Vector2(dataInfo.TableInfo.RectPos.Kind, dataInfo.TableInfo.RectPos.Count);

    protected override void OnCreated()
    {
        btnGoLevel.Clicked += OnClickEnterLevelBtn;
        btnGift.Clicked += OnClickGiftButton;
    }

    void OnClickEnterLevelBtn() => ladder.Choose(dataInfo);

    /// <summary>Where the level can't be played yet, what is in its gift can be seen.</summary>
    void OnClickGiftButton()
    {
        // Solved levels pass here as well as open ones, since Choose hands out a waiting gift
        // before it opens the level.
        if (dataInfo.LvLState != NormalRewardGetState.Lock)
        {
            OnClickEnterLevelBtn();
            return;
        }

        UIReward.Open(dataInfo.TableInfo.StageRewards, btnGift.Place.Position, AboveMiddle);
    }
}
