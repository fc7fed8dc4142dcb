#include "engine/object/Object.h"

#include "engine/assets/Style.h"

#include <algorithm>
#include <cstdlib>

namespace engine {

const Field* Fields::find(std::string_view name) const {
    const auto at =
        std::find_if(fields.begin(), fields.end(), [&](const Field& f) { return f.name == name; });
    return at == fields.end() ? nullptr : &*at;
}

const Operation* Fields::findOperation(std::string_view name) const {
    const auto at = std::find_if(operations.begin(), operations.end(),
                                 [&](const Operation& o) { return o.name == name; });
    return at == operations.end() ? nullptr : &*at;
}

const Operation* Fields::findOperation(const MethodId& method) const {
    const auto at = std::find_if(operations.begin(), operations.end(),
                                 [&](const Operation& o) { return o.method == method; });
    return at == operations.end() ? nullptr : &*at;
}

void readFields(const Fields& fields, void* object, const Value& record, Reader& reader) {
    if (!record.isRecord())
        return reader.mistake(record, std::string("a record belongs here, not ") + record.kind());
    for (const auto& [name, value] : record.asRecord()) {
        const Field* field = fields.find(name);
        if (field) {
            field->type->read(field->in(object), value, reader);
            continue;
        }
        std::string known;
        for (const Field& f : fields.fields) known += (known.empty() ? "" : ", ") + f.name;
        reader.mistake(value, "there is no field \"" + name + "\" here, only: " + known);
    }
}

Value writeFields(const Fields& fields, const void* object) {
    Value::Record record;
    for (const Field& f : fields.fields) record.emplace_back(f.name, f.type->write(f.in(object)));
    return record;
}

void readNumbers(float* numbers, size_t least, size_t most, const Value& value, Reader& reader) {
    const Value::List& list = value.asList();
    const bool fits = value.isList() && list.size() >= least && list.size() <= most &&
                      std::all_of(list.begin(), list.end(), [](const Value& v) { return v.isNumber(); });
    if (!fits)
        return reader.mistake(value, "a list of " + std::to_string(least) +
                                         (most > least ? " to " + std::to_string(most) : "") +
                                         " numbers belongs here, not " + value.write());
    for (size_t i = 0; i < list.size(); ++i) numbers[i] = static_cast<float>(list[i].asNumber());
}

void FieldOf<Rotation>::read(Rotation& f, const Value& v, Reader& r) {
    if (v.isNumber()) {
        f = Rotation::aboutZ(static_cast<float>(v.asNumber()));
        return;
    }
    Vec3 degrees;
    readNumbers(&degrees.x, 3, 3, v, r);
    f = Rotation::euler(degrees);
}

Value FieldOf<Rotation>::write(const Rotation& f) {
    return FieldOf<Vec3>::write(f.euler());
}

void FieldOf<Color>::read(Color& f, const Value& v, Reader& r) {
    if (v.isList()) return readNumbers(&f.r, 3, 4, v, r);
    const std::string& text = v.asText();
    if (!text.empty() && text[0] != '#') {
        if (const Color* named = the<Style>().color(text)) f = *named;
        else r.mistake(v, "the style sheet has no colour \"" + text + "\"");
        return;
    }
    if (!parseColor(text, f)) r.mistake(v, "a colour like \"#FFB627\" belongs here, not " + v.write());
}

void FieldOf<Ref<Object>>::read(Ref<Object>& f, const Value& v, Reader& r) {
    f = nullptr;
    connectReference(v, r, [&f](Object& o, Component*) { return f = Ref<Object>(&o), true; });
}

Value FieldOf<Ref<Object>>::write(const Ref<Object>&) {
    return {};
}

void FieldOf<Ref<Object>>::copy(Ref<Object>& to, const Ref<Object>& from, Copier& c) {
    to = c.counterpart(from.get());
}

void connectReference(const Value& path, Reader& reader, std::function<bool(Object&, Component*)> connect) {
    if (path.isNothing()) return;
    if (path.isText()) reader.link(path, std::move(connect));
    else reader.mistake(path, std::string("the path of an object belongs here, not ") + path.kind());
}

}  // namespace engine
