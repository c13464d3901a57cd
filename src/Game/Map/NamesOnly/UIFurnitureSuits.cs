// The game itself calls nothing in this folder: it stays for its names.

namespace Petalwheel.Map;

public sealed partial class UIFurnitureSuits
{
    /// <summary>Levels are the only way to a suit: none can be skipped, and nothing is paid.</summary>
    public static int GetPrice(TableFurnitureSuits suit, out int levels) => levels = 0;
}
