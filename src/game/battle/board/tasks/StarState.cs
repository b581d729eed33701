/// <summary>Whether a star is still open, won or missed during the battle.</summary>
public enum StarState { Open, Won, Missed }
