using System.Text.Json;

namespace Nightward.Service;

/// The design tables as documents, converted from the authored sheets. Empty cells are left out.
static class Charts
{
    /// Development builds read these under a name of their own; without a sheet of that name they get the plain one.
    static readonly string[] WithTestChart = ["Quest_Mission", "Data_New", "Costume", "Attendance_New"];

    public static JsonElement Read(string folder) => Json.Object(json =>
    {
        json.WriteStartObject("charts");
        foreach (string path in Directory.EnumerateFiles(folder, "*.csv").Order(StringComparer.Ordinal))
        {
            string name = Path.GetFileNameWithoutExtension(path);
            Write(json, name, path);
            if (WithTestChart.Contains(name) && !File.Exists(Path.Combine(folder, name + "_Test.csv")))
                Write(json, name + "_Test", path);
        }
        json.WriteEndObject();
    });

    static void Write(Utf8JsonWriter json, string name, string path)
    {
        json.WriteStartObject(name);
        json.Rows("rows", Sheet.Read(path), (json, row) =>
        {
            foreach ((string column, string text) in row)
                json.Cell(column, text);
        });
        json.WriteEndObject();
    }
}
