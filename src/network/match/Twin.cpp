#include "network/match/Twin.h"

#include "engine/network/Network.h"
#include "network/match/NetworkTemplates.h"

#include <typeindex>
#include <unordered_map>

namespace {

// Filled before main, read-only afterwards.
std::unordered_map<std::type_index, Twins::Known>& known() {
    static std::unordered_map<std::type_index, Twins::Known> all;
    return all;
}

std::string typesOf(const Operation& operation) {
    std::string types;
    for (const FieldType* type : operation.takes)
        types += (types.empty() ? "" : ",") + engine::wireName(*type->type);
    return types;
}

}  // namespace

void Twins::add(const std::type_info& local, Known twin) {
    known().emplace(local, std::move(twin));
}

const Twins::Known* Twins::of(const Component& local) {
    const auto at = known().find(typeid(local));
    return at == known().end() ? nullptr : &at->second;
}

// Parts below that have no twin of their own at least ask here who decides.
void Twin::treeChanged() {
    for (Announcing* part : object().allBelow<Announcing>(Hidden::include))
        if (!part->link()) part->setLink(this);
    for (Announcing* own : object().all<Announcing>())
        if (typeid(*own) == localType()) _local = own;
    if (_local) _local->setLink(this);
}

const std::string& Twin::wireName(const std::string& operation) const {
    const auto at = names().find(operation);
    return at == names().end() ? operation : at->second;
}

void Twin::wireOperations(Wire& w) const {
    for (const Operation& change : ClassInfo::find(localType())->fields.operations) {
        if (wireName(change.name).empty()) continue;
        w.callByName(wireName(change.name) + "(" + typesOf(change) + ")",
                     [&change](Networked& self, std::span<const Value> arguments) {
                         change.call(static_cast<Component*>(dynamic_cast<Twin&>(self)._local.get()),
                                     arguments);
                     });
    }
}

void Twin::send(Announcing& from, const Operation& change, std::vector<Value> arguments) {
    if (&from == _local.get()) return callByName(wireName(change.name), arguments);
    logError("{} announces {}, but has no twin: declare it with Online<>", from.className(), change.name);
}

Object* Twin::spawn(const Object& original, Connection* owner, Object* parent) {
    Object* made = instantiate(the<NetworkTemplates>().twinOf(original), parent);
    the<Network>().spawn(*made, owner);
    return made;
}
