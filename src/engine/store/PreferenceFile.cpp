#include "engine/store/PreferenceFile.h"

#include "engine/base/Log.h"
#include "engine/store/Database.h"

#include <fcntl.h>
#include <filesystem>
#include <sys/file.h>
#include <unistd.h>
#include <utility>

namespace engine {

namespace {

namespace files = std::filesystem;
using File = FoundTable::File;

// Under its name there is never half a file.
void writeFile(const std::string& path, const PreferenceTable& values) {
    const std::string unfinished = path + ".part";
    files::remove(unfinished);
    {
        Database fresh(unfinished, Database::Access::create);
        fresh.run("PRAGMA journal_mode = MEMORY");
        writeTable(fresh, values);
    }
    files::rename(unfinished, path);
}

bool isWritable(const files::path& path) {
    return faccessat(AT_FDCWD, path.c_str(), W_OK, AT_EACCESS) == 0;
}

// A byte in its head can forbid writing, too.
bool needsReplacing(const DatabaseError& e, const std::string& path) {
    return e.damage() ||
           (e.code == SQLITE_READONLY && isWritable(path) && isWritable(files::absolute(path).parent_path()));
}

}  // namespace

PreferenceFile::PreferenceFile(std::string path, PreferenceTable& values)
    : _path(std::move(path)), _copy(_path + ".copy"), _replacement(_path + ".new") {
    _maySave = lock();
    if (_maySave) finishReplacing();
    else logError("another game is running with \"{}\": this one has its values, but saves nothing", _path);

    FoundTable found = readTable(_path);
    if (found.file == File::sound && found.isCurrent) values = std::move(found.values);
    else values = rescue(std::move(found), readTable(_copy));
    if (!_maySave) return;
    try {
        openOrReplace(values);
    } catch (const std::exception& e) {
        logError("the saved values in \"{}\" can be read but not written: {}", _path, e.what());
    }
}

PreferenceFile::~PreferenceFile() {
    close();
}

void PreferenceFile::close() {
    _settling = {};
    _database.reset();
    if (const int lock = std::exchange(_lock, -1); lock >= 0) ::close(lock);
}

// The system lets go of it however the game ends. Where none can be made, no other game can save either.
bool PreferenceFile::lock() {
    std::error_code toldLater;
    files::create_directories(files::path(_path).parent_path(), toldLater);
    if (_lock < 0) _lock = ::open((_path + ".lock").c_str(), O_RDONLY | O_CREAT | O_CLOEXEC, 0644);
    return _lock < 0 || flock(_lock, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

PreferenceTable PreferenceFile::rescue(FoundTable found, const FoundTable& copy) {
    if (found.file == File::missing && copy.file == File::missing) return {};  // a new player
    const bool isLost = found.file == File::missing || found.file == File::damaged;
    if (isLost) _damage = found.trouble;
    else _maySave = false;

    const char* source = "all that it holds";
    if (!found.isWhole && copy.isWhole) {
        found.values = copy.values;
        source = "the copy from the last start";
    } else if (!found.isWhole) {
        found.values.insert(copy.values.begin(), copy.values.end());
        source = "what is left of it";
    }
    logError("\"{}\" {} ({}); the game goes on with {}, {} values{}", _path,
             isLost ? "is damaged" : "can't be opened", found.trouble, source, found.values.size(),
             _maySave ? "" : ", and saves nothing");
    return std::move(found.values);
}

// The whole table is written anew, so from here on the file is known to be the same as `values`.
void PreferenceFile::open(const PreferenceTable& values) {
    auto database = std::make_unique<Database>(_path, Database::Access::create);
    database->run("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
    writeTable(*database, values);
    _database = std::move(database);
    _settling = std::jthread([this, values](std::stop_token stop) { settle(stop, values); });
}

void PreferenceFile::openOrReplace(const PreferenceTable& values) {
    if (!lock()) throw std::runtime_error("another game has begun to use them");
    if (!_damage.empty()) return replace(values);
    try {
        open(values);
    } catch (const DatabaseError& e) {
        if (!needsReplacing(e, _path)) throw;
        _damage = e.what();
        replace(values);
    }
}

bool PreferenceFile::isOpen() const {
    return _database && !_database->hasMoved();
}

void PreferenceFile::write(const std::set<std::string>& keys, const PreferenceTable& values) {
    if (_database && !isOpen()) {
        logWarning("\"{}\" was removed while the game runs, and is made anew", _path);
        close();
    }
    try {
        if (_database) writeRows(*_database, keys, values);
    } catch (const DatabaseError& e) {
        if (!e.damage()) throw;
        _damage = e.what();
        _settling = {};
        _database.reset();
    }
    if (!_database) openOrReplace(values);
    {
        const std::scoped_lock lock(_guard);
        _unsettled = true;
    }
    _wake.notify_one();
}

// A kill in the midst of this loses nothing: until the replacement is complete the damaged file stays in its
// place, and the next start puts a complete one there.
void PreferenceFile::replace(const PreferenceTable& values) {
    writeFile(_replacement, values);
    if (files::exists(_path)) {
        std::string aside = _path + ".damaged";
        for (int n = 2; files::exists(aside); ++n) aside = fmt::format("{}.damaged{}", _path, n);
        files::rename(_path, aside);
        logError("the saved values have a new file ({}); \"{}\" keeps the damaged one", _damage, aside);
    }
    finishReplacing();
    open(values);
    _damage.clear();
}

void PreferenceFile::finishReplacing() {
    std::error_code toldLater;
    if (files::exists(_path, toldLater) || !files::exists(_replacement, toldLater)) return;
    for (const char* leftOver : {"-wal", "-shm"}) files::remove(_path + leftOver, toldLater);
    files::rename(_replacement, _path, toldLater);
}

void PreferenceFile::settle(std::stop_token stop, const PreferenceTable& atStart) {
    try {
        writeFile(_copy, atStart);
    } catch (const std::exception& e) {
        logWarning("there is no new copy of the saved values: {}", e.what());
    }
    // SQLite keeps it while the game runs.
    const int journal = ::open((_path + "-wal").c_str(), O_RDONLY | O_CLOEXEC);
    std::unique_lock lock(_guard);
    while (_wake.wait(lock, stop, [this] { return _unsettled; })) {
        _unsettled = false;
        lock.unlock();
        fdatasync(journal);
        lock.lock();
    }
    ::close(journal);
}

}  // namespace engine
