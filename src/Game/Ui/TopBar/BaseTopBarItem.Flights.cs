using System.Numerics;

namespace Petalwheel.Ui;

// What flies. The player's goods are changed before anything sets out; each piece only lets the number follow by its share. Whatever becomes of its
// picture, a piece arrives.
public abstract partial class BaseTopBarItem
{
    const float BendOut = -0.8f, BendIn = 0.5f;

    /// <summary>A counter moves by less when only its number becomes another one.</summary>
    const float Nudge = 0.25f;

    /// <summary>How far the counter's picture jumps when something arrives, and for how long.</summary>
    const float Jump = 0.16f, JumpSeconds = 0.2f;

    /// <summary>Of many pieces only some are heard, those between the first and the last softly.</summary>
    const int MostChinks = 5;
    const float SoftChink = 0.4f;

    protected const string Models = Const.FunctionUIPath + "TopBar/";

    public int MaxFlyObjNum = 10;
    public float FlyTime = 0.3f, FlyIntervalTime = 0.1f;

    [NotCopied] readonly List<FlyItemData> flyObjList = [];

    /// <summary>What flights that are only a show have added to the number.</summary>
    [NotCopied] int pretended;
    [NotCopied] int flights;

    /// <summary>Something is still on its way.</summary>
    public bool IsPlaying => flights > 0;

    int Shown => GetShowNum() + pretended;

    protected virtual float OutwardScale => 1;

    /// <summary>Only the last piece of a flight trails its effect.</summary>
    protected virtual bool OnlyLastShines => false;

    /// <summary>The template of what flies.</summary>
    protected virtual string GetFlyModelPrefabName() => Models + ItemType;

    protected virtual float GetFlyTime(bool isFrom) => FlyTime;

    protected virtual float GetIntervalTime() => FlyIntervalTime;

    protected virtual void FlyBegin(FlyItemData piece)
    {
    }

    protected virtual void FlyEnd(FlyItemData piece)
    {
        if (!piece.Flight.IsFrom && Currency is { Chinks: true })
            Chime(piece, Table.Sound.sfx_common_getcoins);
    }

    protected static void Chime(FlyItemData piece, string sound)
    {
        if (piece.Chink is { } chink)
            SoundPlay.PlaySFX(sound, volume: piece.IsLast || chink == 0 ? 1 : SoftChink, pitch: SoundPlay.PitchOf(chink));
    }

    /// <summary>The last piece has arrived. Ends the flight, perhaps after a moment.</summary>
    protected virtual void FlyAllEnd(Vector3 position, int deltaNum, bool isFrom, Action callback) => callback();

    /// <summary>Lets goods fly to the counter or from it, and the number follow piece by piece.</summary>
    public void Fly(Vector3 targetPos, int increNum, bool isFrom, SceneObject? flyModel, Action? callback, TopBarFlyType flyType, bool isShow, int mostPieces = int.MaxValue)
    {
        if (increNum == 0)
        {
            callback?.Invoke();
            return;
        }

        var flight = new TopBarFlight(targetPos, isFrom ? -Math.Abs(increNum) : increNum, isFrom, flyType, isShow, GetFlyTime(isFrom), callback);
        var start = isFrom ? IconTarget.Place.Position : targetPos;
        var shares = GetPartValueList(Math.Min(Math.Min(Math.Abs(increNum), MaxFlyObjNum), mostPieces), flight.DeltaNum);
        flights++;
        for (var i = 0; i < shares.Length; i++)
        {
            var piece = GetEffectObj(start, flyModel);
            (piece.Flight, piece.IncreValue, piece.IsLast) = (flight, shares[i], i == shares.Length - 1);
            piece.Chink = ChinkOf(i, shares.Length);
            piece.SetEffectEnable(piece.IsLast || !OnlyLastShines);
            flyObjList.Add(piece);
            CommonUtil.DelayCall(GetIntervalTime() * i, () => SetOut(piece));
        }
    }

    /// <summary>Takes what is flying out of sight. The number still follows.</summary>
    public void BreakOff()
    {
        foreach (var piece in flyObjList)
            piece.Existing()?.Object.Active = false;

        flyObjList.Clear();
    }

    /// <summary>Equal shares; what is left over goes with the last one.</summary>
    internal static int[] GetPartValueList(int partNum, int count)
    {
        var shares = new int[partNum];
        Array.Fill(shares, count / partNum);
        shares[^1] += count % partNum;
        return shares;
    }

    /// <summary>Which sound of its flight a piece makes, if any: they are spread evenly from the first piece to the last.</summary>
    internal static int? ChinkOf(int piece, int pieces)
    {
        var last = Math.Min(pieces, MostChinks) - 1;
        var chink = pieces == 1 ? 0 : (piece * last + pieces - 2) / (pieces - 1);
        return chink * (pieces - 1) / Math.Max(1, last) == piece ? chink : null;
    }

    /// <summary>When the counter has moved, what flies to it turns to where it stands now, and arrives in time.</summary>
    internal void AimAnew()
    {
        foreach (var piece in flyObjList)
        {
            if (!piece.Exists() || piece.Flight.IsFrom || !piece.Way.IsAlive || Vector3.Distance(piece.Aim, IconTarget.Place.Position) < Nudge)
                continue;

            piece.Way.Kill();
            piece.Aim = IconTarget.Place.Position;
            piece.Way = piece.Object.MoveTo(piece.Aim, Math.Max(0, piece.Lands - Clocks.Game)).With(Ease.OutQuad);
        }
    }

    FlyItemData GetEffectObj(Vector3 start, SceneObject? model)
    {
        var bar = UITopBar.Instance.Object;
        var icon = model?.Copy(bar) ?? Res.LoadResource<SceneObject>(GetFlyModelPrefabName())!;
        icon.SetParent(bar, keepWorldPlace: false);
        (icon.Place.LocalScale, icon.Place.Position, icon.Active) = (Vector3.One, start, false);
        var piece = icon.GetOrAdd<FlyItemData>();
        piece.IsCustomModel = model is not null;
        return piece;
    }

    void SetOut(FlyItemData piece)
    {
        var flight = piece.Flight;
        if (flight.IsFrom)
            Follow(piece);

        if (piece.Exists())
            Launch(piece, flight);

        FlyBegin(piece);
        CommonUtil.DelayCall(flight.FlyTime, () => Arrive(piece));
    }

    void Launch(FlyItemData piece, TopBarFlight flight)
    {
        var icon = piece.Object;
        var start = flight.IsFrom ? IconTarget.Place.Position : flight.TargetPos;
        piece.Aim = flight.IsFrom ? flight.TargetPos : IconTarget.Place.Position;
        piece.Lands = Clocks.Game + flight.FlyTime;
        (icon.Place.Position, icon.Active) = (start, flight.IsShow && flyObjList.Contains(piece));
        var bend = Utils.GetMiddlePoint(start, piece.Aim, flight.IsFrom ? BendOut : BendIn);
        piece.Way = icon.MoveAlong(Course.Smooth(bend, piece.Aim), flight.FlyTime).With(Ease.InOutCubic);
        var scale = flight.IsFrom ? OutwardScale : IconTarget.Box.Width / Math.Max(1, icon.Box.Width);
        if (scale != 1)
            icon.ScaleTo(scale, flight.FlyTime).With(flight.IsFrom ? Ease.InSine : Eases.Default);
    }

    void Arrive(FlyItemData piece)
    {
        var flight = piece.Flight;
        var isLast = piece.IsLast;
        FlyEnd(piece);
        if (!flight.IsFrom)
        {
            Follow(piece);
            IconTarget.PunchScale(new Vector3(Jump), JumpSeconds, vibrato: 1).Replacing();
        }

        flyObjList.Remove(piece);
        if (piece.Exists())
            GiveBack(piece);

        if (isLast)
            FlyAllEnd(flight.TargetPos, flight.DeltaNum, flight.IsFrom, () => End(flight));
    }

    static void GiveBack(FlyItemData piece)
    {
        piece.Way.Kill();
        if (piece.IsCustomModel)
            piece.Object.Destroy();
        else
            Res.Recycle(piece.Object);
    }

    void Follow(FlyItemData piece)
    {
        if (piece.Flight.FlyType == TopBarFlyType.Virtual)
            pretended += piece.IncreValue;
        else
            SubShowNum(piece.IncreValue);
    }

    void End(TopBarFlight flight)
    {
        flights--;
        if (flight.FlyType == TopBarFlyType.Virtual)
            pretended -= flight.DeltaNum;

        flight.Callback?.Invoke();
    }
}
