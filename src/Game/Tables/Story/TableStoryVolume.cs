/*
 * Maps a string key to a list of volume numbers.
 */
namespace Petalwheel.Tables;

public sealed class TableStoryVolume : TableRow<TableStoryVolume, string>
{
    public int[] VolumeList { get; private set; } = [];
}
