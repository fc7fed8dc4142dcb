#pragma once
#include "engine/draw/Canvas.h"

#include <vector>

namespace engine {

// Paints without a graphics card. Our pictures are mostly flat colours or nothing, so it fills stretches of
// equal pixels at once and looks closely only where they change. With 2 samples it paints at twice the size
// along each side and shows the average of four pixels.
class MemoryCanvas : public Canvas {
public:
    MemoryCanvas(int width, int height, int samples);

    void begin() override {}
    int width() const override { return _width; }
    int height() const override { return _height; }
    int samples() const override { return _samples; }
    std::unique_ptr<Texture> texture(const SDL_Surface& pixels) override;
    void clear(Color color) override;
    void piece(const Texture& texture, const Box& from, const Box& to, const Affine& place,
               Color tint) override;
    void triangles(std::span<const Painter::Corner> corners) override;
    void clip(const Box* box) override;
    void present() override {}
    SDL_Surface* copy() override;

protected:
    void resize(int width, int height);       // as shown
    void copyTo(SDL_Surface& surface) const;  // of the size that is shown

private:
    void triangle(const Painter::Corner* corners);

    const int _samples;
    int _width = 0, _height = 0;
    int _left = 0, _top = 0, _right = 0, _bottom = 0;  // where painting is allowed
    std::vector<uint32_t> _pixels;  // blue first, as windows have them; colours multiplied by their opacity
};

}  // namespace engine
