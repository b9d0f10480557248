using System.Diagnostics;
using ContentBuilder.Art;
using ContentBuilder.Baking;
using ContentBuilder.Configs;
using ContentBuilder.Levels;
using ContentBuilder.Sounds;
using ContentBuilder.Type;
using ToySound;

// The build runs:      ContentBuilder CONTENT OUT       bakes what changed since the last time
// To look at pictures: ContentBuilder pages OUT FOLDER  writes the pages and a specimen of the typeface as PNG files
// To listen:           ContentBuilder sounds FOLDER     writes all sounds as WAV files, with their measures
switch (args)
{
    case ["pages", var baked, var folder]:
        PageViewer.Write(baked, folder);
        Specimen.Write(baked, Path.Combine(folder, "type.png"));
        return 0;
    case ["sounds", var folder]:
        Listening.Write(folder);
        return 0;
    case [var content, var target]:
        // The music takes longest, so it begins first.
        IStep[] steps = [new SoundStep(), new ArtStep(), new IconStep(), new TypefaceStep(), new ConfigStep(), new LevelStep()];
        var watch = Stopwatch.StartNew();
        try
        {
            int changed = new Baker(Path.GetFullPath(content), Path.GetFullPath(target)).Run(steps);
            if (changed > 0)
                Console.WriteLine($"Content: {changed} baked in {watch.Elapsed.TotalSeconds:0.0} s");
            return 0;
        }
        catch (AggregateException e) when (e.InnerException is LevelFormat.LevelTextException mistake)
        {
            // In this form the build shows it as its own error.
            Console.Error.WriteLine($"content/levels : error LEVEL: {mistake.Message}");
            return 1;
        }
    default:
        Console.Error.WriteLine("usage: ContentBuilder CONTENT OUT | pages OUT FOLDER | sounds FOLDER");
        return 2;
}
