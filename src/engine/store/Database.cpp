#include "engine/store/Database.h"

#include <fmt/format.h>

namespace engine {

namespace {

std::string immutableAddress(const std::string& file) {
    std::string address = "file:";
    for (const unsigned char c : file) address += fmt::format("%{:02X}", c);
    return address + "?immutable=1";
}

int open(const std::string& file, Database::Access access, sqlite3*& handle) {
    using enum Database::Access;
    if (access == immutable)
        return sqlite3_open_v2(immutableAddress(file).c_str(), &handle,
                               SQLITE_OPEN_READONLY | SQLITE_OPEN_URI, nullptr);
    const int flags = SQLITE_OPEN_READWRITE | (access == create ? SQLITE_OPEN_CREATE : 0);
    const int code = sqlite3_open_v2(file.c_str(), &handle, flags, nullptr);
    if (code != SQLITE_OK || access != exclusive) return code;
    return sqlite3_exec(handle, "PRAGMA locking_mode = EXCLUSIVE", nullptr, nullptr, nullptr);
}

}  // namespace

Database::Database(const std::string& file, Access access) {
    if (const int code = open(file, access, handle); code != SQLITE_OK) {
        const DatabaseError error(code, sqlite3_errmsg(handle));
        sqlite3_close(handle);
        throw error;
    }
    sqlite3_busy_timeout(handle, 10);  // milliseconds; less than a frame
}

}  // namespace engine
