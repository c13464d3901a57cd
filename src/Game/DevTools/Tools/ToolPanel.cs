namespace Petalwheel.DevTools;

/// <summary>A tool of the testers, with a scene of its own: <c>./play --scene NAME</c> opens it, and so do the options.</summary>
public abstract class ToolPanel : PanelView
{
    const int Margin = 12, LineHeight = 36, TitleSize = 22, WayHomeWidth = 90;

    static readonly Color ground = new(0.93f, 0.9f, 0.94f), button = new(0.8f, 0.72f, 0.9f), ink = new(0.2f, 0.12f, 0.2f), title = new(0.42f, 0.2f, 0.5f);

    protected abstract string Title { get; }

    /// <summary>How the last thing went that was done here, and where a file has gone.</summary>
    protected string Note { get; set; } = "";

    /// <summary>What lies under the panel, from the top of the window; all of it unless the tool shows something behind itself.</summary>
    protected virtual int GroundHeight(PanelGui gui) => gui.WindowHeight;

    /// <summary>Of a title and so many lines of buttons.</summary>
    protected static int HeightOf(int lines) => 2 * Margin + (lines + 1) * LineHeight;

    /// <summary>Something else is shown for a while that the panel would cover.</summary>
    protected virtual bool IsAway => false;

    protected abstract void DrawTool(PanelGui gui);

    protected sealed override void DrawPanel(PanelGui gui)
    {
        if (IsAway)
            return;

        gui.Ground(new PanelRect(0, 0, gui.WindowWidth, GroundHeight(gui)), ground);
        (gui.TextColor, gui.ButtonColor) = (ink, button);
        using var all = gui.At(Margin, Margin, gui.WindowWidth - 2 * Margin);
        using (gui.Row())
        {
            if (gui.Button("Villa", WayHomeWidth))
                SceneLoadManager.Instance.LoadScene(SceneName.MapScene);

            (gui.TextColor, gui.FontSize) = (title, TitleSize);
            gui.Label(Title);
            (gui.TextColor, gui.FontSize) = (ink, 15);
            gui.Label(Note, gui.RoomWidth);
        }

        DrawTool(gui);
    }

    /// <summary>The same thing that others may read in the log.</summary>
    protected void Tell(string note)
    {
        Note = note;
        Log.Info(note);
    }

    /// <summary>Writes a file and tells where it is.</summary>
    protected void Save(string name, string content)
    {
        var path = Path.Combine(ToolFiles.Folder, name);
        Files.Replace(path, content);
        Tell("Saved: " + path);
    }
}
