namespace Petalwheel.Events;

/// <summary>The hostess beside the board. She minds the watch, and shows how it stands.</summary>
public sealed class GamePlayMrsShirlySpineCtrl : Component
{
    /// <summary>Each is a motion of that name: calm, glad, doubtful, proud and alarmed.</summary>
    public enum ShirlySpineAniName { idle, kaixin_idle, sikao_idle, deyi_idle, huangzhang_idle }

    [Bind] Puppet shirlySpine = null!;

    /// <summary>Calm and glad take turns; the other moods stay.</summary>
    public void ChangeAniState(ShirlySpineAniName state)
    {
        if (shirlySpine.Current()?.Name == $"{state}")
            return;

        var isCalm = state is ShirlySpineAniName.idle or ShirlySpineAniName.kaixin_idle;
        var play = shirlySpine.Play(0, $"{state}", loop: !isCalm);
        if (isCalm)
            play.Completed += _ => ChangeAniState(state == ShirlySpineAniName.idle ? ShirlySpineAniName.kaixin_idle : ShirlySpineAniName.idle);
    }
}
