#pragma once
#include "engine/network/Http.h"
#include "engine/prelude.h"

// The publisher's places on the web, from "Settings/services", and how the game speaks to them. Tests put
// their own addresses into `the<Publisher>()`.
struct Publisher {
    std::string notice, config;           // the services, without a path
    std::string clubInvite, clubChannel;  // pages of the players' club; empty until there is one

    void describe(Fields& f) {
        f("notice", notice)("config", config)("clubInvite", clubInvite)("clubChannel", clubChannel);
    }
    void load();

    // What every request begins with: which game asks.
    static Http::Form introduction();
    // Both write the log's line under the client's name. The second answers whether the body is a record.
    static void logFailed(const char* client, const HttpAnswer& answer);
    static bool isReadable(const char* client, const std::string& body);
};
