#pragma once
#include "engine/prelude.h"

#include <functional>
#include <string>

// Asks for a rewarded video and waits for its end. It listens only from the question on, so that no video
// pays twice and nobody else's pays here. A page keeps one as a member, and it ends with the page.
//
//     _video.show("rv_skin_unlock", [this] { unlock(); });
class VideoWait : public Referable {
public:
    // When the wait ends without pay: as soon as no video comes of it, or never. Then one that is watched
    // later pays here, too.
    enum class Patience { none, endless };

    // False when no video is loaded; the player has then been told so.
    bool show(const std::string& scene, std::function<void()> pay, Patience patience = Patience::none);
    void await(std::function<void()> pay);  // for the next video that ends, whoever has asked for it

private:
    void rewarded();
    void forget();

    std::function<void()> _pay;
};
