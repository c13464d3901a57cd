namespace Petalwheel.Core;

public static partial class Utils
{
    /// <summary>Praises a row of words found one after the other: an effect and then a voice, up to six words.</summary>
    public static void PlayComboSound(int times)
    {
        var sounds = Table.Sound;
        var (effect, voice) = times switch
        {
            1 => (sounds.sfx_combo_good, sounds.sfx_combo_good_voice),
            2 => (sounds.sfx_combo_great, sounds.sfx_combo_great_voice),
            3 => (sounds.sfx_combo_excellent, sounds.sfx_combo_excellent_voice),
            4 => (sounds.sfx_combo_amazing, sounds.sfx_combo_amazing_voice),
            5 => (sounds.sfx_combo_outstanding, sounds.sfx_combo_outstanding_voice),
            6 => (sounds.sfx_combo_unbelivable, sounds.sfx_combo_unbelivable_voice),
            _ => ("", ""),
        };

        if (effect == "")
            return;

        SoundPlay.PlaySFX(effect);
        SoundPlay.PlaySFX(voice);
    }
}
