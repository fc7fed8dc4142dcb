#include "common/running/openPage.h"

#include "engine/assets/Resources.h"
#include "engine/object/World.h"

#include <algorithm>

namespace {

// The page's own components come first, then what lies below it.
Component* knowing(const Object& object, const std::string& operation) {
    for (const auto& component : object.components())
        if (component->classInfo().fields.findOperation(operation)) return component.get();
    for (const Object* child : object.children())
        if (Component* found = knowing(*child, operation)) return found;
    return nullptr;
}

bool perform(const Object& page, const std::string& call) {
    const size_t bracket = std::min(call.find('('), call.size());
    const std::string operation = call.substr(0, bracket);
    const std::string inner =
        bracket < call.size() ? call.substr(bracket + 1, call.rfind(')') - bracket - 1) : "";
    std::string mistake;
    const Value arguments = Value::parse("[" + inner + "]", &mistake);
    Component* const target = knowing(page, operation);
    if (target && mistake.empty()) return target->call(operation, arguments.asList());
    logError("{} can't be told {}: {}", page.name(), call, target ? mistake : "it has no such operation");
    return false;
}

}  // namespace

Object* openPage(const std::string& path, const std::vector<std::string>& calls) {
    const Object* const original = resources().prefab(path);
    if (!original) {
        logError("There is no template {}", path);
        return nullptr;
    }
    Object* canvas = the<World>().find("Canvas");
    if (!canvas) canvas = instantiate(resources().prefab("Prefabs/UI/Canvas"));
    Object* const page = instantiate(original, canvas);
    for (const std::string& call : calls)
        if (!perform(*page, call)) return nullptr;
    return page;
}
