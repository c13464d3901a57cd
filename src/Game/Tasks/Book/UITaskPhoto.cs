/*
 * Fills the album from the photo table in the order of SortNum. The inherited LayOut loads an item
 * for each photo and passes both to Show, which decides whether the photo is found and sets
 * picture, name and the button's answer by that.
 */
using System.Numerics;

namespace Petalwheel.Tasks;

/// <summary>The album: what the story has left behind, and frames that are still empty.</summary>
public sealed class UITaskPhoto : UITaskLeaves
{
    public override string TopContent => "Photo_Title";

    protected override void Fill() =>
        LayOut(Table.Photo.GetAll().OrderBy(static photo => photo.SortNum), Const.FunctionUIPath + "UITask/PhotoItem", Show);

    static void Show(TablePhoto photo, SceneObject thing)
    {
        var isFound = photo.ActiveTask == 0 || DataManager.taskInfo.TaskIsFinshed(photo.ActiveTask);
        thing.Child<Picture>("Icon")!.Sprite = isFound ? Res.LoadResource<Sprite>(PathMapper.getPhotoIconByName(photo.Icon)) : null;
        thing.Child("Icon")!.Active = isFound;
        var back = thing.Child<Picture>("Back")!;
        back.Object.Active = !isFound;
        back.Sprite = Res.LoadResource<Sprite>(PathMapper.getPhotoIconByName(photo.UnlockIcon));
        // A tilt fixed by SortNum, so a frame hangs the same at each opening: 1 gives 5 - 3 = 2, 3
        // gives 15 % 7 - 3 = -2.
        back.Place.LocalTurn = new Vector3(0, 0, photo.SortNum * 5 % 7 - 3);
        thing.Child<Text>("Name")!.Value = isFound ? LanguageTool.Get(photo.PhotoName) : "???";
        var button = thing.Get<Button>()!;
        // Items are recycled, so handlers of an earlier photo are dropped before this one's is
        // added.
        button.Clicked = new();
        button.Clicked += isFound ? () => Open(photo.Id) : TellLocked;
    }

    static void Open(int photo)
    {
        SoundPlay.PlaySFX(Table.Sound.sfx_photo);
        UIManager.Instance.PushUI(UIModuleEnum.UIPopPhoto, photo, UIPopPhoto.FromAlbum);
    }

    static void TellLocked() => UISkinShopItemLockTip.Say(LanguageTool.Get("Photo_Lock"));
}
