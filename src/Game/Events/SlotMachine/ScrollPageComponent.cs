using System.Numerics;

namespace Petalwheel.Events;

/// <summary>Pictures that go round behind a window. One after the other stops there until they are sent to one of them.</summary>
public sealed class ScrollPageComponent : Component
{
    const float WhirAfter = 0.3f;

    /// <summary>For how much of its time a picture stands still while nobody plays.</summary>
    const double Halt = 0.7;

    [Bind("Cell")] SceneObject template = null!;

    /// <summary>From one picture to the next, how many pass in a second while nobody plays, and the whole rounds before it stops.</summary>
    public float size = 150, IdleSpeed = 0.35f;
    public int rounds = 3;
    public bool isVertical;

    [NotCopied] List<SceneObject> cells = [];
    [NotCopied] double place, idled, from, way, passed, seconds;
    [NotCopied] bool isResting;
    [NotCopied] Action? playEndCallBack;
    [NotCopied] Playback? whir;

    public void SetContent(IEnumerable<SlotInfo> content) => SetContent(content, static (cell, info) => cell.Get<SlotScrollItem>()!.SetInfo(info));

    public void SetContent(IEnumerable<string> signs) => SetContent(signs, static (cell, sign) => cell.Child<Text>("Sign")!.Value = sign);

    /// <summary>Marks what has become the player's since.</summary>
    public void Refresh() => cells.ForEach(static cell => cell.Get<SlotScrollItem>()?.Refresh());

    public void Idle() => isResting = false;

    /// <summary>Stands still at the first picture.</summary>
    public void SetDefault() => isResting = true;

    /// <summary>What is to be done when it has stopped the next time.</summary>
    public void RegisterEndBack(Action then) => playEndCallBack = then;

    /// <summary>Turns several times and stops at a picture.</summary>
    public void PlayMove(int target, double duration)
    {
        (from, passed, seconds, isResting) = (place, 0, duration, true);
        way = rounds * cells.Count + (target - place % cells.Count + cells.Count) % cells.Count;
        if (!isVertical)
            return;

        SoundPlay.PlaySFX(Table.Sound.sfx_se_choujiang_01);
        whir = SoundPlay.PlaySFX(Table.Sound.sfx_se_choujiang_02, looping: true, delay: WhirAfter);
    }

    protected override void OnDisabled() => EndWhir();

    protected override void Update()
    {
        if (cells.Count == 0 || (isResting && seconds <= 0))
            return;

        if (seconds <= 0)
        {
            idled += IdleSpeed * Clocks.GameStep;
            place = Math.Floor(idled) + Ease.InOutCubic.At(Math.Max(0, idled % 1 - Halt) / (1 - Halt));
        }
        else
        {
            passed += Clocks.GameStep;
            place = from + way * Ease.InOutCubic.At(passed / seconds);
        }

        LayOut();
        if (seconds <= 0 || passed < seconds)
            return;

        (seconds, idled) = (0, place);
        if (isVertical)
            SoundPlay.PlaySFX(Table.Sound.sfx_se_choujiang_03);

        EndWhir();
        var then = playEndCallBack;
        playEndCallBack = null;
        then?.Invoke();
    }

    void SetContent<T>(IEnumerable<T> content, Action<SceneObject, T> fill)
    {
        List<T> things = [.. content];
        InitDta(things.Count);
        foreach (var (cell, thing) in cells.Zip(things))
            fill(cell, thing);
    }

    /// <summary>Puts so many pictures behind the window, the first one in it.</summary>
    void InitDta(int count)
    {
        cells = [.. template.Repeat(count)];
        (place, idled, seconds, playEndCallBack, isResting) = (0, 0, 0, null, false);
        LayOut();
    }

    void EndWhir()
    {
        Loop.Speaker.Stop(whir);
        whir = null;
    }

    void LayOut()
    {
        for (var i = 0; i < cells.Count; i++)
        {
            var at = (i - place) % cells.Count;
            at += at < -cells.Count / 2.0 ? cells.Count : at >= cells.Count / 2.0 ? -cells.Count : 0;
            var distance = (float)at * size;
            cells[i].Box.AnchoredPosition = isVertical ? new Vector2(0, distance) : new Vector2(distance, 0);
        }
    }
}
