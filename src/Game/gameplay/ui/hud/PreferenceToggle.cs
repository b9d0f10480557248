using Engine.Scenes;
using Modules.Infrastructure;
using static Modules.Infrastructure.Kit;

namespace Modules.Contexts.GamePlay.UI.Hud;

/// <summary>A round switch of the in-level settings, in step with what the player chose elsewhere.</summary>
public sealed class PreferenceToggle : Component
{
    public required SimpleToggle Toggle { get; init; }

    /// <summary>The stored setting.</summary>
    public required Func<bool> Preference { get; init; }

    public required Action<bool> Changed { get; init; }

    public static GameObject Create(string icon, Func<bool> preference, Action<bool> changed)
    {
        var off = RoundButton.Icon("icons/off");
        var plate = RoundButton.Plate(RoundButton.Icon(icon)).With(off, 0, 0.04f);
        var toggle = new SimpleToggle { ToggleOffObject = off };
        return new GameObject("Switch").With(new Engine.Input.BoxCollider2D { Size = plate.Size }).Add(plate.Object).With(toggle)
            .With(new PreferenceToggle { Toggle = toggle, Preference = preference, Changed = changed });
    }

    protected override void OnEnabled()
    {
        Toggle.SetToggle(Preference());
        Toggle.OnToggleChanged += Changed;
    }

    protected override void OnDisabled() => Toggle.OnToggleChanged -= Changed;
}
