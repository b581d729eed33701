namespace Platform;

public sealed partial class World
{
    void StepFigures() { }

    internal byte[] DrawPng(int width, int height) => [];
}
