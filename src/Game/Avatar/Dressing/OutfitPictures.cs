namespace Petalwheel.Avatar;

/// <summary>Pictures of what players show to each other. They travel over the picture service, and this device keeps the newest one of each player.</summary>
static class OutfitPictures
{
    static string Folder => Path.Combine(FilePathTools.persistentDataPath, "myPlays");

    static (string Upload, string Download) Service => GameConfig.Instance.PictureService;

    /// <summary>Keeps a picture of this player. Its name tells account and time.</summary>
    public static (string Name, byte[] Picture) Keep(Photo photo)
    {
        var (name, picture) = ($"{StorageManager.Account.Uid}_{SystemClock.ServerTime}.png", photo.ToPng());
        Keep(name, picture);
        return (name, picture);
    }

    /// <summary>Brings a picture to where all players find it. The answer says whether it was taken.</summary>
    public static void Send(string name, byte[] picture, Action<bool> callback)
    {
        var call = new WebCall($"{Service.Upload}/uploadToCdn").With("filename", name).With("filedata", picture, name);
        call.Headers[Header.Session] = LoginManager.Instance.Session;
        call.Ended += reply =>
        {
            var isTaken = reply.Succeeded && JsonTree.Parse(reply.Text)["code"].Is(0);
            if (!isTaken)
                DebugUtil.LogError($"The picture {name} was not taken at {call.Address}: {reply.Error}{reply.Text}");

            callback(isTaken);
        };
        GameLoop.Current.Web.Send(call);
    }

    /// <summary>Gives a picture from this device, or fetches it. None when it is nowhere.</summary>
    public static void LoadImage(string name, Action<byte[]?> callback)
    {
        if (!IsPlain(name))
            callback(null);
        else if (File.Exists(Path.Combine(Folder, name)))
            LoadImageLocal(name, callback);
        else
            DownloadImage(name, callback);
    }

    static void LoadImageLocal(string name, Action<byte[]?> callback) => Load(Path.Combine(Folder, name), callback);

    static void DownloadImage(string name, Action<byte[]?> callback) => Load(Service.Download + name, picture =>
    {
        if (picture is not null)
            Keep(name, picture);

        callback(picture);
    });

    /// <summary>Names come from other players: none may lead out of the folder, or stand for several files.</summary>
    static bool IsPlain(string name) => name.EndsWith(".png", StringComparison.Ordinal) && name.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-' or '.');

    static void Load(string address, Action<byte[]?> callback)
    {
        var call = new WebCall(address);
        call.Ended += reply =>
        {
            if (!reply.Succeeded)
                DebugUtil.LogError($"There is no picture at {address}: {reply.Error}");

            callback(reply.Succeeded ? reply.Bytes : null);
        };
        GameLoop.Current.Web.Send(call);
    }

    static void Keep(string name, byte[] picture)
    {
        try
        {
            Directory.CreateDirectory(Folder);
            foreach (var older in Directory.EnumerateFiles(Folder, $"{name.Split('_')[0]}_*.png"))
                File.Delete(older);

            Files.Replace(Path.Combine(Folder, name), picture);
        }
        catch (IOException error)
        {
            Log.Exception(error);
        }
    }
}
