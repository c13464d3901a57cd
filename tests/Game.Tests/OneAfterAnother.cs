using Xunit.Sdk;
using Xunit.v3;

// The game's managers and tables are one for the whole process.
[assembly: Parallelization(Mode = ParallelMode.None)]
