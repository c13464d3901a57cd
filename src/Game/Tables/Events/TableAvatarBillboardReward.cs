/*
 * Each row pairs a RankRange, kept as text, with a list of goods.
 */
namespace Petalwheel.Tables;

public sealed class TableAvatarBillboardReward : TableRow<TableAvatarBillboardReward, int>
{
    public string RankRange { get; private set; } = "";
    public List<Goods> RewardInfo { get; private set; } = [];
}
