namespace Petalwheel.Events;

/// <summary>An event that sells a story pack: its page offers it, leads to its levels, and is done when everything has been built.</summary>
public sealed class BeachCutSceneActivityLogic(int typeId) : BaseActivityLogic(typeId)
{
    const int GetCutsceneSymbol = -10;

    public override DataAction BIAction => DataAction.PayTask;

    /// <summary>The pack of this run.</summary>
    public int BindPayCutscene => Config is { } config ? PackOf(config.ExtraParams) : -1;

    public TablePaidCutSceneConfig? Pack => Table.PaidCutSceneConfig.Get(BindPayCutscene);
    public int BindStoreId => Pack?.StoreId ?? 0;

    /// <summary>The player owns the pack, wherever it was bought.</summary>
    public bool IsGet
    {
        get => Has(GetCutsceneSymbol) || PaidCutSceneLogic.IsBuy(BindPayCutscene);
        set
        {
            if (value && ActivityData is { } record)
                record[GetCutsceneSymbol] = Now;
        }
    }

    /// <summary>Once everything has been built it stays so, for this run.</summary>
    public override bool IsFinish
    {
        get
        {
            if (ActivityData is not { } record)
                return false;

            if (!Has(FinishSymbol) && IsGet && DataManager.taskInfo.IsFinishTaskType(PaidCutSceneLogic.TypeOf(BindPayCutscene)))
                record[FinishSymbol] = Now;

            return Has(FinishSymbol);
        }
    }

    protected internal override bool HasSheet => false;

    public void EnterLevel() => PaidCutSceneLogic.Enter(BindPayCutscene);

    /// <summary>Shows in its place what the pack builds.</summary>
    public void PreView()
    {
        if (Pack is { } pack)
            Previews.Show(pack.Skins, pack.CamPos_Size, false, pack.HideList);
    }

    /// <summary>It waits until the place in which its story plays has opened.</summary>
    protected internal override bool CanBegin(GMTableActivityConfig config) =>
        base.CanBegin(config) && Table.PaidCutSceneConfig.Get(PackOf(config.ExtraParams)) is { } pack && PaidCutSceneLogic.CheckCondition(pack);

    static int PackOf(string parameters) => int.TryParse(parameters, out var pack) ? pack : 0;
}
