#pragma once
#include "engine/prelude.h"

#include "engine/widgets/DropDown.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "screens/showcase/PlayerSpine.h"

#include <functional>

struct TeamPlayerData;

// One of the four places on the page of team battles: its fighter in the colour of his team, a menu of who
// holds the place, and a button that moves him to the next team. Both are kept at once. The one who stands
// behind is drawn darker, and has no menu.
class TeamBattlePlayerUI : public Component {
public:
    void describe(Fields& f) override;

    void SetData(const TeamPlayerData& place);  // all of it, with suit and weapon
    void SetGrayState(bool isGray);
    ::PlayerSpine& PlayerSpine() const { return *_playerSpine; }

    void OnTeamButtonClick();
    void OnPlayerTypeClick();
    void OnPointerDown();

    int uiPlayerIndex = 0;
    // Hears the place that the new holder has come from, or -1.
    std::function<void(int)> OnPlayerTypeChanged;
    std::function<void()> OnTeamChanged;

private:
    void ChangePlayerType(int playerType);
    void SetNoneState(bool isNone);
    void UpdateTeamColor(int teamID);
    void updateSkinColor(int teamID);

    Ref<::PlayerSpine> _playerSpine;
    Ref<Image> _imgTeam;
    Ref<Text> _txtTeam;
    Ref<DropDown> _typeDropdown;
    Ref<Text> _txtType;    // instead of the menu
    Ref<Object> _objType;  // what it stands on
    bool isGray = false, isNone = false;
    int cacheTeamID = 0;
};
