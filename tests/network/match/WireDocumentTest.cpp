// The table of calls and fields in docs/network.md, held against what the classes really put on the wire.
#include "common/TestApp.h"
#include "common/network/NetworkFight.h"
#include "engine/assets/Resources.h"
#include "engine/network/Network.h"
#include "engine/network/NetworkObjects.h"
#include "network/match/NetworkTemplates.h"
#include "network/match/NetworkWeaponBase.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/MapConfig.h"

#include <gmock/gmock.h>

#include <fstream>
#include <set>

namespace {

// Fields have no names on the wire, so they are only counted.
struct Row {
    // Both hold names in the form that asInTable gives, star included. As sets they compare
    // without regard to the order in the document.
    std::set<std::string> calls, commands;
    size_t fields = 0;
};

// Empty parts are kept, so "| a | b |" split at the bar gives "", " a ", " b " and "". The first
// cell of a row is therefore at index 1.
std::vector<std::string> split(const std::string& text, char at) {
    std::vector<std::string> parts(1);
    for (const char c : text)
        if (c == at) parts.emplace_back();
        else parts.back() += c;
    return parts;
}

// What stands in backticks, with its star.
std::set<std::string> namesIn(const std::string& cell) {
    std::set<std::string> names;
    const std::vector<std::string> parts = split(cell, '`');
    // Odd parts are those between backticks: "`A()`\*, `B()`" falls into "", "A()", "\*, ", "B()"
    // and "", which gives A()* and B(). The bound keeps parts[i + 1] in range and drops a name
    // whose backtick is not closed.
    for (size_t i = 1; i + 1 < parts.size(); i += 2)
        names.insert(parts[i] + (parts[i + 1].starts_with("\\*") ? "*" : ""));
    return names;
}

std::map<std::string, Row> table() {
    std::ifstream document("docs/network.md");
    std::string line;
    while (std::getline(document, line) && !line.starts_with("| Component |")) {
    }
    // Takes the ruler under the heading, which would otherwise end the loop below at once. Without
    // a document or heading the map stays empty, and the first test stops on that.
    std::getline(document, line);
    std::map<std::string, Row> rows;
    while (std::getline(document, line) && line.starts_with("| `")) {
        const std::vector<std::string> cells = split(line, '|');
        // Cells 1 to 4 are component, calls, commands and fields. A row with too few cells throws
        // from at().
        rows[split(cells.at(1), '`').at(1)] = {namesIn(cells.at(2)), namesIn(cells.at(3)),
                                               namesIn(cells.at(4)).size()};
    }
    return rows;
}

std::string asInTable(const WireCall& call, const std::string& component) {
    // The component's own prefix has to go first. For NetworkGameEndCtrl, "System.Void
    // NetworkGameBegin::RpcNetworkEndRound(System.Boolean)" does not match it, so the second entry
    // leaves "NetworkGameBegin::RpcNetworkEndRound(bool)" and the foreign class stays visible.
    const std::pair<std::string, std::string> shorter[] = {{"System.Void " + component + "::", ""},
                                                           {"System.Void ", ""},
                                                           {"System.Int32", "int"},
                                                           {"System.Single", "float"},
                                                           {"System.Boolean", "bool"},
                                                           {"System.String", "text"}};
    std::string name = call.identity;
    for (const auto& [whole, brief] : shorter)
        for (size_t at = 0; (at = name.find(whole)) != name.npos;) name.replace(at, whole.size(), brief);
    return call.method == MethodId{} ? name : name + "*";
}

TEST(WireDocumentTest, EachRowTellsWhatItsClassSends) {
    const std::map<std::string, Row> rows = table();
    ASSERT_FALSE(rows.empty());
    const TestApp app;
    for (const auto& [name, told] : rows) {
        SCOPED_TRACE(name);
        ASSERT_TRUE(ClassInfo::find(name));
        const std::unique_ptr<Component> component = ClassInfo::find(name)->create();
        const Wire& wire = Wire::of(dynamic_cast<const Networked&>(*component));
        Row real;
        for (const WireCall& call : wire.calls)
            (call.isCommand ? real.commands : real.calls).insert(asInTable(call, name));
        EXPECT_EQ(told.calls, real.calls);
        EXPECT_EQ(told.commands, real.commands);
        EXPECT_EQ(told.fields, wire.fields.size());
    }
}

TEST(WireDocumentTest, AllOfRoomSceneFighterAndMapsHasARow) {
    const std::map<std::string, Row> rows = table();
    std::set<std::string> missing;
    const auto look = [&](const Object& object) {
        for (const Networked* part : object.allBelow<Networked>(Hidden::include))
            if (!dynamic_cast<const NetworkWeaponBase*>(part) && !rows.contains(part->className()))
                missing.insert(part->className());
    };
    NetworkFight fight({});
    fight.games.host([&] {
        // What is spawned in a running fight is looked at first, then the prefabs of the
        // configured maps, since one fight cannot show the parts of them all.
        for (const auto& [id, object] : the<Network>().objects().all()) look(object->object());
        for (const MapConfig::Map& map : ConfigsManager::getInstance().GetMapConfig().maps) {
            const std::string path = "Prefabs/Map/Map_" + std::to_string(map.id);
            if (!resources().prefab(path)) continue;
            look(*resources().prefab(NetworkTemplates::pathFor(path)));
            for (const std::string& made : NetworkTemplates::madeBy(path)) look(*resources().prefab(made));
        }
    });
    EXPECT_THAT(missing, testing::IsEmpty());
}

}  // namespace
