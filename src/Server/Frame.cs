using System.Text;
using System.Text.Json;
using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Frames of the game's protocol: one JSON object each.</summary>
sealed record Frame(int req_id, int proto_mod, int proto_id, int error_code, object proto_data)
{
    public static byte[] Reply(Call call, object data) => Bytes(new(call.Id, call.Module, call.Operation, 0, data));

    public static byte[] Refusal(Call call, Refusal why) => Bytes(new(call.Id, call.Module, call.Operation, (int)why, new EmptyRequest()));

    public static byte[] Push(int module, int operation, object data) => Bytes(new(0, module, operation, 0, data));

    /// <summary>Reads what a game sent; null if it isn't a request.</summary>
    public static Call? Read(ReadOnlyMemory<byte> text)
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            var frame = document.RootElement;
            if (frame.ValueKind != JsonValueKind.Object || !frame.TryGetProperty(nameof(proto_data), out var data)
                || data.ValueKind != JsonValueKind.Object)
                return null;
            return Number(nameof(req_id)) is { } id && Number(nameof(proto_mod)) is { } module && Number(nameof(proto_id)) is { } operation
                ? new(id, module, operation, data.Clone()) : null;

            int? Number(string name) =>
                frame.TryGetProperty(name, out var value) && value.ValueKind == JsonValueKind.Number
                    && value.TryGetInt32(out int number) ? number : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    static byte[] Bytes(Frame frame) => Encoding.ASCII.GetBytes(Json.Write(frame));
}
