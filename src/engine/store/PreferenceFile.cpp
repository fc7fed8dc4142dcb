#include "engine/store/PreferenceFile.h"

#include "engine/base/Log.h"

#include <cmath>
#include <fcntl.h>
#include <filesystem>
#include <sqlite3.h>
#include <unistd.h>

namespace engine {

namespace {

struct DatabaseError : std::runtime_error {
    DatabaseError(int code, const std::string& what) : std::runtime_error(what), code(code & 0xff) {}
    // As opposed to a file that is in use, on a full disk or the like, and fine.
    bool damage() const { return code == SQLITE_CORRUPT || code == SQLITE_NOTADB || code == SQLITE_ERROR; }
    int code;
};

}  // namespace

class Database {
public:
    explicit Database(const std::string& file) {
        const int code =
            sqlite3_open_v2(file.c_str(), &handle, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE, nullptr);
        if (code != SQLITE_OK) {
            const DatabaseError error(code, sqlite3_errmsg(handle));
            sqlite3_close(handle);
            throw error;
        }
        sqlite3_busy_timeout(handle, 50);  // a second game on the same file holds it much shorter
    }
    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;
    ~Database() { sqlite3_close(handle); }

    void check(int code) const {
        if (code != SQLITE_OK) throw DatabaseError(code, sqlite3_errmsg(handle));
    }
    void run(const char* sql) { check(sqlite3_exec(handle, sql, nullptr, nullptr, nullptr)); }

    sqlite3* handle = nullptr;
};

namespace {

class Statement {
public:
    Statement(Database& database, const char* sql) : _database(database) {
        database.check(sqlite3_prepare_v2(database.handle, sql, -1, &_handle, nullptr));
    }
    Statement(const Statement&) = delete;
    Statement& operator=(const Statement&) = delete;
    ~Statement() { sqlite3_finalize(_handle); }

    // What is bound must stay until the statement has run.
    template <class T> void bind(int place, const T& value) {
        if constexpr (std::is_integral_v<T>) _database.check(sqlite3_bind_int64(_handle, place, value));
        else if constexpr (std::is_floating_point_v<T>)
            _database.check(sqlite3_bind_double(_handle, place, value));
        else
            _database.check(
                sqlite3_bind_text64(_handle, place, value.data(), value.size(), SQLITE_STATIC, SQLITE_UTF8));
    }

    bool next() {
        const int code = sqlite3_step(_handle);
        if (code == SQLITE_ROW) return true;
        if (code != SQLITE_DONE) _database.check(code);
        return false;
    }
    void run() {
        next();
        sqlite3_reset(_handle);
    }

    int64_t whole(int column) const { return sqlite3_column_int64(_handle, column); }
    std::string text(int column) const {
        const void* bytes = sqlite3_column_blob(_handle, column);
        return bytes ? std::string(static_cast<const char*>(bytes), sqlite3_column_bytes(_handle, column))
                     : "";
    }
    Preference preference(int column) const {
        switch (sqlite3_column_type(_handle, column)) {
            case SQLITE_INTEGER: return sqlite3_column_int(_handle, column);
            case SQLITE_FLOAT: return static_cast<float>(sqlite3_column_double(_handle, column));
            case SQLITE_NULL: return NAN;  // SQLite's only way to keep one
            default: return text(column);
        }
    }

private:
    Database& _database;
    sqlite3_stmt* _handle = nullptr;
};

void makeTable(Database& database) {
    database.run(
        "CREATE TABLE IF NOT EXISTS preferences (id INTEGER PRIMARY KEY, key TEXT NOT NULL UNIQUE, value)");
}

// Rows behind `last`, which follows the reading.
void readRows(Database& database, PreferenceTable& values, int64_t& last) {
    Statement rows(database, "SELECT id, key, value FROM preferences WHERE id > ? ORDER BY id");
    rows.bind(1, last);
    while (rows.next()) {
        last = rows.whole(0);
        values[rows.text(1)] = rows.preference(2);
    }
}

// On a full disk too: an exclusive connection needs no file beside this one.
void readOnly(const std::string& path, PreferenceTable& values) {
    Database database(path);
    database.run("PRAGMA locking_mode = EXCLUSIVE");
    int64_t last = 0;
    readRows(database, values, last);
}

void readDamaged(const std::string& path, PreferenceTable& values) {
    if (!std::filesystem::exists(path)) return;
    try {
        Database database(path);
        database.run("PRAGMA writable_schema = ON");  // else SQLite refuses all of a file that was cut off
        constexpr int hopeless = 1000;                // rows in turn; a damaged page holds fewer
        int64_t last = 0;
        for (int64_t firstLost = 0; last - firstLost < hopeless;) {
            const int64_t before = last;
            try {
                return readRows(database, values, last);
            } catch (const DatabaseError&) {
                if (last > before) firstLost = last;
                ++last;
            }
        }
    } catch (const DatabaseError&) {
        // Not even the beginning can be read.
    }
}

void save(Database& database, const auto& keys, const PreferenceTable& values) {
    database.run("BEGIN IMMEDIATE");
    try {
        Statement put(database, "INSERT INTO preferences (key, value) VALUES (?, ?) "
                                "ON CONFLICT (key) DO UPDATE SET value = excluded.value");
        Statement remove(database, "DELETE FROM preferences WHERE key = ?");
        for (const std::string& key : keys) {
            const auto at = values.find(key);
            Statement& change = at == values.end() ? remove : put;
            change.bind(1, key);
            if (at != values.end()) std::visit([&](const auto& value) { change.bind(2, value); }, at->second);
            change.run();
        }
        database.run("COMMIT");
    } catch (...) {
        sqlite3_exec(database.handle, "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
}

void copyDatabase(const std::string& from, const std::string& to) {
    const std::string unfinished = to + ".new";
    try {
        std::filesystem::remove(unfinished);
        Database database(from);
        Statement copy(database, "VACUUM INTO ?");
        copy.bind(1, unfinished);
        copy.run();
        std::filesystem::rename(unfinished, to);
    } catch (const std::exception& e) {
        logWarning("there is no new copy of the saved values: {}", e.what());
    }
}

}  // namespace

PreferenceFile::PreferenceFile(std::string path, PreferenceTable& values)
    : _path(std::move(path)), _copy(_path + ".copy"), _replacement(_path + ".new") {
    const std::filesystem::path folder = std::filesystem::path(_path).parent_path();
    if (!folder.empty()) std::filesystem::create_directories(folder);
    finishReplacing();
    try {
        values = open();
    } catch (const DatabaseError& e) {
        if (e.damage()) {
            readDamaged(_copy, values);
            readDamaged(_path, values);
            replaceDamaged(values, e.what());
        } else {
            readOnly(_path, values);
            logError("the saved values can be read but not written: {}", e.what());
        }
    }
}

PreferenceFile::~PreferenceFile() = default;

PreferenceTable PreferenceFile::open() {
    auto database = std::make_unique<Database>(_path);
    database->run("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
    makeTable(*database);
    {
        Statement check(*database, "PRAGMA integrity_check(1)");
        if (check.next() && check.text(0) != "ok") throw DatabaseError(SQLITE_CORRUPT, check.text(0));
    }
    PreferenceTable values;
    int64_t last = 0;
    readRows(*database, values, last);
    _database = std::move(database);
    _settling = std::jthread([this](std::stop_token stop) { settle(stop); });
    return values;
}

void PreferenceFile::write(const std::set<std::string>& keys, const PreferenceTable& values) {
    try {
        if (!_database) open();  // it could not be written so far
        save(*_database, keys, values);
    } catch (const DatabaseError& e) {
        if (!e.damage()) throw;
        replaceDamaged(values, e.what());
    }
    {
        const std::scoped_lock lock(_guard);
        _unsettled = true;
    }
    _wake.notify_one();
}

// A kill in the midst of this loses nothing: until the replacement is complete the damaged file stays in its place, and the next
// start puts a complete one there.
void PreferenceFile::replaceDamaged(const PreferenceTable& values, const std::string& damage) {
    _settling = {};
    _database.reset();
    std::filesystem::remove(_replacement);
    {
        std::set<std::string> keys;
        for (const auto& [key, value] : values) keys.insert(key);
        Database fresh(_replacement);
        makeTable(fresh);
        save(fresh, keys, values);
    }
    std::string aside = _path + ".damaged";
    for (int n = 2; std::filesystem::exists(aside); ++n) aside = fmt::format("{}.damaged{}", _path, n);
    std::filesystem::rename(_path, aside);
    finishReplacing();
    logError("the saved values were damaged ({}); \"{}\" keeps the old file, and {} values go on", damage,
             aside, values.size());
    open();
}

void PreferenceFile::finishReplacing() {
    if (std::filesystem::exists(_path) || !std::filesystem::exists(_replacement)) return;
    for (const char* leftOver : {"-wal", "-shm"}) std::filesystem::remove(_path + leftOver);
    std::filesystem::rename(_replacement, _path);
}

void PreferenceFile::settle(std::stop_token stop) {
    copyDatabase(_path, _copy);
    const int journal = ::open((_path + "-wal").c_str(), O_RDONLY);  // SQLite keeps it while the game runs
    std::unique_lock lock(_guard);
    while (_wake.wait(lock, stop, [this] { return _unsettled; })) {
        _unsettled = false;
        lock.unlock();
        fdatasync(journal);
        lock.lock();
    }
    close(journal);
}

}  // namespace engine
