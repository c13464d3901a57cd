namespace Petalwheel.Core;

public static partial class Utils
{
    /// <summary>A sum as the player reads it.</summary>
    public static string FormatNumber(long num) => num.ToString("N0");

    /// <inheritdoc cref="FormatNumber(long)"/>
    public static string FormatNumber(float num) => num.ToString("N0");
}
