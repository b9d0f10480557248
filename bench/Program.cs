using BenchmarkDotNet.Running;

// dotnet run -c Release --project bench -- --filter '*Tween*'
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
