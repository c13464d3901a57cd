namespace Petalwheel.Avatar;

/// <summary>Keeps the picture that the player enters in a contest: one for each account on this device.</summary>
static class ContestPicture
{
    static string Folder => Path.Combine(FilePathTools.persistentDataPath, "myPlays");

    public static (string Name, byte[] Picture) Keep(Photo photo)
    {
        var (player, picture) = ($"{StorageManager.Account.Uid}", photo.ToPng());
        var name = $"{player}_{SystemClock.ServerTime}.png";
        try
        {
            Directory.CreateDirectory(Folder);
            foreach (var older in Directory.EnumerateFiles(Folder, $"{player}_*.png"))
                File.Delete(older);

            File.WriteAllBytes(Path.Combine(Folder, name), picture);
        }
        catch (IOException error)
        {
            Log.Exception(error);
        }

        return (name, picture);
    }
}
