namespace Petalwheel.Ui;

/// <summary>Two groups of lights take turns: while one comes on, the other goes out.</summary>
public sealed class Lantern : Component
{
    public List<Picture> group1 = [], group2 = [];

    /// <summary>Seconds from one turn to the next.</summary>
    public float interval = 1;

    protected override void OnEnabled() => Run(Blink());

    IEnumerator<Wait> Blink()
    {
        for (var isFirst = true; ; isFirst = !isFirst)
        {
            Fade(group1, isFirst ? 1 : 0);
            Fade(group2, isFirst ? 0 : 1);
            yield return Wait.Seconds(interval);
        }
    }

    void Fade(List<Picture> group, float alpha)
    {
        foreach (var light in group)
            light.FadeTo(alpha, interval).Replacing();
    }
}
