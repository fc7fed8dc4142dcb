/*
 * Gathers what requests to the publisher's services have in common: their addresses from the
 * settings, the form fields that name the game, and the logging of answers. Callers extend or post
 * the form from `introduction`, then pass a failure to `logFailed` or a body to `isReadable`
 * before they parse it.
 */
#include "platform/services/Publisher.h"

#include "engine/assets/Resources.h"
#include "profile/common/KorvaLogger.h"
#include "profile/config/Global.h"

namespace {

void note(const char* client, const std::string& text) {
    Common::KorvaLogger::Log(fmt::format("{} - {}", client, text));
}

}  // namespace

void Publisher::load() {
    Reader lenient;
    FieldOf<Publisher>::read(*this, readData("Settings/services"), lenient);
}

Http::Form Publisher::introduction() {
    return {{"pkg_name", Global::PKG_NAME},
            {"ver_code", std::to_string(Global::VER_CODE)},
            {"ver_name", Global::VER_NAME},
            {"os", "android"}};
}

void Publisher::logFailed(const char* client, const HttpAnswer& answer) {
    note(client, fmt::format("Failed to retrieve data from game config {} {}", answer.status, answer.error));
}

bool Publisher::isReadable(const char* client, const std::string& body) {
    const bool isRecord = Value::parse(body).isRecord();
    constexpr size_t most = 300;  // bytes; anybody can answer anything
    // Only the log is shortened; the check above parsed the whole body.
    note(client,
         body.empty() ? "JSON Empty" : "get config from remote: " + Value(body.substr(0, most)).write());
    // An empty body has its own line already, but it still answers false.
    if (!isRecord && !body.empty()) note(client, "JSON unreadable");
    return isRecord;
}
