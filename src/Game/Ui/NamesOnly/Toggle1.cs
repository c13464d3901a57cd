namespace Petalwheel.Ui;

/// <summary>A picture that is on or off and changes with each tap.</summary>
public sealed class Toggle1 : Component
{
    public Sprite? selectSprite, unselectSprite;
    public Picture img = null!;

    /// <summary>Hears what the player chose; writing <see cref="IsOn"/> tells nobody.</summary>
    [NotCopied] public Action<bool>? OnValueChange;

    [NotCopied]
    public bool IsOn
    {
        get;
        set
        {
            field = value;
            img.Sprite = value ? selectSprite : unselectSprite;
        }
    }

    protected override void OnCreated()
    {
        img ??= Object.Get<Picture>()!;
        UIEventListener.Get(img.Object).AddButtonListener(Change);
    }

    void Change()
    {
        IsOn = !IsOn;
        OnValueChange?.Invoke(IsOn);
    }
}
