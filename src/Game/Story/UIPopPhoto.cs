namespace Petalwheel.Story;

/// <summary>A photo of the album, which comes differently when it has just been found.</summary>
public sealed class UIPopPhoto : BaseUI
{
    /// <summary>For those who let it wait in a queue: its second argument.</summary>
    public const int JustFound = 1, FromAlbum = 2;

    [Bind("photo")] Puppet photo = null!;
    [Bind("sureBtn")] Button sureBtn = null!;

    [NotCopied] int photoId;
    [NotCopied] string animAppear = "", animDisAppear = "";

    public static BaseUI? OpenNew(int photo) => UIManager.Instance.ShowUI(UIModuleEnum.UIPopPhoto, photo, JustFound);

    protected override void OnAwake() => sureBtn.Clicked += Sure;

    protected override void InitData(object?[] objs)
    {
        photoId = objs.At(0, 0);
        (animAppear, animDisAppear) = objs.At(1, FromAlbum) == JustFound ? ("appear02", "disappear02") : ("appear01", "disappear01");
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        photo.Data = Table.Photo.Get(photoId) is { } row ? Res.LoadResource<PuppetData>(PathMapper.getPhotoSpineByName(row.Photo + "_SkeletonData")) : null;
        if (photo.HasState)
            photo.TakeNativeSize();
        else
            Log.Error($"can not find photo , photoId:{photoId}");
    }

    protected override void OnHideEnd()
    {
        photo.Data = null;
        base.OnHideEnd();
    }

    /// <summary>Without a photo there is nothing to wait for.</summary>
    protected internal override void PlayAnimation(Action callback, bool isEnter)
    {
        if (photo.HasState)
            photo.Play(0, isEnter ? animAppear : animDisAppear).Completed += _ => callback();
        else
            callback();
    }

    void Sure() => Hide();
}
