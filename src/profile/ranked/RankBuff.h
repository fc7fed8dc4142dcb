#pragma once
#include "engine/prelude.h"
#include "engine/time/DateTime.h"
#include "profile/config/Global.h"

#include <algorithm>
#include <memory>

namespace Rank {

enum class RankBuffType {
    KratosGlory,  // wins bring more points
    KratosAegis   // losses cost none
};
using RankBuffCountType = Global::RankConfig::RankBuffCountType;

// How a buff is stored, as JSON.
struct RankBuffSaveData {
    RankBuffType buffType = RankBuffType::KratosGlory;
    RankBuffCountType countType = RankBuffCountType::Time;
    int count = 0;
    std::string time;

    void describe(Fields& f) {
        f("buffType", buffType)("countType", countType)("count", count)("time", time);
    }
};

// A help in ranked play that the player gets for a video. It lasts for some minutes or some battles, and can
// then be had again.
class RankBuff {
public:
    virtual ~RankBuff() = default;
    virtual void Activate() = 0;
    virtual void End() {}  // a ranked battle is over, whether or not the buff is active
    virtual bool Over() const = 0;
    virtual int Left() const = 0;  // seconds or battles; 0 also while it is not active
    virtual std::string SaveData() const = 0;
    virtual bool MendTime() { return false; }  // true when it has changed

    RankBuffType GetBuffType() const { return _buffType; }
    virtual RankBuffCountType GetBuffCountType() const = 0;

    static std::unique_ptr<RankBuff> newBuffByType(RankBuffType buffType);  // not active yet
    static std::unique_ptr<RankBuff> parse(const std::string& stored);      // nothing for what is no buff

protected:
    explicit RankBuff(RankBuffType buffType) : _buffType(buffType) {}

private:
    const RankBuffType _buffType;
};

// It goes on while the game is closed.
class RankBuffTime : public RankBuff {
public:
    RankBuffTime(RankBuffType buffType, int maxMin, DateTime startTime = {})
        : RankBuff(buffType), _maxMin(maxMin), _startTime(startTime) {}
    void Activate() override;
    bool Over() const override;
    int Left() const override;
    std::string SaveData() const override;
    bool MendTime() override;
    RankBuffCountType GetBuffCountType() const override { return RankBuffCountType::Time; }

private:
    double passed() const;  // whole seconds

    const int _maxMin;
    DateTime _startTime;  // on the player's clock
};

class RankBuffCount : public RankBuff {
public:
    RankBuffCount(RankBuffType buffType, int count) : RankBuff(buffType), _count(count) {}
    void Activate() override;
    void End() override { --_count; }
    bool Over() const override { return _count <= 0; }
    int Left() const override { return std::max(_count, 0); }
    std::string SaveData() const override;
    RankBuffCountType GetBuffCountType() const override { return RankBuffCountType::Count; }

private:
    int _count;  // battles left
};

}  // namespace Rank
