#pragma once
#include "engine/draw/Writing.h"
#include "engine/widgets/Graphic.h"
#include "engine/widgets/Rect.h"

#include <functional>

namespace engine {

// Words in the room of their object. They shrink to fit, but not below the smallest size of the style sheet;
// in a room without width they stand at its place as long as they are.
//
//     "Text": {"key": "UI/OK", "size": "$text.button", "align": "center"}
//     "Text": {"text": "2 : 1"}
class Text : public Graphic {
public:
    Text();
    void describe(Fields& f) override;
    void draw(Painter& painter, const Affine& place, const View& view) override;
    Vec2 contentSize(float width) const override;

    // Plain words, with colour marks if wanted; or a text of the language with its places filled, which
    // follows when the player takes another language. A key that has no text is shown itself.
    void set(std::string text);
    template <class... Values> void setKey(std::string key, const Values&... values) {
        setWords(std::move(key), {Value(values)...}, {});
    }
    // For all that is put together from texts of the language, such as the name of a weapon: it is asked for
    // again in another language.
    void follow(std::function<std::string()> words) { setWords({}, {}, std::move(words)); }
    const std::string& shown() const;
    float width() const { return widthOf(shown()); }  // in one line
    bool fits() const;  // whether its room is enough, at the smallest size if need be
    // Of these words, in the size that this text has now.
    float widthOf(const std::string& words) const;

    float size = 20;
    Spot align{0, 0.5f};
    bool lines = false;  // may be broken into several
    float outline = 0;
    Color outlineColor{0, 0, 0, 1};

private:
    // How it is laid out, worked out once for each text and room.
    struct Laid {
        std::string text;
        Vec2 room;
        float size = 0;     // that was asked for
        float fitting = 0;  // that it has
        Vec2 taken;
        bool lines = false;
    };
    void setWords(std::string key, std::vector<Value> values, std::function<std::string()> words);
    TextLook look(float size) const;
    const Laid& lay(Vec2 room, Laid& before) const;

    std::string _text, _key;
    std::vector<Value> _values;
    std::function<std::string()> _words;
    mutable std::string _translated, _language;  // into which
    mutable Laid _drawn, _asked;
};

}  // namespace engine
