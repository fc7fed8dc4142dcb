#include "engine/assets/TemplateMaker.h"

#include <vector>

namespace engine {

namespace {

struct Rule {
    std::string folder;
    TemplateMaker::Make make;
};

// Filled before main, read-only afterwards.
std::vector<Rule>& rules() {
    static std::vector<Rule> all;
    return all;
}

}  // namespace

TemplateMaker::TemplateMaker(const char* folder, Make make) {
    rules().push_back({folder, make});
}

std::unique_ptr<Object> TemplateMaker::make(const std::string& path) {
    for (const Rule& rule : rules())
        if (path.starts_with(rule.folder)) return rule.make(path);
    return nullptr;
}

}  // namespace engine
