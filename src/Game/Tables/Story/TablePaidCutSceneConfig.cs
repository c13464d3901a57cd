/*
 * Gathers what a paid cut scene needs: its conditions, texts and images, its skins and the names
 * of the levels and UI around it. The row refers to tasks, goods and the shop product by key only,
 * so their details have to be looked up in TableTask, TableGoods and TableStore.
 */
namespace Petalwheel.Tables;

public sealed class TablePaidCutSceneConfig : TableRow<TablePaidCutSceneConfig, int>
{
    [Text] public string PayCutsceneName { get; private set; } = "";
    [Row(typeof(TableTask))] public int PreCutSceneTask { get; private set; }
    public int UnlockLevelCount { get; private set; }
    public string LevelSheet { get; private set; } = "";
    public string ConditonLanguage { get; private set; } = "";
    public int ConditonPop { get; private set; }
    public string AnnouncementImagePath { get; private set; } = "";
    public bool IsPlayCutscene { get; private set; }
    [Text] public string AnnouncementText { get; private set; } = "";
    [Row(typeof(TableGoods))] public int GoodsID { get; private set; }
    [Row(typeof(TableStore))] public int StoreId { get; private set; }
    [Condition] public int ConditionID { get; private set; }
    public List<Goods> Skins { get; private set; } = [];
    /// <summary>
    /// Starts empty and has no length fixed here, so check the length before indexing.
    /// </summary>
    public float[] CamPos_Size { get; private set; } = [];
    public string[] HideList { get; private set; } = [];
    public string Icon { get; private set; } = "";
    public string UIName { get; private set; } = "";
    public string TransitionAnim { get; private set; } = "";
    public string[] LevelUI { get; private set; } = [];
}
