using System.Numerics;

namespace Petalwheel.Engine;

/// <summary>Lets the player choose one of several texts from a list that opens below it.</summary>
public sealed class DropDown : Control, IPointerClick
{
    const int OrderOfList = 1000;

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
        if (list.Exists())
            Close();
        else if (IsUsable && Options.Count > 0)
            Open();
    }

    /// <summary>Lays the options below, above everything else, before a sheet that closes them when it is tapped.</summary>
    void Open()
    {
        list = new SceneObject("Options", Object);
        list.Add<DrawOrder>().SortingOrder = OrderOfList;
        var sheet = new SceneObject("Outside", list).Add<Picture>();
        sheet.Box.Size = Loop.Stage.Size * 2;
        sheet.Object.Add<Tap>().Done = Close;

        var rows = new SceneObject("Rows", list).Add<Column>();
        rows.Box.Pivot = new Vector2(0.5f, 1);
        rows.Box.AnchoredPosition = new Vector2(0, -Box.Height / 2);
        for (var i = 0; i < Options.Count; i++)
            AddRow(rows.Object, i);
    }

    void AddRow(SceneObject rows, int option)
    {
        var row = new SceneObject(Options[option], rows).Add<Picture>();
        row.Sprite = Sprite.Plain;
        row.Color = option == Value ? Color.Parse("#FFE3E8") : Color.Parse("#FFF7E9");
        row.Box.Size = Box.Size;
        row.Object.Add<Tap>().Done = () =>
        {
            Close();
            Value = option;
        };

        if (!Label.Exists())
            return;

        var text = Label.Object.Copy(row.Object).Get<Text>()!;
        text.Value = Options[option];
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
