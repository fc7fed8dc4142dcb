#pragma once
#include "engine/prelude.h"

#include "engine/physics/Body.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Physics.h"

#include <string>

// Builds things for tests in a line each: their components as they would stand in a template.

inline void setFields(Component& c, const Value& fields) {
    struct Strict : Reader {
        void mistake(const Value&, const std::string& what) override { throw std::logic_error(what); }
    } reader;
    readFields(c.classInfo().fields, static_cast<void*>(&c), fields, reader);
}

inline Object& build(const std::string& name, Vec2 at, const std::string& components,
                     Object* parent = nullptr) {
    std::string mistake;
    const Value parts = Value::parse(components, &mistake);
    if (!mistake.empty()) throw std::logic_error(mistake);
    Object& made = Object::make(name, parent);
    made.hide();
    made.setPosition(at);
    for (const auto& [type, fields] : parts.asRecord()) setFields(made.add(*ClassInfo::find(type)), fields);
    made.show();
    return made;
}

inline Object& floorAt(float y, float width = 100) {
    Object& made =
        build("floor", {0, y - 0.5f}, fmt::format(R"({{"BoxCollider": {{"size": [{}, 1]}}}})", width));
    made.setTag("sol");
    return made;
}
