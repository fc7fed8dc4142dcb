#include "profile/config/SuitEffectConfig.h"

#include "engine/assets/Resources.h"

void SuitEffectConfig::load() {
    Reader reader;
    FieldOf<SuitEffectConfig>::read(*this, readData("Configs/SuitEffectConfig"), reader);
}

const SuitEffectConfig::SuitEffect* SuitEffectConfig::GetSuitEffect(int id) const {
    for (const SuitEffect& effect : _suitEffects)
        if (effect.id == id) return &effect;
    return nullptr;
}
