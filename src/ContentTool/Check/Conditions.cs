using Petalwheel.Tasks;

namespace Petalwheel.ContentTool;

/// <summary>The conditions that tables may name.</summary>
static class Conditions
{
    public static bool Exists(int id) => GameLoop.Current.Assets.Get<ConditionConfig>(ConditionManager.ConfigPath)?.Has(id) == true;
}
