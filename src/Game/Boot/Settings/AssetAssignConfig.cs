namespace Petalwheel.Boot;

/// <summary>Which assets belong together when they are downloaded, and what an update leaves behind.</summary>
public sealed class AssetAssignConfig : ConfigBase<AssetAssignConfig>
{
    public List<AssetPack> Packs = [];

    /// <summary>Download keys that stand for several others.</summary>
    public List<DownloadTagItem> SpecialTags = [];

    /// <summary>Deleted below the download folder when the app brings newer bundles.</summary>
    public List<string> AdapterDeleteFolders = [], AdapterDeleteFiles = [];

    /// <summary>What a download key stands for: itself, unless it is listed.</summary>
    public List<string> GetTags(string key) => SpecialTags.Find(item => item.DownloadKey == key) is { DownloadTags: { Count: > 0 } tags } ? tags : [key];
}

public sealed class DownloadTagItem
{
    public string DownloadKey = "";
    public List<string> DownloadTags = [];
}

public sealed class AssetPack
{
    public string PackName = "";
    public List<AssetGroup> Groups = [];
}

public sealed class AssetGroup
{
    public bool Available = true;
    public GroupType MyType;
    public string GroupName = "", GroupTag = "";
    public bool IsBase;
    public int PreChapter, MustChapter;
    public List<AssetPath> BasicPaths = [];
    public List<Asset> AdditionAssets = [];
}

public enum GroupType { Normal, Root, Room }

public sealed class AssetPath
{
    public string Path = "";
    public bool IsMultiple;
}

public sealed class Asset
{
    public AssetType MyType;
    public List<string> SubAssetNames = [];
}

public enum AssetType { Role, Cutscene, Skin, Photo, StoryPoster, StoryBG, StoryNPC, AvatarPart }
