#include "screens/home/HomePageCtrl.h"

#include "engine/store/Preferences.h"

namespace {
const Registered<UI::MainUI::HomePageCtrl> registered("HomePageCtrl");
}

namespace UI::MainUI {

void HomePageCtrl::describe(Fields&) {}

void HomePageCtrl::onPageShow() {
    the<Preferences>().setText("open_shop_type", "1");
}

void HomePageCtrl::onPageClosed() {}

}  // namespace UI::MainUI
