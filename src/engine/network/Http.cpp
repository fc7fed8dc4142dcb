#include "engine/network/Http.h"

#include "engine/App.h"

#include <fmt/format.h>

#include <algorithm>
#include <atomic>
#include <csignal>
#include <curl/curl.h>
#include <thread>

namespace engine {

namespace {

template <class T, auto release>
using Owned = std::unique_ptr<T, std::integral_constant<decltype(release), release>>;

std::string encoded(const std::string& text) {
    const Owned<char, curl_free> escaped(
        curl_easy_escape(nullptr, text.c_str(), static_cast<int>(text.size())));
    return escaped ? escaped.get() : "";
}

std::string encoded(const Http::Form& form) {
    std::string text;
    for (const auto& [name, value] : form)
        text += (text.empty() ? "" : "&") + encoded(name) + "=" + encoded(value);
    return text;
}

bool isOnThisDevice(const std::string& address) {
    const Owned<CURLU, curl_url_cleanup> parts(curl_url());
    char* host = nullptr;
    if (curl_url_set(parts.get(), CURLUPART_URL, address.c_str(), 0) != CURLUE_OK ||
        curl_url_get(parts.get(), CURLUPART_HOST, &host, 0) != CURLUE_OK)
        return false;
    const Owned<char, curl_free> owned(host);
    return std::string_view(host) == "127.0.0.1";
}

// Taking less than was offered ends the transfer.
size_t receive(char* bytes, size_t, size_t count, void* to) {
    std::string& body = *static_cast<std::string*>(to);
    if (body.size() + count > Http::longestBody) return 0;
    body.append(bytes, count);
    return count;
}

// A server that hangs up while we write must not end the game.
void ignoreBrokenPipesOnThisThread() {
    sigset_t signals;
    sigemptyset(&signals);
    sigaddset(&signals, SIGPIPE);
    pthread_sigmask(SIG_BLOCK, &signals, nullptr);
}

}  // namespace

class Http::Request {
public:
    Request(std::string address, std::string form, std::chrono::milliseconds timeOut)
        : _address(std::move(address)), _form(std::move(form)), _timeOut(timeOut),
          _thread([this](std::stop_token stop) { run(stop); }) {}

    bool isDone() const { return _isDone; }
    HttpAnswer answer;  // the thread's until it is done

private:
    void run(std::stop_token stop) {
        ignoreBrokenPipesOnThisThread();
        const Owned<CURL, curl_easy_cleanup> transfer(curl_easy_init());
        prepare(transfer.get());
        const CURLcode result = carryOut(transfer.get(), stop);
        long status = 0;
        curl_easy_getinfo(transfer.get(), CURLINFO_RESPONSE_CODE, &status);
        conclude(result, static_cast<int>(status));
        _isDone = true;
    }

    void prepare(CURL* transfer) {
        const bool isLocal = isOnThisDevice(_address);
        curl_easy_setopt(transfer, CURLOPT_URL, _address.c_str());
        curl_easy_setopt(transfer, CURLOPT_PROTOCOLS_STR, isLocal ? "http,https" : "https");
        if (isLocal) curl_easy_setopt(transfer, CURLOPT_PROXY, "");
        curl_easy_setopt(transfer, CURLOPT_POSTFIELDS, _form.c_str());
        curl_easy_setopt(transfer, CURLOPT_TIMEOUT_MS, static_cast<long>(_timeOut.count()));
        curl_easy_setopt(transfer, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(transfer, CURLOPT_QUICK_EXIT, 1L);  // nobody waits for a name server that is silent
        curl_easy_setopt(transfer, CURLOPT_WRITEFUNCTION, receive);
        curl_easy_setopt(transfer, CURLOPT_WRITEDATA, &answer.body);
    }

    static CURLcode carryOut(CURL* transfer, const std::stop_token& stop) {
        const Owned<CURLM, curl_multi_cleanup> all(curl_multi_init());
        const std::stop_callback wake(stop, [&] { curl_multi_wakeup(all.get()); });
        curl_multi_add_handle(all.get(), transfer);
        int running = 0, more = 0;
        while (curl_multi_perform(all.get(), &running) == CURLM_OK && running > 0 && !stop.stop_requested())
            curl_multi_poll(all.get(), nullptr, 0, 1000, nullptr);
        const CURLMsg* const end = curl_multi_info_read(all.get(), &more);
        const CURLcode result = end ? end->data.result : CURLE_ABORTED_BY_CALLBACK;
        curl_multi_remove_handle(all.get(), transfer);
        return result;
    }

    void conclude(CURLcode result, int status) {
        using enum HttpAnswer::Outcome;
        if (result == CURLE_WRITE_ERROR) answer = {noConnection, status, {}, "The answer is too long"};
        else if (result != CURLE_OK) answer = {noConnection, status, {}, curl_easy_strerror(result)};
        else if (status / 100 != 2) answer = {httpError, status, {}, fmt::format("HTTP {}", status)};
        else answer = {body, status, std::move(answer.body), {}};
    }

    const std::string _address, _form;
    const std::chrono::milliseconds _timeOut;
    std::atomic<bool> _isDone = false;
    std::jthread _thread;  // the last to begin, the first to end
};

Http::Http() = default;
Http::~Http() = default;

bool Http::isBusy() const {
    return std::ranges::any_of(_requests, [](const auto& request) { return request.use_count() > 1; });
}

Routine Http::post(std::string address, Form form, HttpAnswer& answer) {
    if (!App::current().settings().live && !isOnThisDevice(address)) {
        answer = {.error = "Tests and tools stay on this device"};
        co_return;
    }
    _requests.remove_if([](const auto& request) { return request->isDone() && request.use_count() == 1; });
    // The list keeps it too: a routine that ends early must not wait for the thread.
    const auto request = std::make_shared<Request>(std::move(address), encoded(form), timeOut);
    _requests.push_back(request);
    while (!request->isDone()) co_await nextFrame();
    answer = std::move(request->answer);
}

}  // namespace engine
