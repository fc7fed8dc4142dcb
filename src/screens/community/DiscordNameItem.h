#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

// A strip at the foot of a weapon's cell, through which run the names of the club members who thought of it.
class DiscordNameItem : public Component {
public:
    // The table's names, which stand between "|", with something else between them.
    static std::string parted(const std::string& credit, const char* by);

    void describe(Fields& f) override;
    void OnShow(const std::string& credit);
    void OnHide();

private:
    Ref<Rect> _transName, _transSelf;
    Ref<Text> _txtName;
    Vec2 _startPos{100, 0};
};
