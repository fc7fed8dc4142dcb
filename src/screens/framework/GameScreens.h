#pragma once
#include "neighbours/Screens.h"

// The game's dialogs and views, as the profile and the match ask for them.
class GameScreens : public Screens {
public:
    void ShowNotices(const std::string& localiztionKey, const std::string& defaultValue,
                     const std::vector<Value>& paramList) override;
    void ShowOffline() override;
    void OpenLevelPassView(int showType, int showID, Done closeCallback) override;
    Object* OnShow(const std::string& path, Object* parent) override;
};
