#pragma once
#include <cstdint>

namespace engine {

// What a message is for; docs/network.md tells what each consists of.
enum class MessageKind : uint8_t {
    // getting in: the host asks, the joiner answers, the host decides
    challenge,
    answer,
    welcome,
    refused,
    // from the host, and back when the device has loaded it
    scene,
    ready,
    // from the host
    spawn,
    destroy,
    fields,
    places,
    call,
    // to the host
    command,
    // both ways
    ping,
    pong
};

}  // namespace engine
