#pragma once
#include "engine/prelude.h"

#include "engine/object/World.h"

#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

// An App for one test, without a window. It collects what is logged, and can have assets of its own: files
// written with `file` shadow nothing, they are all there is.
class TestApp {
public:
    explicit TestApp(uint64_t seed = 1)
        : TestApp(AppSettings{.assets = "assets", .store = {}, .seed = seed}) {}
    explicit TestApp(AppSettings settings);
    ~TestApp();

    // With an assets folder of its own, made from these files: path and content.
    struct File {
        std::string path, content;
    };
    explicit TestApp(const std::vector<File>& files);

    void steps(int n) {
        for (int i = 0; i < n; ++i) app->step();
    }
    bool logged(std::string_view part) const;

    std::vector<std::string> log;  // warnings and errors
    std::unique_ptr<App> app;

private:
    std::string _folder;
};
