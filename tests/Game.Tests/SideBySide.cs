using Xunit.Sdk;
using Xunit.v3;

// All that a game keeps hangs on its loop, so every test can have one of its own at any time.
[assembly: Parallelization(Mode = ParallelMode.All)]
