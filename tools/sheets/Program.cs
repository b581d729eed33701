using Sheets;

// Draws pictures of the board's art as the game shows it, for people who work on the art.
if (args is not [var folder, ..])
{
    Console.Error.WriteLine("usage: sheets FOLDER [WORD...]   draws into the folder; words choose figures, such as: gaul slinger");
    return 2;
}

Directory.CreateDirectory(folder);
var resources = Path.Combine(AppContext.BaseDirectory, "../../../resources");
FigureSheets.Draw(resources, folder, args[1..]);
BoardSheet.Draw(resources, Path.Combine(resources, "../../content/board/sample-map.txt"), folder);
return 0;
