namespace Petalwheel.Engine;

/// <summary>A running sequence with waits in it. Stopping it runs its clean-up.</summary>
public sealed class Routine : Due, IWaitable
{
    readonly IEnumerator<Wait> body;
    bool isInside;

    internal Routine(IEnumerator<Wait> body, Component? owner) : base(owner) => this.body = body;

    public bool IsDone => IsOver;

    internal Wait Wait { get; private set; }

    /// <summary>As the compiler calls the class of its body: &lt;Blink&gt;d__4.</summary>
    internal string Name => body.GetType().Name;

    public void Stop()
    {
        if (IsOver)
            return;

        IsOver = true;
        if (!isInside)
            CleanUp();
    }

    /// <summary>Goes on to the next wait.</summary>
    internal override void Fire()
    {
        if (IsOver)
            return;

        isInside = true;
        try
        {
            if (body.MoveNext())
                Wait = body.Current;
            else
                IsOver = true;
        }
        catch (Exception error)
        {
            IsOver = true;
            Log.Exception(error, Owner);
        }

        isInside = false;
        if (IsOver)
            CleanUp();
    }

    internal override void Cancel() => Stop();

    void CleanUp()
    {
        try
        {
            body.Dispose();
        }
        catch (Exception error)
        {
            Log.Exception(error, Owner);
        }
    }
}
