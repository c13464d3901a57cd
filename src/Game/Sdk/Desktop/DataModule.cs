/*
 * Stands in for a reporting module by accepting its calls and dropping nearly all of them. Only
 * two things are kept, both in memory: the attribution listener and the player's consent. The one
 * path that carries data is attribution: registering a listener sends the configured campaign
 * through `sendAttributeData` to that listener. Setup calls and reports have empty bodies, while
 * the few queries and callbacks get fixed or remembered answers.
 */
namespace Petalwheel.Sdk;

/// <summary>Takes the place of the platform's module for reports: on a desktop nothing is sent to anyone, it only stays in the log.</summary>
public class DataModule
{
    ZQDAttributeCallback? attribution;
    /// <summary>
    /// False until `setUserIsAgreePrivacyPolicy` is called; it is only handed back by
    /// `isAgreePrivacyPolicy` and switches no report on or off.
    /// </summary>
    bool agreed;

    /// <summary>
    /// Returns the same object, so the listener and consent set through it are shared with whoever
    /// holds the module itself.
    /// </summary>
    public DataModule getInstance() => this;

    public void setSdkVersion(string version)
    {
    }

    public void setEngineVersion(string version)
    {
    }

    public void init(ModuleActivity activity, string appId, string appKey, string signWay, bool isDebug)
    {
    }

    /// <summary>
    /// Stays empty even when a campaign is configured; that one reaches the game only through the
    /// listener.
    /// </summary>
    public string getAttributionData(ModuleActivity activity, string channel) => "";

    /// <summary>Nobody else knows from where players of this package come.</summary>
    public void setOnAttributeListener(ZQDAttributeCallback callback)
    {
        // Must be stored before the campaign is sent, since `sendAttributeData` drops what comes
        // while there is no listener.
        attribution = callback;
        // With "x" configured, the listener hears
        // {"attribution":{"campaign":"x","campaign_id":"x"}} before this method returns, the shape
        // that `AdChanelListener` reads. A null or empty campaign sends nothing.
        if (ParamConfig.Instance.Campaign is { Length: > 0 } campaign)
            sendAttributeData("", JsonBody.Write(new { attribution = new { campaign, campaign_id = campaign } }));
    }

    /// <summary>No request ever fails, since none goes out.</summary>
    public void setHttpCallback(ZQDHttpCallback callback) => GameLoop.Current.Modules.RunAway(() => callback.onResponse(200, "", "", ""));

    /// <summary>
    /// Answers within the call itself, unlike `setHttpCallback`, which goes through `RunAway`.
    /// </summary>
    public void getDeviceInfo(IGetDeviceInfoCallback callback) => callback.onDeviceInfo("");

    public void setUserIsAgreePrivacyPolicy(ModuleActivity activity, bool isAgree) => agreed = isAgree;

    public bool isAgreePrivacyPolicy(ModuleActivity activity) => agreed;

    public void trackccpa(bool isAgree, string customParams)
    {
    }

    public void setOnlineTimeParams(ModuleActivity activity, string customParams)
    {
    }

    public void setTags(string[] tags)
    {
    }

    /// <summary>
    /// This and `afSendEvent` are the only methods a derived class can override to do something
    /// with an event.
    /// </summary>
    public virtual void logCustomEvent(string eventName, string eventId, string customParams)
    {
    }

    public virtual void afSendEvent(string eventName, string customParams)
    {
    }

    public void sendNewUserEvent(string customParams)
    {
    }

    public void trackEventLoading(bool isSuccess, string customParams)
    {
    }

    /// <summary>
    /// Reaches just the listener registered last; nothing is kept for one that registers later.
    /// </summary>
    public void sendAttributeData(string channel, string jsonAttr) => attribution?.onAttributionChanged(channel, jsonAttr);

    public void logEventLogin(string type, string channel, string name, long intime, long outtime, string toplevelid, string userlevel, int coinnum,
        int diamondnum, int starnum, string customParams)
    {
    }

    public void logEventCompletedTutorial(string type, string state, string channel, string levelid, string userlevel, string abtest, int length,
        string userfrom, string customParams)
    {
    }

    public void trackAd(string type, string adtype, string entryid, string adid, string adplatform, string positionid, string levelid, string userlevel,
        string toplevelid, int coinnum, int diamondnum, int starnum, string customParams)
    {
    }

    public void trackLevel(string type, string levelid, string userlevel, string activityid, int playtimes, string leveltype, string result, string source,
        string abtest, string usepropcont, string toplevelid, int coinnum, int diamondnum, int starnum, string customParams)
    {
    }

    public void trackProduct(string type, string proptype, string propid, string propname, int propnum, int propnewnum, string scene, string levelid,
        string userlevel, string uniqueid, string source, string abtest, string toplevelid, string inlevel, string customParams)
    {
    }

    public void logEventRegist(string registChannel, string name, string customParams)
    {
    }

    public void logEventPurchase(string channel, string itemid, string itemName, int usdPrice, int price, string currency, bool isTrial, bool isTest,
        bool isScalp, string customParams)
    {
    }
}
