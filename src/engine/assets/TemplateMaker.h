#pragma once
#include "engine/object/Object.h"

#include <memory>

namespace engine {

// Makes the templates below a folder that has no files: those that follow from others by a rule. Whoever asks
// for their path gets them like any other. One stands in the .cpp file of the code that knows the rule:
//
//     const TemplateMaker maker("Prefabs/NetworkMap/", [](const std::string& path) { return ...; });
class TemplateMaker {
public:
    using Make = std::unique_ptr<Object> (*)(const std::string& path);
    TemplateMaker(const char* folder, Make make);
    static std::unique_ptr<Object> make(const std::string& path);  // nothing when no rule knows the path
};

}  // namespace engine
