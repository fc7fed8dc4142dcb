#pragma once
#include "Recipe.h"

#include <cstdint>
#include <random>

// One line of a recipe as sound: a source, a filter and an envelope. And all lines of a recipe together.

using Sound = vector<float>;  // one channel

constexpr double RATE = 44100, PI = 3.14159265358979;
constexpr double OVER = .001;  // a decay takes so long to get from 1 to this

// Chance: the same name gives the same sound.
inline std::mt19937 dice;
inline double chance() {
    return dice() / 4294967296.0;
}
inline double about(double x) {
    return x * (2 * chance() - 1);
}

inline void seed(const string& name) {
    uint32_t s = 17;
    for (unsigned char c : name) s = s * 31 + c;
    dice.seed(s);
}

inline int takeNow = 1;    // of an effect
inline double tuning = 1;  // its second and third take are a little lower and higher

// Some layers are for certain takes only: "take=1,3".
inline bool isInTake(const Line& l) {
    const vector<string> takes = split(l.text("take", ""), ',');
    return takes.empty() || std::count(takes.begin(), takes.end(), std::to_string(takeNow)) > 0;
}

inline double sine(double turns) {
    static const vector<double> table = [] {
        vector<double> t(4098);
        for (int i = 0; i < 4098; i++) t[i] = std::sin(i * PI / 2048);
        return t;
    }();
    double x = (turns - std::floor(turns)) * 4096;
    int i = int(x);
    return table[i] + (table[i + 1] - table[i]) * (x - i);
}

// Rounds the jumps of saw and square, so that they don't hiss.
inline double corner(double p, double step) {
    if (p < step) return p /= step, 2 * p - p * p - 1;
    if (p > 1 - step) return p = (p - 1) / step, 2 * p + p * p + 1;
    return 0;
}

struct Partial {
    double ratio, gain, ring;
};

// Listed as ratio:gain:ring, or made up as a plucked string's.
inline vector<Partial> partials(const Line& material) {
    vector<Partial> all;
    for (const string& word : material.words)
        if (auto p = split(word, ':'); p.size() == 3)
            all.push_back({std::stod(p[0]), std::stod(p[1]), std::stod(p[2])});
    for (int k = 1; k <= material.num("overtones", 0); k++)
        all.push_back({k * std::sqrt(1 + material.num("stiff", 0) * k * k),
                       std::sin(k * PI * material.num("pluck", .5)) / std::pow(k, material.num("dull", 1)),
                       1 / (1 + material.num("damp", .3) * (k - 1))});
    return all;
}

// step: turns a sample. Something struck rings in many partials; a soft hit touches longer and wakes fewer
// high ones.
inline void strike(Sound& s, const Line& l, const vector<double>& step, double force) {
    double touch = l.num("soft", .3) / 1000 / std::sqrt(force), d = std::max(l.num("d", 0), .001);
    double highest = *std::max_element(step.begin(), step.end());
    for (const Partial& p : partials(materials[l.first].head)) {
        double top = highest * p.ratio, turn = 0, fade = std::pow(OVER, 1 / (d * p.ring * RATE));
        double gain = p.gain * (1 + about(.1)) / (1 + std::pow(2 * top * RATE * touch, 2));
        for (size_t i = 0; i < s.size() && top < .45 && std::abs(gain) > 1e-6; i++, gain *= fade)
            s[i] += float(gain * sine(turn += step[i] * p.ratio));
    }
}

inline void wave(Sound& s, const Line& l, const vector<double>& step, double end) {
    const string& kind = l.first;
    double turn = 0, other = 0;
    if (kind == "noise")
        for (float& x : s) x = float(about(1));
    else if (kind == "crackle") {
        const Curve grains = l.curve("grains", "100", 1, end);  // a second
        for (size_t i = 0; i < s.size(); i++)
            if (chance() < grains(i / RATE) / RATE) s[i] = float(std::pow(about(1), 3));
    } else if (kind == "sine") {
        // index= bends it with a second sine, ratio= times as fast: metal, magic, horns.
        const Curve index = l.curve("index", "0", 1, end);
        const double ratio = l.has("index") ? l.num("ratio", 1) : 1;
        for (size_t i = 0; i < s.size(); i++)
            s[i] = float(sine((turn += step[i]) + index(i / RATE) * sine(other += step[i] * ratio) / 2 / PI));
    } else if (kind == "tri" || kind == "saw" || kind == "square") {
        const Curve width = kind == "square" ? l.curve("w", ".5", 1, end) : Curve(".5", 1, 1);
        for (size_t i = 0; i < s.size(); i++) {
            double p = turn += step[i], w = width(i / RATE);
            p -= std::floor(p);
            if (kind == "tri") s[i] = float(1 - 4 * std::abs(p - .5));
            else if (kind == "saw") s[i] = float(2 * p - 1 - corner(p, step[i]));
            else s[i] = float((p < w ? 1 : -1) + corner(p, step[i]) - corner(p - w + (p < w), step[i]));
        }
    } else fail("what is " + kind + "?");
}

inline void filter(Sound& s, const string& kind, const Curve& where, double q) {
    double low = 0, band = 0;
    for (size_t i = 0; i < s.size(); i++) {
        double g = std::tan(PI * std::min(where(i / RATE) * tuning, 20000.) / RATE), k = 1 / q;
        double high = (s[i] - low - (g + k) * band) / (1 + g * (g + k));
        double b = band + g * high, l = low + g * b;
        band = b + g * high, low = l + g * b;
        s[i] = float(kind == "lp" ? l : kind == "hp" ? high : b * k);
    }
}

inline void filter(Sound& s, const string& kind, double where) {
    filter(s, kind, Curve(std::to_string(where), 1, 1), .7);
}

inline Sound blend(const Block& b, double note, double length, double force);

inline Sound layer(const Line& l, double note, double length, double force) {
    if (instruments.count(l.first)) return blend(instruments[l.first], note, length, force * l.num("g", 1));
    const bool struck = materials.count(l.first);
    const double a = l.num("a", .001), d = l.num("d", 0), release = l.has("stop") ? l.num("r", .02) : 0;
    const double stop = l.text("stop", "") == "note" ? length : l.num("stop", 1e9);
    const double end = std::min(d > 0 ? a + d : 1e9, stop + release);
    if (end > 60) fail(l.first + ": a layer needs d= or stop=");

    Sound s(size_t(end * RATE), 0);
    const bool noise = l.first == "noise" || l.first == "crackle", vibrato = l.has("vib");
    vector<double> step(s.size());
    if (!noise) {
        const Curve f = l.curve("f", "1x", note, end), vib = l.curve("vib", "0", 1, end);
        const Curve rate = vibrato ? l.curve("rate", "6", 1, end) : vib;
        double turn = 0;
        for (size_t i = 0; i < s.size(); i++) {
            step[i] = f(i / RATE) * tuning / RATE;
            if (vibrato) step[i] *= std::exp2(vib(i / RATE) * sine(turn += rate(i / RATE) / RATE) / 12);
        }
    }
    if (struck) strike(s, l, step, force);
    else wave(s, l, step, end);

    for (const char* kind : {"lp", "hp", "bp"})
        if (l.has(kind)) filter(s, kind, l.curve(kind, "", note, end), l.num("q", .7));

    const Curve swell = l.curve("swell", "1", 1, end);
    double top = 1e-9;
    for (size_t i = 0; i < s.size(); i++) {
        double t = i / RATE, e = swell(t) * std::min(1., t / a) * std::min(1., (end - t) / .003);
        if (!struck && d > 0 && t > a) e *= std::pow(OVER, (t - a) / d);
        if (t > stop) e *= 1 - (t - stop) / release;
        top = std::max(top, std::abs(double(s[i] *= float(e))));
    }
    for (float& x : s) x = float(x / top * force * l.num("g", 1));
    return s;
}

inline void add(Sound& to, const Sound& what, size_t at) {
    if (to.size() < at + what.size()) to.resize(at + what.size());
    for (size_t i = 0; i < what.size(); i++) to[at + i] += what[i];
}

// All layers of an effect or instrument. A layer may come again: n= or notes=, every= so many seconds.
inline Sound blend(const Block& b, double note, double length, double force) {
    Sound all;
    for (const Line& l : b.lines) {
        if (!isInTake(l)) continue;
        const vector<string> notes = split(l.text("notes", ""), ',');
        const int n = notes.empty() ? int(l.num("n", 1)) : int(notes.size());
        const Curve gap = l.curve("every", ".1", 1, n), fade = l.curve("fade", "1", 1, n);
        const double late = l.num("late", 0), mix = l.num("mix", 0);
        double at = l.num("at", 0);
        for (int i = 0; i < n; at += gap(i++) * (1 + about(late))) {
            if (!notes.empty() && notes[i] == ".") continue;
            double pitch = (notes.empty() ? note : number(notes[i], note)) * std::exp2(about(mix) / 12);
            add(all, layer(l, pitch, l.num("len", length), force * fade(i)), size_t(at * RATE));
        }
    }
    return all;
}
