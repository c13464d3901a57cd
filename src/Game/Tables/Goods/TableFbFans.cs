/*
 * Each row joins the address of a page with the goods for following it, a StayTime and a ShowNum.
 */
namespace Petalwheel.Tables;

public sealed class TableFbFans : TableRow<TableFbFans, int>
{
    public string FbFansUrl { get; private set; } = "";
    public List<Goods> FollowAward { get; private set; } = [];
    public int StayTime { get; private set; }
    public int ShowNum { get; private set; }
}
