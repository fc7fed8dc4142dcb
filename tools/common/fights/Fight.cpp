#include "common/fights/Fight.h"

#include "common/fights/RiseWatch.h"
#include "common/fights/UseWatch.h"
#include "common/running/onAllCores.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/state/TeamBattleManager.h"

#include <algorithm>
#include <deque>

namespace {

constexpr float withoutDamage = 30, readyAtMost = 10;  // seconds
constexpr float betweenBlows = 30;                     // seconds; after longer nobody is fighting any more

// One round, from right after its set-up.
class Round {
public:
    Round(ComputerDuel& duel, const FightSettings& settings) : _duel(duel), _settings(settings) {
        _result.settings = settings;
        _result.round = duel.match().round;
        _result.map = duel.match().map;
        for (size_t i = 0; i < settings.fighters; ++i) {
            _result.weapons.push_back(duel.weapon(i));
            _watches.emplace_back(duel.fighter(i), _result);
            _rises.emplace_back(duel.fighter(i));
            _holds.emplace_back(duel.fighter(i));
            if (!settings.isTeamBattle()) _uses.emplace_back(duel.fighter(i), duel.fighter(1 - i));
        }
        _result.hits.resize(settings.fighters);
        _result.damage.resize(settings.fighters);
    }

    FightResult play() {
        const GameManager& match = _duel.match();
        for (float waited = 0; match.IsGameReadying && waited < readyAtMost; waited += Clock::step) step(-1);
        for (FighterWatch& watch : _watches) watch.atGo();
        for (int steps = 1; !match.IsGameEnd && mayGoOn(); ++steps) {
            _result.seconds = static_cast<float>(steps) * Clock::step;
            step(_result.seconds);
            countBlows();
        }
        _result.ended = match.IsGameEnd;
        if (_result.ended) _result.winner = winner();
        else if (!_settings.switches.noDamage) _result.wrong.push_back("no end" + whereTheyAre());
        _result.handling = _duel.handling();
        lookWhomTheMapHeld();
        for (const UseWatch& skill : _uses) _result.uses.push_back(skill.uses());
        return _result;
    }

private:
    // Who still fights when the time is up gets as much again: that round is slow, and not without an end.
    bool mayGoOn() const {
        const float now = _result.seconds;
        if (_settings.switches.noDamage) return now < withoutDamage;
        return now < _settings.longest || (now < 2 * _settings.longest && now < _lastBlow + betweenBlows);
    }

    void step(float seconds) {
        _duel.step();
        for (size_t i = 0; i < _watches.size(); ++i) {
            const PlayerRoot& fighter = _duel.fighter(i);
            if (fighter.object().isShown()) {
                _watches[i].step(seconds);
                if (seconds >= 0) _holds[i].step();
                lookWhetherHeFliesByHimself(i);
            } else if (!std::exchange(_isOut[i], true)) _result.byFall = fighter.barre->Hp > 0;
        }
    }

    void lookWhetherHeFliesByHimself(size_t i) {
        const float height = _rises[i].flungBy();
        if (height <= 0) return;
        ++_result.flights;
        _result.wrong.push_back(
            fmt::format("fighter {}: flings himself {:.1f} units up, with weapon {} ({:.2f} s)", i + 1,
                        height, _result.weapons[i], _result.seconds));
    }

    void lookWhomTheMapHeld() {
        for (size_t i = 0; i < _holds.size(); ++i) {
            const MapWatch::Held& held = _result.held.emplace_back(_holds[i].held());
            if (held.isTooLong())
                _result.wrong.push_back(
                    fmt::format("fighter {}: the map holds him for {:.0f} % of the time, {:.1f} s on end",
                                i + 1, 100 * held.share(), static_cast<float>(held.longest) * Clock::step));
        }
    }

    void countBlows() {
        for (UseWatch& skill : _uses) skill.step();
        for (size_t i = 0; i < _watches.size(); ++i) {
            const float now = _duel.fighter(i).barre->Hp, lost = std::exchange(_health[i], now) - now;
            if (lost <= 0) continue;
            _lastBlow = _result.seconds;
            const size_t whose = _settings.isTeamBattle() ? i : 1 - i;
            ++_result.hits[whose];
            _result.damage[whose] += lost;
        }
    }

    int winner() const {
        if (!_settings.isTeamBattle()) return _duel.match().isLeftWin ? 1 : 2;
        const TeamBattleManager& teams = TeamBattleManager::GetInstance();
        return teams.surviveTeamPlayer.empty() ? 0 : teams.victoryTeamID + 1;
    }

    std::string whereTheyAre() const {
        std::string text;
        for (size_t i = 0; i < _watches.size(); ++i) {
            const Vec2 at = _duel.fighter(i).corpsDeAutreStick->position();
            if (!_isOut[i]) text += fmt::format("; fighter {} is at {:.1f}, {:.1f}", i + 1, at.x, at.y);
        }
        return text;
    }

    ComputerDuel& _duel;
    const FightSettings& _settings;
    FightResult _result;
    std::vector<FighterWatch> _watches;
    std::vector<RiseWatch> _rises;
    std::vector<MapWatch> _holds;
    std::deque<UseWatch> _uses;
    std::array<float, 4> _health{1, 1, 1, 1};
    std::array<bool, 4> _isOut{};
    float _lastBlow = 0;  // seconds
};

// Warnings and errors of this thread, while it lives.
struct Logged {
    Logged() {
        setLogListener([this](LogLevel level, const std::string& text) {
            if (level != LogLevel::info && std::find(lines.begin(), lines.end(), text) == lines.end())
                lines.push_back(text);
        });
    }
    ~Logged() { setLogListener({}); }
    std::vector<std::string> lines;
};

}  // namespace

std::vector<FightResult> fight(const FightSettings& settings) {
    Logged log;
    ComputerDuel duel(settings, ComputerDuel::Until::setUp);
    std::vector<FightResult> rounds;
    for (;; duel.goOn()) {
        FightResult& round = rounds.emplace_back(Round(duel, settings).play());
        for (std::string& line : std::exchange(log.lines, {})) round.wrong.push_back(std::move(line));
        if (!round.ended || static_cast<int>(rounds.size()) >= settings.rounds) return rounds;
    }
}

std::vector<FightResult> fight(const std::vector<FightSettings>& scenes) {
    std::vector<std::vector<FightResult>> played(scenes.size());
    onAllCores(scenes.size(), [&](size_t scene) { played[scene] = fight(scenes[scene]); });
    std::vector<FightResult> rounds;
    for (const std::vector<FightResult>& scene : played)
        rounds.insert(rounds.end(), scene.begin(), scene.end());
    return rounds;
}
