#pragma once
#include "engine/object/Fields.h"

namespace engine {

// Plain records as JSON text: members are named as the record describes them, enumerations are numbers. A missing member, null or one of a
// wrong type keeps what the constructor gave; unknown ones are ignored. Nothing that was stored makes this throw.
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
