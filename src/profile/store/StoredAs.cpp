/*
 * Copies a text that could not be read to "<key>.unreadable", so that storing the key anew does
 * not lose it.
 */
#include "profile/store/StoredAs.h"

void setAside(const std::string& key, const std::string& text) {
    const std::string place = key + ".unreadable";
    logWarning("the stored \"{}\" is no record; its text is kept as \"{}\"", key, place);
    the<Preferences>().setText(place, text);
}
