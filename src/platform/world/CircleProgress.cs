using System.Numerics;

namespace Platform;

/// <summary>Shows only a part of a sprite, as the hand of a clock would uncover it.</summary>
public sealed class CircleProgress : Component
{
    float mProgress;

    /// <summary>Where the hand stands in the beginning and at the end, in degrees from the top.</summary>
    public float mFromAngle, mToAngle = 360;

    /// <summary>The middle of the clock, as a part of the picture from its lower left corner.</summary>
    public Vector2 mPivot = new(0.5f);

    /// <summary>The sprite; that of the own object if the template names none.</summary>
    public SpriteView? mSpriteRender;

    public float Progress { get => mProgress; set => updatePecent(value); }

    SpriteView? Shown => mSpriteRender ??= Object?.Get<SpriteView>();

    protected override void EnableStep() => updatePecent(mProgress);

    /// <param name="progress">From 0 to 1. While the component is off it is only kept.</param>
    public void updatePecent(float progress)
    {
        mProgress = progress;
        if (Object != null && On) Shown?.ShowSector(mFromAngle + (mToAngle - mFromAngle) * progress, mPivot);
    }

    public void setColor(Colour c)
    {
        if (Shown is { } sprite) sprite.Colour = c;
    }
}
