#include "common/assets/CheckedTable.h"

#include "engine/store/Language.h"

void CheckedTable::expect(bool right, size_t row, const std::string& what) const {
    if (right) return;
    if (row < _table.rows.size()) _table.mistake(_table.rows[row], what);
    else expect(false, what);
}

void CheckedTable::expect(bool right, const std::string& what) const {
    if (!right) logError("{}: {}", _file, what);
}

void CheckedTable::expectText(size_t row, const std::string& key) const {
    expect(the<Language>().texts("English").contains(key), row, "there is no text \"" + key + "\"");
}

void CheckedTable::expectNote(size_t row, const std::string& column, const std::string& note) const {
    expect(row >= _table.rows.size() || _table.cell(_table.rows[row], column) == note, row,
           column + " should say \"" + note + "\"");
}

void CheckedTable::expectField(bool right, const std::string& field, const std::string& what) const {
    size_t row = 0;
    while (row < _table.rows.size() && _table.cell(_table.rows[row], "field") != field) ++row;
    expect(right, row, field + ": " + what);
}
