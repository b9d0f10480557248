namespace Engine.Staging;

/// <summary>A script that can't be played as it is written; the message is for its author.</summary>
public sealed class StageException(string message) : Exception(message);
