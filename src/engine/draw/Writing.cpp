#include "engine/draw/Writing.h"

#include "engine/assets/Style.h"
#include "engine/base/Log.h"
#include "engine/draw/Face.h"
#include "engine/draw/PainterState.h"
#include "engine/draw/installedFonts.h"
#include "engine/store/Language.h"

#include <algorithm>

namespace engine {

namespace {

constexpr float lineHeight = 1.25f;   // of the letters' size
constexpr float unknownWidth = 0.6f;  // of a letter, where no face is installed
constexpr std::string_view colorBegins = "<color=", colorEnds = "</color>";

// Letters of scripts that are written without blanks: a line may break after each.
bool standsAlone(char32_t c) {
    return c >= 0x2E80 && !(c >= 0xAC00 && c <= 0xD7FF) && c < 0x20000;
}

// Foreign words in Japanese, which stay in one piece.
bool isKatakana(char32_t c) {
    return c >= 0x30A1 && c <= 0x30FC;
}

// Never at the start of a line.
bool closes(char32_t c) {
    return std::u32string_view(
               U"、。，．・：；？！ー）」』】》〉…々ぁぃぅぇぉっゃゅょァィゥェォッャュョ,.:;?!)")
               .find(c) != std::u32string_view::npos;
}

size_t nextMark(std::string_view text, size_t at) {
    for (at = text.find('<', at); at != text.npos; at = text.find('<', at + 1)) {
        const std::string_view rest = text.substr(at);
        if (rest.starts_with(colorBegins) || rest.starts_with(colorEnds)) break;
    }
    return at;
}

struct Letter {
    char32_t letter;
    const Color* color;  // nothing: the text's own
    float advance;
};

struct Line {
    size_t begin, end;
    float width;
};

}  // namespace

struct Writing::State {
    std::vector<Face::Settings> wanted;                  // in the order of the style sheet
    std::vector<std::pair<std::string, Value>> indices;  // by file: the faces of a collection by language
    std::vector<std::string> others;                     // any other bold face, for what is missing
    std::vector<std::shared_ptr<Face>> faces;  // the easel may still use one when the language changes
    std::vector<std::unique_ptr<Color>> colors;
    std::string language;

    State();
    void open();
    std::shared_ptr<Face> faceFor(const std::vector<Letter>& letters);
    std::vector<Letter> read(const std::string& text);
    const Color* color(const std::string& name);

    struct Laid {
        std::vector<Letter> letters;
        std::vector<Line> lines;
        std::shared_ptr<Face> face;
        bool breaksWord = false;  // one that is longer than a line
        Vec2 size() const;
    };
    Laid lay(const std::string& text, float width);  // width in sizes of the letters; 0: as wide as it gets
};

Writing::State::State() {
    const std::vector<std::pair<std::string, std::string>> installed = installedFonts();
    bool complete = true;
    for (const Value& font : the<Style>()["fonts"].asList()) {
        const std::string name = plainName(font["face"].asText());
        const auto at =
            std::find_if(installed.begin(), installed.end(), [&](const auto& f) { return f.first == name; });
        if (at == installed.end()) {
            logWarning("the letters of \"{}\" are missing; the package {} has them", font["face"].asText(),
                       font["package"].asText());
            complete = false;
            continue;
        }
        wanted.push_back({at->second, 0, static_cast<float>(font["own_outline_em"].asNumber()),
                          static_cast<float>(font["drawn_twice_em"].asNumber())});
        if (const Value* index = font.find("index")) indices.emplace_back(at->second, *index);
    }
    for (const auto& [name, file] : installed)
        if (!complete && name.find("bold") != name.npos && name.find("italic") == name.npos &&
            name.find("oblique") == name.npos)
            others.push_back(file);
    open();
}

void Writing::State::open() {
    faces.clear();
    for (Face::Settings& face : wanted) {
        for (const auto& [file, languages] : indices)
            if (file == face.file) face.index = static_cast<int>(languages[language].asWhole());
        faces.push_back(std::make_shared<Face>(face));
    }
}

const Color* Writing::State::color(const std::string& name) {
    Color parsed;
    if (!parseColor(name, parsed)) return the<Style>().color(name);
    for (const auto& known : colors)
        if (*known == parsed) return known.get();
    return colors.emplace_back(std::make_unique<Color>(parsed)).get();
}

// Takes the colour marks out of the text.
std::vector<Letter> Writing::State::read(const std::string& text) {
    std::vector<Letter> letters;
    std::vector<const Color*> inside;
    size_t at = 0;
    while (at < text.size()) {
        const size_t mark = nextMark(text, at);
        for (const char32_t c : lettersOf(text.substr(at, mark - at)))
            letters.push_back({c, inside.empty() ? nullptr : inside.back(), 0});
        if (mark == text.npos) break;
        if (text.compare(mark, colorEnds.size(), colorEnds) == 0) {
            if (!inside.empty()) inside.pop_back();
            at = mark + colorEnds.size();
            continue;
        }
        const size_t close = std::min(text.find('>', mark), text.size() - 1);
        inside.push_back(color(text.substr(mark + colorBegins.size(), close - mark - colorBegins.size())));
        at = close + 1;
    }
    return letters;
}

// The first face with every letter; if there is none, the one that lacks the fewest.
std::shared_ptr<Face> Writing::State::faceFor(const std::vector<Letter>& letters) {
    std::shared_ptr<Face> best;
    size_t fewest = letters.size() + 1;
    for (size_t i = 0; fewest > 0; ++i) {
        if (i == faces.size()) {
            if (others.empty()) break;
            const std::string file = others.front();
            others.erase(others.begin());
            faces.push_back(std::make_shared<Face>(Face::Settings{.file = file}));
        }
        const auto lacking = static_cast<size_t>(std::count_if(
            letters.begin(), letters.end(), [&](const Letter& l) { return !faces[i]->has(l.letter); }));
        if (lacking >= fewest) continue;
        fewest = lacking;
        best = faces[i];
    }
    return best;
}

Writing::State::Laid Writing::State::lay(const std::string& text, float width) {
    Laid laid{read(text), {}, nullptr};
    std::vector<Letter>& letters = laid.letters;
    laid.face = faceFor(letters);
    for (Letter& l : letters)
        l.advance = laid.face ? std::max(0.0f, laid.face->advance(l.letter)) : unknownWidth;

    const auto finish = [&](size_t begin, size_t end) {
        while (end > begin && letters[end - 1].letter == ' ') --end;
        float wide = 0;
        for (size_t i = begin; i < end; ++i) wide += letters[i].advance;
        laid.lines.push_back({begin, end, wide});
    };
    size_t begin = 0, chance = 0;  // where the line begins, and where it may break last
    float reached = 0;
    for (size_t i = 0; i < letters.size(); ++i) {
        const char32_t c = letters[i].letter;
        if (c == '\n') {
            finish(begin, i);
            begin = chance = i + 1;
            reached = 0;
            continue;
        }
        if (i > begin && !closes(c) && !(isKatakana(letters[i - 1].letter) && isKatakana(c)) &&
            (letters[i - 1].letter == ' ' || standsAlone(letters[i - 1].letter) || standsAlone(c)))
            chance = i;
        reached += letters[i].advance;
        if (width <= 0 || reached <= width || c == ' ' || i == begin) continue;
        laid.breaksWord |= chance <= begin;
        const size_t next = chance > begin ? chance : i;
        finish(begin, next);
        begin = chance = next;
        reached = 0;
        for (size_t k = begin; k <= i; ++k) reached += letters[k].advance;
    }
    finish(begin, letters.size());
    return laid;
}

// In sizes of the letters.
Vec2 Writing::State::Laid::size() const {
    float widest = 0;
    for (const Line& l : lines) widest = std::max(widest, l.width);
    return {widest, lineHeight * static_cast<float>(lines.size())};
}

Writing::Writing() : _state(std::make_unique<State>()) {}
Writing::~Writing() = default;

void Writing::load() {
    const auto follow = [this] { setLanguage(the<Language>().letters()); };
    follow();
    the<Language>().changed.add(nullptr, follow);
}

void Writing::setLanguage(const std::string& language) {
    if (std::exchange(_state->language, language) != language) _state->open();
}

Vec2 Writing::measure(const std::string& text, const TextLook& look, float width) {
    if (look.size <= 0) return {};
    return _state->lay(text, width / look.size).size() * look.size;
}

float Writing::fittingSize(const std::string& text, const TextLook& look, Vec2 room, float smallest) {
    const auto fits = [&](float size) {
        const State::Laid laid = _state->lay(text, room.x / size);
        const Vec2 taken = laid.size() * size;
        return taken.x <= room.x && taken.y <= room.y && !laid.breaksWord;
    };
    if (look.size <= smallest || fits(look.size)) return look.size;
    float low = smallest, high = look.size;
    while (high - low > 0.01f * look.size) (fits((low + high) / 2) ? low : high) = (low + high) / 2;
    return low;
}

void Writing::write(Painter& painter, const std::string& text, const TextLook& look, const Box& box,
                    const Affine& place) {
    if (!painter.ready() || look.size <= 0) return;
    const State::Laid laid = _state->lay(text, box.size().x / look.size);
    if (!laid.face) return;

    const Affine whole = painter._state->toCanvas * place;
    const float pixels = std::max(whole.right.length(), whole.up.length());
    if (pixels <= 0) return;
    // Keeps a still text sharp.
    const auto wholePixel = [&](float units) { return std::round(units * pixels) / pixels; };

    const auto draw = [&](const std::string& word, Vec2 start, float outline, Color color) {
        const std::string key =
            fmt::format("{}\n{}\n{}\n{}", word, laid.face->file(), _state->language, outline);
        const TextureCache::Entry* made =
            painter._state->textures->words(key, pixels * look.size, look.size / painter.fileUnit(),
                                            [face = laid.face, word, rim = outline / look.size](float scale) {
                                                return face->word(word, scale, rim);
                                            });
        if (!made) return;
        const TextureCache::Entry& t = *made;
        const Vec2 size(static_cast<float>(t.texture->width), static_cast<float>(t.texture->height));
        const float unit = look.size / t.scale;
        painter._state->canvas->piece(*t.texture, {{}, size}, {-t.origin, size - t.origin},
                                      whole * Affine{{unit, 0}, {0, -unit}, start}, color);
    };

    for (const bool around : {true, false}) {
        if (around && look.outline <= 0) continue;
        float top = box.max.y;
        for (const Line& line : laid.lines) {
            const float room = box.size().x - line.width * look.size;
            float x = box.min.x + wholePixel(look.align == Align::left     ? 0
                                             : look.align == Align::center ? room / 2
                                                                           : room);
            const float baseline = top - wholePixel((lineHeight + laid.face->capital()) / 2 * look.size);
            top -= lineHeight * look.size;
            for (size_t i = line.begin; i < line.end;) {  // what has one colour is one word
                std::u32string word;
                float width = 0;
                const size_t first = i;
                for (; i < line.end && laid.letters[i].color == laid.letters[first].color; ++i) {
                    word.push_back(laid.letters[i].letter);
                    width += laid.letters[i].advance * look.size;
                }
                const Color* own = laid.letters[first].color;
                draw(textOf(word), {x, baseline}, around ? look.outline : 0,
                     around ? look.outlineColor.withAlpha(look.outlineColor.a * look.color.a)
                     : own  ? own->withAlpha(own->a * look.color.a)
                            : look.color);
                x += width;
            }
        }
    }
}

}  // namespace engine
