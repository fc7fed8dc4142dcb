#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"

class LevelPassRewardItem;
enum class LevelPassType;

// One reward on a card of the season pass: its picture and name, a lock while it waits for videos, and a
// stamp once it was taken.
class LevelPassSubItem : public Component {
public:
    void describe(Fields& f) override;
    void InitItem(int level, bool isAdvanced, LevelPassType type, int index);
    void SetReceivedState(bool isReceived) { _transReceived->show(isReceived); }
    void OnActiveAdvanced();  // another video was watched

private:
    Color groundOf(LevelPassType type, int index) const;

    Ref<LevelPassRewardItem> _prize;
    Ref<Image> _imgBG;
    Ref<Object> _objLock, _transReceived;
    Color _nomalColor, _advancedColor;  // of all but weapons, which have that of their quality

    int _level = 0;
    bool _isAdvanced = false;
};
