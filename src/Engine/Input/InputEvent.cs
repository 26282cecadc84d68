using System.Numerics;

namespace Engine;

/// <summary>Cancel: the system took the finger away, or the mouse left the screen. It is an end without a click.</summary>
public enum PointerPhase { Down, Move, Up, Cancel }

/// <summary>Keys that controls and windows ask for; typed text comes as <see cref="TextInput"/>.</summary>
public enum Key { None, Back, Enter, Tab, Left, Right, Up, Down, Home, End, PageUp, PageDown, Backspace, Delete, A, C, V, X, Z, F1, F5, F11 }

/// <summary>What the player's hands did since the last frame, in order. Positions are in the virtual screen's pixels, origin bottom left.</summary>
public abstract record InputEvent;

/// <summary>The mouse with its left button is <see cref="Mouse"/>, fingers count from 1. A mouse sends moves without its button too, a finger never.</summary>
public sealed record PointerInput(int Id, PointerPhase Phase, Vector2 Position) : InputEvent
{
    public const int Mouse = 0;
}

/// <summary>Mouse wheel or touchpad; (0, 1) is one notch upward.</summary>
public sealed record ScrollInput(Vector2 Position, Vector2 Amount) : InputEvent;

public sealed record KeyInput(Key Key, bool Shift, bool Command) : InputEvent;

public sealed record TextInput(string Text) : InputEvent;

/// <summary>Text that an input method is still composing; an empty text ends it.</summary>
public sealed record CompositionInput(string Text, int Caret) : InputEvent;
