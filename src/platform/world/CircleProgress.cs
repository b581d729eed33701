using System.Numerics;

namespace Platform;

/// <summary>Shows only a sector of a sprite, as if the hand of a clock uncovered it.</summary>
public sealed class CircleProgress : Component
{
    float mProgress;

    /// <summary>The angles of the hand at the beginning and at the end, in degrees from the top.</summary>
    public float mFromAngle, mToAngle = 360;

    /// <summary>The point around which the hand turns, in parts of the picture from its lower left corner.</summary>
    public Vector2 mPivot = new(0.5f);

    /// <summary>The sprite that is shown in part. If the template names none, it is the sprite on this component's own object.</summary>
    public SpriteView? mSpriteRender;

    public float Progress { get => mProgress; set => updatePecent(value); }

    SpriteView? Shown => mSpriteRender ??= Object?.Get<SpriteView>();

    protected override void EnableStep() => updatePecent(mProgress);

    /// <summary>Sets how much of the sprite is shown.</summary>
    /// <param name="progress">How much is shown, from 0 to 1. While the component is switched off, the value is kept and shown later.</param>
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
