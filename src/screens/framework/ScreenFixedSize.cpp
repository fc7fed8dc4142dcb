#include "screens/framework/ScreenFixedSize.h"

#include "engine/device/Device.h"

#include <cctype>
#include <sstream>

namespace {
const Registered<ScreenFixedSize> registered("ScreenFixedSize");
}

bool ScreenFixedSize::isIpad() {
    std::string firstWord;
    std::istringstream(the<Device>().name) >> firstWord;
    for (char& letter : firstWord)
        letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    return firstWord.starts_with("ipad");
}
