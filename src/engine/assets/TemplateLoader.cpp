#include "engine/assets/TemplateLoader.h"

#include "engine/App.h"
#include "engine/assets/Resources.h"
#include "engine/assets/Style.h"
#include "engine/base/Log.h"
#include "engine/object/Layers.h"

#include <algorithm>
#include <cctype>

namespace engine {

namespace {

constexpr std::string_view templatePrefix = "template:";

// "HingeJoint 2" names the second HingeJoint of an object.
std::pair<std::string, size_t> classAndNumber(const std::string& key) {
    const size_t blank = key.rfind(' ');
    if (blank == key.npos || blank + 1 == key.size() ||
        !std::all_of(key.begin() + static_cast<std::ptrdiff_t>(blank) + 1, key.end(),
                     [](char c) { return c >= '0' && c <= '9'; }))
        return {key, 1};
    return {key.substr(0, blank), static_cast<size_t>(std::max(1, std::atoi(key.c_str() + blank + 1)))};
}

Component* componentOf(const Object& object, const std::string& key) {
    const auto [name, number] = classAndNumber(key);
    size_t left = number;
    for (const auto& c : object.components())
        if (c->className() == name && --left == 0) return c.get();
    return nullptr;
}

void mergeRecord(Value& base, const Value& over) {
    for (const auto& [name, value] : over.asRecord()) {
        Value& member = base.member(name);
        if (member.isRecord() && value.isRecord()) mergeRecord(member, value);
        else member = value;
    }
    base.line = over.line;
    base.file = over.file;
}

void mergeObject(Value& base, const Value& over);

// Children of the same name are changed in place, the first of them first; others are added at the end.
void mergeChildren(Value& base, const Value& over) {
    std::vector<bool> taken(base.asList().size());
    for (const Value& child : over.asList()) {
        size_t i = 0;
        while (i < taken.size() && (taken[i] || base.asList()[i]["name"].asText() != child["name"].asText()))
            ++i;
        if (i == taken.size()) {
            if (child["remove"].asBool())
                reportMistake(child, "there is no child \"" + child["name"].asText() + "\" to remove");
            else base.list().push_back(child);
            continue;
        }
        taken[i] = true;
        mergeObject(base.list()[i], child);
    }
    std::erase_if(base.list(), [](const Value& c) { return c["remove"].asBool(); });
}

void mergeObject(Value& base, const Value& over) {
    for (const auto& [name, value] : over.asRecord()) {
        if (name == "from") continue;
        Value& member = base.member(name);
        if (name == "components" && member.isRecord()) mergeRecord(member, value);
        else if (name == "children" && member.isList()) mergeChildren(member, value);
        else member = value;
    }
}

// "$text.title" stands for what the style sheet says there.
void putStyle(Value& data) {
    if (data.isRecord())
        for (auto& member : data.record()) putStyle(member.second);
    if (data.isList())
        for (Value& one : data.list()) putStyle(one);
    const std::string& text = data.asText();
    if (text.size() < 2 || text[0] != '$' || !std::isalpha(static_cast<unsigned char>(text[1]))) return;
    Value styled = the<Style>()[std::string_view(text).substr(1)];
    if (styled.isNothing()) return reportMistake(data, "the style sheet has no \"" + text.substr(1) + "\"");
    styled.line = data.line;
    styled.file = data.file;
    data = std::move(styled);
}

// Puts every "from" in place. An object that builds on a file is marked as the start of that file's paths.
Value expanded(const Value& data, std::vector<std::string>& building) {
    Value own = data;
    if (const Value* children = data.find("children")) {
        Value::List list;
        for (const Value& child : children->asList()) list.push_back(expanded(child, building));
        own.member("children") = Value(std::move(list));
    }
    const Value* from = data.find("from");
    if (!from) return own;
    const std::string& path = from->asText();
    if (std::find(building.begin(), building.end(), path) != building.end()) {
        reportMistake(*from, "\"" + path + "\" builds on itself");
        return own;
    }
    if (resources().file(path, {".json"}).empty()) {
        reportMistake(*from, "there is no template \"" + path + "\"");
        own.member("missing") = true;
        return own;
    }
    building.push_back(path);
    Value base = expanded(readData(path), building);
    building.pop_back();
    mergeObject(base, own);
    base.member("scope") = true;
    base.line = data.line;
    base.file = data.file;
    return base;
}

}  // namespace

void reportMistake(const Value& at, const std::string& what) {
    logError("{}:{}: {}", at.file ? at.file : "?", at.line, what);
}

struct TemplateLoader::Pending {
    Object* object;
    Value path;
    std::function<bool(Object&, Component*)> connect;
};

class TemplateLoader::Reading : public Reader {
public:
    Reading(TemplateLoader& loader, Object& object) : _loader(loader), _object(object) {}
    void mistake(const Value& at, const std::string& what) override { reportMistake(at, what); }
    void link(const Value& path, std::function<bool(Object&, Component*)> connect) override {
        _loader._pending.push_back({&_object, path, std::move(connect)});
    }

private:
    TemplateLoader& _loader;
    Object& _object;
};

Value TemplateLoader::merged(const std::string& path) {
    std::vector<std::string> building{path};
    Value data = expanded(readData(path), building);
    putStyle(data);
    return data;
}

std::unique_ptr<Object> TemplateLoader::standIn() {
    auto root = std::make_unique<Object>("missing");
    TemplateLoader().addStandIn(*root);
    return root;
}

std::unique_ptr<Object> TemplateLoader::load(const std::string& path) {
    if (resources().file(path, {".json"}).empty()) return nullptr;
    const Value data = merged(path);
    auto root = std::make_unique<Object>(path.substr(path.rfind('/') + 1));
    TemplateLoader loader;
    if (!data.isRecord()) {
        if (!data.isNothing()) reportMistake(data, "this is no template");
        loader.addStandIn(*root);
        return root;
    }
    loader._scopes.push_back(root.get());
    loader.build(*root, data);
    loader.resolve();
    return root;
}

void TemplateLoader::build(Object& object, const Value& data) {
    Reading reader(*this, object);
    for (const auto& [name, value] : data.asRecord()) {
        if (name == "name") object.setName(value.asText());
        else if (name == "tag") object.setTag(value.asText());
        else if (name == "shown") object._own = value.asBool(true);
        else if (name == "position") FieldOf<Vec3>::read(object._position, value, reader);
        else if (name == "rotation") FieldOf<Rotation>::read(object._rotation, value, reader);
        else if (name == "scale") FieldOf<Vec3>::read(object._scale, value, reader);
        else if (name == "layer") {
            const int layer =
                value.isText() ? the<Layers>().number(value.asText()) : static_cast<int>(value.asWhole(-1));
            if (layer < 0 || layer > 31) reportMistake(value, "there is no layer " + value.write());
            else object.setLayer(layer);
        } else if (name == "scope") _scopes.push_back(&object);
        else if (name == "components") {
            for (const auto& [key, fields] : value.asRecord())
                // Null takes away what the base has.
                if (!fields.isNothing()) addComponent(object, key, fields);
        } else if (name == "children") {
            for (const Value& child : value.asList()) build(addChild(object), child);
        } else if (name == "missing") addStandIn(object);
        else if (name != "from" && name != "about") reportMistake(value, "an object has no \"" + name + "\"");
    }
}

Object& TemplateLoader::addChild(Object& object) {
    auto* made = new Object;
    made->_parent = &object;
    object._children.push_back(made);
    return *made;
}

void TemplateLoader::addStandIn(Object& object) {
    showAsStandIn(addChild(object));
}

void TemplateLoader::addComponent(Object& object, const std::string& key, const Value& data) {
    const ClassInfo* info = ClassInfo::find(classAndNumber(key).first);
    if (!info) return reportMistake(data, "there is no component \"" + key + "\"");
    std::unique_ptr<Component> made = info->create();
    made->_object = &object;
    Reading reader(*this, object);
    if (const Value* on = data.find("enabled")) made->_on = on->asBool(true);
    Value fields = data;
    std::erase_if(fields.record(),
                  [](const auto& member) { return member.first == "enabled" || member.first == "about"; });
    readFields(info->fields, static_cast<void*>(made.get()), fields, reader);
    object._components.push_back(std::move(made));
}

// A path starts at the object its file describes, and is tried there first, then in the files around it. "."
// is the object itself, "./child" starts there, ".." is its parent; a file's own object has its name, or "/".
void TemplateLoader::resolve() {
    const auto follow = [](Object& from, std::string_view path) -> Object* {
        return path.empty() ? &from : from.find(path);
    };
    for (Pending& p : _pending) {
        std::string path = p.path.asText(), component;
        if (path.starts_with(templatePrefix)) {
            Object* prefab = resources().prefab(path.substr(templatePrefix.size()));
            if (!prefab) {
                reportMistake(p.path, "there is no template \"" + path.substr(templatePrefix.size()) + "\"");
                p.connect(*resources().standIn(), nullptr);
            } else if (!p.connect(*prefab, nullptr))
                reportMistake(p.path, "\"" + path + "\" lacks the component that belongs here");
            continue;
        }
        if (const size_t hash = path.find('#'); hash != path.npos) {
            component = path.substr(hash + 1);
            path.resize(hash);
        }
        Object* found = nullptr;
        if (path.empty() || path == ".") found = p.object;
        else if (path.starts_with("./")) found = p.object->find(std::string_view(path).substr(2));
        else if (path.starts_with("..")) {
            Object* from = p.object;
            std::string_view rest = path;
            while (from && rest.starts_with("..")) {
                from = from->parent();
                rest.remove_prefix(std::min<size_t>(3, rest.size()));
            }
            found = from ? follow(*from, rest) : nullptr;
        } else {
            for (Object* scope = p.object; scope && !found; scope = scope->parent()) {
                if (std::find(_scopes.begin(), _scopes.end(), scope) == _scopes.end()) continue;
                if (path == "/" || path == scope->name()) found = scope;
                else if (path.starts_with(scope->name() + "/"))
                    found = scope->find(std::string_view(path).substr(scope->name().size() + 1));
                if (!found) found = scope->find(path);
            }
        }
        if (!found) {
            reportMistake(p.path, "there is no object \"" + path + "\"");
            continue;
        }
        Component* named = component.empty() ? nullptr : componentOf(*found, component);
        if (!component.empty() && !named)
            reportMistake(p.path, "\"" + path + "\" has no component \"" + component + "\"");
        else if (!p.connect(*found, named))
            reportMistake(p.path, "\"" + p.path.asText() + "\" lacks the component that belongs here");
    }
}

}  // namespace engine
