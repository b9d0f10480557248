return LevelMaker.Commands.Run(args);
