#pragma once
#include "engine/object/Fields.h"

// Rows of records that designers edit in a spreadsheet, and that a diff shows row by row: a .tsv file with
// tabs between its cells. Its first line names the columns, which are the fields of the record;
// docs/assets.md describes the rest. Mistakes are logged with file and line; the cell's field then keeps what
// it had.
namespace engine {

class Table {
public:
    // "Configs/TaskConfig"; one that is missing is logged, and empty.
    explicit Table(const std::string& path);

    struct Row {
        int line = 0;
        std::vector<std::string> cells;  // one a column
    };
    std::vector<Row> rows;
    // The cell of that column, notes included; empty when there is none.
    const std::string& cell(const Row& row, std::string_view column) const;

    // Fills the fields that have a column. Answers whether any of the cells says something.
    bool read(const Row& row, const Fields& fields, void* record) const;
    // The same for a table that stands upright: a field a row, in the columns "field" and "value".
    void readUpright(const Fields& fields, void* record) const;
    // Names the columns that belong to none of these.
    void expectColumnsOf(std::initializer_list<const Fields*> records) const;
    void mistake(const Row& row, const std::string& what) const;

private:
    void readCell(const Row& row, const Field& field, const std::string& text, void* record) const;

    std::string _file;
    std::vector<std::string> _columns;
};

template <class Record> std::vector<Record> readTable(const std::string& path) {
    const Table table(path);
    table.expectColumnsOf({&fieldsOf<Record>()});
    std::vector<Record> records(table.rows.size());
    for (size_t i = 0; i < records.size(); ++i) table.read(table.rows[i], fieldsOf<Record>(), &records[i]);
    return records;
}

// Records with a list of others in them, which have rows of their own: a row without any cell of the record
// goes on with the one above.
template <class Record, class Part>
std::vector<Record> readTable(const std::string& path, std::vector<Part> Record::* parts) {
    const Table table(path);
    table.expectColumnsOf({&fieldsOf<Record>(), &fieldsOf<Part>()});
    std::vector<Record> records;
    for (const Table::Row& row : table.rows) {
        Record record;
        if (table.read(row, fieldsOf<Record>(), &record) || records.empty())
            records.push_back(std::move(record));
        Part part;
        if (table.read(row, fieldsOf<Part>(), &part)) (records.back().*parts).push_back(std::move(part));
    }
    return records;
}

template <class Record> Record readUprightTable(const std::string& path) {
    Record record;
    Table(path).readUpright(fieldsOf<Record>(), &record);
    return record;
}

}  // namespace engine
