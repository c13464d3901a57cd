using Petalwheel.Boot;
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>The steps of lessons. One that waits for a screen that is none never comes, and one cannot point at what is not there.</summary>
static class GuideRules
{
    /// <summary>These say something else in the column of the thing to show.</summary>
    static readonly string[] showNothing = ["cut", "gift", "open", "skip"];

    public static void Check(Findings findings)
    {
        var before = new TableGuide();
        var templates = GameLoop.Current.Assets.PathsOf(AssetKind.Template).Where(static path => path.StartsWith(Const.UIs, StringComparison.Ordinal)).ToLookup(static path => Path.GetFileName(path));
        new SheetRules<TableGuide, int>(Table.Guide, findings)
            .Must("pre", "must name the step before, of the same group", step =>
            {
                var last = before;
                before = step;
                return step.pre == 0 || (step.pre == last.Id && step.Group == last.Group);
            })
            .Must("arg", "there is no such screen", step => step.OPType != "OpenUI" || templates.Contains(step.arg))
            .Must("args", "there is no such thing", step => showNothing.Contains(step.GuideType) || step.args == "" || Table.string2ArrayFloat(step.args).Length == 3 || step.args.Split('|').All(IsThere));

        // A screen may be put together from several templates.
        bool IsThere(string path)
        {
            var names = path.Split('/');
            return Enumerable.Range(0, names.Length - 1).Any(part => TemplatesOf(names[part]).Any(template => GameLoop.Current.Assets.Get<Template>(template)?.Has(string.Join('/', names[(part + 1)..])) == true));
        }

        IEnumerable<string> TemplatesOf(string name) => name == "{level}" ? templates.SelectMany(static paths => paths).Where(static path => path.Contains("/UILevel/", StringComparison.Ordinal)) : templates[name];
    }
}
