namespace Petalwheel.Ui;

/// <summary>What lies in the corner of letters that name it: a photograph, "photo_…", or a stamp of its own, a template in MailCornerItem and what it needs, parted by "|".</summary>
public class MailCornerComponent : Component
{
    const string Folder = Const.CommonItemPath + "MailCornerItem/", Usual = "MailCorner", PhotoName = "photo";

    [Bind("Bg")] protected Picture Bg = null!;

    public static MailCornerComponent? Take(string? photo)
    {
        if (string.IsNullOrEmpty(photo))
            return null;

        var parts = photo.Split('|');
        var corner = Res.LoadResource<SceneObject>(Folder + (photo.StartsWith(PhotoName, StringComparison.Ordinal) ? Usual : parts[0]))?.Get<MailCornerComponent>();
        corner?.SetData(parts);
        return corner;
    }

    protected virtual void SetData(string[] parts) => Bg.Sprite = Res.LoadResource<Sprite>(PathMapper.getPhotoIconByName(parts[0]));
}

/// <summary>The savings card that a letter speaks of.</summary>
public sealed class MailCornerSMCComponent : MailCornerComponent
{
    [Bind("Icon")] Picture icon = null!;

    protected override void SetData(string[] parts)
    {
        if (parts is [_, var icon, ..])
            this.icon.Sprite = Res.LoadResource<Sprite>(Const.GiftPath + icon);
    }
}
