namespace Modules.Contexts.GamePlay.Serialization;

public sealed class LevelFileException(string message, Exception? cause = null) : Exception(message, cause);
