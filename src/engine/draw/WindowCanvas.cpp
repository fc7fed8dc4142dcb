#include "engine/base/Log.h"
#include "engine/draw/MemoryCanvas.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <cstring>

namespace engine {

namespace {

struct CardTexture : Texture {
    CardTexture(SDL_Texture* texture, int width, int height) : Texture(width, height), texture(texture) {}
    ~CardTexture() override { SDL_DestroyTexture(texture); }
    SDL_Texture* const texture;
};

SDL_Color multiplied(Color c) {
    const auto byte = [&](float part) {
        return static_cast<uint8_t>(std::clamp(part * c.a, 0.0f, 1.0f) * 255 + 0.5f);
    };
    return {byte(c.r), byte(c.g), byte(c.b), byte(1)};
}

class CardCanvas : public Canvas {
public:
    explicit CardCanvas(SDL_Renderer* renderer)
        : _renderer(renderer),
          _blend(SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                            SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                            SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD)) {
        begin();
    }
    ~CardCanvas() override { SDL_DestroyRenderer(_renderer); }

    void begin() override {
        SDL_GetRendererOutputSize(_renderer, &_width, &_height);
        _width = std::max(1, _width);
        _height = std::max(1, _height);
    }
    int width() const override { return _width; }
    int height() const override { return _height; }
    int samples() const override { return 1; }

    std::unique_ptr<Texture> texture(const SDL_Surface& pixels) override {
        SDL_Texture* made = SDL_CreateTexture(_renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                              pixels.w, pixels.h);
        if (!made) throw std::runtime_error(std::string("no texture: ") + SDL_GetError());
        SDL_UpdateTexture(made, nullptr, pixels.pixels, pixels.pitch);
        SDL_SetTextureBlendMode(made, _blend);
        SDL_SetTextureScaleMode(made, SDL_ScaleModeLinear);
        return std::make_unique<CardTexture>(made, pixels.w, pixels.h);
    }

    void clear(Color color) override {
        const SDL_Color c = multiplied(color.withAlpha(1));
        SDL_SetRenderDrawColor(_renderer, c.r, c.g, c.b, 255);
        SDL_RenderClear(_renderer);
    }

    void piece(const Texture& texture, const Box& from, const Box& to, const Affine& place,
               Color tint) override {
        const SDL_Color color = multiplied(tint);
        const Vec2 whole(static_cast<float>(texture.width), static_cast<float>(texture.height));
        const auto corner = [&](bool right, bool bottom) {
            const Vec2 at = place * Vec2(right ? to.max.x : to.min.x, bottom ? to.max.y : to.min.y);
            return SDL_Vertex{
                {at.x, at.y},
                color,
                {(right ? from.max.x : from.min.x) / whole.x, (bottom ? from.max.y : from.min.y) / whole.y}};
        };
        const SDL_Vertex corners[] = {corner(false, false), corner(true, false), corner(true, true),
                                      corner(false, true)};
        constexpr int order[] = {0, 1, 2, 0, 2, 3};
        SDL_RenderGeometry(_renderer, static_cast<const CardTexture&>(texture).texture, corners, 4, order, 6);
    }

    void triangles(std::span<const Painter::Corner> corners) override {
        _corners.clear();
        for (const Painter::Corner& c : corners)
            _corners.push_back({{c.at.x, c.at.y}, multiplied(c.color), {0, 0}});
        SDL_SetRenderDrawBlendMode(_renderer, _blend);
        SDL_RenderGeometry(_renderer, nullptr, _corners.data(), static_cast<int>(_corners.size()), nullptr,
                           0);
    }

    void clip(const Box* box) override {
        if (!box) {
            SDL_RenderSetClipRect(_renderer, nullptr);
            return;
        }
        const auto edge = [](float v) { return static_cast<int>(std::lround(v)); };
        const SDL_Rect rect{edge(box->min.x), edge(box->min.y),
                            std::max(0, edge(box->max.x) - edge(box->min.x)),
                            std::max(0, edge(box->max.y) - edge(box->min.y))};
        SDL_RenderSetClipRect(_renderer, &rect);
    }

    void present() override { SDL_RenderPresent(_renderer); }

    SDL_Surface* copy() override {
        SDL_Surface* shown = SDL_CreateRGBSurfaceWithFormat(0, _width, _height, 32, SDL_PIXELFORMAT_RGBA32);
        SDL_RenderReadPixels(_renderer, nullptr, SDL_PIXELFORMAT_RGBA32, shown->pixels, shown->pitch);
        return shown;
    }

private:
    SDL_Renderer* _renderer;
    SDL_BlendMode _blend;
    int _width = 0, _height = 0;
    std::vector<SDL_Vertex> _corners;
};

class MemoryWindowCanvas : public MemoryCanvas {
public:
    explicit MemoryWindowCanvas(SDL_Window* window) : MemoryCanvas(1, 1, 1), _window(window) { begin(); }

    void begin() override {
        int w = 0, h = 0;
        SDL_GetWindowSize(_window, &w, &h);
        if (w != width() || h != height()) resize(w, h);
    }
    void present() override {
        SDL_Surface* surface = SDL_GetWindowSurface(_window);
        if (!surface) return;
        copyTo(*surface);
        SDL_UpdateWindowSurface(_window);
    }

private:
    SDL_Window* _window;
};

// The library's own painting in memory. It can't mix colours as we do, and a picture that is far larger than
// the window ends the game.
bool isSoftware(SDL_Renderer* renderer) {
    SDL_RendererInfo info;
    return SDL_GetRendererInfo(renderer, &info) == 0 && (info.flags & SDL_RENDERER_SOFTWARE);
}

// OpenGL that the processor has to play itself. It looks at every pixel of every layer, which takes many
// times as long as our own way.
bool isImitated(SDL_Renderer* renderer) {
    SDL_RendererInfo info;
    if (SDL_GetRendererInfo(renderer, &info) != 0 || !std::string_view(info.name).starts_with("opengl"))
        return false;
    constexpr unsigned nameOfRenderer = 0x1F01;
    const auto ask = reinterpret_cast<const char* (*)(unsigned)>(SDL_GL_GetProcAddress("glGetString"));
    const char* name = ask ? ask(nameOfRenderer) : nullptr;
    const auto isIt = [&](const char* imitation) { return std::strstr(name, imitation) != nullptr; };
    return name && std::ranges::any_of(
                       std::array{"llvmpipe", "softpipe", "Software Rasterizer", "SwiftShader"}, isIt);
}

}  // namespace

std::unique_ptr<Canvas> makeWindowCanvas(SDL_Window* window) {
    // Where a window takes pixels as they are, those painted in memory need not go through OpenGL after all.
    // The library reads this once, with its first renderer.
    if (std::string_view(SDL_GetCurrentVideoDriver()) == "x11")
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    SDL_Renderer* renderer =
        SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC);
    const bool wishedFor = SDL_GetHint(SDL_HINT_RENDER_DRIVER) != nullptr;
    if (renderer && !isSoftware(renderer) && (wishedFor || !isImitated(renderer)))
        return std::make_unique<CardCanvas>(renderer);
    logInfo("the game paints in memory: {}",
            renderer ? "a graphics card would only be imitated" : SDL_GetError());
    if (renderer) SDL_DestroyRenderer(renderer);
    return std::make_unique<MemoryWindowCanvas>(window);
}

}  // namespace engine
