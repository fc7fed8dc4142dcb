#include "engine/object/BoundEvent.h"

#include "engine/assets/TemplateLoader.h"
#include "engine/base/Log.h"

namespace engine {

namespace {

Component* knowing(const Object& object, std::string_view operation) {
    for (const auto& c : object.components())
        if (!c->isMarked() && c->classInfo().fields.findOperation(operation)) return c.get();
    return nullptr;
}

}  // namespace

void BoundCalls::read(const Value& calls, Reader& reader) {
    _calls.clear();
    const Value::List list = calls.isList() ? calls.asList() : Value::List{calls};
    for (const Value& v : list) {
        if (v.isNothing()) continue;
        if (!v.isText()) {
            reader.mistake(v, std::string("a call like \"Settings.OnClickTab(2)\" belongs here, not ") +
                                  v.kind());
            continue;
        }
        Call call;
        call.text = v.asText();
        std::string name = call.text;
        if (const size_t bracket = name.find('('); bracket != name.npos) {
            std::string mistake;
            const std::string inner = name.substr(bracket + 1, name.rfind(')') - bracket - 1);
            call.arguments = Value::parse("[" + inner + "]", &mistake).asList();
            if (!mistake.empty()) reader.mistake(v, "these arguments can't be read: " + inner);
            name.resize(bracket);
        }
        const size_t dot = name.rfind('.');
        call.operation = name.substr(dot + 1);  // all of it when there is no dot
        _calls.push_back(std::move(call));

        const size_t i = _calls.size() - 1;
        const bool upward = dot == name.npos;
        Value path = upward ? std::string(".") : name.substr(0, dot);
        path.line = v.line;
        path.file = v.file;
        reader.link(path, [this, i, upward, v](Object& found, Component* named) {
            Call& c = _calls[i];
            if (named && named->classInfo().fields.findOperation(c.operation)) c.target = named;
            for (Object* o = named ? nullptr : &found; o && !c.target; o = upward ? o->parent() : nullptr)
                c.target = knowing(*o, c.operation);
            if (!c.target) reportMistake(v, "nobody there has an operation \"" + c.operation + "\"");
            return true;
        });
    }
}

Value BoundCalls::write() const {
    Value::List list;
    for (const Call& c : _calls) list.emplace_back(c.text);
    return list;
}

void BoundCalls::copy(const BoundCalls& from, Copier& copier) {
    _calls = from._calls;
    for (Call& c : _calls) c.target = copier.counterpart(c.target.get());
}

void BoundCalls::run(std::span<const Value> values) const {
    for (const Call& c : _calls) {
        if (!c.target) continue;
        try {
            c.target->call(c.operation, c.arguments ? std::span<const Value>(*c.arguments) : values);
        } catch (...) {
            logFailure(c.text.c_str());
        }
    }
}

bool BoundCalls::any() const {
    for (const Call& c : _calls)
        if (c.target) return true;
    return false;
}

}  // namespace engine
