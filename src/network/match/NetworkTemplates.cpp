#include "network/match/NetworkTemplates.h"

#include "engine/assets/Resources.h"
#include "engine/assets/TemplateLoader.h"
#include "engine/assets/TemplateMaker.h"
#include "engine/network/Network.h"
#include "engine/network/Streamed.h"
#include "engine/physics/Body.h"
#include "match/arena/MapSubComponent.h"
#include "network/match/NetworkActive.h"
#include "network/match/Twin.h"

#include <set>

namespace {

std::unique_ptr<Object> make(const std::string& path) {
    return the<NetworkTemplates>().make(path);
}
const TemplateMaker weapons("Prefabs/NetworkWeapon/", make), maps("Prefabs/NetworkMap/", make),
    others("Prefabs/Network/", make);

struct Rule {
    std::string_view local, online;
};
constexpr Rule rules[] = {{"Prefabs/Duel/Weapons/", "Prefabs/NetworkWeapon/Network"},
                          {"Prefabs/Map/", "Prefabs/NetworkMap/"},
                          {"Prefabs/Fighter", "Prefabs/Network/NetworkFighter"}};

std::string moved(const std::string& path, std::string_view from, std::string_view to) {
    return path.starts_with(from) ? std::string(to) + path.substr(from.size()) : "";
}

std::string localOf(const std::string& path) {
    for (const Rule& rule : rules)
        if (std::string local = moved(path, rule.online, rule.local); !local.empty()) return local;
    return {};
}

// All templates that the text of one names, and what those name in turn.
void collect(const Value& data, std::set<std::string>& named) {
    constexpr std::string_view prefix = "template:";
    for (const auto& member : data.asRecord()) collect(member.second, named);
    for (const Value& one : data.asList()) collect(one, named);
    if (!data.asText().starts_with(prefix)) return;
    const std::string path = data.asText().substr(prefix.size());
    if (named.insert(path).second && resources().prefab(path)) collect(TemplateLoader::merged(path), named);
}

// Others are only effects, which each device shows by itself.
bool isShared(const Object& made) {
    return made.getBelow<Body>(Hidden::include) || made.getBelow<Announcing>(Hidden::include);
}

// Answers whether each device moves the object by itself.
bool addTwins(Object& object) {
    bool movesItself = false;
    for (const Announcing* part : object.all<Announcing>()) {
        const Twins::Known* twin = Twins::of(*part);
        if (!twin) continue;
        object.add(*ClassInfo::find(twin->className));
        movesItself |= twin->moved == Moved::everywhere;
    }
    return movesItself;
}

void equip(Object& object) {
    const bool movesItself = addTwins(object);
    const bool moves = object.get<Body>() || object.get<MovesItself>();
    if (moves && !object.get<Streamed>() && !movesItself) object.add<Streamed>();
    for (Object* child : object.children()) equip(*child);
}

// Parts of a map come and go, and so does what it throws about.
void watch(Object& object) {
    if (object.get<Streamed>()) object.add<NetworkActive>();
    for (Object* child : object.children()) watch(*child);
}

}  // namespace

std::string NetworkTemplates::pathFor(const std::string& local) {
    for (const Rule& rule : rules)
        if (std::string path = moved(local, rule.local, rule.online); !path.empty()) return path;
    return {};
}

std::vector<std::string> NetworkTemplates::madeBy(const std::string& local) {
    std::set<std::string> named;
    collect(TemplateLoader::merged(local), named);
    std::vector<std::string> made;
    for (const std::string& path : named) {
        const Object* one = pathFor(path).empty() ? nullptr : resources().prefab(path);
        if (one && isShared(*one)) made.push_back(pathFor(path));
    }
    return made;
}

std::unique_ptr<Object> NetworkTemplates::make(const std::string& path) {
    const std::string usual = localOf(path);
    const Object* local = usual.empty() ? nullptr : resources().prefab(usual);
    if (!local) return nullptr;
    std::unique_ptr<Object> made(copyAsTemplate(local));
    equip(*made);
    if (path.starts_with("Prefabs/NetworkMap/")) {
        watch(*made);
        for (const std::string& more : madeBy(usual)) the<Network>().registerTemplate(more);
    }
    _twins[local] = path;
    return made;
}

const Object* NetworkTemplates::twinOf(const Object& local) const {
    const auto at = _twins.find(&local);
    if (at == _twins.end()) throw std::logic_error(local.name() + " was not made ready for the network");
    return resources().prefab(at->second);
}
