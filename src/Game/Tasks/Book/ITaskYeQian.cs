namespace Petalwheel.Tasks;

/// <summary>The tabs of the task book.</summary>
public enum YeQian { Assignment, Npc, Photo, Furniture, None }

/// <summary>What lies behind a tab.</summary>
public interface ITaskYeQian
{
    /// <summary>The key of the title above it.</summary>
    string TopContent { get; }

    /// <summary>Each time its tab is chosen.</summary>
    void OnInit();

    /// <summary>The book can be seen again, with this page open.</summary>
    void OnResume() { }

    /// <summary>The book has closed.</summary>
    void OnHideEnd();
}
