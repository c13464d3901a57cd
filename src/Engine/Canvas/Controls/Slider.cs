namespace Petalwheel.Engine;

/// <summary>Shows a number between two ends as a bar. The player cannot move it.</summary>
public sealed class Slider : Component
{
    float wished, shown;

    /// <summary>Every real change.</summary>
    public Signal<float> Changed = new();

    /// <summary>The bar.</summary>
    public Picture? Fill
    {
        get;
        set
        {
            field = value;
            ShowFill();
        }
    }

    public float Least { get; set => Change(ref field, value); }
    public float Most { get; set => Change(ref field, value); } = 1;

    /// <summary>Stays between the ends. What is no number leaves it as it is.</summary>
    public float Value
    {
        get => Math.Clamp(wished, Least, MathF.Max(Least, Most));
        set => Change(ref wished, value);
    }

    /// <summary>The same, from 0 to 1.</summary>
    public float Share
    {
        get => Most > Least ? (Value - Least) / (Most - Least) : 0;
        set => Value = Least + (Most - Least) * value;
    }

    protected internal override void OnCreated() => ShowFill();

    void Change(ref float field, float wanted)
    {
        if (float.IsNaN(wanted))
            return;

        field = wanted;
        ShowFill();
        if (Value == shown)
            return;

        shown = Value;
        Changed.Raise(shown);
    }

    void ShowFill()
    {
        if (Fill.Exists())
            Fill.Amount = Share;
    }
}
