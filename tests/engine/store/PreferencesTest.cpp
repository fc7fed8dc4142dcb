#include "engine/store/Preferences.h"

#include "common/TestApp.h"
#include "common/asOftenAsAsked.h"
#include "engine/store/PreferenceFile.h"
#include "engine/store/PreferenceTable.h"

#include <gtest/gtest.h>

#include <atomic>
#include <cmath>
#include <csignal>
#include <sqlite3.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace {

namespace files = std::filesystem;

struct PreferencesTest : testing::Test {
    PreferencesTest() { files::create_directories(folder); }
    ~PreferencesTest() override { files::remove_all(folder); }
    TestApp start() const { return TestApp(AppSettings{.store = store}); }

    const files::path folder = files::temp_directory_path() / fmt::format("game-preferences-{}", getpid());
    const std::string store = folder / "player" / "saved";
};

TEST_F(PreferencesTest, ASecondStartFindsValuesOfEachTypeUnderAnyKey) {
    const std::string odd = std::string("käy = 'x'; -- \n@") + '\0' + "end";
    {
        const TestApp app = start();
        the<Preferences>().setInt("whole", INT32_MIN);
        the<Preferences>().setFloat("float", 0.1f);
        the<Preferences>().setFloat("no number", NAN);
        the<Preferences>().setText("empty", "");
        the<Preferences>().setText(odd, odd);
        the<Preferences>().setText("gone", "soon");
        the<Preferences>().remove("gone");
    }
    const TestApp app = start();
    const Preferences& saved = the<Preferences>();
    EXPECT_EQ(saved.getInt("whole"), INT32_MIN);
    EXPECT_EQ(saved.getFloat("float"), 0.1f);
    EXPECT_TRUE(std::isnan(saved.getFloat("no number")));
    EXPECT_TRUE(saved.has("empty"));
    EXPECT_EQ(saved.getText("empty", "fallback"), "");
    EXPECT_EQ(saved.getText(odd), odd);
    EXPECT_FALSE(saved.has("gone"));
    EXPECT_EQ(app.log, std::vector<std::string>());
}

TEST_F(PreferencesTest, TheLastWriteDecidesTheType) {
    for (int run = 0; run < 2; ++run) {
        const TestApp app = start();
        Preferences& saved = the<Preferences>();
        if (run == 0) {
            saved.setInt("setting", 1);
            EXPECT_EQ(saved.getFloat("setting", 7), 7);
            saved.setFloat("setting", 1);
        }
        EXPECT_EQ(saved.getInt("setting", 7), 7);
        EXPECT_EQ(saved.getText("setting", "none"), "none");
        EXPECT_EQ(saved.getFloat("setting"), 1);
    }
}

TEST_F(PreferencesTest, RemovingAllLeavesOnlyWhatIsWrittenLater) {
    {
        TestApp app = start();
        the<Preferences>().setInt("a", 1);
        the<Preferences>().setInt("b", 1);
        app.steps(1);
        the<Preferences>().removeAll();
        the<Preferences>().setInt("b", 2);
    }
    const TestApp app = start();
    EXPECT_FALSE(the<Preferences>().has("a"));
    EXPECT_EQ(the<Preferences>().getInt("b"), 2);
}

TEST_F(PreferencesTest, WithoutAFileNothingOutlastsTheApp) {
    for (int run = 0; run < 2; ++run) {
        TestApp app;
        EXPECT_FALSE(the<Preferences>().has("a"));
        the<Preferences>().setInt("a", 1);
        app.steps(1);
        EXPECT_EQ(the<Preferences>().getInt("a"), 1);
    }
}

TEST_F(PreferencesTest, WhatCannotBeWrittenNowIsWrittenLater) {
    {
        TestApp app = start();
        the<Preferences>();
        sqlite3* other = nullptr;
        ASSERT_EQ(sqlite3_open(store.c_str(), &other), SQLITE_OK);
        ASSERT_EQ(sqlite3_exec(other, "BEGIN IMMEDIATE", nullptr, nullptr, nullptr), SQLITE_OK);
        the<Preferences>().setInt("a", 1);
        app.steps(2);
        EXPECT_EQ(app.log.size(), 1u);
        sqlite3_close(other);
        app.steps(40);
        EXPECT_FALSE(readTable(store).values.contains("a")) << "not every frame waits for the file";
        app.steps(15);
        EXPECT_TRUE(readTable(store).values.contains("a"));
    }
    const TestApp app = start();
    EXPECT_EQ(the<Preferences>().getInt("a"), 1);
}

TEST_F(PreferencesTest, AFolderThatGoesWhileTheGameRunsComesBackWithEverything) {
    {
        TestApp app = start();
        the<Preferences>().setInt("before", 1);
        app.steps(1);
        files::rename(folder / "player", folder / "gone");  // at once, whatever the game is writing there
        the<Preferences>().setInt("after", 2);
        app.steps(1);
        EXPECT_TRUE(the<Preferences>().isSaving());
    }
    const TestApp app = start();
    EXPECT_EQ(the<Preferences>().getInt("before"), 1);
    EXPECT_EQ(the<Preferences>().getInt("after"), 2);
}

TEST_F(PreferencesTest, SoDoesOneThatGoesAfterTheLastChange) {
    {
        TestApp app = start();
        the<Preferences>().setInt("before", 1);
        app.steps(1);
        files::rename(folder / "player", folder / "gone");
    }
    const TestApp app = start();
    EXPECT_EQ(the<Preferences>().getInt("before"), 1);
}

TEST_F(PreferencesTest, TheSecondOfTwoGamesKnowsThatItSavesNothing) {
    PreferenceTable ofFirst;
    const PreferenceFile first(store, ofFirst);
    const TestApp app = start();
    EXPECT_FALSE(the<Preferences>().isSaving());
}

TEST_F(PreferencesTest, AFullDiskTakesNothingFromThePlayer) {
    {
        const TestApp app = start();
        the<Preferences>().setInt("gold", 700);
    }
    rlimit usual{};
    getrlimit(RLIMIT_FSIZE, &usual);
    const rlimit full{1024, usual.rlim_max};
    std::signal(SIGXFSZ, SIG_IGN);
    {
        setrlimit(RLIMIT_FSIZE, &full);
        TestApp app = start();
        EXPECT_EQ(the<Preferences>().getInt("gold"), 700);
        the<Preferences>().setInt("gold", 800);
        app.steps(3);
        setrlimit(RLIMIT_FSIZE, &usual);
        EXPECT_TRUE(app.logged("written"));
        EXPECT_FALSE(the<Preferences>().isSaving());
        app.steps(50);
        EXPECT_TRUE(the<Preferences>().isSaving());
    }
    std::signal(SIGXFSZ, SIG_DFL);
    const TestApp app = start();
    EXPECT_EQ(the<Preferences>().getInt("gold"), 800);
}

// Writes frames of a dozen keys with the frame's number each, and tells each number once its frame is over.
[[noreturn]] void writeUntilKilled(const std::string& store, int tell) {
    App app(AppSettings{.store = store});
    for (int n = the<Preferences>().getInt("key 0");;) {
        ++n;
        for (int key = 0; key < 12; ++key) the<Preferences>().setInt("key " + std::to_string(key), n);
        app.step();
        if (write(tell, &n, sizeof n) != sizeof n) _exit(1);
    }
}

TEST_F(PreferencesTest, AKillAtAnyMomentLosesNothingOfAnEndedFrame) {
    int known = 0;
    for (int kill = 0; kill < asOftenAsAsked("KILLS", 40); ++kill) {
        int ends[2];
        ASSERT_EQ(pipe(ends), 0);
        const pid_t writer = fork();
        if (writer == 0) writeUntilKilled(store, ends[1]);
        close(ends[1]);
        int told = 0;
        ASSERT_EQ(read(ends[0], &told, sizeof told), static_cast<ssize_t>(sizeof told));
        std::this_thread::sleep_for(std::chrono::microseconds(kill * 397 % 16000));
        ::kill(writer, SIGKILL);
        waitpid(writer, nullptr, 0);
        while (read(ends[0], &told, sizeof told) == sizeof told) continue;
        close(ends[0]);

        EXPECT_GT(told, known);
        const TestApp app = start();
        known = the<Preferences>().getInt("key 0");
        EXPECT_GE(known, told);
        EXPECT_LE(known, told + 1);
        for (int key = 0; key < 12; ++key)
            EXPECT_EQ(the<Preferences>().getInt("key " + std::to_string(key)), known)
                << "half a frame was saved";
        EXPECT_EQ(app.log, std::vector<std::string>());
    }
}

struct Damage {
    const char* name;
    int least;  // values of 300 that must be left
    void (*make)(const std::string& file);
};

void overwrite(const std::string& file, double part, size_t bytes) {
    std::fstream out(file, std::ios::in | std::ios::out | std::ios::binary);
    out.seekp(static_cast<std::streamoff>(part * files::file_size(file)) / 4096 * 4096);
    out << std::string(bytes, '\xAA');
}

const Damage damages[] = {
    {"NoDatabase", 0, [](const std::string& f) { std::ofstream(f) << "something else altogether"; }},
    {"Emptied", 0, [](const std::string& f) { files::resize_file(f, 0); }},
    {"FirstPage", 0, [](const std::string& f) { overwrite(f, 0, 4096); }},
    {"APageInTheMiddle", 200, [](const std::string& f) { overwrite(f, 0.5, 4096); }},
    {"TheLastPage", 200, [](const std::string& f) { overwrite(f, 0.999, 4096); }},
    {"HalfWritten", 90, [](const std::string& f) { files::resize_file(f, files::file_size(f) / 2); }},
};

struct DamagedTest : PreferencesTest, testing::WithParamInterface<Damage> {};

TEST_P(DamagedTest, IsSetAsideAndTheGameStartsWithWhatCanBeRead) {
    const auto text = [](int i) { return std::string(50 + i % 50, 'a') + std::to_string(i); };
    {
        const TestApp app = start();
        for (int i = 0; i < 300; ++i) the<Preferences>().setText(std::to_string(i), text(i));
    }
    files::remove(store + ".copy");
    GetParam().make(store);
    int left = 0;
    {
        const TestApp app = start();
        the<Preferences>();
        EXPECT_TRUE(app.logged(store + ".damaged"));
        EXPECT_TRUE(files::exists(store + ".damaged"));
        for (int i = 0; i < 300; ++i) {
            if (!the<Preferences>().has(std::to_string(i))) continue;
            EXPECT_EQ(the<Preferences>().getText(std::to_string(i)), text(i));
            ++left;
        }
        EXPECT_GE(left, GetParam().least);
        the<Preferences>().setInt("new", 1);
    }
    const TestApp app = start();
    EXPECT_EQ(app.log, std::vector<std::string>());
    EXPECT_EQ(the<Preferences>().getInt("new"), 1);
    int kept = 0;
    for (int i = 0; i < 300; ++i) kept += the<Preferences>().has(std::to_string(i));
    EXPECT_EQ(kept, left);
}

INSTANTIATE_TEST_SUITE_P(, DamagedTest, testing::ValuesIn(damages),
                         [](const auto& damage) { return damage.param.name; });

TEST_F(PreferencesTest, WhatDamageTookComesFromTheLastSoundStart) {
    for (int run = 0; run < 2; ++run) {
        const TestApp app = start();
        the<Preferences>().setInt("kept", 1);
    }
    std::ofstream(store) << "lost";
    const TestApp app = start();
    EXPECT_EQ(the<Preferences>().getInt("kept"), 1);
}

TEST_F(PreferencesTest, AFileThatCannotBeOpenedIsNamedAndTheGameGoesOn) {
    files::create_directories(store);
    TestApp app = start();
    the<Preferences>().setInt("a", 1);
    app.steps(1);
    EXPECT_EQ(the<Preferences>().getInt("a"), 1);
    EXPECT_TRUE(app.logged(store));
}

}  // namespace
