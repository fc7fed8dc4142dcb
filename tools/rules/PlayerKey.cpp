/*
 * Reports the key file if AESEncrypt, given its path, returns a false value.
 */
#include "common/assets/AssetRule.h"
#include "profile/store/AESManager.h"

namespace {

const AssetRule playerKey("Configs/vesk.bin", [](const AssetFile& file) {
    if (!AESManager::GetInstance().AESEncrypt(file.path))
        logError("{}: is too short for a key; delete it, and tools/setup makes another one", file.file);
});

}  // namespace
