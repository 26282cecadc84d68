/*
 * Compiles the .proto files into one descriptor set and has MessageWriter turn that into C#,
 * joined into a single output text. A proto error ends the run with exit code 1 before the output
 * is touched. MessageWriter lets the library write each piece, then patches the text just added,
 * so it depends on the exact wording that the library emits.
 */
using System.Globalization;
using Google.Protobuf.Reflection;
using ProtoBuf.Reflection;

// Turns the .proto files below a folder into one C# file: Generator FOLDER OUTPUT
var (folder, output) = (args[0], args[1]);
// The library writes numbers in the language of the computer, and C# knows only one minus sign.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var contracts = new FileDescriptorSet();
contracts.AddImportPath(folder);
// Names are relative to the import path and use forward slashes, as import lines do; the ordinal
// order keeps the output the same on every computer.
foreach (var file in Directory.EnumerateFiles(folder, "*.proto", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
    contracts.Add(Path.GetRelativePath(folder, file).Replace('\\', '/'), includeInOutput: true);
contracts.Process();

var errors = contracts.GetErrors();
foreach (var error in errors)
    Console.Error.WriteLine($"{Path.Combine(folder, error.File)}({error.LineNumber},{error.ColumnNumber}): error PROTO: {error.Message}");
// Warnings are in the list too: they are printed but don't stop the run.
if (errors.Any(error => error.IsError))
    return 1;

var options = new Dictionary<string, string> { ["listset"] = "yes", ["repeatedaslist"] = "yes" };
// The null normalizer keeps the names of the .proto files, on which IReply's success and the
// generated error.code rely.
var files = new MessageWriter().Generate(contracts, NameNormalizer.Null, options);
File.WriteAllText(output, string.Concat(files.Select(file => file.Text)));
return 0;

/// <summary>
/// The library's C#, with nullable marks on the members that start absent, messages and bytes, and with IReply on those that answer a request.
/// </summary>
class MessageWriter : CSharpCodeGenerator
{
    protected override void WriteFileHeader(GeneratorContext ctx, FileDescriptorProto file, ref object state)
    {
        ctx.WriteLine("#nullable enable annotations");
        base.WriteFileHeader(ctx, file, ref state);
    }

    protected override void WriteMessageHeader(GeneratorContext ctx, DescriptorProto message, ref object state)
    {
        var text = ((StringWriter)ctx.Output).GetStringBuilder();
        // Replacing only from here on leaves the messages already in the buffer alone.
        var start = text.Length;
        base.WriteMessageHeader(ctx, message, ref state);
        if (!IsReply(message)) return;
        text.Replace(" : global::ProtoBuf.IExtensible", " : global::ProtoBuf.IExtensible, global::Messages.IReply", start, text.Length - start);
        // The header has opened the class by now, so these lines become its members.
        ctx.WriteLine("(int Code, string Text)? global::Messages.IReply.Reason => error == null ? null : (error.code, error.message);");
        ctx.WriteLine("void global::Messages.IReply.Refuse(int code, string text) => error = new() { code = code, message = text };");
    }

    static bool IsReply(DescriptorProto message) =>
        message.Fields.Any(field => field is { Name: "success", type: FieldDescriptorProto.Type.TypeBool })
        && message.Fields.Any(field => field is { Name: "error", type: FieldDescriptorProto.Type.TypeMessage });

    protected override void WriteField(GeneratorContext ctx, FieldDescriptorProto field, ref object state, OneOfStub[] oneOfs)
    {
        var text = ((StringWriter)ctx.Output).GetStringBuilder();
        var start = text.Length;
        base.WriteField(ctx, field, ref state, oneOfs);
        // Texts and repeated fields start empty, not null, and get no mark.
        var startsAbsent = field.type is FieldDescriptorProto.Type.TypeMessage or FieldDescriptorProto.Type.TypeBytes;
        // For example, "byte[] data { get" becomes "byte[]? data { get"; Escape matches names that
        // are C# keywords.
        if (startsAbsent && field.label != FieldDescriptorProto.Label.LabelRepeated)
            text.Replace($" {Escape(field.Name)} {{ get", $"? {Escape(field.Name)} {{ get", start, text.Length - start);
    }
}
