/*
 * Holds one table row for a choice story; only the row itself can set its values, and texts start
 * empty, the group at 0 and the reward as Goods of 0 and 0.
 */
namespace Petalwheel.Events;

/// <summary>How a story for choosing begins and ends.</summary>
public sealed class GMTableChoice : GMRow<GMTableChoice>
{
    public string StartPoster { get; private set; } = "";
    public int StartGroupID { get; private set; }
    public string StartCutsceneName { get; private set; } = "";
    public Goods EndReward { get; private set; } = new(0, 0);
    public string EndTitle { get; private set; } = "";
    public string EndImage { get; private set; } = "";
}
