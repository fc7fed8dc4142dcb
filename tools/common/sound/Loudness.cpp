#include "common/sound/Loudness.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

namespace {

constexpr double rate = 44100;
constexpr size_t samplesOfPart = 4410, partsOfWindow = 4;
constexpr double silence = -70, quiet = -10;  // LUFS; below the mean of what is left

double inLufs(double power) {
    return 10 * std::log10(power + 1e-12) - 0.691;
}

double powerOf(double lufs) {
    return std::pow(10, (lufs + 0.691) / 10);
}

double mean(const std::vector<double>& windows, double least) {
    double sum = 0;
    int count = 0;
    for (const double power : windows)
        if (power > least) sum += power, ++count;
    return count > 0 ? sum / count : 0;
}

std::vector<double> windowsOf(const std::vector<double>& parts) {
    std::vector<double> windows;
    for (size_t i = partsOfWindow; i <= parts.size(); ++i) {
        double sum = 0;
        for (size_t part = i - partsOfWindow; part < i; ++part) sum += parts[part];
        windows.push_back(sum / partsOfWindow);
    }
    return windows;
}

}  // namespace

double Loudness::Filter::operator()(double sample) {
    const double result =
        in[0] * sample + in[1] * last[0] + in[2] * last[1] - out[0] * last[2] - out[1] * last[3];
    last = {sample, last[0], result, last[2]};
    return result;
}

// The head lifts what is high, and the ear hardly hears what is very low. The numbers are the norm's.
std::array<Loudness::Filter, 2> Loudness::ear() {
    const auto tangent = [](double pitch) { return std::tan(std::numbers::pi * pitch / rate); };
    const double k = tangent(1681.974450955533), q = k / 0.7071752369554196, k2 = k * k;
    const double lift = std::pow(10, 3.999843853973347 / 20), bend = std::pow(lift, 0.4996667741545416);
    const double all = 1 + q + k2;
    const double l = tangent(38.13547087602444), p = l / 0.5003270373238773, l2 = l * l;
    return {Filter{{(lift + bend * q + k2) / all, 2 * (k2 - lift) / all, (lift - bend * q + k2) / all},
                   {2 * (k2 - 1) / all, (1 - q + k2) / all}},
            Filter{{1, -2, 1}, {2 * (l2 - 1) / (1 + p + l2), (1 - p + l2) / (1 + p + l2)}}};
}

void Loudness::add(std::span<const float> stereo) {
    for (size_t i = 0; i < stereo.size(); ++i) {
        std::array<Filter, 2>& side = _ears[i % 2];
        const double heard = side[1](side[0](stereo[i]));
        _sum += heard * heard;
        if (++_counted < 2 * samplesOfPart) continue;
        _power.push_back(std::exchange(_sum, 0) / samplesOfPart);
        _counted = 0;
    }
}

double Loudness::whole() const {
    const std::vector<double> windows = windowsOf(_power);
    const double heard = mean(windows, powerOf(silence));
    return inLufs(mean(windows, std::max(powerOf(silence), heard * std::pow(10, quiet / 10))));
}

double Loudness::loudest() const {
    const std::vector<double> windows = windowsOf(_power);
    return windows.empty() ? silence : inLufs(*std::ranges::max_element(windows));
}
