/*
 * Damages, removes, locks and write-protects a saved profile and checks that the next start still
 * yields a state that was once saved, or what is left of it. The fixture prepares a file and an
 * older copy beside it. Most tests change these on disk, call start() to open them as a new run
 * would, and compare the values and the log. Others keep a file open to see whether it may save.
 */
#include "engine/store/PreferenceFile.h"

#include "common/TestApp.h"
#include "engine/store/Database.h"

#include <gtest/gtest.h>

#include <unistd.h>

namespace {

namespace files = std::filesystem;

// The profile at the end of a run; every value differs from that of any other run.
PreferenceTable after(int run) {
    PreferenceTable values{{"gold", 1000 - run}, {"volume", 0.1f * static_cast<float>(run)}};
    for (int i = 0; i < 40; ++i)
        values[fmt::format("list {}", i)] = std::string(100, static_cast<char>('0' + run));
    return values;
}

std::string bytesOf(const std::string& file) {
    std::ostringstream bytes;
    bytes << std::ifstream(file, std::ios::binary).rdbuf();
    return bytes.str();
}

// Names every key as changed, so the whole table is written.
void save(PreferenceFile& file, const PreferenceTable& values) {
    std::set<std::string> keys;
    for (const auto& [key, value] : values) keys.insert(key);
    file.write(keys, values);
}

// Hundreds of starts would each wait for a real disk.
files::path quickFolder() {
    return access("/dev/shm", W_OK) == 0 ? "/dev/shm" : files::temp_directory_path();
}

// For root no folder is read-only, so he is somebody else meanwhile.
class ReadOnly {
public:
    explicit ReadOnly(files::path folder) : _folder(std::move(folder)) {
        using enum files::perms;
        files::permissions(_folder, owner_write | group_write | others_write, files::perm_options::remove);
        constexpr uid_t nobody = 65534;
        if (_user == 0) {
            EXPECT_EQ(seteuid(nobody), 0);
        }
        // Fails if the folder can still be written to, for then the test would prove nothing.
        EXPECT_FALSE(std::ofstream(_folder / "probe").is_open());
    }
    ~ReadOnly() {
        // The user comes back first, because the substitute may not change the permissions of a
        // folder he does not own.
        EXPECT_EQ(seteuid(_user), 0);
        files::permissions(_folder, files::perms::owner_write, files::perm_options::add);
    }

private:
    const files::path _folder;
    const uid_t _user = geteuid();
};

// Two runs were played: the file has the end of the second, the copy that of the first.
struct PreferenceFileTest : testing::Test {
    PreferenceFileTest() {
        for (const int run : {1, 2}) {
            PreferenceTable values;
            // Opened and closed once per round, like a run of the game. Opening it in the second
            // round leaves the first state in the copy.
            PreferenceFile file(store, values);
            save(file, after(run));
        }
        sound = bytesOf(store);
        soundCopy = bytesOf(store + ".copy");
    }
    ~PreferenceFileTest() override { files::remove_all(folder); }

    // Plays one start of the game: the file is closed again on return, and the log holds the
    // messages of this start alone. It can also repair the file and renew the copy.
    PreferenceTable start() {
        app.log.clear();
        PreferenceTable values;
        const PreferenceFile file(store, values);
        return values;
    }
    void layDown(const std::string& bytes) const {
        // Clears the whole folder, so nothing that an earlier start left beside the file can help
        // or disturb the next one.
        files::remove_all(folder);
        files::create_directories(folder);
        std::ofstream(store, std::ios::binary) << bytes;
        std::ofstream(store + ".copy", std::ios::binary) << soundCopy;
    }
    void expectARealStateFrom(const std::string& bytes) {
        layDown(bytes);
        const PreferenceTable values = start();
        ASSERT_TRUE(values == after(2) || values == after(1));
        // The older state is acceptable, but the log has to tell of it.
        if (values != after(2)) {
            EXPECT_TRUE(app.logged("the copy from the last start"));
        }
        EXPECT_FALSE(app.logged("not written"));
        // After the start both files must hold the values that were given out, so the next start
        // finds a sound pair again.
        EXPECT_TRUE(readTable(store + ".copy").values == values);
        EXPECT_TRUE(readTable(store).values == values);
    }
    // EVERY_BYTE=1 tries them all.
    static size_t stride(size_t usual) { return getenv("EVERY_BYTE") ? 1 : usual; }

    TestApp app;
    // In a URI the question mark would begin the parameters, so a path passed on unescaped would
    // lead to another file.
    const files::path folder = quickFolder() / fmt::format("game store?{}", getpid());
    const std::string store = folder / "saved";
    std::string sound, soundCopy;
};

TEST_F(PreferenceFileTest, CutAnywhereItGivesAStateThatWasSaved) {
    // Tries 0, 1, 2, 333, 664 and so on.
    for (size_t length = 0; length < sound.size(); length += length < 2 ? 1 : stride(331)) {
        SCOPED_TRACE(length);
        expectARealStateFrom(sound.substr(0, length));
        // If just zeros were cut off, nothing was lost and the log may be silent.
        EXPECT_TRUE(app.logged("damaged") || sound.find_first_not_of('\0', length) == std::string::npos);
    }
}

TEST_F(PreferenceFileTest, WithAnyByteFlippedItGivesAStateThatWasSaved) {
    // Every third byte up to 102, then every 293rd. The bit changes with the position: byte 3 has
    // bit 3 flipped, byte 9 has bit 1.
    for (size_t at = 0; at < sound.size(); at += stride(at < 100 ? 3 : 293)) {
        SCOPED_TRACE(at);
        std::string flipped = sound;
        flipped[at] = static_cast<char>(flipped[at] ^ (1 << at % 8));
        expectARealStateFrom(flipped);
    }
}

TEST_F(PreferenceFileTest, WithoutACopyAChangedValueIsDroppedAndTheOthersStay) {
    std::string flipped = sound;
    // Key and value lie side by side in the file, so 50 is the 45th character of the value. The
    // text stays readable, and just its content is wrong.
    flipped[sound.find("list 7" + std::string(100, '2')) + 50] = '9';
    layDown(flipped);
    files::remove(store + ".copy");
    PreferenceTable others = after(2);
    others.erase("list 7");
    EXPECT_TRUE(start() == others);
    EXPECT_TRUE(app.logged("what is left"));
}

TEST_F(PreferenceFileTest, ARemovedFileComesBackFromTheCopy) {
    files::remove(store);
    EXPECT_TRUE(start() == after(1));
    EXPECT_TRUE(app.logged("gone"));
    // A second start without messages shows that the first one put the file back.
    EXPECT_TRUE(start() == after(1));
    EXPECT_EQ(app.log, std::vector<std::string>());
}

TEST_F(PreferenceFileTest, InAReadOnlyFolderTheProfileIsThereAndIsSavedWhenItCanBe) {
    PreferenceTable values;
    std::optional<ReadOnly> readOnly(folder);
    {
        PreferenceFile file(store, values);
        EXPECT_TRUE(values == after(2));
        EXPECT_TRUE(app.logged("not written"));
        EXPECT_ANY_THROW(save(file, after(3)));
        // The folder becomes writable while the file is open, and the same object must then be
        // able to save.
        readOnly.reset();
        save(file, after(3));
    }
    EXPECT_TRUE(start() == after(3));
}

TEST_F(PreferenceFileTest, DamageInAReadOnlyFolderLeavesTheCopyToPlayWith) {
    layDown(sound.substr(0, 5000));
    // Lives until the end of the test, so the folder is writable again before the fixture removes
    // it.
    const ReadOnly readOnly(folder);
    EXPECT_TRUE(start() == after(1));
    EXPECT_TRUE(app.logged("the copy from the last start"));
    EXPECT_EQ(bytesOf(store + ".copy"), soundCopy);
}

TEST_F(PreferenceFileTest, AFileThatAnotherProgramHoldsIsReadAndLeftAlone) {
    {
        Database other(store, Database::Access::exclusive);
        writeTable(other, after(3));
        PreferenceTable values;
        const PreferenceFile file(store, values);
        EXPECT_TRUE(values == after(2));
        // Saving would overwrite what the other program has written.
        EXPECT_FALSE(file.maySave()) << "what the other has written could not be read";
        EXPECT_TRUE(app.logged("locked"));
    }
    EXPECT_TRUE(start() == after(3));
}

TEST_F(PreferenceFileTest, ASecondGameHasTheProfileButSavesNothing) {
    PreferenceTable values, ofSecond;
    {
        PreferenceFile first(store, values);
        save(first, after(3));
        const PreferenceFile second(store, ofSecond);
        EXPECT_TRUE(ofSecond == after(3));
        EXPECT_FALSE(second.maySave());
        EXPECT_TRUE(app.logged("another game"));
        // The second game must not keep the first from saving.
        save(first, after(4));
    }
    EXPECT_TRUE(start() == after(4));
    EXPECT_EQ(app.log, std::vector<std::string>());
}

TEST_F(PreferenceFileTest, AFileFromBeforeTheSealsIsTakenOver) {
    // The copy of the first run stays beside the file, so gold 70 below also shows that the old
    // table is preferred to it.
    layDown("");
    Database(store, Database::Access::create)
        .run("CREATE TABLE preferences (id INTEGER PRIMARY KEY, key TEXT NOT NULL UNIQUE, value); "
             "INSERT INTO preferences (key, value) VALUES ('gold', 70)");
    // The second round shows that taking the table over left a file that opens without complaint.
    for (int run = 0; run < 2; ++run) {
        EXPECT_TRUE(start() == (PreferenceTable{{"gold", 70}}));
        EXPECT_EQ(app.log, std::vector<std::string>());
    }
}

}  // namespace
