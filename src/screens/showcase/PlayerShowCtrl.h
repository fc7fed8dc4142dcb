#pragma once
#include "engine/prelude.h"

#include "engine/widgets/DropDown.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextField.h"
#include "screens/showcase/PlayerSpine.h"

#include <functional>

struct Suit;

namespace UI::MainUI {

enum class PlayerType { Player1, Player2, AI, NetworkOther };

// A fighter on the page of a mode, with what belongs to whoever steers him: a human's name, which is kept at
// once, how well the computer fights, or the name of the player on the other phone. The template is
// "Prefabs/UI/PlayerShow".
class PlayerShowCtrl : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void firstRun() override;

    void setPlayerType(PlayerType type);
    PlayerType playerType = PlayerType::Player1;
    // The fighter as a record holds him; suit and weapon 0 are surprises. What is new to him he tries out.
    void show(const Suit& suit, int weapon);
    void wear(const Suit& suit);
    void hold(int weapon);
    ::PlayerSpine& PlayerSpine() const { return *_playerSpine; }
    void setSkinColorChanged(std::function<void(int)> handler);

    // ---- the computer
    void updateAiLevel(int aiLevel);  // 1 to 9
    int getAiLevel() const { return _aiLevel; }
    std::function<void(int)> onAiLevelChanged;

    // ---- names
    void SetNetworkName(const std::string& playerName);
    std::function<void(std::string)> OnNameChanged;

private:
    void arrange();
    void showName();
    void changeAiLevel();
    void inputNameChange();
    void inputNameEnd();

    Ref<DropDown> dropdownAI;
    Ref<TextField> playerName;
    Ref<Object> _objNetworkName;
    Ref<Text> _txtNetworkName;
    Ref<::PlayerSpine> _playerSpine;
    int _aiLevel = 4;
    int _worn = -1, _held = -1;
};

}  // namespace UI::MainUI
