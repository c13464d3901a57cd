/*
 * Each button here leaves for one scene: its method passes a name from SceneName to LoadExample,
 * which has SceneLoadManager load it. No arguments are read and no state is kept, so the buttons
 * can be pressed in any order. Another tool needs a scene name and a public method with both
 * attributes.
 */
using System.ComponentModel;

namespace Petalwheel.DevTools;

// The tools that have a scene of their own.
public sealed partial class SROptions
{
    [Category(Tools), DisplayName("剧情测试")]
    public void OpenCutsceneTest() => LoadExample(SceneName.TestScene);

    [Category(Tools), DisplayName("皮肤相机位置")]
    public void OpenSkinCameras() => LoadExample(SceneName.SkinCameras);

    [Category(Tools), DisplayName("套装预览")]
    public void OpenSuitPreview() => LoadExample(SceneName.SuitPreview);

    [Category(Tools), DisplayName("调色板关卡编辑器")]
    public void OpenPaletteEditor() => LoadExample(SceneName.PaletteEditor);

    [Category(Tools), DisplayName("单词关卡查看器")]
    public void OpenWordSheets() => LoadExample(SceneName.WordSheets);

    [Category(Tools), DisplayName("数据SDK示例")]
    public void OpenDataModule() => LoadExample(SceneName.DataModule);

    [Category(Tools), DisplayName("登录SDK示例")]
    public void OpenLoginModule() => LoadExample(SceneName.LoginModule);

    [Category(Tools), DisplayName("广告SDK示例")]
    public void OpenAdsModule() => LoadExample(SceneName.AdsModule);

    [Category(Tools), DisplayName("图片投影测试")]
    public void OpenProjection() => LoadExample(SceneName.Projection);

    /// <summary>
    /// Private, because the panel would make a button of a public method.
    /// </summary>
    static void LoadExample(string scene) => SceneLoadManager.Instance.LoadScene(scene);
}
