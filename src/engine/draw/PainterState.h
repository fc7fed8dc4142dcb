#pragma once
#include "engine/draw/TextureCache.h"

namespace engine {

// What a Painter keeps to itself; Writing shares it.
struct Painter::State {
    void use(std::unique_ptr<Canvas> next, bool window);

    std::unique_ptr<Canvas> canvas;
    std::unique_ptr<TextureCache> textures;
    Vec2 center;
    float height = 15, fileUnit = 1 / Picture::unitsInWorld;
    Affine toCanvas;  // from units of the view to pixels of the canvas
    std::vector<Box> clips;
    std::vector<Corner> corners;
    bool onWindow = false, hidden = false;
    bool inFrame = false;  // draws at the end of each
};

}  // namespace engine
