/*
 * Signatures for handlers that return nothing or a bool; a handler of a base class also fits where
 * a derived class is expected.
 */
namespace WordSort;

public delegate void Callback();
public delegate void Callback<in T>(T value);
public delegate void Callback<in T1, in T2>(T1 first, T2 second);
public delegate void Callback<in T1, in T2, in T3>(T1 first, T2 second, T3 third);
public delegate void Callback<in T1, in T2, in T3, in T4>(T1 first, T2 second, T3 third, T4 fourth);

public delegate void VoidDelegate<in T>(T value);
public delegate bool BoolDelegate<in T>(T value);
