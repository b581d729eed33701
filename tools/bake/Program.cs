using Bake;

if (args.Length != 2)
{
    Console.Error.WriteLine("usage: bake CONTENT-FOLDER RESOURCE-FOLDER");
    return 2;
}

var kitchen = new Kitchen(Path.GetFullPath(args[0]), Path.GetFullPath(args[1]));
return kitchen.Bake(Steps.All) ? 0 : 1;
