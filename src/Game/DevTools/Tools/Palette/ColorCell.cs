namespace Petalwheel.DevTools;

public enum CellState
{
    Null,
    Show,

    /// <summary>Its colour is for the player to find out.</summary>
    Hide,
}

/// <summary>A cell of a palette level, painted or still white.</summary>
public sealed class ColorCell
{
    /// <summary>What a place shows that takes any colour.</summary>
    public const string AnyColor = "0";

    bool isWrong;

    public string ColorId { get; private set; } = "";
    public CellState State { get; private set; }

    public Color Color => isWrong ? Color.Black
        : State == CellState.Null ? Color.White
        : CommonUtil.GetColor(ColorId) * new Color(1, 1, 1, State == CellState.Hide ? 0.5f : 1);

    /// <summary>Fills it as a place for a word says. A second place, or one that shows a third colour, makes it black.</summary>
    public void Init(string colorId, string shown)
    {
        isWrong = State != CellState.Null || (shown != colorId && shown != AnyColor);
        FillColor(colorId);
        if (shown != colorId)
            FillHideColor();
    }

    /// <summary>No colour wipes it.</summary>
    public void FillColor(string colorId) => (ColorId, State) = (colorId, colorId == "" ? CellState.Null : CellState.Show);

    public void FillHideColor()
    {
        if (ColorId is not ("" or AnyColor))
            State = CellState.Hide;
    }

    public bool IsLike(ColorCell other) => ColorId == other.ColorId && State == other.State;
}
