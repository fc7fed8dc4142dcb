#include "common/fights/Fight.h"

#include "engine/physics/Joint.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "neighbours/Neighbours.h"

#include <algorithm>
#include <cmath>

namespace {

// Whoever is farther away has slipped through something.
constexpr float left = -30, right = 35, bottom = -40, ceiling = 80;

// Looks after one fighter in every step and names what must never happen.
class Watch {
public:
    Watch(const PlayerRoot& fighter, std::string who, FightResult& result)
        : _fighter(fighter), _who(std::move(who)), _result(result),
          _hinges(fighter.object().allBelow<HingeJoint>()), _bodies(fighter.object().allBelow<Body>()),
          _openSteps(_hinges.size()) {}

    void step(float seconds) {
        _seconds = seconds;
        for (const Body* body : _bodies) {
            const Vec2 at = body->position();
            if (!std::isfinite(at.x + at.y + body->rotation()))
                complain(body->object().name() + " is nowhere");
            else if (at.x < left || at.x > right || at.y < bottom || at.y > ceiling)
                complain(fmt::format("{} has left the arena at {:.1f}, {:.1f}", body->object().name(), at.x,
                                     at.y));
        }
        const bool isSeen =
            _fighter.tranHead->get<Collider>()->isEnabled();  // else he is held as he was, open or not
        for (size_t i = 0; i < _hinges.size() && isSeen; ++i) {
            const float gap = _hinges[i]->gap();
            _result.widestGap = std::max(_result.widestGap, gap);
            _openSteps[i] = gap > 0.05f ? _openSteps[i] + 1 : 0;
            if (gap > 0.3f) complain("the hinge of " + _hinges[i]->object().name() + " is torn open");
            if (_openSteps[i] > 10) complain("the hinge of " + _hinges[i]->object().name() + " stays open");
        }
        lookWhetherStuck();
    }

private:
    void lookWhetherStuck() {
        const PlayerDirection& driver = *_fighter.playerDirection;
        const bool wants = driver.PauseCherche > 0 && std::abs(driver.direction.x) > 0.5f;
        const Vec2 at = _fighter.corpsDeAutreStick->position();
        if (distance(at, _lastPlace) > 0.3f) {
            _lastPlace = at;
            _stuckSteps = 0;
        } else if (wants && ++_stuckSteps > 500) complain("stuck");
    }

    void complain(const std::string& what) {
        if (std::find(_known.begin(), _known.end(), what) != _known.end()) return;
        _known.push_back(what);
        _result.wrong.push_back(fmt::format("{}: {} ({:.2f} s)", _who, what, _seconds));
    }

    const PlayerRoot& _fighter;
    std::string _who;
    FightResult& _result;
    std::vector<HingeJoint*> _hinges;
    std::vector<Body*> _bodies;
    std::vector<int> _openSteps;
    std::vector<std::string> _known;
    Vec2 _lastPlace;
    int _stuckSteps = 0;
    float _seconds = 0;
};

}  // namespace

FightResult fight(const FightSettings& settings) {
    ComputerDuel duel(settings);
    const GameManager& match = duel.match();
    FightResult result;
    result.map = match.map;
    result.weapons = {analytics().currentWeapon, analytics().currentWeaponR};
    std::vector<Watch> watches;
    for (const size_t i : {0, 1})
        watches.emplace_back(duel.fighter(i), fmt::format("fighter {}", i + 1), result);
    std::array<float, 2> health{1, 1};
    for (int steps = 1; !match.IsGameEnd && result.seconds < settings.longest; ++steps) {
        duel.step();
        result.seconds = static_cast<float>(steps) * Clock::step;
        for (const size_t i : {0, 1}) {
            if (duel.fighter(i).object().isShown()) watches[i].step(result.seconds);
            const float now = duel.fighter(i).barre->Hp;
            if (now < health[i]) {
                ++result.hits[1 - i];
                result.damage[1 - i] += health[i] - now;
            }
            health[i] = now;
        }
    }
    if (match.IsGameEnd) result.winner = match.isLeftWin ? 1 : 2;
    return result;
}
