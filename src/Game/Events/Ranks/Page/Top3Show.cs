namespace Petalwheel.Events;

/// <summary>One of the first three on the podium. What the place wins can be looked at.</summary>
public sealed class Top3Show : Component
{
    const float AboveMiddle = 34;

    [Bind("Head")] ProfileItem iconImage = null!;
    [Bind("Name")] Text nameText = null!;
    [Bind("Score")] SceneObject score = null!;
    [Bind("Score/Icon")] Picture currencyIcon = null!;
    [Bind("Score/Text")] Text scoreText = null!;
    [Bind("Gift")] Button btnGift = null!;
    [Bind("Gift/Icon")] Picture giftIcon = null!;

    [NotCopied] List<Goods> prize = [];

    /// <summary>Either is missing when nobody stands there yet, or when the prizes are shown elsewhere.</summary>
    public void SetData(ActivityLogic board, RankData? row, IRankBand? band)
    {
        iconImage.Object.Active = score.Active = row is not null;
        (currencyIcon.Sprite, scoreText.Value) = (board.CurrencyIcon, $"{row?.score}");
        nameText.Value = "";
        if (row?.Card is { } card)
        {
            iconImage.InitData(RankItem.HeadOf(card));
            nameText.Value = RankItem.NameOf(card);
        }

        btnGift.Object.Active = band is not null;
        prize = band?.Reward ?? [];
        if (band is not null)
            (giftIcon.Sprite, giftIcon.Place.LocalScale) = (Res.LoadResource<Sprite>("Texture/Base/GiftIcon/" + band.RewardIcon) ?? giftIcon.Sprite, new(band.IconScale));
    }

    void OnClickGiftIcon() => UIReward.Open(prize, btnGift.Place.Position, AboveMiddle);
}
