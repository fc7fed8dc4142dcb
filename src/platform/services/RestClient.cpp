/*
 * Fetches the remote settings into `KorvaConfig` and tries again after failures. `initConfig`
 * starts a request, during which `retreiveInfo` is true; `take` handles a body, and other outcomes
 * except status 404 start `Retry`, which waits and calls `initConfig` again.
 */
#include "platform/services/RestClient.h"

#include "engine/store/Records.h"
#include "platform/services/KorvaConfig.h"
#include "platform/services/Publisher.h"
#include "platform/services/secondsBeforeRetry.h"

namespace {

constexpr const char* client = "RestClient";
const Registered<RestClient> registered(client);

constexpr int mostRetries = 10, notFound = 404;

}  // namespace

RestClient& RestClient::create() {
    return Object::make(client).add<RestClient>();
}

void RestClient::initConfig() {
    startRoutine(*this, startGetConfig());
}

Routine RestClient::startGetConfig() {
    retreiveInfo = true;
    co_await getFromRemote();
    retreiveInfo = false;
}

Routine RestClient::getFromRemote() {
    const std::string address = the<Publisher>().config + "/api/v1/getConfig";
    const Http::Form form = Publisher::introduction();
    HttpAnswer answer;
    co_await the<Http>().post(address, form, answer);
    // An error status still proves a connection.
    hasInternet = answer.outcome != HttpAnswer::Outcome::noConnection;
    if (answer.outcome == HttpAnswer::Outcome::body) co_return take(answer.body);
    Publisher::logFailed(client, answer);
    // On its own, since it waits for the end of this request.
    if (answer.status != notFound) startRoutine(*this, Retry());
}

void RestClient::take(const std::string& body) {
    // Any body, even an unreadable one, starts the count afresh.
    retries = 1;
    std::optional<Config::ConfigData>& config = Config::KorvaConfig::getInstance().config;
    // An unreadable body empties the config, and `onRemoteDataChanged` isn't called.
    if (!Publisher::isReadable(client, body)) return config.reset();
    config = fromJson<Config::ConfigData>(body);
    onRemoteDataChanged(this);
}

Routine RestClient::Retry() {
    // Counting from 1, the tenth retry raises the count to 11, and the next failure ends here.
    if (retries > mostRetries) co_return;
    co_await seconds(secondsBeforeRetry(retries++));
    co_await WaitFinishRetreivingInfo();
    initConfig();
}

// Looks again each frame, and returns at once if no request is running.
Routine RestClient::WaitFinishRetreivingInfo() {
    while (retreiveInfo) co_await nextFrame();
}
