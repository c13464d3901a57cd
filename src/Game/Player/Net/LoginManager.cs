namespace Petalwheel.Player;

/// <summary>Opens the player's account on the server, again whenever its session has ended, and decides which of two saves goes on.</summary>
public sealed partial class LoginManager : D_MonoSingleton<LoginManager>
{
    const string Blocked = "2";
    internal const int AccountChanged = 1, AppleAccountChanged = 2;

    LoginStatus currentStatus;
    ILoginLogic currentLoginLogic = null!;
    FacebookLoginLogic facebookLoginLogic = null!;
    AppleLoginLogic appleLoginLogic = null!;

    /// <summary>The login that is on its way ties the villa to an account of the platform.</summary>
    bool isBindingApple;
    Action<bool>? loginResultDel;

    /// <summary>What every request is sent with; empty while nobody is logged in.</summary>
    public string Session { get; private set; } = "";

    /// <summary>Why the game began anew: 1 after the account of the social platform changed, 2 after that of the platform itself.</summary>
    public int RestartType { get; set; }

    /// <summary>The villa of this save is on the screen. Another one comes only with a new beginning, never under the player's hands.</summary>
    public bool IsVillaOpen { get; set; }

    public LoginStatus CurrentStatus
    {
        get => currentStatus;
        private set
        {
            currentStatus = value;
            StorageManager.Instance.SendToServer = value == LoginStatus.LOGINSUCESS ? SaveSync.Send : null;
            DebugUtil.Log("set login status :" + value);
        }
    }

    public string StorageFacebookID
    {
        get => facebookLoginLogic.StoragePlatformID;
        set => facebookLoginLogic.StoragePlatformID = value;
    }

    public string StorageAppleID
    {
        get => appleLoginLogic.StoragePlatformID;
        set => appleLoginLogic.StoragePlatformID = value;
    }

    /// <summary>A desktop has no accounts of its own: its players are not asked for one.</summary>
    public static bool IsAppleLoginAvailable => false;
    public static bool IsAppleLogoutAvailable => false;

    /// <summary>Whether the account can still be tied to one of the social platform.</summary>
    public bool IsFacebookLoginAvailable => StorageFacebookID == "" || facebookLoginLogic.IsStranger;

    /// <summary>Ties the account to the social platform, so that it opens on other devices too.</summary>
    public void BindFB(Action? succeeded = null)
    {
        currentLoginLogic = facebookLoginLogic;
        facebookLoginLogic.BindFB(succeeded);
    }

    public void LogoutFB()
    {
        currentLoginLogic = facebookLoginLogic;
        facebookLoginLogic.LogoutFB();
    }

    /// <summary>Ties the villa to an account of the platform. The villa that is left here, if another one comes with the account, is on the server first.</summary>
    public void LoginApple(Action<bool>? result = null) => SaveSync.Send(StorageManager.Instance.getJson()!, isSafe =>
    {
        if (isSafe)
            appleLoginLogic.loginApple(OnBindApple + result);
        else
            result?.Invoke(false);
    });

    public void LogoutApple(Action<bool> result) => appleLoginLogic.logoutApple(result);

    /// <summary>Whether a reply with this code means that the player has to log in again. One who has moved on to another device has not.</summary>
    public static bool IsSessionOver(int code) => code is -10103 or -10102 or -10100 or -12;

    /// <summary>Logs in and tells whether it worked. The game also plays without.</summary>
    public void ReadyLogin(Action<bool> result)
    {
        loginResultDel = result;
        if (StorageAppleID != "")
            appleLoginLogic.loginApple(OnAutoLoginApple);
        else
            OnAutoLoginApple(false);
    }

    public void Login()
    {
        CurrentStatus = LoginStatus.LOGINING;
        var header = Header.Sign();
        header["devId"] = DeviceHelper.GetDeviceId();
        HttpRequestTool.SendMessage(currentLoginLogic.GetBody(header), ReadReply, Fail, Header.GetHeader(header), needSession: false);
    }

    public void Logout()
    {
        CurrentStatus = LoginStatus.LOGOUT;
        Session = "";
        IsVillaOpen = false;
    }

    protected override void Initialize()
    {
        EventDispatcher.AddEventListener(EventKey.SessionExpiredOrEmpty, OnSessionExpiredOrEmpty);
        facebookLoginLogic = Object.Add<FacebookLoginLogic>();
        appleLoginLogic = Object.Add<AppleLoginLogic>();
        currentLoginLogic = facebookLoginLogic;
    }

    void OnBindApple(bool isThere)
    {
        if (!isThere)
        {
            UIConfirmTips.Tell(LanguageTool.Get("Apple_Fail"));
            return;
        }

        isBindingApple = true;
        OnAutoLoginApple(true);
    }

    void OnAutoLoginApple(bool isThere)
    {
        currentLoginLogic = isThere ? appleLoginLogic : facebookLoginLogic;
        Login();
    }

    void OnSessionExpiredOrEmpty(HttpPacket packet)
    {
        Session = "";

        // Whoever has left on purpose returns on purpose: a request that still waited then must not bring the player back.
        if (CurrentStatus is LoginStatus.LOGINING or LoginStatus.LOGOUT)
            return;

        CurrentStatus = LoginStatus.TOKEN_EXPIRED;
        Login();
    }

    void Fail(string error)
    {
        DebugUtil.LogError("Login Fail :" + error);
        End(LoginStatus.LOGINFAIL);
    }

    void ReadReply(string text)
    {
        var reply = JsonTree.Parse(text);
        if (reply["status"].Text == Blocked)
        {
            SceneLoadManager.WhenOpen(static () => UIConfirmTips.Tell(LanguageTool.Get("Black_List")));
            return;
        }

        if (reply["session"].Text is { Length: > 0 } session)
            Session = session;

        if (reply["code"].Int != 0 || reply["pid"].Int < 1)
        {
            DebugUtil.Log("Login Error Code :" + reply["code"].Int);
            End(LoginStatus.LOGINFAIL);
            return;
        }

        OnReceiveServerData(reply["playdata"].Text, reply["pid"].Int, reply["id"].Text, reply["type"].Text);
    }

    void OnReceiveServerData(string playData, int user, string id, string type)
    {
        var account = StorageManager.Account;
        var isAnother = account.Uid > 0 && account.Uid != user;
        var save = JsonTree.Parse(playData);
        var saved = save["StorageAccountInfo"];
        var pass = StorageFacebookID;
        var next = WhichGoesOn(account, saved, isAnother, id, type);
        if (next == GoesOn.Ask)
        {
            AskWhichGoesOn(save, user);
            return;
        }

        if (next == GoesOn.Server)
        {
            if (IsVillaOpen && !isBindingApple)
            {
                BeginAnew();
                return;
            }

            if (!isBindingApple)
                StorageManager.Instance.KeepReplaced(save, isExpected: chosen == GoesOn.Server);

            StorageManager.Instance.SetData(playData, fromLocal: true, replaces: true);
            StorageManager.Instance.LostFile = null;
            StorageManager.TakeBackPlayerPref();
            if (!PlayCounts.IsCounted(saved))
                PlayCounts.Outdo(saved); // For the older game that has played in it.
        }

        chosen = GoesOn.Ask;
        var owner = (DeviceHelper.GetDeviceName(), user);
        if ((account.DevId, account.Uid) != owner)
        {
            // A save that does not say whose it is would take the place of a newer one at the next login.
            (account.DevId, account.Uid) = owner;
            StorageManager.UpdateLocalVersion();
        }

        currentLoginLogic.StoragePlatformID = type == currentLoginLogic.LoginType ? id : "";
        if (currentLoginLogic == facebookLoginLogic && type != currentLoginLogic.LoginType)
            facebookLoginLogic.Keep(pass);

        StorageManager.Instance.SaveToLocal(null);
        TableBI.Login(SystemClock.Now, LocalNotificationManager.Instance.GetPermissionStatus() == MyNotificationState.AllowAndOpen ? 1 : 0);
        var hasBound = isBindingApple;
        End(LoginStatus.LOGINSUCESS);
        if (hasBound && isAnother)
            appleLoginLogic.ProcessAfterData();
    }

    void End(LoginStatus status)
    {
        CurrentStatus = status;
        if (chosen == GoesOn.Here)
            chosen = GoesOn.Ask; // By the next login the villa may have been played elsewhere again.

        var tell = loginResultDel;
        loginResultDel = null;
        tell?.Invoke(status == LoginStatus.LOGINSUCESS);
        if (!isBindingApple)
            return;

        isBindingApple = false;
        if (status != LoginStatus.LOGINFAIL)
            return;

        StorageAppleID = "";
        OnAutoLoginApple(false);
    }
}
