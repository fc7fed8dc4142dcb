#pragma once
#include <set>
#include <string>
#include <unordered_map>
#include <variant>

// The saved values as a table of a database. SQLite doesn't notice a byte that has changed inside a value, or
// a file that is older in one place than in another. So each row has a seal, and the file has the sum of
// them: a row with its seal was really written, and rows with that sum are all the values of one moment.
namespace engine {

using Preference = std::variant<int, float, std::string>;
using PreferenceTable = std::unordered_map<std::string, Preference>;

class Database;

// What a file was found to hold.
struct FoundTable {
    enum class File { sound, missing, damaged, outOfReach } file = File::missing;
    PreferenceTable values = {};  // only such as were written
    bool isWhole = false;         // none is lacking; that may be so in a damaged file too
    bool isCurrent = false;       // nothing later waits in a journal that could not be read
    std::string trouble = {};
};
FoundTable readTable(const std::string& path);

// Both save all or nothing, and throw a DatabaseError. After either the file must have the same as `values`.
void writeTable(Database& database, const PreferenceTable& values);
void writeRows(Database& database, const std::set<std::string>& keys, const PreferenceTable& values);

}  // namespace engine
