namespace Petalwheel.Avatar;

/// <summary>The heroine on its object celebrates in the clothes that she wears.</summary>
public sealed class OwnClothes : Component
{
    [Bind] Puppet heroine = null!;

    protected override void OnEnabled()
    {
        var dressed = AvatarPortrait.Instance.Dress(UserInfo.Heroine, heroine.Data, areHandsFree: true);
        if (heroine.Data == dressed)
            return;

        heroine.Data = dressed;
        if (heroine.Start != "")
            heroine.Play(0, heroine.Start, heroine.Loops);
    }
}
