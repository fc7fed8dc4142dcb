#pragma once
#include <sqlite3.h>
#include <stdexcept>
#include <string>

// As much of SQLite as the saved values need, with exceptions in the place of its codes.
namespace engine {

struct DatabaseError : std::runtime_error {
    DatabaseError(int code, const std::string& what) : std::runtime_error(what), code(code & 0xff) {}
    // As opposed to a file that is in use, on a full disk or the like, and fine.
    bool damage() const {
        return code == SQLITE_CORRUPT || code == SQLITE_NOTADB || code == SQLITE_ERROR ||
               code == SQLITE_TOOBIG;
    }
    int code;
};

class Database {
public:
    enum class Access {
        create,     // makes the file where there is none
        shared,     // as it is usual
        exclusive,  // needs no new file beside this one, so it works on a full disk
        immutable   // asks for no lock and writes nothing, but doesn't see what is still in the journal
    };
    Database(const std::string& file, Access access);
    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;
    ~Database() { sqlite3_close(handle); }

    void check(int code) const {
        if (code != SQLITE_OK) throw DatabaseError(code, sqlite3_errmsg(handle));
    }
    // Its file was removed or replaced: whatever is written now, nobody will find.
    bool hasMoved() const {
        int moved = 0;
        sqlite3_file_control(handle, nullptr, SQLITE_FCNTL_HAS_MOVED, &moved);
        return moved;
    }
    void run(const std::string& sql) { check(sqlite3_exec(handle, sql.c_str(), nullptr, nullptr, nullptr)); }

    sqlite3* handle = nullptr;
};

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
    double real(int column) const { return sqlite3_column_double(_handle, column); }
    int type(int column) const { return sqlite3_column_type(_handle, column); }
    int columns() const { return sqlite3_column_count(_handle); }

private:
    Database& _database;
    sqlite3_stmt* _handle = nullptr;
};

}  // namespace engine
