using Lab;

// Tries levels out: the computer fights them against itself many times, and whole boards are drawn without fog.
const string usage =
    """
    usage: lab fight [LEVEL ...] [--seeds N] [--from N] [--alone]
               fights each level N times, on all cores, and prints a line for each.
               Without levels all of them. Levels can be given by their beginning: Level_7 is the seventh chapter.
               --alone leaves the player without the troops that he would bring.
           lab picture LEVEL FILE.png
               draws the whole board.
    """;

Entrance.Register();
switch (args)
{
    case ["fight", .. var words]:
        return Fights.Run(words);
    case ["picture", var level, var file]:
        BoardPicture.Draw(level, file);
        return 0;
    case [Workers.Word]:
        Workers.Serve();
        return 0;
    default:
        Console.Error.WriteLine(usage);
        return 2;
}
