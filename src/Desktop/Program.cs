/*
 * Runs the command in the arguments and turns a window that cannot open, or a missing library,
 * into a message and exit code 1.
 */
using Petalwheel.Desktop;
using Petalwheel.Engine.Desktop;

try
{
    // Disposed only after the command has returned, because the game draws on it.
    using var display = args is ["help"] or ["robot"] or ["robot", "--random", ..] or [Commands.Remind] ? null : VirtualDisplay.StartIfNeeded();
    if (display is not null)
        Console.WriteLine("There is no display here: the game runs on a virtual one, which nobody sees.");

    return Commands.Run(args);
}
catch (WindowException problem)
{
    ReminderNotes.Tell(problem.Message);
    return 1;
}
catch (Exception error) when (error.GetBaseException() is DllNotFoundException missing)
{
    ReminderNotes.Tell($"A library that the game needs is missing. {missing.Message.Split(". ")[0]}.");
    return 1;
}
