#pragma once
#include <vector>

// Looking up rows of tables. Ids also come from the store and from other devices, and tables grow and shrink
// between versions, so that there may be no such row.

// The one at a place, or one that is disabled.
template <class Row> const Row& rowAt(const std::vector<Row>& rows, int place) {
    static const Row unknown = [] {
        Row row;
        row.isDisable = true;
        return row;
    }();
    return place >= 0 && static_cast<size_t>(place) < rows.size() ? rows[place] : unknown;
}

// The first one whose `member` is `value`, or nothing.
template <class Row, class Member, class Value>
const Row* rowWith(const std::vector<Row>& rows, Member Row::* member, const Value& value) {
    for (const Row& row : rows)
        if (row.*member == value) return &row;
    return nullptr;
}
