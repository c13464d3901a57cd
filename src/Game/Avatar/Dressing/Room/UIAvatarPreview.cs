/*
 * Dresses a copy of the heroine in one piece, or hangs one wallpaper behind her. Open passes the
 * id to Show, which must store it before OnShowBegin reads it. OnHideEnd has the stage destroy the
 * copy.
 */
namespace Petalwheel.Avatar;

/// <summary>The heroine shows something to wear that the player does not have yet. Nothing is saved.</summary>
public sealed class UIAvatarPreview : BaseUI
{
    [Bind("Role")] DressStage stage = null!;
    [Bind("Front/Title/Text")] Text title = null!;

    [NotCopied] int dress;

    static DressLogic Wardrobe => ActivityManager.Instance.DressLogic;

    public static UIAvatarPreview? Open(int dress) => UIManager.Instance.PushUI<UIAvatarPreview>(UIModuleEnum.UIAvatarPreview, preview => preview.Show(dress));

    void Show(int dress)
    {
        this.dress = dress;
        title.Value = CommonUtil.GetGoodsName(new Goods(Table.GoodsId.Avatar, 1, dress));
    }

    protected override void OnShowBegin()
    {
        base.OnShowBegin();
        var isWallpaper = Table.DressWallpaper.Get(dress) is not null;
        stage.ShowWallpaper(isWallpaper ? dress : DressLogic.DefaultWallpaper);
        var heroine = Wardrobe.CloneShowActor();
        // The saved outfit goes on first, so the piece is tried on over it.
        Wardrobe.DeserializeActorAvatarInfo(heroine);
        stage.Enter(heroine);
        // A wallpaper already hangs on the stage by now.
        if (!isWallpaper)
            Wardrobe.PutOn(heroine, dress);
    }

    protected override void OnHideEnd()
    {
        stage.Leave();
        base.OnHideEnd();
    }

    void Return() => Hide();
}
