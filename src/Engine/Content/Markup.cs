using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Nightward.Engine;

/// <summary>Reads object trees and data assets. An element is a scene object with the component of the element's name (`Object`: none);
/// `With.X` inside it adds a component, `Include file=` another file, `Include folder=` all of a folder,
/// `Set name=` changes an object of an included file and `as=` renames it.
/// Attributes fill authored fields; MarkupBinder fills what refers to other objects once the whole tree stands.</summary>
static class Markup
{
    /// <summary>A part of a scene may call operations that stand above it there: looked at alone, it goes without them.</summary>
    internal static SceneObject LoadTree(string path, int layer = 0, bool isPart = false)
    {
        var binder = new MarkupBinder(isPart);
        SceneObject root = null!;
        binder.Build(() => root = BuildFile(path, binder, layer));
        binder.Bind();
        return root;
    }

    internal static DataAsset? LoadAsset(string path)
    {
        string file = path + ".xml";
        if (!Content.Exists(file)) return null;
        var element = Read(file);
        if (!Content.FindType(element.Name.LocalName, out var type) || !typeof(DataAsset).IsAssignableFrom(type))
            throw Error(file, element, $"unknown kind of asset \"{element.Name.LocalName}\"{Content.HintType(element.Name.LocalName)}");
        return (DataAsset)BuildRecord(type, element, file);
    }

    static SceneObject BuildFile(string path, MarkupBinder binder, int layer = 0)
    {
        string file = path + ".xml";
        if (!binder.Parsed.TryGetValue(file, out var element)) binder.Parsed[file] = element = Read(file);
        var scope = new MarkupFile(file);
        binder.Open.Push(path);
        try { scope.Root = BuildObject(element, null, scope, binder, layer); }
        finally { binder.Open.Pop(); }
        binder.Add(path, scope);
        return scope.Root;
    }

    static XElement Read(string file)
    {
        try { return XDocument.Load(Content.PathOf(file), LoadOptions.SetLineInfo).Root!; }
        catch (XmlException error) { throw new ContentError(file, error.LineNumber, error.Message); }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException) { throw new ContentError(file, 0, "the file is missing"); }
    }

    static SceneObject BuildObject(XElement element, SceneObject? parent, MarkupFile scope, MarkupBinder binder, int layer = 0)
    {
        string kind = element.Name.LocalName;
        SceneObject o;
        Component? main = null;
        if (kind == "Include")
        {
            string path = element.Attribute("file")?.Value ?? throw Error(scope.File, element, "Include needs file=");
            if (!binder.Parsed.ContainsKey(path + ".xml") && !Content.Exists(path + ".xml")) throw Error(scope.File, element, $"no file \"{path}.xml\"{Content.HintAsset(path)}");
            if (binder.Open.Contains(path)) throw Error(scope.File, element, $"\"{path}.xml\" includes itself");
            o = BuildFile(path, binder, parent is null ? layer : parent.Layer);
            if (element.Attribute("name") is { } name) o.Name = name.Value;
            main = o.Components.Count > 0 ? o.Components[0] : null;
        }
        else
        {
            o = SceneObject.Detached(element.Attribute("name")?.Value ?? kind);
            o.Layer = parent is null ? layer : parent.Layer;
            if (kind != "Object") main = AddComponent(o, kind, element, scope);
        }
        parent?.Hold(o);
        Fill(o, main, element, scope, binder);
        foreach (var child in element.Elements()) binder.Build(() => BuildInside(child));
        return o;

        void BuildInside(XElement child)
        {
            string tag = child.Name.LocalName;
            if (tag.StartsWith("With.", StringComparison.Ordinal)) BuildFurther(child, o, scope, binder);
            else if (tag == "Set") Change(o, child, scope, binder);
            else if (tag == "Include" && child.Attribute("folder") is { } folder) IncludeFolder(o, folder, scope, binder);
            else if (main is not null && AuthoredFields.Of(main.GetType()).Find(tag) is { } member && MarkupBinder.IsRecordList(member.Type))
            {
                binder.Forget(main, member);
                member.Set(main, BuildRecords(member.Type, child, scope.File));
            }
            else BuildObject(child, o, scope, binder);
        }
    }

    static void IncludeFolder(SceneObject parent, XAttribute folder, MarkupFile scope, MarkupBinder binder)
    {
        if (!Directory.Exists(Content.PathOf(folder.Value))) throw Error(scope.File, folder, $"no folder \"{folder.Value}\"");
        foreach (string path in Content.Names(folder.Value, ".xml").Select(name => $"{folder.Value}/{name}"))
        {
            if (binder.Open.Contains(path)) throw Error(scope.File, folder, $"\"{path}.xml\" includes itself");
            parent.Hold(BuildFile(path, binder, parent.Layer));
        }
    }

    static void Change(SceneObject included, XElement element, MarkupFile scope, MarkupBinder binder)
    {
        string name = element.Attribute("name")?.Value ?? throw Error(scope.File, element, "Set needs name=");
        var o = included.Find(name) ?? throw Error(scope.File, element, $"no object named \"{name}\" in \"{included.Name}\"");
        if (element.Attribute("as") is { } newName) o.Name = newName.Value;
        Fill(o, o.Components.Count > 0 ? o.Components[0] : null, element, scope, binder);
        foreach (var child in element.Elements())
            if (child.Name.LocalName.StartsWith("With.", StringComparison.Ordinal)) BuildFurther(child, o, scope, binder);
            else BuildObject(child, o, scope, binder);
    }

    /// <summary>A further component, with its lists of rows.</summary>
    static void BuildFurther(XElement element, SceneObject o, MarkupFile scope, MarkupBinder binder)
    {
        var component = AddComponent(o, element.Name.LocalName[5..], element, scope);
        Fill(null, component, element, scope, binder);
        foreach (var child in element.Elements())
        {
            string tag = child.Name.LocalName;
            if (AuthoredFields.Of(component.GetType()).Find(tag) is not { } member || !MarkupBinder.IsRecordList(member.Type))
                throw Error(scope.File, child, $"\"{tag}\" is no list of {component.GetType().Name}");
            member.Set(component, BuildRecords(member.Type, child, scope.File));
        }
    }

    static Component AddComponent(SceneObject o, string type, XElement element, MarkupFile scope)
    {
        if (!Content.FindType(type, out var found) || !typeof(Component).IsAssignableFrom(found))
            throw Error(scope.File, element, $"unknown component \"{type}\"{Content.HintType(type)}");
        var component = (Component)AuthoredFields.Of(found).New();
        o.Attach(component);
        return component;
    }

    static void Fill(SceneObject? o, Component? component, XElement element, MarkupFile scope, MarkupBinder binder)
    {
        if (component is not null) binder.Expect(component, scope, Line(element));
        foreach (var attribute in element.Attributes())
        {
            string name = attribute.Name.LocalName, text = attribute.Value;
            if ((name, element.Name.LocalName) is ("name", _) or ("file", "Include") or ("as", "Set")) continue;
            try
            {
                if (o is not null && SetPlace(o, name, text)) continue;
                if (component is null) throw new FormatException($"unknown key \"{name}\"");
                if (name == "enabled")
                {
                    component.Enabled = (bool)Values.Parse(typeof(bool), text);
                    continue;
                }
                var fields = AuthoredFields.Of(component.GetType());
                var member = fields.Find(name) ?? throw new FormatException(fields.Unknown(name, component.GetType().Name));
                if (member.IsReference) binder.Refer(component, member, text, scope, Line(attribute));
                else member.Set(component, member.Parse(text));
            }
            catch (FormatException error) { binder.Add(new ContentError(scope.File, Line(attribute), error.Message)); }
        }
        if (component is INamesContent names && names.Unresolved() is { } reason) binder.AddUnresolved(component, Error(scope.File, element, reason));
    }

    /// <summary>Keys that every object has.</summary>
    static bool SetPlace(SceneObject o, string key, string text)
    {
        Vector3 p = o.LocalPosition;
        switch (key)
        {
            case "on": o.On = (bool)Values.Parse(typeof(bool), text); return true;
            case "kept": o.Kept = (bool)Values.Parse(typeof(bool), text); return true;
            case "tag": o.Tag = text; return true;
            case "layer":
                // a new name makes a new layer, but nobody calls it nearly like another
                if (Content.IsChecked && !Layers.Known.Contains(text) && Spelling.Hint(text, Layers.Known) is { Length: > 0 } hint) throw new FormatException($"no layer \"{text}\"{hint}");
                o.Layer = Layers.Number(text);
                return true;
            case "at": o.LocalPosition = (Vector3)Values.Parse(typeof(Vector3), text); return true;
            case "x": o.LocalPosition = p with { X = (float)Values.Parse(typeof(float), text) }; return true;
            case "y": o.LocalPosition = p with { Y = (float)Values.Parse(typeof(float), text) }; return true;
            case "z": o.LocalPosition = p with { Z = (float)Values.Parse(typeof(float), text) }; return true;
            case "turn": o.LocalRotation = (Quaternion)Values.Parse(typeof(Quaternion), text); return true;
            case "scale":
                o.LocalScale = text.Contains(' ') ? (Vector3)Values.Parse(typeof(Vector3), text) : new Vector3((float)Values.Parse(typeof(float), text));
                return true;
            default: return false;
        }
    }

    static object BuildRecords(Type listType, XElement element, string file)
    {
        var type = listType.IsArray ? listType.GetElementType()! : listType.GetGenericArguments()[0];
        var rows = element.Elements().Select(e => BuildRecord(type, e, file)).ToArray();
        if (listType.IsArray)
        {
            var array = Array.CreateInstance(type, rows.Length);
            rows.CopyTo(array, 0);
            return array;
        }
        var list = (System.Collections.IList)Activator.CreateInstance(listType)!;
        foreach (var row in rows) list.Add(row);
        return list;
    }

    /// <summary>A row: attributes are its plain fields, child elements its lists of rows.</summary>
    static object BuildRecord(Type type, XElement element, string file)
    {
        var fields = AuthoredFields.Of(type);
        object record = fields.New();
        foreach (var attribute in element.Attributes())
        {
            var member = fields.Find(attribute.Name.LocalName) ?? throw Error(file, element, fields.Unknown(attribute.Name.LocalName, type.Name));
            try
            {
                bool asset = MarkupBinder.IsAsset(member.Type);
                member.Set(record, asset ? MarkupBinder.FindAsset(member.Type, attribute.Value) : member.Parse(attribute.Value));
            }
            catch (FormatException error) { throw new ContentError(file, Line(attribute), error.Message); }
        }
        foreach (var child in element.Elements())
        {
            var member = fields.Find(child.Name.LocalName) ?? throw Error(file, child, $"unknown list \"{child.Name.LocalName}\" of {type.Name}");
            member.Set(record, BuildRecords(member.Type, child, file));
        }
        return record is INamesContent names && names.Unresolved() is { } reason ? throw Error(file, element, reason) : record;
    }

    static int Line(XObject o) => o is IXmlLineInfo info ? info.LineNumber : 0;

    static ContentError Error(string file, XObject o, string reason) => new(file, Line(o), reason);
}
