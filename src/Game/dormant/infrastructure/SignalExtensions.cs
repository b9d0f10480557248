namespace Modules.Infrastructure;

public static class SignalExtensions
{
    extension<T>(Signal<T> signal)
    {
        /// <summary>Always the default: no signal keeps its argument, which would hold closed screens in memory.</summary>
        public T GetLast(T defaultArgument) => defaultArgument;
    }
}
