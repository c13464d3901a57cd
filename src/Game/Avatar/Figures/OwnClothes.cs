namespace Petalwheel.Avatar;

/// <summary>The heroine on its object celebrates in the clothes that she wears.</summary>
public sealed class OwnClothes : Component
{
    [Bind] Puppet heroine = null!;

    [NotCopied] PuppetData? plain;

    protected override void OnEnabled()
    {
        plain ??= heroine.Data;
        heroine.Data = AvatarPortrait.Instance.Dress(UserInfo.Heroine, plain, areHandsFree: true);
        if (heroine.Start != "" && heroine.Current() is null)
            heroine.Play(0, heroine.Start, heroine.Loops);
    }
}
