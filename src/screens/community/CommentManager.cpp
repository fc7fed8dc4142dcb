/*
 * Records in the saved settings that the player has answered, and adds the language and his count
 * of fun duels to the dialogs' events.
 */
#include "screens/community/CommentManager.h"

#include "engine/store/Language.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/store/UserDataManager.h"

namespace Common {

void CommentManager::finishedComment() {
    UserDataManager& profile = UserDataManager::GetInstance();
    profile.settingSaveData->hasCommented = true;
    profile.SaveSettingSaveData();
}

void CommentManager::report(const char* event, const char* enterType) {
    using Event = EventParameters;
    // Arguments are built before `Event::only` runs, so a null `enterType` is first replaced by an
    // empty string.
    StatUtilEvent::report(event,
                          {{"language_id", Event::code("L_", the<Language>().current())},
                           {"level_id", Event::code("L_", *UserDataManager::GetInstance().funPatternCount)},
                           Event::only(enterType, {"enter_type", enterType ? enterType : ""})});
}

}  // namespace Common
