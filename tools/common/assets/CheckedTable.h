#pragma once
#include "common/assets/AssetRule.h"
#include "engine/assets/Table.h"

// A table while its rules are tried on it: names what is wrong with the file and line of its row.
class CheckedTable {
public:
    explicit CheckedTable(const AssetFile& file) : _table(file.path), _file(file.file) {}

    // `row` counts from 0, without the line of the columns.
    void expect(bool right, size_t row, const std::string& what) const;
    void expect(bool right, const std::string& what) const;  // of the table as a whole
    // Players will read this text, so it has to be there in English; the other languages follow it.
    void expectText(size_t row, const std::string& key) const;
    // What a column of notes says for us, which no code reads and which would grow old unseen.
    void expectNote(size_t row, const std::string& column, const std::string& note) const;
    // A row for each field stands upright: the one of this field.
    void expectField(bool right, const std::string& field, const std::string& what) const;

private:
    Table _table;
    std::string _file;
};
