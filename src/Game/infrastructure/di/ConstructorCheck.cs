using System.Reflection;

namespace Modules.Infrastructure;

/// <summary>
/// The container runs no constructor, so a field initialiser in a service would silently never happen and the field would
/// be null much later, somewhere else. This refuses such a class at its registration.
/// </summary>
public static class ConstructorCheck
{
    public static void Demand(Type service)
    {
        for (var type = service; type is not null && type != typeof(object); type = type.BaseType)
            foreach (var constructor in type.GetConstructors(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
                if (DoesWork(constructor))
                    throw new InvalidOperationException(
                        $"{type} has a field initialiser or a constructor with code, which never runs for {service.Name} "
                        + "because the container makes it. Move that work to Initialize().");
    }

    // A constructor that only stores its parameters and calls its base consists of these instructions alone.
    private static bool DoesWork(ConstructorInfo constructor)
    {
        byte[] il = constructor.GetMethodBody()?.GetILAsByteArray() ?? [];
        int calls = 0;
        for (int i = 0; i < il.Length; i++)
        {
            switch (il[i])
            {
                case 0x00 or 0x14 or 0x16 or 0x2A or (>= 0x02 and <= 0x05): // nop, null, 0, return, load argument
                    break;
                case 0x0E: // load argument, short form
                    i++;
                    break;
                case 0x7B or 0x7D: // load field, store field
                    i += 4;
                    break;
                case 0x28 when calls++ == 0: // the base's constructor
                    i += 4;
                    break;
                default:
                    return true;
            }
        }

        return false;
    }
}
