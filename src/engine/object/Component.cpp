#include "engine/object/Component.h"

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/time/Calls.h"

#include <algorithm>
#include <deque>
#include <typeindex>
#include <unordered_map>

namespace engine {

namespace {

struct Known {
    std::string name;
    std::type_index type;
    unsigned callbacks;
    std::unique_ptr<Component> (*make)();
};

// Filled before main, read-only afterwards.
std::vector<Known>& known() {
    static std::vector<Known> all;
    return all;
}

struct Classes {
    std::deque<ClassInfo> all;
    std::unordered_map<std::string_view, const ClassInfo*> byName;
    std::unordered_map<std::type_index, const ClassInfo*> byType;
};

const Classes& classes() {
    static const Classes made = [] {
        Classes c;
        std::sort(known().begin(), known().end(),
                  [](const Known& a, const Known& b) { return a.name < b.name; });
        for (const Known& k : known()) {
            const std::unique_ptr<Component> one = k.make();
            Fields fields(one.get());
            one->describe(fields);
            const ClassInfo& info =
                c.all.emplace_back(ClassInfo{k.name, k.make, k.type, k.callbacks, std::move(fields)});
            if (!c.byName.emplace(info.name, &info).second)
                logError("two component classes are called {}", info.name);
            c.byType.emplace(k.type, &info);
        }
        return c;
    }();
    return made;
}

thread_local uint64_t componentsMade = 0;

}  // namespace

void ClassInfo::add(std::string name, const std::type_info& type, unsigned callbacks,
                    std::unique_ptr<Component> (*make)()) {
    known().push_back({std::move(name), type, callbacks, make});
}

const ClassInfo* ClassInfo::find(std::string_view name) {
    const auto at = classes().byName.find(name);
    return at == classes().byName.end() ? nullptr : at->second;
}

const ClassInfo* ClassInfo::find(const std::type_info& type) {
    const auto at = classes().byType.find(type);
    return at == classes().byType.end() ? nullptr : at->second;
}

std::vector<const ClassInfo*> ClassInfo::all() {
    std::vector<const ClassInfo*> list;
    for (const ClassInfo& c : classes().all) list.push_back(&c);
    return list;
}

std::unique_ptr<Component> ClassInfo::create() const {
    std::unique_ptr<Component> c = make();
    c->_class = this;
    c->_number = ++componentsMade;
    return c;
}

const std::string& Component::className() const {
    static const std::string none = "(unregistered)";
    return _class ? _class->name : none;
}

void Component::setEnabled(bool on) {
    if (on == _on) return;
    _on = on;
    if (!_object || !_object->isShown()) return;
    if (on) the<World>().enter(*this);
    else the<World>().leave(*this);
}

void Component::destroy() {
    if (_marked) return;
    _marked = true;
    the<World>().silence(*this);
    the<World>()._markedComponents.emplace_back(this);
}

bool Component::call(std::string_view name, std::span<const Value> arguments) {
    const Operation* operation = _class ? _class->fields.findOperation(name) : nullptr;
    if (!operation) {
        logError("{} on {} has no operation {}", className(), _object ? _object->name() : "nothing", name);
        return false;
    }
    operation->call(this, arguments);
    return true;
}

void Component::callLater(std::string_view operation, float seconds, bool unscaled) {
    the<Calls>().operation(*this, operation, seconds, -1, unscaled);
}
void Component::callEvery(std::string_view operation, float first, float interval, bool unscaled) {
    the<Calls>().operation(*this, operation, first, interval, unscaled);
}
void Component::cancelCalls(std::string_view operation) {
    the<Calls>().cancel(*this, operation);
}
void Component::cancelCalls() {
    the<Calls>().cancel(*this);
}

}  // namespace engine
