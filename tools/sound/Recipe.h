#pragma once
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <map>
#include <set>
#include <sstream>
#include <string>
#include <vector>

// How the text files are read: blocks of lines, whose values may be notes or slide.

using std::string;
using std::vector;

[[noreturn]] inline void fail(const string& why) {
    std::printf("%s\n", why.c_str());
    std::exit(1);
}

inline vector<string> split(const string& text, char by) {
    vector<string> parts;
    std::stringstream in(text);
    for (string part; std::getline(in, part, by);)
        if (!part.empty()) parts.push_back(part);
    return parts;
}

// "c4" = 60, "f#4", "bb3"
inline int pitch(const string& name) {
    static const int steps[] = {9, 11, 0, 2, 4, 5, 7};  // a to g
    if (name.empty() || name[0] < 'a' || name[0] > 'g') fail("what note is " + name + "?");
    int p = steps[name[0] - 'a'];
    size_t i = 1;
    for (; i < name.size() && (name[i] == '#' || name[i] == 'b'); i++) p += name[i] == '#' ? 1 : -1;
    return p + 12 * (i < name.size() ? name[i] - '0' + 1 : 0);
}

inline double hertz(double pitch) {
    return 440 * std::exp2((pitch - 69) / 12);
}

// "440", "a4" or "1.5x": times the note that is played.
inline double number(const string& s, double note) {
    if (std::isalpha(static_cast<unsigned char>(s[0]))) return hertz(pitch(s));
    return std::strtod(s.c_str(), nullptr) * (s.back() == 'x' ? note : 1);
}

// "300>900@.05>200": slides from value to value; @ is the second where it arrives, else evenly spread.
struct Curve {
    vector<double> time, value;
    Curve(const string& text, double note, double length) {
        for (const string& point : split(text, '>')) {
            size_t at = point.find('@');
            value.push_back(number(point.substr(0, at), note));
            time.push_back(at == string::npos ? -1 : std::strtod(point.c_str() + at + 1, nullptr));
        }
        if (time[0] < 0) time[0] = 0;
        if (time.back() < 0) time.back() = std::max(length, time[0]);
        for (size_t i = 1, next; i + 1 < time.size(); i++)
            if (time[i] < 0) {
                for (next = i; time[next] < 0;) next++;
                time[i] = time[i - 1] + (time[next] - time[i - 1]) / double(next - i + 1);
            }
    }
    double operator()(double t) const {
        size_t i = 0;
        while (i < time.size() && time[i] <= t) i++;
        if (i == 0 || i == time.size()) return value[i ? i - 1 : 0];
        double a = value[i - 1], b = value[i], x = (t - time[i - 1]) / (time[i] - time[i - 1]);
        return a > 0 && b > 0 ? a * std::pow(b / a, x) : a + (b - a) * x;
    }
};

// A word, then more words, some of them name=value.
struct Line {
    string first;
    vector<string> words;
    std::map<string, string> options;
    mutable std::set<string> known;  // what the program asked for: the rest are typing mistakes

    explicit Line(const string& text = "") {
        std::stringstream in(text);
        in >> first;
        for (string word; in >> word;) {
            words.push_back(word);
            if (size_t is = word.find('='); is != string::npos)
                options[word.substr(0, is)] = word.substr(is + 1);
        }
    }
    bool has(const string& name) const { return known.insert(name), options.count(name); }
    string text(const string& name, const string& otherwise) const {
        return has(name) ? options.at(name) : otherwise;
    }
    double num(const string& name, double otherwise) const {
        return has(name) ? number(options.at(name), 1) : otherwise;
    }
    Curve curve(const string& name, const string& otherwise, double note, double length) const {
        return Curve(text(name, otherwise), note, length);
    }
};

// "effect coins room=.1" and the lines under it.
struct Block {
    Line head;
    vector<Line> lines;
};
inline std::map<string, Block> effects, instruments, materials, tunes;

inline void read(const string& file) {
    std::map<string, std::map<string, Block>*> kinds = {
        {"effect", &effects}, {"instrument", &instruments}, {"material", &materials}, {"tune", &tunes}};
    std::ifstream in(file);
    if (!in) fail("run me where " + file + " is");
    Block* block = nullptr;
    for (string text; std::getline(in, text);) {
        Line line(text.substr(0, text.find("//")));
        if (line.first.empty()) continue;
        if (kinds.count(line.first)) (block = &(*kinds[line.first])[line.words.at(0)])->head = line;
        else if (block) block->lines.push_back(line);
    }
}
