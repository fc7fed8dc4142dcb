#pragma once
#include "engine/object/Fields.h"

#include <memory>
#include <typeindex>
#include <unordered_map>

// Everything the game loads by path: pictures, sounds, templates, tables, texts. Paths are relative to the
// assets folder and have no extension: "Pictures/bat", "Prefabs/UI/Setting Layer". Asking twice gives the
// same thing, and it stays until the game ends. What is missing, or is of another kind, reads as nothing; the
// game's code takes that without an error. When a template names something that is missing, the log says so
// with file and line, and a visible stand-in takes its place.
namespace engine {

class Asset {
public:
    virtual ~Asset() = default;
    const std::string& path() const { return _path; }

private:
    friend class Resources;
    std::string _path;
};

class Resources {
public:
    // A is an asset class with `static std::unique_ptr<A> load(const std::string& path)`, which answers
    // nothing when there is no such file, and `static const A* standIn()`, which may be nothing.
    template <class A> const A* get(const std::string& path) {
        const auto key = std::make_pair(std::type_index(typeid(A)), path);
        const auto known = _assets.find(key);
        if (known != _assets.end()) return static_cast<const A*>(known->second.get());
        std::shared_ptr<A> asset = A::load(path);
        if (asset) static_cast<Asset&>(*asset)._path = path;
        const A* it = asset.get();
        _assets.emplace(key, std::move(asset));
        return it;
    }

    Object* prefab(const std::string& path);  // a template; read-only, instantiate it
    Object* standIn();                        // in place of a template that another one names in vain
    const std::string* text(const std::string& path);   // .txt or .json, as it stands
    const std::string* bytes(const std::string& path);  // .bin

    // The file behind a path, trying these extensions in turn; empty when there is none. Paths can't leave
    // the assets folder.
    std::string file(const std::string& path, std::initializer_list<const char*> extensions) const;

    ~Resources();

private:
    struct Hash {
        size_t operator()(const std::pair<std::type_index, std::string>& k) const {
            return k.first.hash_code() * 31 + std::hash<std::string>()(k.second);
        }
    };
    std::unordered_map<std::pair<std::type_index, std::string>, std::shared_ptr<Asset>, Hash> _assets;
    std::unordered_map<std::string, std::unique_ptr<Object>> _prefabs;
};

// The assets that belong to the running program: beside it, or in a folder further up.
std::string assetsOfProgram();
// The whole file, or nothing when it can't be read.
std::unique_ptr<std::string> readFile(const std::string& file);
// A data file of the assets, "Settings/style" for assets/Settings/style.json. What is missing or broken is
// logged, and empty.
Value readData(const std::string& path);

// The running game's resources; so that a header need not know the App.
Resources& resources();

template <class A> requires std::is_base_of_v<Asset, A> struct FieldOf<const A*> : PlainField<const A*> {
    static std::string name() { return std::string("path of a ") + A::kind; }
    static void read(const A*& f, const Value& v, Reader& r) {
        f = nullptr;
        if (v.isNothing() || (v.isText() && v.asText().empty())) return;
        if (!v.isText()) return r.mistake(v, name() + " belongs here, not " + v.kind());
        f = resources().get<A>(v.asText());
        if (f) return;
        r.mistake(v, std::string("there is no ") + A::kind + " \"" + v.asText() + "\"");
        f = A::standIn();
    }
    static Value write(const A* const& f) { return f ? Value(f->path()) : Value(); }
};

}  // namespace engine
