using System.Numerics;

namespace Petalwheel.Wordplay;

/// <summary>Sends something small and winged to a hidden cell, one at a time, and lets it fly to the counter when the player has found the cell.</summary>
public sealed class LevelButterflyComponent : Component
{
    readonly Queue<ButterflyEntity> butterflyEntities = [];

    BasePlay basePlay = null!;
    SceneObject collectTrans = null!;

    /// <summary>Seconds of the way to the cell, of the way to the counter, and before it sets out.</summary>
    public float enterDuration = 2.5f, leaveDuration = 2, delay = 1;

    /// <summary>The size of a cell in which it is shown as it was drawn.</summary>
    public float rate = 100;

    /// <summary>The template of what flies.</summary>
    public string path = "";

    /// <summary>The cell that was visited last.</summary>
    [NotCopied] public Cell? CurCell { get; private set; }

    /// <summary>What flies to the board or rests there.</summary>
    public ButterflyEntity? CurEntity => butterflyEntities.TryPeek(out var entity) ? entity : null;

    Vector3 CollectPos => collectTrans.Place.Position;

    public void Init(BasePlay basePlay, SceneObject collectTrans)
    {
        Reset();
        (this.basePlay, this.collectTrans) = (basePlay, collectTrans);
    }

    /// <summary>Sends the next one, unless enough is gathered.</summary>
    public void Trigger()
    {
        if (!basePlay.IsCollect || CurEntity is not null || Choose() is not ({ } cell, { } word))
            return;

        word.isFire = true;
        (cell.FlyComponent, cell.hasButterfly, CurCell) = (this, true, cell);
        var size = cell.Box.Size / rate;
        Fly(cell.Place.Position, enterDuration, new Vector3(size.X, size.Y, 1), delay);
    }

    /// <summary>Its cell is found: it flies to the counter.</summary>
    public void SetCollectAnim(float delay = 0, Action? callback = null) =>
        Fly(CollectPos, leaveDuration, Vector3.One, delay, ButterflyState.Collect, callback);

    public void Fly(Vector3 targetPos, float duration, Vector3 scale, float delay = 0, ButterflyState state = ButterflyState.Feed, Action? callback = null)
    {
        if (state == ButterflyState.Collect && butterflyEntities.TryDequeue(out var entity))
        {
            entity.Fly(targetPos, duration, delay, state, callback);
        }
        else if (state == ButterflyState.Feed && CurEntity is null && GetButterflyEntity(scale, targetPos.X < CollectPos.X) is { } next)
        {
            butterflyEntities.Enqueue(next);
            next.Fly(targetPos, duration, delay, state, callback);
        }
    }

    public ButterflyEntity? GetButterflyEntity(Vector3 scale, bool isRight)
    {
        if (Res.LoadResource<SceneObject>(path)?.Get<ButterflyEntity>() is not { } entity)
        {
            Log.Error($"butterfly {path} error");
            return null;
        }

        entity.Init(scale, Object, isRight);
        return entity;
    }

    public void PauseCurEntity() => CurEntity?.Pause();

    public void ResumeCurEntity() => CurEntity?.Resume();

    public void Reset()
    {
        foreach (var entity in butterflyEntities)
        {
            if (entity.Exists())
                Res.Recycle(entity.Object);
        }

        butterflyEntities.Clear();
    }

    public void Release() => Reset();

    /// <summary>
    /// A hidden cell, and the word by which it is to be found. With two words left it has to be one that cannot be opened by completing the other; else it is
    /// best one that belongs to a single word.
    /// </summary>
    (Cell?, Word?) Choose()
    {
        if (basePlay.RemainAnswerCount == 2 && basePlay.CalPos(out var last) is { } crossing)
            return (crossing, crossing.AttachWords[last]);

        var hidden = basePlay.GetAllNotShowCells();
        var free = hidden.FindAll(static cell => cell is { AttachWords.Count: 1, hasCoin: false, CollectActivity: null });
        var chosen = free.Count > 0 ? free[Utils.Random.Next(free.Count)] : hidden.FirstOrDefault();
        return (chosen, chosen?.AttachWords[0]);
    }
}
