#pragma once
#include <vector>

namespace engine {

class Picture;

// Pictures that were read and have no sketch yet, the newest last. A template brings all that it may ever
// show, so they are known well before they are drawn; a window's `TextureCache` takes them from here.
struct UnseenPictures {
    std::vector<const Picture*> all;
};

}  // namespace engine
