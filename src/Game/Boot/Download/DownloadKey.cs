namespace Petalwheel.Boot;

/// <summary>What can be downloaded by itself. The last three go on with a number.</summary>
public static class DownloadKey
{
    public const string EMERGENCY = "Emergency";
    public const string ACTIVITY = "Activity";
    public const string COLLECTION = "Collection";
    public const string AVATAR = "Avatar";
    public const string STORY_ROLE = "StoryRole_";
    public const string CHAPTER = "Chapter_";
    public const string LEVEL = "Level_";
}
