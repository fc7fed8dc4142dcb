#pragma once
#include "engine/assets/Resources.h"
#include "engine/assets/TemplateLoader.h"
#include "profile/config/AvatarConfig.h"
#include "profile/config/ChapterConfig.h"
#include "profile/config/MapConfig.h"
#include "profile/config/WeaponConfig.h"

#include <optional>

// The tables that designers tune, each a file in "Configs/" with the name of its class. A table is read when it is
// first asked for, and never changes while the game runs. Mistakes in it are logged with file and line.
class ConfigsManager {
public:
    static ConfigsManager& getInstance() { return the<ConfigsManager>(); }

    const WeaponConfig& GetWeaponConfig() { return table(_weaponConfig, "Configs/WeaponConfig"); }
    const MapConfig& GetMapConfig() { return table(_mapConfig, "Configs/MapConfig"); }
    const AvatarConfig& GetAvatarConfig() { return table(_avatarConfig, "Configs/AvatarConfig"); }
    const ChapterConfig& GetChapterConfig() { return table(_chapterConfig, "Configs/ChapterConfig"); }

private:
    struct Mistakes : Reader {
        void mistake(const Value& at, const std::string& what) override { reportMistake(at, what); }
    };
    template <class T> static const T& table(std::optional<T>& known, const char* path) {
        if (known) return *known;
        Mistakes mistakes;
        FieldOf<T>::read(known.emplace(), readData(path), mistakes);
        return *known;
    }

    std::optional<WeaponConfig> _weaponConfig;
    std::optional<MapConfig> _mapConfig;
    std::optional<AvatarConfig> _avatarConfig;
    std::optional<ChapterConfig> _chapterConfig;
};
