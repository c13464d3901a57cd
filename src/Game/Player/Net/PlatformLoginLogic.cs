namespace Petalwheel.Player;

/// <summary>Logs in as somebody whom another platform knows. The save remembers the id there.</summary>
public abstract class PlatformLoginLogic : Component, ILoginLogic
{
    /// <summary>With these the next login names another player than the save does.</summary>
    bool isReLogin;
    string nextId = "";

    public abstract string LoginType { get; }

    public string StoragePlatformID
    {
        get => isReLogin ? nextId : SavedID ?? "";
        set
        {
            (isReLogin, IsStranger) = (false, false);
            SavedID = value;
        }
    }

    /// <summary>This server does not know the id. It may be another one's, to which the player returns, so it stays.</summary>
    public bool IsStranger { get; private set; }

    protected abstract string? SavedID { get; set; }

    public abstract Body GetBody(IReadOnlyDictionary<string, string> header);

    /// <summary>The server has let somebody in whom it does not know by this id.</summary>
    public void Keep(string id) => (StoragePlatformID, IsStranger) = (id, true);

    protected void LogInNextAs(string id) => (isReLogin, nextId) = (true, id);

    /// <summary>Begins anew as someone else, but only once the server has the save that is left behind here. Until then nobody plays on in it.</summary>
    protected void ChangeTo(string id, int restartType)
    {
        UIManager.Instance?.MaskUI(true, nameof(ChangeTo));
        SaveSync.Send(StorageManager.Instance.getJson()!, isSafe =>
        {
            UIManager.Instance?.MaskUI(false, nameof(ChangeTo));
            if (!isSafe)
            {
                UICommonLogic.Instance?.ShowMessage(LanguageTool.Get("Download_Conten02"));
                return;
            }

            LogInNextAs(id);
            StorageManager.Instance.Clear();
            ServerDataManager.ForgetScores();
            GameController.Restart(restartType);
        });
    }
}
