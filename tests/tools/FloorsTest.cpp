/*
 * Builds a tiny source tree in the temporary folder, runs tools/floors on it and checks its exit
 * status and output. The path of the tool is relative, so the tests must run from the folder that
 * holds tools. A test adds at most one file to a tree that passes.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <fstream>

namespace {

namespace files = std::filesystem;

// A small house for tools/floors to look at.
class FloorsTest : public testing::Test {
protected:
    FloorsTest() {
        // The lowest floor comes first; hall and kitchen share one, so Door.h may include Stove.h.
        // The lift stands higher than the cellar around it, so the longer path must decide.
        write("floors.txt", "# from the ground up\ncellar\nhall kitchen\ncellar/lift\n");
        write("cellar/Coal.h", "#include <vector>\n");
        write("hall/Door.h", "#include \"cellar/Coal.h\"\n#include \"kitchen/Stove.h\"\n");
        write("cellar/lift/Cabin.cpp", "#include \"hall/Door.h\"\n");
    }
    ~FloorsTest() override { files::remove_all(_house); }

    void write(const char* path, const char* text) {
        files::create_directories((_house / path).parent_path());
        std::ofstream(_house / path) << text;
    }
    // Whether it passes, and what it says.
    std::pair<bool, std::string> look() const {
        FILE* tool = popen(fmt::format("tools/floors '{}' 2>&1", _house.string()).c_str(), "r");
        std::string said;
        for (int c; (c = std::fgetc(tool)) != EOF;) said += static_cast<char>(c);
        // The output is read to its end before pclose, which waits for the tool and gives its
        // status.
        return {pclose(tool) == 0, said};
    }

private:
    const files::path _house = files::temp_directory_path() / fmt::format("floors-test-{}", getpid());
};

TEST_F(FloorsTest, IncludesMayPointDownAndAlongAFloor) {
    EXPECT_THAT(look(), testing::Pair(true, ""));
}

TEST_F(FloorsTest, OneThatPointsUpIsNamed) {
    // Cabin.h is never written: the path in an include is enough to judge it.
    write("cellar/Rat.cpp", "#include \"cellar/Coal.h\"\n#include \"cellar/lift/Cabin.h\"\n");
    EXPECT_THAT(look(),
                testing::Pair(false, "src/cellar/Rat.cpp:2: cellar/lift/Cabin.h stands on a higher floor\n"));
}

TEST_F(FloorsTest, SoIsAFileOnNoFloor) {
    write("shed/Rake.h", "#pragma once\n");
    EXPECT_THAT(look(), testing::Pair(false, "src/shed/Rake.h:1: lies on no floor\n"));
}

}  // namespace
