// The game itself calls nothing in this folder: it stays for its names.

namespace Petalwheel.Wordplay;

public partial class BasePlay
{
    public void AddFlower(int flower) => AddResource(Table.GoodsId.Flower, flower);
    public void AddCoin(int coin) => AddResource(Table.GoodsId.Coin, coin);
}
