#pragma once
#include <condition_variable>
#include <memory>
#include <mutex>
#include <set>
#include <string>
#include <thread>
#include <unordered_map>
#include <variant>

namespace engine {

using Preference = std::variant<int, float, std::string>;
using PreferenceTable = std::unordered_map<std::string, Preference>;

class Database;

// The SQLite file behind Preferences, which alone uses it. A write is safe from a kill when it returns, well below a millisecond
// later. To be safe from a power cut too it must reach the disk itself; that takes longer, so a thread sees to it.
// Beside the file lies a copy from the last start that found it sound, for what later damage makes unreadable.
class PreferenceFile {
public:
    // Opens the file, or makes it, and reads all of it; from a damaged one, what is left. Throws when it can not even be read.
    PreferenceFile(std::string path, PreferenceTable& values);
    ~PreferenceFile();

    // Saves these keys together, as `values` has them; what it lacks is removed. Throws when nothing was saved.
    void write(const std::set<std::string>& keys, const PreferenceTable& values);

private:
    PreferenceTable open();
    void replaceDamaged(const PreferenceTable& values, const std::string& damage);
    void finishReplacing();
    void settle(std::stop_token stop);

    const std::string _path, _copy, _replacement;
    std::unique_ptr<Database> _database;

    std::mutex _guard;
    std::condition_variable_any _wake;
    bool _unsettled = false;
    std::jthread _settling;  // ends before the database closes
};

}  // namespace engine
