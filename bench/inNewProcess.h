#pragma once
#include <cstdio>
#include <functional>
#include <stdexcept>
#include <sys/wait.h>
#include <unistd.h>
#include <vector>

// Measures in a copy of this process, and answers with its figures. What it reads, sets up and allocates is
// gone with it, so the next measurement has to do all that again, as a game that is started anew. No App may
// be running.
inline std::vector<double> inNewProcess(const std::function<std::vector<double>()>& measure) {
    std::FILE* shared = std::tmpfile();
    if (!shared) throw std::runtime_error("there is no file for the figures");
    std::fflush(nullptr);
    const pid_t child = fork();
    if (child == 0) {
        const std::vector<double> figures = measure();
        std::fwrite(figures.data(), sizeof(double), figures.size(), shared);
        _exit(std::fflush(shared));
    }
    int status = -1;
    if (child > 0) waitpid(child, &status, 0);
    std::rewind(shared);
    std::vector<double> figures;
    for (double one; std::fread(&one, sizeof one, 1, shared) == 1;) figures.push_back(one);
    std::fclose(shared);
    if (status != 0) throw std::runtime_error("the measuring process has failed");
    return figures;
}
