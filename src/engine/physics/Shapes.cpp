#include "engine/physics/Shapes.h"

#include "engine/physics/Convert.h"

#include <algorithm>
#include <box2d/b2_circle_shape.h>
#include <box2d/b2_polygon_shape.h>

namespace engine {

namespace {

constexpr float smallestHalf = 0.01f, largest = 1e4f;

float doubleArea(const std::vector<Vec2>& corners) {
    float sum = 0;
    for (size_t i = 0; i < corners.size(); ++i) sum += cross(corners[i], corners[(i + 1) % corners.size()]);
    return sum;
}

bool inTriangle(Vec2 p, Vec2 a, Vec2 b, Vec2 c) {
    return cross(b - a, p - a) >= 0 && cross(c - b, p - b) >= 0 && cross(a - c, p - c) >= 0;
}

bool isConvex(const std::vector<Vec2>& corners) {
    const size_t n = corners.size();
    for (size_t i = 0; i < n; ++i)
        if (cross(corners[(i + 1) % n] - corners[i], corners[(i + 2) % n] - corners[(i + 1) % n]) < -1e-7f)
            return false;
    return true;
}

// Joins two parts at an edge they share, if the result is still one the library takes.
bool joined(const std::vector<Vec2>& a, const std::vector<Vec2>& b, std::vector<Vec2>& whole) {
    if (a.size() + b.size() - 2 > b2_maxPolygonVertices) return false;
    for (size_t i = 0; i < a.size(); ++i)
        for (size_t k = 0; k < b.size(); ++k) {
            if (a[i] != b[(k + 1) % b.size()] || a[(i + 1) % a.size()] != b[k]) continue;
            whole.clear();
            for (size_t n = 1; n <= a.size(); ++n) whole.push_back(a[(i + n) % a.size()]);
            for (size_t n = 2; n < b.size(); ++n) whole.push_back(b[(k + n) % b.size()]);
            return isConvex(whole);
        }
    return false;
}

}  // namespace

const b2Shape* shapeOf(const ColliderPiece& piece, const Affine& frame, b2PolygonShape& polygon,
                       b2CircleShape& circle) {
    if (piece.corners.empty()) {
        const float across = std::max(frame.right.length(), frame.up.length());
        const float radius = piece.radius * across;
        if (!(radius >= smallestHalf && radius <= largest) ||
            std::fabs(frame.area()) < 1e-3f * across * across)
            return nullptr;
        circle.m_p = raw(frame * piece.center);
        circle.m_radius = radius;
        return &circle;
    }
    b2Vec2 corners[b2_maxPolygonVertices];
    const int count = static_cast<int>(std::min<size_t>(piece.corners.size(), b2_maxPolygonVertices));
    Vec2 low(1e30f, 1e30f), high(-1e30f, -1e30f);
    float area = 0;
    for (int i = 0; i < count; ++i) {
        const Vec2 p = frame * piece.corners[static_cast<size_t>(i)];
        corners[i] = raw(p);
        low = {std::min(low.x, p.x), std::min(low.y, p.y)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y)};
        if (i > 1) area += b2Cross(corners[i - 1] - corners[0], corners[i] - corners[0]) / 2;
    }
    const float longest = std::max(high.x - low.x, high.y - low.y);
    if (!(std::fabs(area) >= 1.5f * smallestHalf * longest && longest >= 2 * smallestHalf &&
          longest <= largest))
        return nullptr;
    polygon.Set(corners, count);
    return &polygon;
}

std::vector<std::vector<Vec2>> convexParts(std::vector<Vec2> outline) {
    std::vector<std::vector<Vec2>> parts;
    if (outline.size() > 1 && outline.front() == outline.back()) outline.pop_back();
    if (outline.size() < 3) return parts;
    if (doubleArea(outline) < 0) std::reverse(outline.begin(), outline.end());
    if (outline.size() <= b2_maxPolygonVertices && isConvex(outline)) return {std::move(outline)};

    // Cuts off one ear after the other. An outline that crosses itself has none left at some point; then the
    // rest goes as it is.
    while (outline.size() > 3) {
        const size_t n = outline.size();
        size_t ear = n;
        for (size_t i = 0; i < n && ear == n; ++i) {
            const Vec2 a = outline[(i + n - 1) % n], b = outline[i], c = outline[(i + 1) % n];
            if (cross(b - a, c - b) <= 0) continue;
            const bool free = std::none_of(outline.begin(), outline.end(), [&](Vec2 p) {
                return p != a && p != b && p != c && inTriangle(p, a, b, c);
            });
            if (free) ear = i;
        }
        if (ear == n) {  // only corners on a straight line, or crossed: drop the flattest
            ear = 0;
            float flattest = 1e30f;
            for (size_t i = 0; i < n; ++i) {
                const Vec2 b = outline[i];
                const float turn = std::fabs(cross(b - outline[(i + n - 1) % n], outline[(i + 1) % n] - b));
                if (turn < flattest) flattest = turn, ear = i;
            }
        } else {
            parts.push_back({outline[(ear + n - 1) % n], outline[ear], outline[(ear + 1) % n]});
        }
        outline.erase(outline.begin() + static_cast<std::ptrdiff_t>(ear));
    }
    parts.push_back(outline);

    std::vector<Vec2> whole;
    for (size_t i = 0; i < parts.size(); ++i)
        for (size_t k = i + 1; k < parts.size();) {
            if (!joined(parts[i], parts[k], whole)) {
                ++k;
                continue;
            }
            parts[i] = whole;
            parts.erase(parts.begin() + static_cast<std::ptrdiff_t>(k));
            k = i + 1;
        }
    return parts;
}

}  // namespace engine
