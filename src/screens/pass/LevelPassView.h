#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Rect.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Text.h"
#include "profile/config/ShopConfig.h"

#include <functional>
#include <vector>

enum class LevelPassType;
class LevelPassItem;

// The season pass: a strip with a card for each level, a bar along it that follows the player's grade, and
// the button whose videos open the advanced track step by step. All rules are the LevelPassManager's. Open it
// with `UIHandler::OpenLevelPassView`.
class LevelPassView : public Component {
public:
    void describe(Fields& f) override;
    void created() override;

    // It opens at the card with that reward; when none is named, at the first with something to take, else at
    // the player's grade.
    void OnShow(LevelPassType showType, int showID, std::function<void()> closeCallback);
    void OnBackButtonClick();
    void OnAdvancedButtonClick();

    // For the cards, after a reward was taken.
    void ReSetItemContentPos(int passLevel);  // on to the next one that waits
    void CheckAdvancedButtonState();

private:
    void showAt(LevelPassType showType, int showID) { OnShow(showType, showID, {}); }
    size_t makeCards(LevelPassType showType, int showID);
    float placeOf(size_t card) const;
    void SetExp();
    void SetContentPos(size_t card);
    void moveToFirst(size_t from, bool (LevelPassItem::*fits)() const);
    void showPrice();
    void GetVideoTime();
    void buy();
    static void countVideo();
    void handleSkinAccept();
    void ProcessBuyProduct(const ShopConfig::ShopItem& item);
    void close();

    Ref<ScrollView> _scroll;
    Ref<Rect> _itemContent, _imgExp, _imgExpBG, _objLine;
    Ref<Object> _objEnd, _card;  // the latter a template
    Ref<Object> _transBackButton, _objAdvanceBtn, _objUnlock, _objAdvancedText, _objAdvancedImage;
    Ref<Text> _txtPrice, _videoText;
    Color fontLockColor, fontUnlockColor, _lockColor, _unlockColor;  // of a level's number, and below it

    std::vector<Ref<LevelPassItem>> _levelPassItems;
    std::string _productName;
    std::function<void()> _closeCallback;
};
