namespace Petalwheel.Events;

/// <summary>A reward on the page of a collection: a cup of the tower, and what it brings.</summary>
public sealed class AccumulationItem : Component
{
    [Bind("Cup")] Picture cup = null!;
    [Bind("Cup/Count")] Text CountText = null!;
    [Bind("Card/Icon")] Picture ShowImage = null!;
    [Bind("Card/Icon/Count")] Text GoodsCount = null!;
    [Bind("Card/Look")] LookButton look = null!;
    [Bind("Card/Name")] Text DesText = null!;
    [Bind("Card/Ready")] SceneObject NotGainBG = null!;
    [Bind("Card/Done")] SceneObject GainBG = null!;
    [Bind("Card/Take")] SceneObject Btn = null!;

    public Sprite? full, empty;

    [NotCopied] IAccumulation logic = null!;
    [NotCopied] IAccumulationRow info = null!;
    [NotCopied] UIAccumulation uiAccumulation = null!;

    public void Init(UIAccumulation page, IAccumulationRow row, IAccumulation collection)
    {
        (uiAccumulation, info, logic) = (page, row, collection);
        CountText.Value = row.RewardCondition.ToString();
        ShowImage.Sprite = row.Reward.Picture;
        GoodsCount.Value = row.Reward.Count > 1 ? CommonUtil.GetGoodsCountStr(row.Reward, "×") : "";
        DesText.Value = row.Reward.Name;
    }

    /// <summary>Shows the state for so many collected, which may be fewer than there are while the tower still grows.</summary>
    public void Refresh(int seen)
    {
        GainBG.Active = logic.IsExist(info);
        look.SetData(info.Reward, isOwn: GainBG.Active);
        NotGainBG.Active = Btn.Active = logic.IsReady(info) && seen >= info.RewardCondition;
        cup.Sprite = seen >= info.RewardCondition ? full : empty;
    }

    void GetAwardClick()
    {
        List<IAccumulationRow> given = logic.AddAwardNode(info);
        if (given.Count == 0)
            return;

        List<Goods> rewards = [.. given.Select(static row => row.Reward)];
        uiAccumulation.Refresh();
        if (info.IsFurnitureUpgrade && DataManager.userInfo.SkinIsUnlock(info.Reward))
            uiAccumulation.ShowBuilt(info.task);
        else
            uiAccumulation.ShowReward(rewards, titleKey: "reward_id_2");
    }
}
