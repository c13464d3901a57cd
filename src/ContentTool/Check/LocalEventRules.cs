/*
 * Checks the events in the game's local list and the rows of the sheet that each one names. Rules
 * that compare events with each other come first, then each entry is checked alone: its own
 * columns, the shared column and scene rules, and at last its sheet. Everything is looked up
 * through GameLoop.Current and the tables, so both must be ready before Check is called.
 */
using Petalwheel.Boot;
using Petalwheel.Events;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>The events that the game runs by itself have their rows, their screen, their pictures and their texts.</summary>
static class LocalEventRules
{
    public static void Check(Findings findings)
    {
        // A list that cannot be found counts as empty, so nothing is reported for it here.
        var events = GameLoop.Current.Assets.Get<LocalActivityConfig>(LocalActivityManager.List)?.activityConfigs ?? [];
        foreach (var repeated in events.GroupBy(static entry => entry.Id).Where(static same => same.Count() > 1))
            findings.Add($"LocalActivityConfigNew.json: there are two events {repeated.Key}.");

        // Several events may have the same ActivityType, as long as their GroupId is the same too.
        foreach (var kind in events.GroupBy(static entry => entry.ActivityType).Where(static kind => kind.DistinctBy(static entry => entry.GroupId).Count() > 1))
            findings.Add($"LocalActivityConfigNew.json: events of kind {kind.Key} share their rules, so they must be in one group.");

        events.ForEach(entry => Check(entry, findings));
    }

    static void Check(ActivityConfigData entry, Findings findings)
    {
        // Notes a broken rule and goes on, so one event can bring several findings.
        void Must(bool holds, string column, string what)
        {
            if (!holds)
                findings.Add("LocalActivityConfigNew", entry.Id, column, what);
        }

        Must(entry.Duration > 0, nameof(entry.Duration), "must last some seconds");
        Must(entry.Condition == 0 || Conditions.Exists(entry.Condition), nameof(entry.Condition), $"there is no condition {entry.Condition}");
        // 0 stands for no currency and is not looked up, as with Condition above.
        Must(entry.CurrencyID == 0 || Table.Goods.Get(entry.CurrencyID) is not null, nameof(entry.CurrencyID), $"Goods has no row {entry.CurrencyID}");
        Must(GameLoop.Current.Assets.Has(typeof(Sprite), PathMapper.getActivityEnterIcon(entry.EnterIcon)), nameof(entry.EnterIcon), "there is no such picture");
        Must(GameLoop.Current.Assets.Has(typeof(Sprite), PathMapper.getAnnouncementImage(entry.AnnouncementImagePath)), nameof(entry.AnnouncementImagePath), "there is no such picture");
        Must(GameLoop.Current.Assets.Has(AssetKind.Template, Ui.UIManager.PathOf(entry.UIName)), nameof(entry.UIName), "there is no such screen");
        // Three columns share this rule, so the finding stands at "texts" and the key tells which
        // one is meant. Empty keys are passed over.
        foreach (var key in new[] { entry.Title, entry.AnnouncementText, entry.HelpDesc }.Where(static key => key != ""))
            Must(Texts.Exists(key), "texts", $"there is no text '{key}'");

        ColumnRules.CheckRow("LocalActivityConfigNew", entry.Id, entry, findings);
        SceneRules.CheckRow("LocalActivityConfigNew", entry.Id, entry, findings);
        var rows = GameLoop.Current.Assets.Get<DataAsset>(LocalActivityManager.Folder + entry.sheet);
        Must(rows is not null, nameof(entry.sheet), $"there is no {entry.sheet}.json");
        // The class of the asset differs by sheet, so its public field "list" is read by
        // reflection. A missing asset, a missing field or rows without a whole number as ID give
        // an empty list here, and the loop does nothing.
        foreach (var row in rows?.GetType().GetField("list")?.GetValue(rows) as IEnumerable<IDataRow<int>> ?? [])
        {
            ColumnRules.CheckRow(entry.sheet, row.ID, row, findings);
            SceneRules.CheckRow(entry.sheet, row.ID, row, findings);
            PrizeRules.CheckSale(entry.sheet, row.ID, row, findings);
        }
    }
}
