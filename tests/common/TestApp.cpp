#include "common/TestApp.h"

#include <atomic>
#include <unistd.h>

namespace {
std::string freshFolder() {
    static std::atomic<int> count{0};
    return std::filesystem::temp_directory_path() / fmt::format("game-test-{}-{}", getpid(), count++);
}
}  // namespace

TestApp::TestApp(AppSettings settings) {
    setLogListener([this](LogLevel level, const std::string& text) {
        if (level != LogLevel::info) log.push_back(text);
    });
    app = std::make_unique<App>(std::move(settings));
}

TestApp::TestApp(const std::vector<File>& files) {
    _folder = freshFolder();
    for (const File& f : files) {
        const std::filesystem::path path = std::filesystem::path(_folder) / f.path;
        std::filesystem::create_directories(path.parent_path());
        std::ofstream(path) << f.content;
    }
    for (const char* needed : {"Settings/style.json", "Settings/layers.json", "Settings/languages.json"}) {
        const std::filesystem::path path = std::filesystem::path(_folder) / needed;
        std::filesystem::create_directories(path.parent_path());
        if (!std::filesystem::exists(path))
            std::filesystem::copy_file(std::filesystem::path("assets") / needed, path);
    }
    setLogListener([this](LogLevel level, const std::string& text) {
        if (level != LogLevel::info) log.push_back(text);
    });
    app = std::make_unique<App>(AppSettings{.assets = _folder, .store = {}, .seed = 1});
}

TestApp::~TestApp() {
    app.reset();
    setLogListener({});
    if (!_folder.empty()) std::filesystem::remove_all(_folder);
}

bool TestApp::logged(std::string_view part) const {
    for (const std::string& line : log)
        if (line.find(part) != line.npos) return true;
    return false;
}
