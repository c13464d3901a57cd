/*
 * Lists the paths of the sound assets and plays the one that is chosen. SoundList is the source of
 * the long list: it collects the paths first, then names itself the source and reloads, and gives
 * each row the path that the row keeps for Play.
 */
namespace Petalwheel.DevTools;

/// <summary>Every sound and tune of the game, to be heard with a tap.</summary>
public sealed class SoundList : Component, IListSource
{
    const float RowHeight = 72;

    [Bind("Rows")] LongList rows = null!;

    string[] paths = [];

    public int GetNumberOfCells(LongList list) => paths.Length;

    public float GetCellViewSize(LongList list, int dataIndex) => RowHeight;

    public ListCell? GetCellView(LongList list, int dataIndex)
    {
        var row = list.TakeCell<SoundRow>();
        row.Show(paths[dataIndex]);
        return row;
    }

    protected override void OnCreated()
    {
        paths = [.. Loop.Assets.PathsOf(AssetKind.Sound)];
        rows.Source = this;
        rows.Reload();
    }
}

public sealed class SoundRow : ListCell
{
    [Bind("Name")] Text name = null!;

    string path = "";

    public void Show(string sound)
    {
        path = sound;
        // Shows what follows the last slash. Without a slash LastIndexOf gives -1, the span starts
        // at 0 and the whole path is shown.
        name.Set($"{sound.AsSpan(sound.LastIndexOf('/') + 1)}");
    }

    void Play()
    {
        if (Loop.Assets.Get<SoundClip>(path) is not { } clip)
            return;

        if (path.Contains("BGM", StringComparison.Ordinal))
            Loop.Speaker.PlayMusic(clip);
        else
            Loop.Speaker.Play(clip);
    }
}
