namespace Petalwheel.Core;

/// <summary>What the three numbers of a reward or a price are called, and what a player sees of it.</summary>
public static class GoodsNames
{
    extension(Goods goods)
    {
        /// <summary>Number of a row of the table of goods.</summary>
        public int Kind { get => goods.V1; set => goods.V1 = value; }

        public int Count { get => goods.V2; set => goods.V2 = value; }

        /// <summary>Which one of its kind: a dress, a piece of furniture, a portrait. 0 where there is only one.</summary>
        public int Item { get => goods.V3; set => goods.V3 = value; }

        public string Name => CommonUtil.GetGoodsName(goods);
        public Sprite? Picture => CommonUtil.GetItemSprite(goods);

        /// <summary>The player has it already. What is counted can always be given, and a gift counts when one thing in it does.</summary>
        public bool IsOwned => CommonUtil.IsExistGoods(goods);

        /// <summary>Nobody pays emeralds for nothing, for what is theirs already, or for emeralds.</summary>
        public bool IsWorthEmeralds => goods.Kind != 0 && goods.Kind != Table.GoodsId.ACoin && !goods.IsOwned;
    }
}
