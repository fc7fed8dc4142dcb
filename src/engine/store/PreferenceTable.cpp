#include "engine/store/PreferenceTable.h"

#include "engine/store/Database.h"

#include <fmt/format.h>

#include <cmath>
#include <filesystem>

namespace engine {

namespace {

using File = FoundTable::File;
using Access = Database::Access;

// ---- seals

std::string spelled(const Preference& value) {
    if (const float* number = std::get_if<float>(&value))
        return std::isnan(*number) ? "nan" : fmt::format("{:a}", *number + 0.0f);
    if (const int* whole = std::get_if<int>(&value)) return std::to_string(*whole);
    return std::get<std::string>(value);
}

uint32_t sealOf(const std::string& key, const Preference& value) {
    uint32_t seal = 2166136261;  // FNV-1a
    const auto add = [&](size_t part) { seal = (seal ^ static_cast<uint32_t>(part)) * 16777619; };
    add(key.size());
    for (const unsigned char c : key) add(c);
    add(value.index());
    for (const unsigned char c : spelled(value)) add(c);
    return seal;
}

// Never 0, which is what files from before the seals have.
int64_t sumOfSeals(const PreferenceTable& values) {
    uint32_t sum = 0;
    for (const auto& [key, value] : values) sum += sealOf(key, value);
    return sum % INT32_MAX + 1;
}

// ---- reading

int64_t storedSum(Database& database) {
    Statement sum(database, "PRAGMA user_version");
    return sum.next() ? sum.whole(0) : 0;
}

Preference valueOf(const Statement& row, int column) {
    switch (row.type(column)) {
        case SQLITE_INTEGER: return static_cast<int>(row.whole(column));
        case SQLITE_FLOAT: return static_cast<float>(row.real(column));
        case SQLITE_NULL: return NAN;  // SQLite's only way to keep one
        default: return row.text(column);
    }
}

// The rows behind `last`, which follows the reading.
void readRows(Database& database, bool needSeals, PreferenceTable& values, int64_t& last) {
    Statement rows(database, "SELECT * FROM preferences WHERE rowid > ? ORDER BY rowid");
    rows.bind(1, last);
    while (rows.next()) {
        last = std::max(last, rows.whole(0));
        std::string key = rows.text(1);
        Preference value = valueOf(rows, 2);
        if (!needSeals || (rows.columns() > 3 && rows.whole(3) == sealOf(key, value)))
            values[std::move(key)] = std::move(value);
    }
}

PreferenceTable readSound(Database& database) {
    database.run("BEGIN");  // another game may be writing
    Statement check(database, "PRAGMA integrity_check(1)");
    if (check.next() && check.text(0) != "ok") throw DatabaseError(SQLITE_CORRUPT, check.text(0));
    const int64_t sum = storedSum(database);
    const bool isSealed = sum != 0 || Statement(database, "SELECT * FROM preferences").columns() > 3;
    PreferenceTable values;
    int64_t last = 0;
    readRows(database, isSealed, values, last);
    if (isSealed && sum != sumOfSeals(values))
        throw DatabaseError(SQLITE_CORRUPT, "they are not the ones that were written");
    return values;
}

void readAroundDamage(Database& database, PreferenceTable& values) {
    constexpr int hopeless = 1000;  // rows in turn; a damaged page holds fewer
    int64_t last = 0;
    for (int64_t firstLost = 0; last - firstLost < hopeless && last < INT32_MAX;) {
        const int64_t before = last;
        try {
            return readRows(database, true, values, last);
        } catch (const DatabaseError&) {
            if (last > before) firstLost = last;
            if (last < INT32_MAX) ++last;
        }
    }
}

FoundTable salvage(const std::string& path, Access access, const std::string& damage) {
    FoundTable found{.file = File::damaged, .trouble = damage};
    try {
        Database database(path, access);
        database.run("PRAGMA writable_schema = ON");  // else SQLite refuses all of a file that was cut off
        const int64_t sum = storedSum(database);
        readAroundDamage(database, found.values);
        found.isWhole = sum == sumOfSeals(found.values);
    } catch (const DatabaseError&) {
        // Not even the beginning can be read.
    }
    return found;
}

bool hasJournal(const std::string& path) {
    std::error_code none;
    return std::filesystem::file_size(path + "-wal", none) > 0 && !none;
}

// ---- writing

void put(Database& database, const std::set<std::string>& keys, const PreferenceTable& values) {
    Statement put(database, "INSERT INTO preferences (key, value, seal) VALUES (?, ?, ?) "
                            "ON CONFLICT (key) DO UPDATE SET value = excluded.value, seal = excluded.seal");
    Statement remove(database, "DELETE FROM preferences WHERE key = ?");
    for (const std::string& key : keys) {
        const auto at = values.find(key);
        Statement& change = at == values.end() ? remove : put;
        change.bind(1, key);
        if (at != values.end()) {
            std::visit([&](const auto& value) { change.bind(2, value); }, at->second);
            change.bind(3, sealOf(key, at->second));
        }
        change.run();
    }
    database.run(fmt::format("PRAGMA user_version = {}", sumOfSeals(values)));
}

void allOrNothing(Database& database, const auto& change) {
    database.run("BEGIN IMMEDIATE");
    try {
        change();
        database.run("COMMIT");
    } catch (...) {
        sqlite3_exec(database.handle, "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
}

}  // namespace

FoundTable readTable(const std::string& path) {
    std::error_code unknown;
    if (!std::filesystem::exists(path, unknown) && !unknown) return {.trouble = "the file is gone"};
    std::string trouble;
    for (const Access access : {Access::shared, Access::exclusive, Access::immutable}) {
        const bool isCurrent = access != Access::immutable || !hasJournal(path);
        try {
            Database database(path, access);
            return {File::sound, readSound(database), true, isCurrent, trouble};
        } catch (const DatabaseError& e) {
            if (e.damage() && isCurrent) return salvage(path, access, e.what());
            if (trouble.empty()) trouble = e.what();
        }
    }
    return {.file = File::outOfReach, .trouble = trouble};
}

void writeTable(Database& database, const PreferenceTable& values) {
    std::set<std::string> keys;
    for (const auto& [key, value] : values) keys.insert(key);
    allOrNothing(database, [&] {
        database.run(
            "DROP TABLE IF EXISTS preferences; "
            "CREATE TABLE preferences (id INTEGER PRIMARY KEY, key TEXT NOT NULL UNIQUE, value, seal)");
        put(database, keys, values);
    });
}

void writeRows(Database& database, const std::set<std::string>& keys, const PreferenceTable& values) {
    allOrNothing(database, [&] { put(database, keys, values); });
}

}  // namespace engine
