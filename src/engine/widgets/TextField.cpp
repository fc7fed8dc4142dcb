#include "engine/widgets/TextField.h"

#include "engine/draw/Face.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Text.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

const Registered<TextField> registered("TextField");

constexpr double blink = 0.5;  // seconds
constexpr const char* commandKeys[] = {"Left Ctrl", "Right Ctrl", "Left GUI", "Right GUI"};

bool startsLetter(char c) {
    return (c & 0xC0) != 0x80;
}

size_t letterBefore(const std::string& text, size_t at) {
    while (at > 0 && !startsLetter(text[--at])) continue;
    return at;
}

size_t letterAfter(const std::string& text, size_t at) {
    while (at < text.size() && !startsLetter(text[++at])) continue;
    return at;
}

// In 16 bits each; letters beyond the first 65536 take two.
int unitsBegunBy(char byte) {
    return !startsLetter(byte) ? 0 : (byte & 0xF8) == 0xF0 ? 2 : 1;
}

// What fits into so many units.
std::string cut(const std::string& text, int limit) {
    int units = 0;
    for (size_t i = 0; i < text.size(); ++i) {
        units += unitsBegunBy(text[i]);
        if (limit > 0 && units > limit) return text.substr(0, i);
    }
    return text;
}

// Other programs copy what is no text, too.
std::string wordsOf(const std::string& text) {
    std::string words = textOf(lettersOf(text));
    std::erase_if(words, [](char c) { return static_cast<unsigned char>(c) < ' '; });
    return words;
}

}  // namespace

void TextField::describe(Fields& f) {
    Control::describe(f);
    f("text", _text)("limit", limit)("label", _label)("placeholder", _placeholder)("caret", _caretMark);
    f("selection", _selectionMark);
    f("changed", changed)("ended", ended)("confirmed", confirmed);
}

// ---- the text

int TextField::length() const {
    int units = 0;
    for (const char byte : _text) units += unitsBegunBy(byte);
    return units;
}

void TextField::setText(const std::string& text) {
    std::string fitting = cut(text, limit);
    if (fitting == _text) return;
    // A filter may shorten what stands before the caret. It stays ahead of the same letter.
    const std::string behind = _text.substr(_caret);
    _text = std::move(fitting);
    _caret =
        _edited && _text.ends_with(behind) ? _text.size() - behind.size() : std::min(_caret, _text.size());
    while (_caret > 0 && _caret < _text.size() && !startsLetter(_text[_caret])) --_caret;
    show();
    changed.raise(_text);
}

void TextField::show() {
    if (_label) showWhatFits();
    if (_placeholder) _placeholder->show(_text.empty());
    selectAll(false);
}

void TextField::selectAll(bool all) {
    _selected = all && !_text.empty();
    if (_selected) _caret = _text.size();
    if (!_selectionMark || !_label) return;
    _selectionMark->object().show(_selected);
    if (_selected) _selectionMark->setWidth(_label->width());
}

// Of a text that is too long even in small letters, the part with the caret.
void TextField::showWhatFits() {
    const float room = Rect::boxOf(_label->object()).size().x;
    _shownFrom = 0;
    _shownFor = _caret;
    _label->set(_text);
    for (size_t to = _text.size();
         room > 0 && _shownFrom < to && !_label->fits() && _label->width() > room;) {
        if (_shownFrom < _caret) _shownFrom = letterAfter(_text, _shownFrom);
        else to = letterBefore(_text, to);
        _label->set(_text.substr(_shownFrom, to - _shownFrom));
    }
}

void TextField::change(size_t from, size_t to, const std::string& with) {
    if (_selected) {
        from = 0;
        to = _text.size();
    }
    const std::string before = _text.substr(0, from) + with, text = before + _text.substr(to);
    if (cut(text, limit) != text) return;
    _caret = before.size();
    const std::string old = std::exchange(_text, text);
    show();
    if (old != text) changed.raise(_text);
}

// ---- the edit

void TextField::touchClick(const Touch&) {
    if (!isClicked()) return;
    if (_edited && !std::exchange(_byKeys, false)) selectAll(false);
    else edit();
}

void TextField::edit() {
    if (_edited) return;
    _edited = true;
    _caret = _text.size();
    _lastKey = the<Clock>().unscaledSeconds();
    the<Input>().setFocus(this);
    selectAll(true);
}

void TextField::editByKeys() {
    if (the<Input>().hasFingers()) return;
    edit();
    _byKeys = true;
}

void TextField::endEdit() {
    if (_edited) the<Input>().setFocus(nullptr);
}

void TextField::focusLost() {
    _edited = _byKeys = false;
    selectAll(false);
    if (_caretMark) _caretMark->object().hide();
    ended.raise(_text);
}

void TextField::disabled() {
    Control::disabled();
    endEdit();
}

void TextField::typed(const std::string& text) {
    _lastKey = the<Clock>().unscaledSeconds();
    if (const std::string words = wordsOf(text); !words.empty()) change(_caret, _caret, words);
}

void TextField::keyPressed(const std::string& key) {
    _lastKey = the<Clock>().unscaledSeconds();
    size_t before = letterBefore(_text, _caret);
    const size_t after = letterAfter(_text, _caret);
    const bool command =
        std::ranges::any_of(commandKeys, [](const char* it) { return the<Input>().isHeld(it); });
    if (_selected && key == "Left") before = 0;
    if (key == "Left" || key == "Right" || key == "Home" || key == "End") selectAll(false);
    if (key == "Backspace") change(before, _caret, "");
    else if (key == "Delete") change(_caret, after, "");
    else if (key == "Left") _caret = before;
    else if (key == "Right") _caret = after;
    else if (key == "Home") _caret = 0;
    else if (key == "End") _caret = _text.size();
    else if (command && Input::labelOf(key) == "A") selectAll(true);
    else if (command && key == "V") {
        char* copied = SDL_GetClipboardText();
        typed(cut(wordsOf(copied), limit - (_selected ? 0 : length())));  // as much as fits
        SDL_free(copied);
    } else if (key == "Escape") endEdit();
    else if (key == "Return" || key == "Keypad Enter") {
        endEdit();
        confirmed.raise(_text);
    }
}

void TextField::frame() {
    if (!_edited || !_caretMark || !_label) return;
    if (_shownFor != _caret) showWhatFits();
    const bool on = std::fmod(the<Clock>().unscaledSeconds() - _lastKey, 2 * blink) < blink;
    _caretMark->object().show(on);
    const std::string before = _text.substr(_shownFrom, _caret - _shownFrom);
    if (on) _caretMark->setAnchored({_label->widthOf(before), _caretMark->anchored().y});
}

}  // namespace engine
