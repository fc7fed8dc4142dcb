#include "profile/config/SuitEffectConfig.h"

#include "profile/config/Rows.h"

const SuitEffectConfig::SuitEffect* SuitEffectConfig::GetSuitEffect(int id) const {
    return rowWith(_suitEffects, &SuitEffect::id, id);
}
