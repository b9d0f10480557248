using Engine.Staging;
using Stage;

try
{
    return Run(StageOptions.Read(args));
}
catch (StageException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

static int Run(StageOptions options)
{
    if (options.IsHeadless)
        return new StageRun(options).Headless();
    using var screen = VirtualScreen.OpenWhereNoneIs();
    var run = new StageRun(options);
    return options.Bench > 0 ? run.Measure() : run.InWindow();
}
