namespace Petalwheel.Shop;

public enum MysteriousPackageGiftState
{
    UnTrigger,

    /// <summary>It has come and must not be opened yet.</summary>
    PreShow,
    UnLock,
    IsGot,

    /// <summary>Nobody opened it in time.</summary>
    IsExpired,
}
