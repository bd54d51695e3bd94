/*
 * Parse picks a conversion by the field's type and returns the value boxed, or throws. Arrays and
 * lists go through ParseArray, which cuts the text and calls Parse again for each piece, so an
 * item obeys the same rules as a single value. Vectors, rotations and curve points end in Float,
 * which reads one number. The class itself keeps no state between calls.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Nightward.Engine;

/// <summary>Turns authored text into the values of fields.</summary>
public static class Values
{
    /// <summary>Throws FormatException with a reason that an author understands.</summary>
    public static object Parse(Type type, string text)
    {
        // A float? field is read as a float, whose boxed value fits both.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text.Replace("\\n", "\n");
        if (type == typeof(bool))
            return text switch
            {
                "true" or "yes" or "on" => true,
                "false" or "no" or "off" => false,
                _ =>
                throw new FormatException($"\"{text}\" is neither true nor false")
            };
        if (type == typeof(InputAction)) return InputAction.Named(text);
        // TryParse takes numbers too, so IsDefined refuses one such as "99" that belongs to no
        // member. A flags enum skips that check, because a combination such as "A, B" has a value
        // that needn't be a member of its own.
        if (type.IsEnum)
            return Enum.TryParse(type, text, true, out var e) && (Enum.IsDefined(type, e!) || type.IsDefined(typeof(FlagsAttribute), false))
                ? e!
                : throw new FormatException($"unknown {type.Name} \"{text}\"{Spelling.Choices(text, Enum.GetNames(type))}");
        if (type == typeof(int)) return Num.Parse(text, out int i) ? i : throw new FormatException(Spelling.NoWholeNumber(text));
        if (type == typeof(float)) return Float(text);
        // Goes through Float, so a double gets no more than a float's precision.
        if (type == typeof(double)) return (double)Float(text);
        if (type == typeof(long)) return long.TryParse(text, CultureInfo.InvariantCulture, out long l) ? l : throw new FormatException(Spelling.NoWholeNumber(text));
        if (type == typeof(byte)) return byte.TryParse(text, CultureInfo.InvariantCulture, out byte b) ? b : throw new FormatException(Spelling.NoWholeNumber(text));
        if (type == typeof(Vector2)) { var v = Floats(text, 2); return new Vector2(v[0], v[1]); }
        if (type == typeof(Vector3)) { var v = Floats(text, 3); return new Vector3(v[0], v[1], v[2]); }
        if (type == typeof(Vector4)) { var v = Floats(text, 4); return new Vector4(v[0], v[1], v[2], v[3]); }
        if (type == typeof(Quaternion)) return Rotation(text);
        if (type == typeof(Color))
            return Color.TryParse(text.TrimStart('#'), out var color)
                ? color
                : throw new FormatException($"\"{text}\" is no colour of six or eight hexadecimal digits");
        if (type == typeof(Curve)) return ParseCurve(text);
        if (type.IsArray) return ParseArray(type.GetElementType()!, text);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            // The item type is known only at run time, so the list is made by reflection and
            // filled through IList.
            var list = (IList)Activator.CreateInstance(type)!;
            foreach (var item in ParseArray(type.GetGenericArguments()[0], text)) list.Add(item);
            return list;
        }
        throw new FormatException($"a {type.Name} can't be written as text");
    }

    /// <summary>Numbers and names are separated by blanks, texts, points and curves by "|".</summary>
    static Array ParseArray(Type element, string text)
    {
        // One value of these types may contain blanks, so blanks can't separate them: "1 2|3 4" is
        // two Vector2, while "1 2,3/4" is four ints.
        bool wide = element == typeof(string) || element == typeof(Vector2) || element == typeof(Vector3)
            || element == typeof(Vector4) || element == typeof(Quaternion) || element == typeof(Curve);
        // Split would make one empty piece of an empty text, hence the check: "" gives no strings
        // at all. An empty piece between bars counts, so "a||b" is three strings.
        var parts = wide
            ? (text.Length == 0 ? [] : text.Split('|'))
            : text.Split([' ', ',', '/'], StringSplitOptions.RemoveEmptyEntries);
        var array = Array.CreateInstance(element, parts.Length);
        // Strings keep the blanks around them; other pieces are trimmed.
        for (int i = 0; i < parts.Length; i++) array.SetValue(Parse(element, element == typeof(string) ? parts[i] : parts[i].Trim()), i);
        return array;
    }

    /// <summary>Three angles in degrees, or the four parts of a rotation.</summary>
    static Quaternion Rotation(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // Four numbers are taken as x, y, z and w just as written, without normalising. Any other
        // count goes on to the angles, where Floats refuses all but three.
        if (parts.Length == 4) { var q = Floats(text, 4); return new Quaternion(q[0], q[1], q[2], q[3]); }
        var v = Floats(text, 3);
        return Turn.Degrees(v[0], v[1], v[2]);
    }

    /// <summary>"0:0 0.2:1 0.5:0": time and value of each point.</summary>
    static Curve ParseCurve(string text)
    {
        // An empty text gives a curve without points. Points stay in the order written, and their
        // times aren't compared here.
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var points = new Vector2[parts.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            var pair = parts[i].Split(':');
            if (pair.Length != 2) throw new FormatException($"\"{parts[i]}\" is no curve point: write time:value");
            points[i] = new(Float(pair[0]), Float(pair[1]));
        }
        return new Curve(points);
    }

    /// <summary>
    /// Refuses infinity and NaN even where the number parser lets them through, so none gets into a
    /// vector, rotation or curve.
    /// </summary>
    static float Float(string text) => Num.Parse(text, out float f) && float.IsFinite(f) ? f : throw new FormatException(Spelling.NoNumber(text));

    static float[] Floats(string text, int count)
    {
        var parts = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        // Too many numbers are as wrong as too few: "1 2 3" is no Vector2.
        if (parts.Length != count) throw new FormatException($"\"{text}\" has {parts.Length} numbers, not {count}");
        return Array.ConvertAll(parts, Float);
    }
}
