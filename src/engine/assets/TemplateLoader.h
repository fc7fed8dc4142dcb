#pragma once
#include "engine/object/Object.h"

#include <memory>

namespace engine {

// Turns a template file into the tree that is copied from then on. docs/assets.md describes the format.
// Mistakes are logged with file and line; the rest of the file still counts, and what is missing is seen as a
// loud square.
class TemplateLoader {
public:
    // Nothing when there is no such file.
    static std::unique_ptr<Object> load(const std::string& path);
    static std::unique_ptr<Object> standIn();
    static inline void (*showAsStandIn)(Object&) = nullptr;  // set by who can draw
    // What a file says once everything it builds on is put together.
    static Value merged(const std::string& path);

private:
    struct Pending;
    struct Scope;
    class Reading;
    void build(Object& object, const Value& data);
    Object& addChild(Object& object);
    void addStandIn(Object& object);
    void addComponent(Object& object, const std::string& key, const Value& data);
    void resolve();

    std::vector<Pending> _pending;
    std::vector<const Object*> _scopes;  // objects that a file of their own describes: paths start there
};

void reportMistake(const Value& at, const std::string& what);

}  // namespace engine
