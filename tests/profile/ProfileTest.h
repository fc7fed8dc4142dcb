#pragma once
#include "common/TestApp.h"

#include "common/neighbours/Unanswered.h"
#include "engine/store/Preferences.h"

#include <gtest/gtest.h>

#include <unistd.h>

// A game over a store of its own that outlasts it: `startAgain` ends it and starts it from what it stored.
class ProfileTest : public testing::Test {
protected:
    ProfileTest() {
        std::filesystem::remove(_file);
        startAgain();
    }
    ~ProfileTest() override {
        game.reset();
        std::filesystem::remove_all(_folder);
        for (const auto& entry : std::filesystem::directory_iterator(_file.parent_path()))
            if (entry.path().string().starts_with(_file.string())) std::filesystem::remove(entry.path());
    }

    void startAgain() {
        if (game) stored().flush();
        game.reset();
        game = std::make_unique<TestApp>(AppSettings{.assets = assets, .store = _file, .seed = ++_starts});
    }
    // Goes on with a version of the game that has these assets, and those of earlier calls, in place of the
    // real ones.
    void startWith(const std::vector<TestApp::File>& files) {
        for (const TestApp::File& file : files) {
            std::filesystem::create_directories((_folder / file.path).parent_path());
            std::ofstream(_folder / file.path) << file.content;
        }
        std::filesystem::copy("assets/Settings", _folder / "Settings",
                              std::filesystem::copy_options::recursive |
                                  std::filesystem::copy_options::skip_existing);
        assets = _folder;
        startAgain();
    }
    static Preferences& stored() { return the<Preferences>(); }
    static size_t asked(std::string_view call) { return the<Unanswered>().count(call); }

    std::string assets = "assets";
    std::unique_ptr<TestApp> game;

private:
    uint64_t _starts = 0;
    const std::filesystem::path _folder =
        std::filesystem::temp_directory_path() / fmt::format("profile-test-{}", getpid());
    const std::filesystem::path _file = _folder.string() + ".store";
};
