using App;
using Platform;

StartArguments arguments;
try
{
    arguments = StartArguments.Read(args);
}
catch (ArgumentException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 2;
}
if (arguments.WantsHelp)
{
    Console.WriteLine(StartArguments.Help);
    return 0;
}

Entrance.Register();
try
{
    return arguments.Headless ? Doors.FightOut(arguments) : arguments.Benchmark ? Doors.Measure(arguments) : arguments.Picture != null ? Doors.DrawPicture(arguments) : Doors.Play(arguments);
}
catch (Exception exception) when (exception is ArgumentException or InvalidDataException or InvalidOperationException or IOException or UnauthorizedAccessException or vorn.Common.TableException)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
catch (Exception exception)
{
    Console.Error.WriteLine($"Vorn met a fault and had to end. Whoever mends it needs these lines:\n{exception}");
    return 1;
}
