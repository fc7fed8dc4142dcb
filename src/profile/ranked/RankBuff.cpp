#include "profile/ranked/RankBuff.h"

#include "engine/store/Records.h"
#include "engine/time/WallClock.h"
#include "profile/common/restsUntil.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/SystemConfig.h"

namespace Rank {

namespace {

const SystemConfig& system() {
    return ConfigsManager::getInstance().GetSystemConfig();
}

}  // namespace

std::unique_ptr<RankBuff> RankBuff::newBuffByType(RankBuffType buffType) {
    if (Global::RankConfig::RANK_BUFF_COUNT_TYPE == RankBuffCountType::Count)
        return std::make_unique<RankBuffCount>(buffType, 0);
    return std::make_unique<RankBuffTime>(buffType, system().rankBuffMaxTime);
}

std::unique_ptr<RankBuff> RankBuff::parse(const std::string& stored) {
    bool readable = false;
    const auto data = fromJson<RankBuffSaveData>(stored, &readable);
    if (!readable) return nullptr;
    if (data.countType == RankBuffCountType::Count)
        return std::make_unique<RankBuffCount>(data.buffType, data.count);
    return std::make_unique<RankBuffTime>(data.buffType, system().rankBuffMaxTime,
                                          DateTime::parse(data.time).value_or(DateTime()));
}

void RankBuffTime::Activate() {
    _startTime = the<WallClock>().local();
}

bool RankBuffTime::MendTime() {
    const DateTime before = _startTime;
    return restsUntil(_startTime, the<WallClock>().local()) != before;
}

double RankBuffTime::passed() const {
    return std::nearbyint(the<WallClock>().local().secondsSince(_startTime));
}

bool RankBuffTime::Over() const {
    return _startTime == DateTime() || passed() > _maxMin * 60.0;
}

// The second that has begun counts as gone.
int RankBuffTime::Left() const {
    return Over() ? 0 : static_cast<int>(std::clamp(_maxMin * 60.0 - passed() - 1, 0.0, _maxMin * 60.0));
}

std::string RankBuffTime::SaveData() const {
    return toJson(RankBuffSaveData{GetBuffType(), GetBuffCountType(), 0, _startTime.text()});
}

void RankBuffCount::Activate() {
    _count = system().rankBuffMaxCount;
}

std::string RankBuffCount::SaveData() const {
    return toJson(RankBuffSaveData{GetBuffType(), GetBuffCountType(), _count, {}});
}

}  // namespace Rank
