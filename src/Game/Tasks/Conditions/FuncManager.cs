/*
 * Carries out rows of Table.Func by id, where FuncType chooses the action and Param1 names the
 * counter, screen or cutscene.
 */
namespace Petalwheel.Tasks;

/// <summary>Does what a row of data says: changes a counter, opens a screen, or plays a cutscene.</summary>
public sealed class FuncManager : D_MonoSingleton<FuncManager>
{
    const int Count = 1, Show = 2, Play = 3;

    public void Excute(int id)
    {
        // An unknown id is passed over without a log, as is a FuncType that has no case below.
        if (Table.Func.Get(id) is not { } row)
            return;

        switch (row.FuncType)
        {
            case Count:
                ChangeCounter(row);
                break;
            case Show:
                UIManager.Instance.ShowUI(row.Param1);
                break;
            case Play:
                CutsceneManager.Play(row.Param1);
                break;
        }
    }

    public void Excute(IEnumerable<int> ids)
    {
        foreach (var id in ids)
            Excute(id);
    }

    static void ChangeCounter(TableFunc row)
    {
        // Both must be whole numbers. Param2 is added, not set: "-2" takes a counter from 5 to 3.
        // A counter that was never begun is reported, not created.
        if (!int.TryParse(row.Param1, out var counter) || !int.TryParse(row.Param2, out var amount))
            DebugUtil.LogError($"param error {row.Param1} {row.Param2}");
        else if (CounterManager.Instance.IsExistCountId(counter))
            CounterManager.Instance.ChangeCounterValue(counter, amount);
        else
            DebugUtil.LogError("CounterID {0} not exist", counter);
    }
}
