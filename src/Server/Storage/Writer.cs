namespace Petalwheel.Server.Storage;

/// <summary>
/// Takes all changes to the database, one after the other. Whoever waits at the same time shares one commit, and nobody
/// gets an answer before the change is on the disk. While nothing is to be written no thread runs.
/// </summary>
sealed class Writer(Database database) : IThreadPoolWorkItem
{
    const int LargestBatch = 256;

    readonly Lock gate = new();
    readonly Queue<Change> waiting = [];
    readonly List<Change> batch = [];
    bool running;

    public Task<T> Run<T>(Func<Database, T> work)
    {
        var change = new Change<T>(work);
        lock (gate)
        {
            waiting.Enqueue(change);
            if (running)
                return change.Done;
            running = true;
        }
        ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        return change.Done;
    }

    void IThreadPoolWorkItem.Execute()
    {
        while (TakeBatch())
            Commit();
    }

    bool TakeBatch()
    {
        batch.Clear();
        lock (gate)
        {
            while (batch.Count < LargestBatch && waiting.TryDequeue(out var change))
                batch.Add(change);
            return running = batch.Count > 0;
        }
    }

    void Commit()
    {
        try
        {
            database.Run("begin immediate");
            foreach (var change in batch)
                change.Apply(database);
            database.Run("commit");
        }
        catch (Exception fault)
        {
            Abandon(fault);
            return;
        }
        foreach (var change in batch)
            change.Report();
    }

    void Abandon(Exception fault)
    {
        try
        {
            database.Run("rollback");
        }
        catch (Exception)
        {
            // The transaction had already ended.
        }
        foreach (var change in batch)
            change.Fail(fault);
    }

    abstract class Change
    {
        /// <summary>A change that fails takes back what it did, and nothing of its neighbours.</summary>
        public void Apply(Database database)
        {
            database.Run("savepoint change");
            try
            {
                Work(database);
            }
            catch (Exception fault)
            {
                Fail(fault);
                database.Run("rollback to change");
            }
            database.Run("release change");
        }

        protected abstract void Work(Database database);
        public abstract void Report();
        public abstract void Fail(Exception fault);
    }

    sealed class Change<T>(Func<Database, T> work) : Change
    {
        readonly TaskCompletionSource<T> done = new(TaskCreationOptions.RunContinuationsAsynchronously);
        T result = default!;

        public Task<T> Done => done.Task;
        protected override void Work(Database database) => result = work(database);
        public override void Report() => done.TrySetResult(result);
        public override void Fail(Exception fault) => done.TrySetException(fault);
    }
}
