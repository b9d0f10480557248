using System.Diagnostics;
using ContentBuilder.Art;
using ContentBuilder.Baking;
using ContentBuilder.Configs;
using ContentBuilder.Type;

// The build runs:    ContentBuilder CONTENT OUT       bakes what changed since the last time
// To look at pages:  ContentBuilder pages OUT FOLDER  writes the pages and a specimen of the typeface as PNG files
if (args is ["pages", var baked, var folder])
{
    PageViewer.Write(baked, folder);
    Specimen.Write(baked, Path.Combine(folder, "type.png"));
    return 0;
}
if (args is not [var content, var target])
{
    Console.Error.WriteLine("usage: ContentBuilder CONTENT OUT");
    return 2;
}

IStep[] steps = [new ArtStep(), new TypefaceStep(), new ConfigStep()];

var watch = Stopwatch.StartNew();
int changed = new Baker(Path.GetFullPath(content), Path.GetFullPath(target)).Run(steps);
if (changed > 0) Console.WriteLine($"Content: {changed} baked in {watch.Elapsed.TotalSeconds:0.0} s");
return 0;
