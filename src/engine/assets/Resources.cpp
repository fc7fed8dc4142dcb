#include "engine/assets/Resources.h"

#include "engine/App.h"
#include "engine/assets/TemplateLoader.h"
#include "engine/assets/TemplateMaker.h"
#include "engine/base/Log.h"

#include <SDL2/SDL_filesystem.h>

#include <filesystem>
#include <fstream>
#include <mutex>
#include <set>
#include <sstream>

namespace engine {

namespace {

// Values remember their file by a text that must never go away.
const char* lastingName(const std::string& file) {
    static std::mutex guard;
    static std::set<std::string> names;
    const std::scoped_lock lock(guard);
    return names.insert(file).first->c_str();
}

struct Text : Asset {
    explicit Text(std::string content) : content(std::move(content)) {}
    std::string content;
    static std::unique_ptr<Text> read(const std::string& path,
                                      std::initializer_list<const char*> extensions) {
        std::unique_ptr<std::string> content = readFile(resources().file(path, extensions));
        return content ? std::make_unique<Text>(std::move(*content)) : nullptr;
    }
    static std::unique_ptr<Text> load(const std::string& path) {
        return read(path, {".txt", ".json", ".tsv"});
    }
};

struct Bytes : Text {
    using Text::Text;
    static std::unique_ptr<Bytes> load(const std::string& path) {
        std::unique_ptr<std::string> content = readFile(resources().file(path, {".bin"}));
        return content ? std::make_unique<Bytes>(std::move(*content)) : nullptr;
    }
};

}  // namespace

Resources& resources() {
    return the<Resources>();
}

Resources::~Resources() = default;

std::string Resources::file(const std::string& path, std::initializer_list<const char*> extensions) const {
    if (path.empty() || path.front() == '/' || path.find("..") != path.npos) return {};
    for (const char* extension : extensions) {
        const std::string full = App::current().settings().assets + "/" + path + extension;
        std::error_code ignored;
        if (std::filesystem::is_regular_file(full, ignored)) return full;
    }
    return {};
}

Object* Resources::prefab(const std::string& path) {
    const auto known = _prefabs.find(path);
    if (known != _prefabs.end()) return known->second.get();
    std::unique_ptr<Object> made = TemplateLoader::load(path);
    if (!made) made = TemplateMaker::make(path);
    return (_prefabs[path] = std::move(made)).get();
}

Object* Resources::standIn() {
    std::unique_ptr<Object>& made = _prefabs[""];  // no template has this path
    if (!made) made = TemplateLoader::standIn();
    return made.get();
}

const std::string* Resources::text(const std::string& path) {
    const Text* t = get<Text>(path);
    return t ? &t->content : nullptr;
}

const std::string* Resources::bytes(const std::string& path) {
    const Bytes* b = get<Bytes>(path);
    return b ? &b->content : nullptr;
}

std::string assetsOfProgram() {
    char* own = SDL_GetBasePath();
    std::filesystem::path folder = own ? own : ".";
    SDL_free(own);
    std::error_code ignored;
    while (!std::filesystem::is_directory(folder / "assets", ignored) && folder.has_relative_path())
        folder = folder.parent_path();
    const std::filesystem::path assets = folder / "assets", here = std::filesystem::current_path(ignored);
    // The folder that the game was started in may be gone.
    return (ignored ? assets : std::filesystem::proximate(assets, here, ignored)).generic_string();
}

std::unique_ptr<std::string> readFile(const std::string& file) {
    if (file.empty()) return nullptr;
    std::ifstream in(file, std::ios::binary);
    if (!in) return nullptr;
    std::ostringstream content;
    content << in.rdbuf();
    return std::make_unique<std::string>(std::move(content).str());
}

Value readData(const std::string& path) {
    const std::string file = resources().file(path, {".json"});
    const std::unique_ptr<std::string> text = readFile(file);
    if (!text) {
        logError("there is no data file \"{}\"", path);
        return {};
    }
    std::string mistake;
    Value value = Value::parse(*text, &mistake, lastingName(file));
    if (!mistake.empty()) logError("{}", mistake);
    return value;
}

}  // namespace engine
