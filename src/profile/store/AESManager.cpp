#include "profile/store/AESManager.h"

#include "engine/assets/Resources.h"

std::string AESManager::material() {
    const std::string* const file = resources().bytes("Configs/vesk");
    return file ? *file : std::string();
}
