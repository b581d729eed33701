/*
 * Reads the start arguments, lets one method of Doors do the work and returns its exit code; wrong
 * arguments give 2, an exception 1, help 0.
 */
using App;
using Platform;

var opensWindow = StartArguments.OpenWindow(args);
if (!opensWindow) Native.Desktop.JoinConsole();
var lastWords = new LastWords(forPlayer: opensWindow);
StartArguments arguments;
try
{
    arguments = StartArguments.Read(args);
}
catch (ArgumentException exception)
{
    lastWords.Say(exception.Message);
    return 2;
}
if (arguments.WantsHelp)
{
    Console.WriteLine(StartArguments.Help);
    return 0;
}

lastWords.LogFile = new LogFile(arguments.Data ?? Folders.DataOfThisMachine);
// The catch below sees only this thread, so exceptions on others are told here.
AppDomain.CurrentDomain.UnhandledException += (_, fault) => lastWords.Say((Exception)fault.ExceptionObject);
Entrance.Register();
try
{
    // If several are given, --headless goes before --benchmark, and that before --picture.
    if (arguments.Headless) return Doors.FightOut(arguments);
    if (arguments.Benchmark) return Doors.Measure(arguments);
    return arguments.Picture != null ? Doors.DrawPicture(arguments) : Doors.Play(arguments, lastWords);
}
catch (Exception exception)
{
    lastWords.Say(exception);
    return 1;
}
