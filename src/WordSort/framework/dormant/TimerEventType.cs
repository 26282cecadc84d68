/*
 * Decides whether a Timer entry ends on firing or gets a new due time; AddTimer refuses None.
 */
namespace WordSort;

public enum TimerEventType { None, Once, Repeat }
