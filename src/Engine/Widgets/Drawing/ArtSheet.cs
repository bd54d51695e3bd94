using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Nightward.Engine;

/// <summary>A sheet of symbols in SVG. It knows paths, basic shapes, groups, `use` (of pictures in other sheets too),
/// gradients, transforms, opacity and `filter="blur(2)"`; `data-border="left top right bottom"` on a symbol lets it stretch
/// inside its border, `data-outside="8"` lets that much of it lie around its widget, `data-off="Name"` is the picture of a
/// button that can't be used.</summary>
sealed class ArtSheet
{
    /// <summary>What shapes take over from the groups around them.</summary>
    record struct Style(string Fill, string Stroke, float StrokeWidth, string Cap, string Join, bool EvenOdd);

    static readonly HashSet<string> keys =
    [
        "id", "viewBox", "data-border", "data-outside", "data-off", "fill", "stroke", "stroke-width", "stroke-linecap", "stroke-linejoin", "fill-rule",
        "transform", "opacity", "filter", "href", "d", "points", "x", "y", "width", "height", "r", "cx", "cy", "rx", "ry", "x1", "y1", "x2", "y2",
        "gradientUnits", "offset", "stop-color", "stop-opacity"
    ];

    internal readonly string File;
    readonly Dictionary<string, XElement> ids = [];
    readonly Style start;

    internal ArtSheet(string file, XElement root)
    {
        File = file;
        foreach (var e in root.Descendants())
        {
            if (e.Attribute("id") is { } id) ids.TryAdd(id.Value, e);
            foreach (var a in e.Attributes())
                if (!keys.Contains(a.Name.LocalName)) Content.Doubt(Error(a, $"nobody reads \"{a.Name.LocalName}\"{Spelling.Hint(a.Name.LocalName, keys)}"));
        }
        start = Read(new("#000", "none", 1, "butt", "miter", false), root);
    }

    internal ContentError Error(XObject at, string reason) => new(File, ((IXmlLineInfo)at).LineNumber, reason);

    internal Artwork Make(XElement symbol)
    {
        float[] v = Numbers(symbol, "viewBox") ?? [0, 0, 64, 64];
        if (v.Length != 4 || v[2] <= 0 || v[3] <= 0) throw Error(symbol, "viewBox needs left, top, width and height");
        float[] b = Numbers(symbol, "data-border") ?? [0, 0, 0, 0];
        if (b.Length != 4) throw Error(symbol, "data-border needs left, top, right and bottom");
        var view = SKRect.Create(v[0], v[1], v[2], v[3]);
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(view);
        DrawChildren(canvas, symbol, Read(start, symbol));
        return new Artwork(recorder.EndRecording(), view, new(b[0], b[1], b[2], b[3]), Number(symbol, "data-outside", 0), symbol.Attribute("data-off")?.Value ?? "");
    }

    void DrawChildren(SKCanvas canvas, XElement parent, Style style)
    {
        foreach (var e in parent.Elements()) Draw(canvas, e, Read(style, e));
    }

    void Draw(SKCanvas canvas, XElement e, Style style)
    {
        if (e.Name.LocalName is "title" or "desc" or "linearGradient" or "radialGradient" or "defs") return;
        int saved = canvas.Save();
        if (e.Attribute("transform") is { } transform) canvas.Concat(Transform(transform));
        float opacity = Number(e, "opacity", 1), blur = Blur(e);
        if (opacity < 1 || blur > 0)
        {
            using var filter = blur > 0 ? SKImageFilter.CreateBlur(blur, blur) : null;
            using var layer = new SKPaint { ColorF = new(1, 1, 1, opacity), ImageFilter = filter };
            canvas.SaveLayer(layer);
        }
        switch (e.Name.LocalName)
        {
            case "g": DrawChildren(canvas, e, style); break;
            case "use":
                string id = (e.Attribute("href")?.Value ?? "").TrimStart('#');
                canvas.Translate(Number(e, "x", 0), Number(e, "y", 0));
                if (!ids.TryGetValue(id, out var used))
                {
                    if (!Artworks.Has(id)) throw Error(e, $"nothing has the id \"{id}\"");
                    Artworks.Find(id)!.Draw(canvas);
                }
                else if (used.Name.LocalName == "symbol") DrawChildren(canvas, used, Read(style, used));
                else Draw(canvas, used, Read(style, used));
                break;
            default:
                using (var path = Shape(e)) Paint(canvas, e, path, style);
                break;
        }
        canvas.RestoreToCount(saved);
    }

    void Paint(SKCanvas canvas, XElement e, SKPath path, Style style)
    {
        path.FillType = style.EvenOdd ? SKPathFillType.EvenOdd : SKPathFillType.Winding;
        using var paint = new SKPaint { IsAntialias = true };
        if (style.Fill != "none" && e.Name.LocalName != "line")
        {
            SetColor(paint, e, style.Fill, path.Bounds);
            canvas.DrawPath(path, paint);
        }
        if (style.Stroke == "none" || style.StrokeWidth <= 0) return;
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = style.StrokeWidth;
        paint.StrokeCap = style.Cap switch { "round" => SKStrokeCap.Round, "square" => SKStrokeCap.Square, _ => SKStrokeCap.Butt };
        paint.StrokeJoin = style.Join switch { "round" => SKStrokeJoin.Round, "bevel" => SKStrokeJoin.Bevel, _ => SKStrokeJoin.Miter };
        SetColor(paint, e, style.Stroke, path.Bounds);
        canvas.DrawPath(path, paint);
    }

    SKPath Shape(XElement e)
    {
        var path = new SKPath();
        switch (e.Name.LocalName)
        {
            case "path":
                path.Dispose();
                return SKPath.ParseSvgPathData(e.Attribute("d")?.Value ?? "") ?? throw Error(e, "the path can't be read");
            case "circle":
                path.AddCircle(Number(e, "cx", 0), Number(e, "cy", 0), Number(e, "r", 0));
                break;
            case "ellipse":
                float rx = Number(e, "rx", 0), ry = Number(e, "ry", 0);
                path.AddOval(SKRect.Create(Number(e, "cx", 0) - rx, Number(e, "cy", 0) - ry, 2 * rx, 2 * ry));
                break;
            case "rect":
                float round = Number(e, "rx", 0);
                path.AddRoundRect(SKRect.Create(Number(e, "x", 0), Number(e, "y", 0), Number(e, "width", 0), Number(e, "height", 0)),
                    round, Number(e, "ry", round));
                break;
            case "line":
                path.MoveTo(Number(e, "x1", 0), Number(e, "y1", 0));
                path.LineTo(Number(e, "x2", 0), Number(e, "y2", 0));
                break;
            case "polygon" or "polyline":
                float[] p = Numbers(e, "points") ?? [];
                if (p.Length < 4 || p.Length % 2 != 0) throw Error(e, "points needs pairs of numbers");
                path.MoveTo(p[0], p[1]);
                for (int i = 2; i < p.Length; i += 2) path.LineTo(p[i], p[i + 1]);
                if (e.Name.LocalName == "polygon") path.Close();
                break;
            default:
                throw Error(e, $"unknown shape \"{e.Name.LocalName}\"");
        }
        return path;
    }

    Style Read(Style above, XElement e) => new(
        e.Attribute("fill")?.Value ?? above.Fill,
        e.Attribute("stroke")?.Value ?? above.Stroke,
        Number(e, "stroke-width", above.StrokeWidth),
        Word(e, "stroke-linecap", above.Cap, "butt", "round", "square"),
        Word(e, "stroke-linejoin", above.Join, "miter", "round", "bevel"),
        e.Attribute("fill-rule") is { } rule ? rule.Value == "evenodd" : above.EvenOdd);

    void SetColor(SKPaint paint, XElement e, string text, SKRect bounds)
    {
        paint.Shader = null;
        paint.Color = SKColors.White;
        if (!text.StartsWith("url(#", StringComparison.Ordinal))
        {
            paint.Color = Color(e, text);
            return;
        }
        string id = text[5..^1];
        if (!ids.TryGetValue(id, out var g)) throw Error(e, $"no gradient \"{id}\" in this file");
        var stops = g.Elements().ToArray();
        var colors = stops.Select(s => Color(s, s.Attribute("stop-color")?.Value ?? "#000").WithAlpha((byte)(255 * Number(s, "stop-opacity", 1)))).ToArray();
        float[] places = stops.Select(s => Number(s, "offset", 0)).ToArray();
        // measured within the shape's box, unless the gradient says otherwise
        var box = g.Attribute("gradientUnits")?.Value == "userSpaceOnUse" ? SKRect.Create(0, 0, 1, 1) : bounds;
        SKPoint At(float x, float y) => new(box.Left + x * box.Width, box.Top + y * box.Height);
        paint.Shader = g.Name.LocalName == "radialGradient"
            ? SKShader.CreateRadialGradient(At(Number(g, "cx", 0.5f), Number(g, "cy", 0.5f)),
                Number(g, "r", 0.5f) * Math.Max(box.Width, box.Height), colors, places, SKShaderTileMode.Clamp)
            : SKShader.CreateLinearGradient(At(Number(g, "x1", 0), Number(g, "y1", 0)),
                At(Number(g, "x2", 0), Number(g, "y2", 1)), colors, places, SKShaderTileMode.Clamp);
    }

    /// <summary>#rgb, #rrggbb or #rrggbbaa.</summary>
    SKColor Color(XElement e, string text)
    {
        string hex = text.TrimStart('#');
        if (hex.Length == 3) hex = string.Concat(hex.Select(c => $"{c}{c}"));
        if (text is not ['#', ..] || !Engine.Color.TryParse(hex, out var c)) throw Error(e, $"\"{text}\" is no colour such as #ff7a3c");
        return new(Engine.Color.Byte(c.R), Engine.Color.Byte(c.G), Engine.Color.Byte(c.B), Engine.Color.Byte(c.A));
    }

    float Blur(XElement e)
    {
        if (e.Attribute("filter") is not { } filter) return 0;
        if (!filter.Value.StartsWith("blur(", StringComparison.Ordinal) || !Num.Parse(filter.Value.AsSpan(5).TrimEnd(')'), out float by))
            throw Error(filter, "the only filter is blur(units)");
        return by;
    }

    SKMatrix Transform(XAttribute a)
    {
        var all = SKMatrix.Identity;
        foreach (string part in a.Value.Split(')', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            int open = part.IndexOf('(');
            float[] n = open < 0 ? [] : Numbers(a, part[(open + 1)..]);
            var next = (open < 0 ? part : part[..open].Trim(), n.Length) switch
            {
                ("translate", 1) => SKMatrix.CreateTranslation(n[0], 0),
                ("translate", 2) => SKMatrix.CreateTranslation(n[0], n[1]),
                ("scale", 1) => SKMatrix.CreateScale(n[0], n[0]),
                ("scale", 2) => SKMatrix.CreateScale(n[0], n[1]),
                ("rotate", 1) => SKMatrix.CreateRotationDegrees(n[0]),
                ("rotate", 3) => SKMatrix.CreateRotationDegrees(n[0], n[1], n[2]),
                _ => throw Error(a, $"\"{part})\" is no translate, scale or rotate"),
            };
            all = all.PreConcat(next);
        }
        return all;
    }

    string Word(XElement e, string key, string otherwise, params string[] known)
    {
        if (e.Attribute(key) is not { } a) return otherwise;
        if (!known.Contains(a.Value)) Content.Doubt(Error(a, $"{key} can't be \"{a.Value}\"{Spelling.Choices(a.Value, known)}"));
        return a.Value;
    }

    float Number(XElement e, string key, float otherwise)
    {
        if (e.Attribute(key) is not { } a) return otherwise;
        return Num.Parse(a.Value, out float n) ? n : throw Error(a, $"{key}={Spelling.NoNumber(a.Value)}");
    }

    float[]? Numbers(XElement e, string key) => e.Attribute(key) is { } a ? Numbers(a, a.Value) : null;

    float[] Numbers(XAttribute a, string text) =>
        text.Split([' ', ',', '\n', '\t'], StringSplitOptions.RemoveEmptyEntries)
            .Select(t => Num.Parse(t, out float n) ? n : throw Error(a, Spelling.NoNumber(t))).ToArray();
}
