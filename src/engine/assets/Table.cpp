#include "engine/assets/Table.h"

#include "engine/assets/Resources.h"
#include "engine/base/Log.h"

#include <algorithm>

namespace engine {

namespace {

Value number(const std::string& text) {
    if (const std::optional<int64_t> whole = parseNumber<int64_t>(text)) return *whole;
    if (const std::optional<double> fraction = parseNumber<double>(text)) return *fraction;
    return text;
}

// "12", or "0.5,2" for a place.
Value numberOrPlace(const std::string& text) {
    if (text.find(',') == text.npos) return number(text);
    Value::List place;
    for (const std::string& part : splitText(text, ',')) place.push_back(number(part));
    return place;
}

// What a cell says depends on its field: "7" can be a number, a text, or a list of one.
Value valueOf(const std::string& cell, const FieldType& type) {
    if (*type.type == typeid(std::string)) return cell;
    if (*type.type == typeid(bool)) return cell == "1" ? Value(true) : cell == "0" ? Value(false) : cell;
    if (!type.name.starts_with("list of ")) return numberOrPlace(cell);
    Value::List list;
    for (const std::string& part : splitText(cell, ' '))
        if (*type.type == typeid(std::vector<std::string>)) list.emplace_back(part);
        else if (!part.empty()) list.push_back(numberOrPlace(part));
    return list;
}

struct CellReader : Reader {
    CellReader(const Table& table, const Table::Row& row, const std::string& column)
        : table(table), row(row), column(column) {}
    void mistake(const Value&, const std::string& what) override { table.mistake(row, column + ": " + what); }

    const Table& table;
    const Table::Row& row;
    const std::string& column;
};

std::vector<std::string> cellsOf(std::string_view line) {
    std::vector<std::string> cells = splitText(line, '\t');
    for (std::string& cell : cells) {  // spreadsheets wrap some texts in quotes
        const bool quoted = cell.size() > 1 && cell.front() == '"' && cell.back() == '"';
        if (!quoted) continue;
        cell = cell.substr(1, cell.size() - 2);
        for (size_t at = 0; (at = cell.find("\"\"", at)) != cell.npos; ++at) cell.erase(at, 1);
    }
    return cells;
}

}  // namespace

Table::Table(const std::string& path) : _file(resources().file(path, {".tsv"})) {
    const std::unique_ptr<std::string> text = readFile(_file);
    if (!text) {
        logError("there is no table \"{}\"", path);
        return;
    }
    int number = 0;
    for (std::string& line : splitText(*text, '\n')) {
        ++number;
        if (line.ends_with('\r')) line.pop_back();
        const bool heading = _columns.empty();
        if (line.find_first_not_of('\t') == line.npos || (heading && line[0] == '#')) continue;
        if (heading) {
            _columns = cellsOf(line);
            continue;
        }
        Row& row = rows.emplace_back(number, cellsOf(line));
        if (row.cells.size() > _columns.size()) mistake(row, "the row has more cells than there are columns");
        row.cells.resize(_columns.size());
    }
}

const std::string& Table::cell(const Row& row, std::string_view column) const {
    static const std::string none;
    const auto at = std::find(_columns.begin(), _columns.end(), column);
    return at == _columns.end() ? none : row.cells[static_cast<size_t>(at - _columns.begin())];
}

void Table::readCell(const Row& row, const Field& field, const std::string& text, void* record) const {
    CellReader reader(*this, row, field.name);
    field.type->read(field.in(record), valueOf(text, *field.type), reader);
}

bool Table::read(const Row& row, const Fields& fields, void* record) const {
    bool says = false;
    for (size_t i = 0; i < _columns.size(); ++i) {
        const Field* const field = row.cells[i].empty() ? nullptr : fields.find(_columns[i]);
        if (!field) continue;
        readCell(row, *field, row.cells[i], record);
        says = true;
    }
    return says;
}

void Table::readUpright(const Fields& fields, void* record) const {
    for (const Row& row : rows) {
        const std::string& name = cell(row, "field");
        if (const Field* const field = fields.find(name)) readCell(row, *field, cell(row, "value"), record);
        else mistake(row, "there is no field \"" + name + "\"");
    }
}

void Table::expectColumnsOf(std::initializer_list<const Fields*> records) const {
    for (const std::string& column : _columns) {
        const bool known = std::any_of(records.begin(), records.end(),
                                       [&](const Fields* fields) { return fields->find(column); });
        if (!known && !column.starts_with('#')) logError("{}: there is no field \"{}\"", _file, column);
    }
}

void Table::mistake(const Row& row, const std::string& what) const {
    logError("{}:{}: {}", _file, row.line, what);
}

}  // namespace engine
