namespace Petalwheel.Engine;

/// <summary>On or off. Those of one group are off when another one of it is on.</summary>
public sealed class Toggle : Control, IPointerClick
{
    bool isOn;
    Color textOff;

    /// <summary>Every real change, by finger or by code.</summary>
    public Signal<bool> Changed = new();

    /// <summary>Shows while it is on.</summary>
    public SceneObject? Mark
    {
        get;
        set
        {
            field = value;
            ShowMark();
        }
    }

    /// <summary>The colour of its text while it is on. Unless written, the text stays as it is.</summary>
    public Color TextOn { get; set; } = Color.Clear;

    /// <summary>Its own, or else the nearest one above it.</summary>
    public ToggleGroup? Group
    {
        get => field.Existing() ?? Object.GetAbove<ToggleGroup>();
        set
        {
            field?.Guests.Remove(this);
            value?.Guests.Add(this);
            field = value;
        }
    }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;

            isOn = value;
            ShowMark();
            if (isOn)
                Group?.SwitchOffOthers(this);

            Changed.Raise(isOn);
        }
    }

    protected internal override void OnCreated()
    {
        textOff = Object.Child<Text>("Text")?.Color ?? textOff;
        ShowMark();
    }

    void IPointerClick.OnPointerClick(Touch touch)
    {
        if (IsUsable && !(isOn && Group is { MayBeNone: false }))
            IsOn = !isOn;
    }

    void ShowMark()
    {
        if (Mark.Exists())
            Mark.Active = isOn;

        if (TextOn.A > 0 && Object?.Child<Text>("Text") is { } text)
            text.Color = isOn ? TextOn : textOff;
    }
}
