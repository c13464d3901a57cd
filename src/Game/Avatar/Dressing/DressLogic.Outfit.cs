namespace Petalwheel.Avatar;

// Figures that wear what is in the save, and the way back.
public sealed partial class DressLogic
{
    public const string DODERA_BODY_PATH = "Avatar/Dodera/AvatarPart/bace/dodera_body_0";

    /// <summary>A figure for a screen. It wears nothing yet.</summary>
    public Actor CloneShowActor() => new(Res.LoadResource<SceneObject>(DODERA_BODY_PATH)!);

    /// <summary>This game has all pieces of an outfit.</summary>
    public static bool IsKnown(string outfit) => PiecesOf(outfit).TrueForAll(static id => Table.Dress.Get(id) is not null);

    /// <summary>A figure in anybody's outfit.</summary>
    public Actor GenerateActor(string outfit)
    {
        var actor = CloneShowActor();
        WearAll(actor, PiecesOf(outfit));
        return actor;
    }

    /// <summary>Dresses a figure as the heroine is dressed.</summary>
    public void DeserializeActorAvatarInfo(Actor actor)
    {
        var worn = PiecesOf(WornText);
        WearAll(actor, worn.Count > 0 ? worn : DefaultPieces);
    }

    /// <summary>The heroine wears what the figure wears from now on. Whether she took anything off for it.</summary>
    public bool SerializeActorAvatarInfo(Actor actor, int action, int storyId, int storyDialogId, int actyId)
    {
        var worn = WornBy(actor).ToList();
        var gone = PiecesOf(WornText).Except(worn).ToList();
        WornText = string.Join(',', worn);
        CheckAvatarTail();
        if (gone.Count == 0)
            return false;

        TellChange(string.Join(',', gone), action, storyId, storyDialogId, actyId);
        return true;
    }

    /// <summary>The heroine wears one piece more, and takes off what does not go with it.</summary>
    public bool SerializeActorAvatarInfoSingle(Actor actor, int dressId, int action, int storyId, int storyDialogId, int actyId)
    {
        var heroine = CloneShowActor();
        DeserializeActorAvatarInfo(heroine);
        PutOn(heroine, dressId);
        WornText = GetActorAvatarInfo(heroine);
        heroine.Destroy();
        heroine.ActorObject.Destroy();
        CheckAvatarTail();
        TellChange($"{dressId}", action, storyId, storyDialogId, actyId);
        return true;
    }

    public string GetActorAvatarInfo(Actor actor) => string.Join(',', WornBy(actor));

    IEnumerable<int> DefaultPieces => DefaultAvatarPartDict.Values.Select(static dress => dress.Id);

    static IEnumerable<int> WornBy(Actor actor) => actor.ActorAvatarSystem.AvatarDict.Values.Select(static part => part.AvatarConfig.Id);

    static void WearAll(Actor actor, IEnumerable<int> pieces) => actor.ActorAvatarSystem.ChangeAvatarBatch(Data(pieces), true);

    static List<AvatarData> Data(IEnumerable<int> pieces) => [.. pieces.Select(static id => new AvatarData(id))];

    void TellChange(string changed, int action, int storyId, int storyDialogId, int actyId)
    {
        EventDispatcher.TriggerEvent(EventKey.OnRoleDressDataChanged, ActiveRoleId);
        TableBI.AvatarChange(changed, WornText, action, actyId, storyId, storyDialogId);
    }
}
