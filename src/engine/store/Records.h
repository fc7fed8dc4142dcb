#pragma once
#include "engine/object/Fields.h"

namespace engine {

// Plain records as JSON text. Members are named and ordered as the record describes them, enumerations are
// numbers. Reading is lenient, since nothing that was stored may stop the game: a member that is missing,
// null or of a wrong type keeps what the constructor gave it, and an unknown one is ignored.
template <class T> std::string toJson(const T& record) {
    return FieldOf<T>::write(record).write();
}

// `readable` tells whether the text was a record at all.
template <class T> T fromJson(const std::string& text, bool* readable = nullptr) {
    T record{};
    const Value value = Value::parse(text);
    if (readable) *readable = value.isRecord();
    Reader lenient;
    if (value.isRecord()) FieldOf<T>::read(record, value, lenient);
    return record;
}

}  // namespace engine
