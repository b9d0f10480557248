namespace BakedFluid;

public sealed class WaterAnimationConfigService(WaterAnimationConfigs configs, BottleAnimationConfig bottle)
{
    public BottleAnimationConfig GetBottleAnimationConfig() => bottle;

    /// <summary>Chosen by the amount that is reached, and not by the step to it.</summary>
    public WaterAnimationConfig GetWaterAnimationConfigAccordingToFillAmount(int currentFillAmount, int nextFillAmount) =>
        configs.For(currentFillAmount, nextFillAmount);
}
