using Desktop;
using Modules;

return Launcher.Run(args, GameStart.Title, GameStart.Icon, GameStart.Begin, GameStart.BeginEditor, GameStart.WarmUp);
