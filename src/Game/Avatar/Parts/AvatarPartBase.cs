using static Petalwheel.Avatar.ConflictResult.EConflictType;

namespace Petalwheel.Avatar;

/// <summary>Something worn at one place of a figure: its drawing, what swings in it, its effect, and what it does to the other places.</summary>
public abstract class AvatarPartBase
{
    /// <summary>Lower numbers name a place, higher ones a certain thing.</summary>
    const int LastPlace = 500;
    const string Models = "Avatar/Dodera/AvatarPart/";

    readonly List<AvatarConflictOperationData> conflicts = [];
    SpringBone[] springs = [];
    AvatarFX? effect;

    protected AvatarPartBase(AvatarPartID partID, TableDress config)
    {
        (AvatarPartName, AvatarConfig) = (partID, config);
        foreach (var entry in config.ConflictAvatarPartIDs.Concat(config.ConflictAvatarIDs))
        {
            if (entry.Split(':') is [var target, var action])
                conflicts.Add(new(int.Parse(target), (ConflictResult.EConflictType)int.Parse(action)));
        }
    }

    public AvatarPartID AvatarPartName { get; }
    public TableDress AvatarConfig { get; }

    /// <summary>What is not active stays on, but is not seen.</summary>
    public bool IsActive { get; set; } = true;

    public SceneObject? AvatarPartObject { get; private set; }

    /// <summary>Everything of it that is drawn.</summary>
    public virtual IEnumerable<SheetFigure> Sheets => AvatarPartObject?.GetAllBelow<SheetFigure>() ?? [];

    public AvatarPartData AvatarPartDataInfo => new(AvatarPartName, Sheets.FirstOrDefault()?.Model?.Variant ?? 0);

    protected SceneObject Body { get; private set; } = null!;

    /// <summary>Loads what belongs to it, the first time.</summary>
    public void LoadAvatarPart(SceneObject body, EAvatarPolyType polyType)
    {
        if (AvatarPartObject is not null)
            return;

        Body = body;
        AvatarPartObject = new SceneObject($"{AvatarConfig.Id}", body) { Active = false };
        LoadAvatarPartObject(AvatarPartObject);
        if (AvatarConfig.AvatarFXPath != "" && polyType == EAvatarPolyType.E_AVATAR_TYPE_HIGH)
            effect = AvatarFX.LoadAvatarFX(AvatarConfig.AvatarFXPath, AvatarConfig.AvatarFXParentName, body);
    }

    public void PutOnAvatar()
    {
        ActiveAvatarSpringBone();
        effect?.PlayFx();
    }

    public void PutOffAvatar()
    {
        DeactiveAvatarSpringBone();
        effect?.DeactiveFx();
    }

    public void ActiveAvatarSpringBone()
    {
        var skeleton = Body.Get<Skeleton>();
        springs = [.. Sheets.SelectMany(static sheet => sheet.Model!.Bones).Distinct().Select(name => skeleton?.Find(name)?.Get<SpringBone>()).OfType<SpringBone>()];
        foreach (var spring in springs)
            spring.Enabled = true;
    }

    public void DeactiveAvatarSpringBone()
    {
        foreach (var spring in springs)
            spring.Enabled = false;
    }

    /// <summary>Hides what another thing covers; none shows all.</summary>
    public void MaskAvatarPart(Sprite? mask)
    {
        foreach (var sheet in Sheets)
            sheet.OwnLook.SetPicture(SheetFigure.Mask, mask);
    }

    public void DestroyAvatarPart()
    {
        DeactiveAvatarSpringBone();
        effect?.DestroyFx();
        AvatarPartObject?.Destroy();
    }

    /// <summary>What putting it on does to other places.</summary>
    public List<ConflictResult> ResolveConflictsAfterChanged(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn)
    {
        var results = new List<ConflictResult>();
        foreach (var (target, action) in conflicts)
        {
            if (PlaceOf(target, worn) is { } place)
                results.Add(new ConflictResult(place, action));
        }

        ResolveConflictsAfterChanged(worn, results);
        return results;
    }

    /// <summary>What taking it off does to other places. What it hid comes back.</summary>
    public List<ConflictResult> ResolveConflictAfterRemove(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn)
    {
        var results = new List<ConflictResult>();
        foreach (var (target, action) in conflicts)
        {
            if (action == E_DISABLE_AVATA && PlaceOf(target, worn) is { } place)
                results.Add(new ConflictResult(place, E_ACTIVE_AVATAR));
        }

        ResolveConflictAfterRemove(worn, results);
        return results;
    }

    /// <summary>Fits itself to what is worn around it.</summary>
    public virtual void RebuildAvatarPart(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn)
    {
    }

    protected virtual void ResolveConflictsAfterChanged(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn, List<ConflictResult> results)
    {
    }

    protected virtual void ResolveConflictAfterRemove(IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn, List<ConflictResult> results)
    {
    }

    protected virtual void LoadAvatarPartObject(SceneObject part)
    {
        if (AvatarConfig.ActorModelPath is [var name, ..])
            AddModel(part, name);
    }

    /// <summary>Adds a drawing to it.</summary>
    protected SheetFigure? AddModel(SceneObject part, string name)
    {
        if (part.Loop.Assets.Get<SheetModel>(Models + name) is not { } model)
        {
            DebugUtil.LogError("找不到部件：" + Models + name);
            return null;
        }

        var sheet = new SceneObject(name, part).Add<SheetFigure>();
        sheet.Model = model;
        return sheet;
    }

    /// <summary>A thing counts only while it is worn itself.</summary>
    static AvatarPartID? PlaceOf(int target, IReadOnlyDictionary<AvatarPartID, AvatarPartBase> worn)
    {
        var place = (AvatarPartID)(target > LastPlace ? Table.Dress.Get(target)?.AvatarPartID ?? 0 : target);
        return worn.TryGetValue(place, out var part) && (target <= LastPlace || part.AvatarConfig.Id == target) ? place : null;
    }
}
