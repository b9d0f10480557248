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
    using var run = new StageRun(options);
    if (options.IsHeadless)
        return run.Headless();
    using var screen = VirtualScreen.OpenWhereNoneIs();
    return options.Bench > 0 ? run.Measure() : run.InWindow();
}
