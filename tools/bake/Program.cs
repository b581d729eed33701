/*
 * Runs the command that the arguments name or, given just two folders, the whole build. The named
 * commands need at least three arguments, so two always mean a build. The exit code is 0 for
 * success, 1 for a build with faults and 2 for a call that fits no pattern; the picture and map
 * commands pass on the code of the method they call.
 */
using System.Globalization;
using Bake;
using Bake.Sound;

switch (args)
{
    case ["sheet", var resources, var start, var file, .. var sizes]:
        // A missing size falls back to the given value. The invariant culture reads "1.5" alike on
        // every machine.
        float Size(int index, float otherwise) => sizes.Length > index ? float.Parse(sizes[index], CultureInfo.InvariantCulture) : otherwise;
        return ContactSheet.Write(resources, start, file, Size(0, 0), Size(1, 1));

    case ["parts", var content, var file]:
        return ContactSheet.OfParts(Path.GetFullPath(content), file);

    case ["map", var content, var chapter, var file, .. var sizes]:
        return ChapterMapsStep.Write(Path.GetFullPath(content), chapter, file, sizes is [var scale] ? float.Parse(scale, CultureInfo.InvariantCulture) : 1);

    case ["sounds", var resources, var file]:
        SoundSheet.Write(resources, file);
        return 0;

    case ["balance", var content, var piece]:
        MixTable.Print(Path.GetFullPath(content), piece);
        return 0;

    case [var content, var resources]:
        var kitchen = new Kitchen(Path.GetFullPath(content), Path.GetFullPath(resources));
        // The checks run only if the steps ended without a fault, and they start after all steps
        // are done.
        return kitchen.Bake(Steps.All) && kitchen.Bake(Steps.Checks) ? 0 : 1;

    default:
        Console.Error.WriteLine("""
            usage: bake CONTENT-FOLDER RESOURCE-FOLDER
                   bake sheet RESOURCE-FOLDER NAME-START FILE.png [HEIGHT [SCALE]]    baked pictures with their names, to look at
                   bake parts CONTENT-FOLDER FILE.png                                 every part of the portraits
                   bake map CONTENT-FOLDER CHAPTER FILE.png [SCALE]                   the map of a chapter, painted anew
                   bake sounds RESOURCE-FOLDER FILE.png                               spectrum and measures of every baked clip
                   bake balance CONTENT-FOLDER PIECE                                  loudness of each part of a piece of music
            """);
        return 2;
}
