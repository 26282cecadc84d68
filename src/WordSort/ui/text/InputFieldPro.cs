using Engine;

namespace WordSort;

/// <summary>A field for what players write.</summary>
public partial class InputFieldPro : InputField;
