/*
 * Opens the banquet page in a rehearsal where 13 levels are won.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class BanquetSamples
{
    static BanquetMrsGraceLogic Banquet => ActivityManager.Instance.BanquetMrsGraceLogic;

    [Sample("Activity/Banquet/UIBanquetMrsGrace")]
    static void TwoDishesServed()
    {
        EventRehearsal.Begin(Banquet);
        Banquet.CurMainLvlNum = 13;
        // Serve returns null for a dish above 13 levels, so it stays unserved.
        foreach (var dish in BanquetMrsGraceLogic.GetAllLevelTable())
            Banquet.Serve(dish);

        Banquet.Show();
    }
}
