namespace Petalwheel.Events;

/// <summary>A bottle on the shore, or at its end what all the letters lead to.</summary>
public sealed class UIDatingBySeaItem : Component
{
    const string IconPath = "UIs/ActivityUIs/DatingBySea/";
    const float BubbleDistance = 60;

    [Bind("Icon")] Picture treasureIcon = null!;
    [Bind("Order")] SceneObject orderTxtObj = null!;
    [Bind("Order/Text")] Text orderTxt = null!;
    [Bind("Done")] SceneObject gotMark = null!;
    [Bind("Look")] SceneObject previewIcon = null!;

    /// <summary>How a letter looks that has been read.</summary>
    public Sprite? read;

    [NotCopied] DatingBySeaLogic logic = null!;

    [NotCopied] public GMTableDatingBySea Row { get; private set; } = null!;

    /// <summary>Furniture in it can be looked at in its place before it is won.</summary>
    bool CanBeSeen => !IsGot && Row.Reward.Exists(Previews.Has);
    bool IsFinalReward => Row.LevelNum == 0;
    bool IsGot => logic.CheckGiftIsGot(Row.Id);

    public void SetData(GMTableDatingBySea row, DatingBySeaLogic logic)
    {
        (Row, this.logic) = (row, logic);
        orderTxt.Value = row.Id.ToString();
        RefreshGiftState();
    }

    public void RefreshGiftState()
    {
        treasureIcon.Sprite = IsFinalReward ? Row.Reward[0].Picture : IsGot ? read : Res.LoadResource<Sprite>(IconPath + Row.TreasureIcon);
        gotMark.Active = IsGot;
        orderTxtObj.Active = !IsGot && !IsFinalReward;
        previewIcon.Active = CanBeSeen;
    }

    /// <summary>Opens the letter.</summary>
    public BaseUI? Read() => UIFoodDetail.Open(read, LanguageTool.Get("Letters_Title"), LanguageTool.Get($"Letter_{Row.Id}"));

    void OnClickPreviewBtn()
    {
        if (IsGot && !IsFinalReward)
            Read();
        else if (CanBeSeen)
            Previews.Show(Row.Reward);
        else
            UIReward.Open(Row.Reward, Place.Position, BubbleDistance);
    }
}
