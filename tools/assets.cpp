// Loads everything in assets/ and names each mistake with its file and line. With --components it prints what templates can
// be made of instead: every component with its fields and operations.
#include "common/AssetRule.h"

#include <cstring>
#include <set>

namespace {

void printComponents() {
    for (const ClassInfo* info : ClassInfo::all()) {
        fmt::print("{}\n", info->name);
        const std::unique_ptr<Component> fresh = info->create();
        for (const Field& field : info->fields.fields) {
            const Value value = field.type->write(field.in(static_cast<void*>(fresh.get())));
            fmt::print("    {}: {}{}\n", field.name, field.type->name,
                       value.isNothing() ? "" : ", at first " + value.write());
        }
        for (const Operation& operation : info->fields.operations)
            fmt::print("    {}({} values)\n", operation.name, operation.arguments);
    }
}

int check() {
    std::set<std::string> mistakes;  // a file that others build on is read again for each of them
    setLogListener([&](LogLevel level, const std::string& text) {
        if (level != LogLevel::info) mistakes.insert(text);
    });
    size_t files = 0;
    {
        App app;
        files = checkAssets();
    }
    setLogListener({});
    for (const std::string& mistake : mistakes) fmt::print("{}\n", mistake);
    fmt::print("{} files in assets, {} mistakes\n", files, mistakes.size());
    return mistakes.empty() ? 0 : 1;
}

}  // namespace

int main(int count, char** arguments) {
    if (count == 1) return check();
    if (count == 2 && !std::strcmp(arguments[1], "--components")) {
        App app;
        printComponents();
        return 0;
    }
    fmt::print("usage: tools/assets [--components]\n");
    return 2;
}
