namespace ToySound;

/// <summary>For whoever writes recipes: all sounds as WAV files, a table of their measures, and a sheet of their spectra.</summary>
public static class Listening
{
    public static void Write(string folder)
    {
        Directory.CreateDirectory(folder);
        var clips = Recipes.All.AsParallel().AsOrdered().Select(recipe => (recipe.Name, recipe.IsMusic, Clip: recipe.Make())).ToList();

        Console.WriteLine("                           seconds  peak dB  loudness  above 4 kHz  above 300 Hz");
        foreach (var (name, isMusic, clip) in clips)
        {
            WaveFile.Write(Path.Combine(folder, name + ".wav"), clip);
            double peak = 20 * Math.Log10(clip.Peak), loudness = Master.Loudness(clip, isMusic ? clip.Seconds : 0.2);
            Console.WriteLine($"{name,-26} {clip.Seconds,7:0.00} {peak,8:0.0} {loudness,9:0.0} "
                + $"{Spectrum.Above(clip, 4000),12:0.0%} {Spectrum.Above(clip, 300),13:0%}");
        }

        // One step of a rising effect is enough to judge it.
        var shown = clips.Where(one => !one.IsMusic && (!one.Name.Contains('-') || one.Name.EndsWith("-1", StringComparison.Ordinal)));
        Sheet.Draw(Path.Combine(folder, "sheet.png"), [.. shown.Select(one => (one.Name, one.Clip))], 6, 290, 120);
    }
}
