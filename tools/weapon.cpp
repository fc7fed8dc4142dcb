// Films a weapon at work, without a display, and tells what is heard of it.
#include "common/fights/DuelStarter.h"
#include "common/fights/skipControlQuestions.h"
#include "common/running/Film.h"
#include "common/running/explain.h"
#include "engine/assets/Resources.h"
#include "engine/object/World.h"
#include "engine/sound/Sounds.h"
#include "engine/time/Calls.h"
#include "engine/widgets/Input.h"
#include "match/fighter/BaseAbnormalState.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerRoot.h"
#include "match/state/GameManager.h"
#include "match/weapons/NewWeaponBase.h"
#include "match/weapons/NewWeaponManager.h"
#include "profile/store/UserDataManager.h"
#include "weapons/effect/DuelDisk.h"

#include <cstdlib>
#include <map>

using Game::NewWeaponManager;

namespace {

constexpr const char* usage =
    R"(usage: tools/weapon ID|TEMPLATE FILE.png SECONDS ... [--OPTION NUMBER ...]

Gives the weapon to player 1 in a duel and takes a picture after each of these seconds. His enemy stands still with a bat. He himself stands too,
but for a short walk before each use: he pushes his stick and lets it go at 2.2, 4.4, 6.6 ... seconds, which uses the skill when it is ready.
Prints when each sound was heard, and how loud it was in the mix.

  --distance 9   units between the two at the start
  --map 1
  --colour 6     his, by its number among the suits' colours
  --kind 0       the skill, dish or creature that is drawn each time; without it, chance decides
  --every 2.2    seconds from one use to the next
  --walk 0.4     seconds for which he pushes the stick before each; as long as --every, and he never stands
  --aim 0        degrees, in steps of 45: 0 is to the right, 90 up
  --disarm 0     the second at which he loses it for two seconds; 0: never
)";

constexpr int bat = 8;
constexpr float frameTime = 1 / 60.0f;
constexpr double letGoFor = 0.1;  // seconds, at least

using Options = std::map<std::string, double, std::less<>>;
struct Wishes {
    std::string weapon, file;
    std::vector<double> seconds;
    Options options{{"--distance", 9}, {"--map", 1},    {"--colour", 6}, {"--kind", -1},
                    {"--every", 2.2},  {"--walk", 0.4}, {"--aim", 0},    {"--disarm", 0}};
    int whole(const char* option) const { return static_cast<int>(options.at(option)); }
};

std::optional<Wishes> read(int count, char** arguments) {
    if (count < 4) return {};
    Wishes wishes;
    wishes.weapon = arguments[1];
    wishes.file = arguments[2];
    for (int i = 3; i < count; ++i) {
        const std::string word = arguments[i];
        if (!word.starts_with("--")) wishes.seconds.push_back(std::atof(arguments[i]));
        else if (wishes.options.contains(word) && ++i < count) wishes.options[word] = std::atof(arguments[i]);
        else return {};
    }
    if (wishes.seconds.empty() || wishes.options["--every"] <= letGoFor) return {};
    return wishes;
}

void prepareDuel(App& app, const Wishes& wishes) {
    the<World>().load("Main");
    app.frame(0);
    Duel::FunPatternDuelData& chosen = UserDataManager::GetInstance().settingSaveData->twoPlayerFunDuelData;
    chosen.map = wishes.whole("--map");
    chosen.player1Suit.skinIndex = wishes.whole("--colour");
    chosen.player1Weapon = chosen.player2Weapon = bat;
    skipControlQuestions();
    startDuel(Duel::DuelType::Two);
    app.frame(0);
    while (GameManager::Instance()->IsGameReadying) app.frame(frameTime);
}

const std::vector<Ref<PlayerRoot>>& fighters() {
    return the<World>().find("Game MANAGER")->get<GamingPlayerManager>()->playerRoots;
}

void placeApart(float distance) {
    Body &left = *fighters().at(0)->corpsDeAutreStick, &right = *fighters().at(1)->corpsDeAutreStick;
    const float closer = (right.position().x - left.position().x - distance) / 2;
    left.teleportGroup({closer, 0});
    right.teleportGroup({-closer, 0});
}

bool arm(const Wishes& wishes) {
    const int id = std::atoi(wishes.weapon.c_str());
    const std::string path = id != 0 ? NewWeaponManager::templateOf(id) : wishes.weapon;
    const Object* made = path.empty() ? nullptr : resources().prefab(path);
    if (!made || !made->get<Game::NewWeaponBase>()) return false;
    const Suit& suit = GameManager::Instance()->player1Suit;
    auto* weapon = static_cast<Game::NewWeaponBase*>(NewWeaponManager::instance().handOut(path, 1, {}));
    weapon->SetWeaponColor(suit.getSkinColor(), suit.skinIndex);
    if (wishes.whole("--kind") < 0) return true;
    weapon->alwaysDraw(wishes.whole("--kind"));
    if (auto* cookbook = dynamic_cast<Game::DuelDisk*>(weapon)) cookbook->DrawCard();  // it has drawn already
    return true;
}

std::string pushes(const Wishes& wishes) {
    const Vec2 aim = Vec2(1, 0).rotated(static_cast<float>(wishes.options.at("--aim")));
    std::string keys;
    if (std::abs(aim.x) > 0.4f) keys += aim.x > 0 ? 'D' : 'A';
    if (std::abs(aim.y) > 0.4f) keys += aim.y > 0 ? 'W' : 'S';
    const double every = wishes.options.at("--every"),
                 walk = std::min(wishes.options.at("--walk"), every - letGoFor);
    std::string script;
    for (double use = every; use - walk < wishes.seconds.back(); use += every) {
        for (const char key : keys) script += fmt::format("{} press {}\n", use - walk, key);
        for (const char key : keys) script += fmt::format("{} release {}\n", use, key);
    }
    return script;
}

void disarmAfter(float seconds) {
    PlayerRoot& him = *fighters().at(0);
    after(seconds, &him, [&him] { him.abnormalState->EnterAbnormalState(AbnormalType::Disarm, 2); });
}

void tellSounds(double start) {
    the<Sounds>().asked = [start](const Sounds::Played& sound, bool isHeard) {
        if (isHeard)
            fmt::print("{:6.2f} s  {:4.2f}  {}\n", the<Clock>().seconds() - start,
                       sound.volume * the<Sounds>().level(*sound.sound), sound.sound->name());
    };
}

}  // namespace

int main(int count, char** arguments) {
    const std::optional<Wishes> wishes = read(count, arguments);
    if (!wishes) return explain(usage, count, arguments);
    App app({.assets = assetsOfProgram()});
    Film film(1280, 720);
    prepareDuel(app, *wishes);
    placeApart(static_cast<float>(wishes->options.at("--distance")));
    if (!arm(*wishes)) return explain(usage, count, arguments);
    the<Input>().play(pushes(*wishes));
    film.start = the<Clock>().seconds();
    if (const double second = wishes->options.at("--disarm"); second > 0)
        disarmAfter(static_cast<float>(second));
    tellSounds(film.start);
    for (const double second : wishes->seconds) {
        while (the<Clock>().seconds() < film.start + second) app.frame(frameTime);
        film.take();
    }
    return film.save(wishes->file) ? 0 : 1;
}
