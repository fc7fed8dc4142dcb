// Loads everything in assets/ and names each mistake with its file and line. With --components it prints what
// templates can be made of instead: every component with its fields and operations.
#include "common/assets/AssetRule.h"
#include "common/assets/checkThatAllIsUsed.h"
#include "common/running/explain.h"

#include <cstring>
#include <set>
#include <sstream>

namespace {

// What a field holds at first, as a template would say it.
std::string firstValue(const ClassInfo& info, const Field& field) {
    const std::unique_ptr<Component> fresh = info.create(), other = info.create();
    const std::string value = field.type->write(field.in(static_cast<void*>(fresh.get()))).write();
    if (!field.type->name.starts_with("one of ")) return value;
    std::istringstream names(field.type->name.substr(7));
    for (std::string name; names >> name;) {
        void* tried = field.in(static_cast<void*>(other.get()));
        Reader lenient;
        field.type->read(tried, name, lenient);
        if (field.type->write(tried).write() == value) return name;
    }
    return value;
}

void printComponents() {
    for (const ClassInfo* info : ClassInfo::all()) {
        fmt::print("{}\n", info->name);
        for (const Field& field : info->fields.fields) {
            const std::string first = firstValue(*info, field);
            fmt::print("    {}: {}{}\n", field.name, field.type->name,
                       first == "null" ? "" : ", at first " + first);
        }
        for (const Operation& operation : info->fields.operations) {
            std::string takes;
            for (const FieldType* type : operation.takes) takes += (takes.empty() ? "" : ", ") + type->name;
            fmt::print("    {}({})\n", operation.name, takes);
        }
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
        checkThatAllIsUsed(app.settings().assets + "/../src");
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
    return explain("usage: tools/assets [--components]\n", count, arguments);
}
