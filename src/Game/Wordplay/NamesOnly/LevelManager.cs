// The game itself calls nothing in this folder: it stays for its names.

namespace Petalwheel.Wordplay;

/// <summary>What is half solved keeps a <see cref="LevelMemory"/>; <see cref="Memory"/> is that of the level that is played.</summary>
public static partial class LevelManager
{
    public static LevelGroup? GetLevelGroup() => Config?.GetLevel(StorySheet);

    public static void SaveLevelProgress(LevelProgress progress) => Memory.Keep(progress);
    public static LevelProgress? ReadProgress() => Memory.Read();
    public static void ClearProgress() => Memory.Clear();

    public static void SaveCommonLevelProgress(LevelProgress progress) => LevelMemory.OfStory.Keep(progress);
    public static LevelProgress? ReadCommonLevelProgress() => LevelMemory.OfStory.Read();
    public static void ClearCommonLevelProgress() => LevelMemory.OfStory.Clear();

    public static void SaveActivityLevelProgress(string text) => LevelMemory.OfEvent.Text = text;
    public static LevelProgress? ReadActivityLevelProgress() => LevelMemory.OfEvent.Read();
    public static string ReadActivityLevelProgressStr() => LevelMemory.OfEvent.Text;
    public static void ClearActivityLevelProgress() => LevelMemory.OfEvent.Clear();

    public static void SaveSpaciousLevelProgress(string mode, SpaciousMainCollectLevelProgress progress) => MemoryOf(mode).Keep(progress);
    public static SpaciousMainCollectLevelProgress? ReadSpaciousLevelProgress(string mode) => MemoryOf(mode).Read();
    public static void ClearSpaciousLevelProgress(string mode) => MemoryOf(mode).Clear();
}
