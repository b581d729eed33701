/// <summary>How a star stands while the battle goes on.</summary>
public enum StarState { Open, Won, Missed }
