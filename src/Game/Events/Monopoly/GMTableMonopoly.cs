namespace Petalwheel.Events;

/// <summary>What is special about a tile of the promenade.</summary>
public enum TileKind { Plain = 0, BigWin = -100, Gift = -102, Film = -103, Wheel = -104, Level = -105, Double = -106 }

/// <summary>A tile of the promenade, numbered from 0.</summary>
public sealed class GMTableMonopoly : GMRow<GMTableMonopoly>
{
    /// <summary>Goods, or the kind of a special tile and goods, parted by "_".</summary>
    public string Award { get; private set; } = "";
    public string IconPath { get; private set; } = "";

    /// <summary>How likely each throw is from here.</summary>
    public int[] Weight { get; private set; } = [];

    /// <summary>1 to look right, also after landing.</summary>
    public int JumpDirection { get; private set; }
    public int LandDirection { get; private set; }

    public TileKind Kind => Award.Split('_') is [var kind, _] ? (TileKind)int.Parse(kind) : TileKind.Plain;

    /// <summary>What lies there. Of a gift the first number is its row, of a level how hard it is, and what it pays follows.</summary>
    public Goods Reward => Table.string2Triangle_int_int_int(Award.Split('_')[^1]);

    public Sprite? Icon => Res.LoadResource<Sprite>(PathMapper.getMonopolyIcon(IconPath));
}
