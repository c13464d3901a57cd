namespace Petalwheel.Map;

/// <summary>A corner of the garden keeps something of every feast that the villa has seen.</summary>
static class ActivityArea
{
    public const int FirstSkin = 20000, LastSkin = 39999;

    /// <summary>How each thing looked at its feast.</summary>
    public const int Keepsake = 3;

    const string Corner = "ActivityArea";
    const int IsFound = 98, Letter = 14;

    /// <summary>Once the things have been found, all of them are put up and a letter tells of it. That happens once for each player.</summary>
    public static void SetActivityArea()
    {
        if (CounterManager.Instance.IsExistCountId(CounterManager.ActivityAreaSymbol) || !AssetBundleManager.Instance.IsAssetDone(DownloadKey.ACTIVITY)
            || !ConditionManager.Instance.CheckCondition(IsFound))
            return;

        using var rest = new PlayCounts.Rest();
        CounterManager.Instance.RegisterCounterId(CounterManager.ActivityAreaSymbol, 0);
        foreach (var thing in Table.MapObj.GetAll().Where(static thing => thing.SkinId is >= FirstSkin and <= LastSkin && thing.District == Corner))
        {
            var style = DataTransfer.SkinStyleId(thing.SkinId, Keepsake);
            if (Table.MapSkin.Get(style) is null || DataManager.userInfo.HasSkin(style))
                continue;

            DataManager.taskInfo.AddTaskIdToFinishedList(thing.TaskIds);
            DataManager.userInfo.ChangeGoodsCount(Table.GoodsId.Skin, 1, style, Const.FormatAction(DataAction.Null));
            DataManager.userInfo.SetSkin(thing.SkinId, Keepsake);
            MapManager.SetSkin(thing.SkinId, Keepsake);
        }

        ActivityManager.Instance.MailLogic.AddNewMail(Letter);
    }
}
