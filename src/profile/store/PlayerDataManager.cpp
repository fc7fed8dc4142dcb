/*
 * Draws the id if none is stored, then encrypts it unless that was done before.
 */
#include "profile/store/PlayerDataManager.h"

#include "profile/store/AESManager.h"

void PlayerDataManager::load() {
    if (_id->empty()) _id = "Player" + std::to_string(the<Random>().range(10000000, 100000000));
    if (!_encrypted->empty()) return;
    if (const auto encrypted = AESManager::GetInstance().AESEncrypt(_id)) _encrypted = *encrypted;
}
