/*
 * Builds the list of options as child objects when it is clicked, and destroys it again on a
 * choice, a tap outside, a second click or when it is disabled. Open lays a sheet under a
 * scrolling column of rows, and a Tap on each runs what closes the list. A row then sets Value,
 * which writes the label and raises Changed.
 */
using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Lets the player choose one of several texts from a list that opens below it.</summary>
public sealed class DropDown : Control, IPointerClick
{
    const int OrderOfList = 1000, MostRows = 6;
    const float Radius = 16;

    static readonly Color cream = Color.Parse("#FFF7E9"), chosen = Color.Parse("#FFDDE4");

    [NotCopied] SceneObject? list;

    /// <summary>Every real change of the choice, by finger or by code.</summary>
    public Signal<int> Changed = new();

    public Text? Label { get; set; }

    public List<string> Options
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = [];

    /// <summary>The number of the chosen option.</summary>
    public int Value
    {
        get;
        set
        {
            // With three options 7 becomes 2; with none the result is 0. The new value is stored
            // and shown before Changed is raised, so listeners already read it.
            var wanted = Math.Clamp(value, 0, Math.Max(0, Options.Count - 1));
            if (wanted == field)
                return;

            field = wanted;
            Show();
            Changed.Raise(wanted);
        }
    }

    /// <summary>Writes the chosen option on the label; needed after <see cref="Options"/> were added to.</summary>
    public void Show()
    {
        // The count guards against an empty list, where Value is still 0.
        if (Label.Exists() && Value < Options.Count)
            Label.Value = Options[Value];
    }

    protected internal override void OnCreated() => Show();

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        Close();
    }

    void IPointerClick.OnPointerClick(Touch touch)
    {
        // Closing does not ask whether the control is usable; only opening does.
        if (list.Exists())
            Close();
        else if (IsUsable && Options.Count > 0)
            Open();
    }

    /// <summary>Lays the options above everything else, before a sheet that closes them when it is tapped.</summary>
    void Open()
    {
        list = new SceneObject("Options", Object);
        list.Add<DrawOrder>().SortingOrder = OrderOfList;
        // Made before the list, so it is drawn beneath it and the rows get their touches first.
        var sheet = new SceneObject("Outside", list).Add<Picture>();
        sheet.Box.Size = Loop.Stage.Size * 2;
        sheet.Object.Add<Tap>().Done = Close;

        var area = new SceneObject("List", list).Add<Picture>().Object.Add<ScrollArea>();
        area.Box.Size = Box.Size * new Vector2(1, Math.Min(Options.Count, MostRows));
        area.Object.Add<ClipBox>().Radius = Radius;
        var isRoomBelow = Box.ToStage(new Vector2(0, Box.Area.Bottom - area.Box.Height)).Y > 0;
        // Half of both heights lies between the two middles: a box of 60 with four rows of 60
        // moves the list by 150, down if it fits above the stage's lower edge, else up.
        area.Box.AnchoredPosition = new Vector2(0, (Box.Height + area.Box.Height) / 2 * (isRoomBelow ? -1 : 1));

        var rows = new SceneObject("Rows", area.Object).Add<Column>();
        area.Content = rows.Box;
        for (var i = 0; i < Options.Count; i++)
            AddRow(rows.Object, i);

        // Aims to leave three rows above the chosen one: option 8 asks for an offset of five rows.
        area.Offset = new Vector2(0, Box.Height * (Value - MostRows / 2));
    }

    void AddRow(SceneObject rows, int option)
    {
        var row = new SceneObject(Options[option], rows).Add<Picture>();
        row.Sprite = Sprite.Plain;
        row.Color = option == Value ? chosen : cream;
        row.Box.Size = Box.Size;
        row.Object.Add<Tap>().Done = () =>
        {
            // The list is gone before listeners of Changed run.
            Close();
            Value = option;
        };

        if (Label.Exists())
            Label.Object.Copy(row.Object).Get<Text>()!.Value = Options[option];
    }

    void Close()
    {
        list.Existing()?.Destroy();
        list = null;
    }

    sealed class Tap : Component, IPointerClick
    {
        public Action Done { get; set; } = static () => { };

        void IPointerClick.OnPointerClick(Touch touch) => Done();
    }
}
