using Modules.Infrastructure;

namespace Modules.Contexts.Application.Startup;

public sealed class ApplicationUIRoot : OrthoUIRoot
{
    public void ShowApplicationUI() => Object.SetActive(true);

    public void HideApplicationUI() => Object.SetActive(false);
}
