using Desktop;
using Engine.Hosting;

return Launcher.Run(args, "Siesta", static _ => { });
