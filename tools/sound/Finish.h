#pragma once
#include "Layer.h"

// What every sound goes through at last: a room, its level, the file.

const string tuneFolder = "../../assets/Audio/", effectFolder = tuneFolder + "Effect/";
constexpr double PEAK = .708;                          // -3 dB: nothing gets louder
constexpr double EFFECT_LOUD = -14, MUSIC_LOUD = -18;  // dB, see loudness()

struct Delay {
    vector<double> line;
    size_t at = 0;
    // Read what went in a full length ago, then write over it.
    double& now() { return line[at % line.size()]; }
};

// Three smears, then eight short echoes that feed each other.
struct Room {
    Delay smear[3], echo[8];
    double keep[8], dull[8] = {};
    explicit Room(double tail) {
        const int smears[] = {113, 197, 331}, echoes[] = {311, 419, 547, 661, 787, 907, 1049, 1187};
        for (int i = 0; i < 3; i++) smear[i].line.resize(smears[i]);
        for (int i = 0; i < 8; i++)
            echo[i].line.resize(echoes[i]), keep[i] = std::pow(OVER, echoes[i] / RATE / tail);
    }
    void operator()(double in, double& left, double& right) {
        for (Delay& d : smear) {
            double old = d.now(), mixed = in + .6 * old;
            d.now() = mixed, d.at++, in = old - .6 * mixed;
        }
        double out[8], sum = 0;
        for (int i = 0; i < 8; i++) sum += out[i] = dull[i] += .45 * (echo[i].now() - dull[i]);
        for (int i = 0; i < 8; i++)
            echo[i].now() = (i % 3 ? in : -in) + (out[i] - sum / 4) * keep[i], echo[i].at++;
        left = out[0] - out[2] + out[4] - out[6], right = out[1] - out[3] + out[5] - out[7];
    }
};

inline void brighten(Sound& s, double from, double by) {
    Sound high = s;
    filter(high, "hp", from);
    for (size_t i = 0; i < s.size(); i++) s[i] += float(by) * high[i];
}

// Of the loudest window, in dB, as a small speaker and the ear weigh it.
inline double loudness(vector<Sound> all, double window) {
    size_t w = size_t(window * RATE), n = all[0].size();
    vector<double> power(n);
    for (Sound& s : all) {
        filter(s, "hp", 120);
        brighten(s, 1500, .6);
        for (size_t i = 0; i < n; i++) power[i] += s[i] * s[i];
    }
    double most = 0, sum = 0;
    for (size_t i = 0; i < n; i++) most = std::max(most, sum += power[i] - (i < w ? 0 : power[i - w]));
    return 10 * std::log10(most / double(w) + 1e-12);
}

inline double peak(const vector<Sound>& all) {
    float top = 0;
    for (const Sound& s : all)
        for (float x : s) top = std::max(top, std::abs(x));
    return top;
}

// Turns moments above PEAK down, gliding for 6 ms before and after them.
inline void limit(vector<Sound>& all) {
    const size_t n = all[0].size(), glide = 256;
    vector<double> gain(n + glide, 1);
    for (const Sound& s : all)
        for (size_t i = 0; i < n; i++) gain[i] = std::min(gain[i], PEAK / (std::abs(s[i]) + 1e-9));
    for (size_t step = 1; step < glide; step *= 2)  // the least of the next 256
        for (size_t i = 0; i + step < gain.size(); i++) gain[i] = std::min(gain[i], gain[i + step]);
    double sum = gain[0] * glide;  // the mean of the last 256 of those
    for (size_t i = 0; i < n; i++) {
        sum += gain[i] - gain[i < glide ? 0 : i - glide];
        for (Sound& s : all) s[i] *= float(sum / glide);
    }
}

// As loud as wanted, but limited by 8 dB at most.
inline void level(vector<Sound>& all, double target, double window) {
    const vector<Sound> raw = all;
    const double most = 2.6 * PEAK / peak(raw);
    double gain = most;
    for (int round = 0; round < 7; round++) {
        all = raw;
        for (Sound& s : all)
            for (float& x : s) x *= float(gain);
        limit(all);
        gain = std::min(gain * std::pow(10, (target - loudness(all, window)) / 20), most);
    }
}

inline void write(const string& file, const vector<Sound>& all, double window) {
    uint32_t channels = uint32_t(all.size()), rate = uint32_t(RATE),
             bytes = uint32_t(all[0].size()) * channels * 2;
    FILE* out = std::fopen(file.c_str(), "wb");
    if (!out) fail("can't write " + file);
    auto put = [&](uint32_t x, int size) {
        for (; size--; x >>= 8) std::fputc(int(x & 255), out);
    };
    std::fputs("RIFF", out), put(36 + bytes, 4), std::fputs("WAVEfmt ", out), put(16, 4), put(1, 2),
        put(channels, 2);
    put(rate, 4), put(rate * channels * 2, 4), put(channels * 2, 2), put(16, 2), std::fputs("data", out),
        put(bytes, 4);
    for (size_t i = 0; i < all[0].size(); i++)
        for (const Sound& s : all) put(uint32_t(int(std::lround(s[i] * 32767))), 2);
    std::fclose(out);
    std::printf("%-28s %6.2f s  peak %5.1f dB  loud %5.1f dB\n", file.c_str(), double(all[0].size()) / RATE,
                20 * std::log10(peak(all)), loudness(all, window));
}

inline Sound part(const Sound& s, size_t from, size_t to) {
    return Sound(s.begin() + long(from), s.begin() + long(to));
}
