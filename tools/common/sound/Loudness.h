#pragma once
#include <array>
#include <span>
#include <vector>

// How loud a recording is to the ear, in LUFS, as broadcasters measure it (ITU-R BS.1770): weighed by pitch,
// over 0.4 s at a time.
class Loudness {
public:
    void add(std::span<const float> stereo);  // 44100 times left and right a second
    double whole() const;                     // without its silent parts
    double loudest() const;

private:
    struct Filter {
        std::array<double, 3> in;
        std::array<double, 2> out;
        std::array<double, 4> last{};
        double operator()(double sample);
    };
    static std::array<Filter, 2> ear();

    std::array<std::array<Filter, 2>, 2> _ears{ear(), ear()};
    std::vector<double> _power;  // of each 0.1 s
    double _sum = 0;
    size_t _counted = 0;
};
