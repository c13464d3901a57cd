using System.Numerics;

namespace Petalwheel.Map;

/// <summary>The ring that fills around a finger while it rests on furniture.</summary>
public sealed class UILongPressPro : BaseUI
{
    const string Mask = nameof(UILongPressPro);

    [Bind("Ring")] Box ring = null!;
    [Bind("Ring/Fill")] Picture pro = null!;

    [NotCopied] Playback? audio;

    /// <param name="screenPos">Where the finger is on the stage.</param>
    public static UILongPressPro? Open(Vector2 screenPos) => UIManager.Instance.ShowUI<UILongPressPro>(nameof(UILongPressPro), screen => screen.Show(screenPos));

    /// <summary>How much of the press is done, 0 to 1.</summary>
    public void SetPro(float value) => pro.Amount = value;

    void Show(Vector2 finger)
    {
        ring.AnchoredPosition = Box.FromStage(finger);
        SetPro(0);
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        UIManager.Instance.MaskUI(true, Mask);
        audio = SoundPlay.PlaySFX(Table.Sound.sfx_longpress);
    }

    protected override void OnHideBegin()
    {
        base.OnHideBegin();
        UIManager.Instance.MaskUI(false, Mask);
        SoundPlay.StopSFX(audio);
        audio = null;
    }
}
