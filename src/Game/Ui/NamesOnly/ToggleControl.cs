namespace Petalwheel.Ui;

/// <summary>A switch whose handle slides from one side to the other.</summary>
public sealed class ToggleControl : Component
{
    const double Seconds = 0.3;

    /// <summary>The handle stays a little inside the switch.</summary>
    const float HandleRoom = 1.4f;

    public Picture m_Handle = null!;
    public Sprite? m_NormalHandleSp, m_SelectHandleSp;
    public Toggle m_Toggle = null!;

    /// <summary>Hears each new state.</summary>
    [NotCopied] public Action<bool>? Action;

    float Way => m_Toggle.Box.Width - HandleRoom * m_Handle.Box.Width;

    public void InitToggle(bool isOn)
    {
        if (m_Toggle.IsOn != isOn)
            m_Toggle.IsOn = isOn;
        else
            Show(isOn);
    }

    protected override void OnCreated()
    {
        m_Toggle ??= Object.Get<Toggle>()!;
        m_Toggle.Changed += Show;
    }

    void Show(bool isOn)
    {
        if (m_NormalHandleSp is not null && m_SelectHandleSp is not null)
            m_Handle.Sprite = isOn ? m_SelectHandleSp : m_NormalHandleSp;

        m_Handle.AnchorXTo(isOn ? Way / 2 : -Way / 2, Seconds).Replacing();
        Action?.Invoke(isOn);
    }
}
