namespace Petalwheel.Events;

/// <summary>A reward on the page of a collection: a cup of the tower, and what it brings.</summary>
public sealed class AccumulationItem : Component
{
    [Bind("Cup")] Picture cup = null!;
    [Bind("Cup/Count")] Text countText = null!;
    [Bind("Card/Icon")] Picture showImage = null!;
    [Bind("Card/Icon/Count")] Text goodsCount = null!;
    [Bind("Card/Look")] LookButton look = null!;
    [Bind("Card/Name")] Text desText = null!;
    [Bind("Card/Ready")] SceneObject notGainBG = null!;
    [Bind("Card/Done")] SceneObject gainBG = null!;
    [Bind("Card/Take")] SceneObject btn = null!;

    public Sprite? full, empty;

    [NotCopied] IAccumulation logic = null!;
    [NotCopied] IAccumulationRow info = null!;
    [NotCopied] UIAccumulation uiAccumulation = null!;

    public void Init(UIAccumulation page, IAccumulationRow row, IAccumulation collection)
    {
        (uiAccumulation, info, logic) = (page, row, collection);
        countText.Value = row.RewardCondition.ToString();
        showImage.Sprite = row.Reward.Picture;
        goodsCount.Value = row.Reward.Count > 1 ? CommonUtil.GetGoodsCountStr(row.Reward, "×") : "";
        desText.Value = row.Reward.Name;
    }

    /// <summary>Shows the state for so many collected, which may be fewer than there are while the tower still grows.</summary>
    public void Refresh(int seen)
    {
        gainBG.Active = logic.IsExist(info);
        look.SetData(info.Reward, isOwn: gainBG.Active);
        notGainBG.Active = btn.Active = logic.IsReady(info) && seen >= info.RewardCondition;
        cup.Sprite = seen >= info.RewardCondition ? full : empty;
    }

    /// <summary>What nobody had taken when the time was up is on its way by mail.</summary>
    void GetAwardClick()
    {
        var isNew = !info.Reward.IsOwned;
        List<IAccumulationRow> given = logic.AddAwardNode(info);
        uiAccumulation.Refresh();
        if (given.Count == 0)
            return;

        List<Goods> rewards = [.. given.Select(static row => row.Reward)];
        if (isNew && info.IsFurnitureUpgrade && DataManager.userInfo.SkinIsUnlock(info.Reward))
            uiAccumulation.ShowBuilt(info.task);
        else
            uiAccumulation.ShowReward(rewards, titleKey: "reward_id_2");
    }
}
