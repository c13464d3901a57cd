using System.Numerics;

namespace Petalwheel.Map;

/// <summary>Somebody who lives in the villa: walks from place to place, and has something to do or to say at each.</summary>
public sealed partial class MapViewActor : Component
{
    const string Standing = "idleloop", Walking = "walkloop";
    const double Fade = 0.1;

    [Bind] MapAgent agent = null!;
    [Bind("Head")] SceneObject head = null!;

    [NotCopied] TableMapPoint? targetPoint;
    [NotCopied] bool walksInScene;
    [NotCopied] Cutscene? cutscene;
    [NotCopied] ScheduledCall? stay;

    /// <summary>The role; "1" is the heroine.</summary>
    [NotCopied] public string actorId { get; private set; } = "";

    [NotCopied] public EState state { get; private set; }

    /// <summary>Where they stand, or will when they have arrived.</summary>
    public Vector3 Goal => state == EState.Walk ? PlaceOf(targetPoint!) : Place.Position;

    /// <summary>Where bubbles belong.</summary>
    public SceneObject GetHead() => head;

    /// <summary>Becomes somebody, and stands at one of the places that are theirs.</summary>
    public void Init(TableRole role)
    {
        actorId = role.RoldId;
        Object.Name = actorId;
        ChangeModel(role.ModelId);
        Object.Place.LocalScale *= role.ModelScale > 0 ? role.ModelScale : 1;
        targetPoint = MapManager.GetRandomPoint(actorId, null);
        if (targetPoint is not null)
            StandAt(targetPoint);

        SetState(EState.ReadyIdle);
    }

    public void SetState(EState newState)
    {
        if (state == newState)
            return;

        state = newState;
        switch (newState)
        {
            case EState.Idle:
                targetPoint = MapManager.GetRandomPoint(actorId, targetPoint?.Id);
                SetState(targetPoint is null ? EState.Freeze : EState.Walk);
                break;
            case EState.Walk:
                agent.SetDestination(PlaceOf(targetPoint!));
                Play(Walking);
                break;
            case EState.Arrived:
                StandAt(targetPoint!);
                if (CutsceneManager.Play(targetPoint!.CutsceneId) is null)
                    SetState(EState.ReadyIdle);

                break;
            case EState.Freeze or EState.Talk:
                agent.StopMoving();
                Play(Standing);
                break;
        }
    }

    /// <summary>Stops whatever they are doing.</summary>
    public void freeze()
    {
        stay?.Stop();
        targetPoint = null;
        var own = cutscene.Existing();
        cutscene = null;
        SetState(EState.Freeze);
        own?.Stop();
    }

    /// <summary>Comes back, or leaves. A remark that they were making is over then.</summary>
    public void SetActorActive(bool isActive)
    {
        if (!isActive)
            freeze();

        Object.Active = isActive;
    }

    /// <summary>Lets somebody go on who was frozen.</summary>
    public void SetLive()
    {
        if (state == EState.Freeze)
            SetState(EState.Idle);
    }

    /// <summary>Is at a place at once, and stays there.</summary>
    public void speakAtPos(Vector3 pos, Vector3 direction)
    {
        freeze();
        agent.SetPositionImmediate(pos);
        Place.Turn = direction;
    }

    /// <summary>Is at one of their places at once, and stays for a moment.</summary>
    public void Await(TableMapPoint point)
    {
        const double seconds = 4;
        freeze();
        StandAt(point);
        if (IsRunning)
            stay = Loop.Routines.After(seconds, SetLive, this);
    }

    /// <summary>Takes part in a cutscene; one at the place where they were is over.</summary>
    public void CutsceneStart(Cutscene started)
    {
        var own = cutscene.Existing();
        cutscene = started;
        if (own != started)
            own?.Stop();

        SetState(EState.Talk);
    }

    public void CutsceneEnd(Cutscene ended)
    {
        if (cutscene == ended)
            SetReady();
    }

    /// <summary>Has nothing to do any more, and goes where they like.</summary>
    public void SetReady()
    {
        cutscene = null;
        SetState(EState.ReadyIdle);
    }

    protected override void OnCreated() => agent.Arrived += setArrive;

    protected override void Update()
    {
        if (state == EState.ReadyIdle)
            SetState(EState.Idle);

        var isLed = state is EState.Talk or EState.Freeze;
        var walks = isLed && agent.Velocity != default;
        if (walks != walksInScene && isLed)
            Play(walks ? Walking : Standing);

        walksInScene = walks;
    }

    internal static Vector3 PlaceOf(TableMapPoint point) => new(point.PointPos[0], point.PointPos[1], point.PointPos[2]);

    void setArrive()
    {
        if (state == EState.Walk)
            SetState(EState.Arrived);
    }

    void StandAt(TableMapPoint point)
    {
        agent.StopMoving();
        agent.SetPositionImmediate(PlaceOf(point));
        Place.Turn = new Vector3(point.PointDirect[0], point.PointDirect[1], point.PointDirect[2]);
        Play(Standing);
    }
}
