/*
 * Listen offers each input note to Takes, which passes it to a panel's input and says whether the
 * game must not hear it; Draw then runs a pass of each panel, where the widgets answer to those
 * notes. Which panel is under the pointer is judged by what its last pass drew. An open purchase
 * question goes before all views, both in hearing and in drawing.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>
/// All panels that are open. They hear the player before the game does and are drawn after it, so they work while its own screens are
/// broken, blocked or standing still.
/// </summary>
public sealed class Panels
{
    readonly GameLoop loop;
    readonly List<PanelView> views = [];
    readonly PurchasePanel purchase = new();
    readonly Predicate<InputNote> takes;
    /// <summary>
    /// Kept by radius, so the texture for a radius is made once.
    /// </summary>
    readonly Dictionary<int, Sprite> grounds = [];
    readonly Func<int, Sprite> groundOf;
    /// <summary>
    /// The panel on which the pointer went down. It hears moves and the release even outside its
    /// own places, until release, cancellation or its removal.
    /// </summary>
    PanelGui? pressed;

    internal Panels(GameLoop owner)
    {
        loop = owner;
        // Held in fields, since naming the method at each call would make a new delegate every
        // time.
        takes = Takes;
        groundOf = GroundOf;
    }

    internal void Add(PanelView view) => views.Add(view);

    internal void Remove(PanelView view)
    {
        views.Remove(view);
        // Otherwise a closed panel would go on taking the moves and the release away from the
        // game.
        if (pressed == view.Gui)
            pressed = null;
    }

    /// <summary>Takes what is meant for a panel out of what the player did.</summary>
    internal void Listen()
    {
        if (views.Count > 0 || purchase.IsOpen(loop))
            loop.Input.Take(takes);
    }

    internal void Draw()
    {
        // Read before the views run, so a question raised by a view's button is first drawn in the
        // next frame.
        var asks = purchase.IsOpen(loop);
        if (views.Count == 0 && !asks)
            return;

        // Counted by index, because DrawPanel may open or close panels, and a foreach would throw
        // when the list changes.
        for (var i = 0; i < views.Count; i++)
        {
            var view = views[i];
            Begin(view.Gui);
            try
            {
                view.DrawPanel(view.Gui);
            }
            catch (Exception error)
            {
                Log.Exception(error, view);
            }

            // Also reached after an exception, so the click that led to it is used up and does not
            // come again in the next pass.
            view.Gui.End();
            if (view.Gui.IsTyping)
                loop.Keys.TypingAt = loop.Stage.Window;
        }

        if (asks)
        {
            Begin(purchase.Gui);
            purchase.Draw(loop);
            purchase.Gui.End();
        }
    }

    void Begin(PanelGui gui) => gui.Begin(loop.DrawList, loop.Stage, groundOf);

    /// <summary>
    /// True keeps the note from the game.
    /// </summary>
    bool Takes(InputNote note)
    {
        var pixel = loop.Stage.ToWindow(note.Place);
        if (purchase.IsOpen(loop))
        {
            if (note.Button != 0)
                return true;

            // The game may have heard a key or finger go down before the question opened, so it
            // must hear the end too, or it would hold it for still down. Worked out before Take,
            // which clears IsPressed.
            var endsWhatTheGameHeard = note.Kind is InputKind.Cancelled or InputKind.KeyUp || (note.Kind == InputKind.Released && !purchase.Gui.Input.IsPressed);
            purchase.Gui.Input.Take(note, pixel);
            return !endsWhatTheGameHeard;
        }

        if (note.Button != 0)
            return At(pixel) is not null;

        switch (note.Kind)
        {
            case InputKind.Pressed:
                // A press anywhere ends typing; a field that was pressed gets the focus back when
                // its panel's next pass hears the click.
                foreach (var view in views)
                    view.Gui.LoseFocus();

                pressed = At(pixel);
                pressed?.Input.Take(note, pixel);
                return pressed is not null;

            case InputKind.Released or InputKind.Moved when pressed is not null:
                pressed.Input.Take(note, pixel);
                if (note.Kind == InputKind.Released)
                    pressed = null;

                return true;

            // Both sides hear it, so that neither waits for a release.
            case InputKind.Cancelled:
                pressed?.Input.Take(note, pixel);
                pressed = null;
                return false;

            case InputKind.Moved or InputKind.Wheel:
                if (At(pixel) is not { } under)
                    return false;

                under.Input.Take(note, pixel);
                // A plain move goes to the game as well; the wheel belongs to the panel alone.
                return note.Kind == InputKind.Wheel;

            // Key releases are not listed, so the game still hears them while a field listens.
            case InputKind.KeyDown or InputKind.Character when views.Find(view => view.Gui.IsTyping) is { } typing:
                typing.Gui.Input.Take(note, pixel);
                return true;

            default:
                return false;
        }
    }

    /// <summary>
    /// Later views are drawn over earlier ones, so the last that covers the point is on top.
    /// </summary>
    PanelGui? At(Vector2 pixel) => views.FindLast(view => view.Gui.Covers(pixel))?.Gui;

    /// <summary>A white square with corners of this radius.</summary>
    Sprite GroundOf(int radius)
    {
        if (grounds.TryGetValue(radius, out var ground))
            return ground;

        // Two corners and a middle of 4 pixels that can be stretched: a radius of 7 gives 18.
        var side = 2 * radius + 4;
        var texture = new Texture("panel", side, side);
        for (var i = 0; i < side * side; i++)
        {
            // Measured from the centre of the nearest corner's circle; in the middle strip the
            // value is negative and counts as 0. With a radius of 7, pixel (0, 0) is about 9.2
            // away and stays empty, while (8, 0) is 6.5 away and is full.
            var corner = Vector2.Abs(new Vector2(i % side + 0.5f, i / side + 0.5f) - new Vector2(side / 2f)) - new Vector2(2);
            var distance = Vector2.Max(corner, Vector2.Zero).Length();
            // The half pixel softens the edge. All four bytes get the same value, so colour fades
            // together with opacity.
            texture.Pixels.Slice(i * 4, 4).Fill((byte)(Math.Clamp(radius - distance + 0.5f, 0, 1) * 255));
        }

        return grounds[radius] = new Sprite("panel", new Vector2(side), texture, new Borders(radius, radius, radius, radius));
    }
}
