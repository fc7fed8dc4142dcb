#pragma once
#include "engine/base/Texts.h"
#include "engine/prelude.h"
#include "engine/store/Preferences.h"
#include "engine/store/Records.h"
#include "engine/time/DateTime.h"

// How each type of value stands in the store; see Saved. A key that is missing, empty or can't be read gives
// the fallback. Records, the general case, are JSON with their described names. Lists are one text, "3@7@12".
template <class T> struct StoredAs {
    static T read(const std::string& key, const T& fallback);
    static void write(const std::string& key, const T& record) {
        the<Preferences>().setText(key, toJson(record));
    }
};

template <> struct StoredAs<int> {
    static int read(const std::string& key, int fallback) { return the<Preferences>().getInt(key, fallback); }
    static void write(const std::string& key, int value) { the<Preferences>().setInt(key, value); }
};

// 1 is yes, and every other number no.
template <> struct StoredAs<bool> {
    static bool read(const std::string& key, bool fallback) {
        return the<Preferences>().getInt(key, fallback) == 1;
    }
    static void write(const std::string& key, bool value) { the<Preferences>().setInt(key, value); }
};

// The store has no numbers of this size, so they are texts.
template <> struct StoredAs<int64_t> {
    static int64_t read(const std::string& key, int64_t fallback) {
        return parseNumber<int64_t>(the<Preferences>().getText(key)).value_or(fallback);
    }
    static void write(const std::string& key, int64_t value) {
        the<Preferences>().setText(key, std::to_string(value));
    }
};

template <> struct StoredAs<std::string> {
    static std::string read(const std::string& key, const std::string& fallback) {
        return the<Preferences>().getText(key, fallback);
    }
    static void write(const std::string& key, const std::string& value) {
        the<Preferences>().setText(key, value);
    }
};

template <> struct StoredAs<DateTime> {
    static DateTime read(const std::string& key, DateTime fallback) {
        return DateTime::parse(the<Preferences>().getText(key)).value_or(fallback);
    }
    static void write(const std::string& key, DateTime value) {
        the<Preferences>().setText(key, value.text());
    }
};

template <> struct StoredAs<std::vector<int>> {
    static std::vector<int> read(const std::string& key, const std::vector<int>& fallback) {
        const std::string text = the<Preferences>().getText(key);
        return text.empty() ? fallback : splitNumbers(text, '@');
    }
    static void write(const std::string& key, const std::vector<int>& value) {
        the<Preferences>().setText(key, joinNumbers(value, '@'));
    }
};

template <> struct StoredAs<std::vector<std::string>> {
    static std::vector<std::string> read(const std::string& key, const std::vector<std::string>& fallback) {
        const std::string text = the<Preferences>().getText(key);
        return text.empty() ? fallback : splitText(text, '@');
    }
    static void write(const std::string& key, const std::vector<std::string>& value) {
        the<Preferences>().setText(key, joinText(value, '@'));
    }
};

// Keeps a text that is no record under a key of its own, and names it in the log.
void setAside(const std::string& key, const std::string& text);

template <class T> T StoredAs<T>::read(const std::string& key, const T& fallback) {
    const std::string text = the<Preferences>().getText(key);
    if (text.empty()) return fallback;
    bool readable = false;
    T record = fromJson<T>(text, &readable);
    if (readable) return record;
    setAside(key, text);
    return fallback;
}
