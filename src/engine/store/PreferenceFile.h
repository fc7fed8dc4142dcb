#pragma once
#include "engine/store/PreferenceTable.h"

#include <condition_variable>
#include <memory>
#include <mutex>
#include <thread>

namespace engine {

// The SQLite file behind Preferences, which alone uses it. A write is safe from a kill when it returns, well
// below a millisecond later. To be safe from a power cut too it must reach the disk itself; that takes
// longer, so a thread sees to it.
//
// Beside the file lies a copy from the last start. When the file is damaged, empty or gone, the game goes on
// with that copy alone, so that gold and goods belong to one moment; only without one it takes what is left.
// Of two games on one file the first saves.
class PreferenceFile {
public:
    // Reads the values, whatever has happened to the file, and logs what it had to do for that.
    PreferenceFile(std::string path, PreferenceTable& values);
    ~PreferenceFile();

    // False where saving would overwrite something newer than what was read.
    bool maySave() const { return _maySave; }
    bool isOpen() const;  // to be written, and nobody has removed it
    // Saves these keys together, as `values` has them; what it lacks is removed. Throws if none was saved.
    void write(const std::set<std::string>& keys, const PreferenceTable& values);

private:
    bool lock();
    void close();
    PreferenceTable rescue(FoundTable found, const FoundTable& copy);
    void open(const PreferenceTable& values);
    void openOrReplace(const PreferenceTable& values);
    void replace(const PreferenceTable& values);
    void finishReplacing();
    void settle(std::stop_token stop, const PreferenceTable& atStart);

    const std::string _path, _copy, _replacement;
    int _lock = -1;  // a file descriptor
    bool _maySave = true;
    std::string _damage;  // what is wrong with the file, until it is replaced
    std::unique_ptr<Database> _database;

    std::mutex _guard;
    std::condition_variable_any _wake;
    bool _unsettled = false;
    std::jthread _settling;  // ends before the database closes
};

}  // namespace engine
