// Makes every sound and tune of the game from the text files beside it. How to write them: docs/sound.md
// tools/sound/make builds and runs it, in this folder.
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <map>
#include <random>
#include <set>
#include <sstream>
#include <string>
#include <vector>

using std::string;
using std::vector;
using Sound = vector<float>;  // one channel

constexpr double RATE = 44100, PI = 3.14159265358979;
const string tuneFolder = "../../assets/Audio/", effectFolder = tuneFolder + "Effect/";
constexpr double OVER = .001;                          // a decay takes so long to get from 1 to this
constexpr double PEAK = .708;                          // -3 dB: nothing gets louder
constexpr double EFFECT_LOUD = -14, MUSIC_LOUD = -18;  // dB, see loudness()

[[noreturn]] void fail(const string& why) {
    std::printf("%s\n", why.c_str());
    std::exit(1);
}

// ------------------------------------------------------------ chance: the same name gives the same sound

std::mt19937 dice;
double chance() {
    return dice() / 4294967296.0;
}
double about(double x) {
    return x * (2 * chance() - 1);
}

void seed(const string& name) {
    uint32_t s = 17;
    for (unsigned char c : name) s = s * 31 + c;
    dice.seed(s);
}

// ------------------------------------------------------------ text

vector<string> split(const string& text, char by) {
    vector<string> parts;
    std::stringstream in(text);
    for (string part; std::getline(in, part, by);)
        if (!part.empty()) parts.push_back(part);
    return parts;
}

int pitch(const string& name)  // "c4" = 60, "f#4", "bb3"
{
    static const int steps[] = {9, 11, 0, 2, 4, 5, 7};  // a to g
    if (name.empty() || name[0] < 'a' || name[0] > 'g') fail("what note is " + name + "?");
    int p = steps[name[0] - 'a'];
    size_t i = 1;
    for (; i < name.size() && (name[i] == '#' || name[i] == 'b'); i++) p += name[i] == '#' ? 1 : -1;
    return p + 12 * (i < name.size() ? name[i] - '0' + 1 : 0);
}

double hertz(double pitch) {
    return 440 * std::exp2((pitch - 69) / 12);
}

double number(const string& s, double note)  // "440", "a4" or "1.5x": times the note that is played
{
    if (std::isalpha(static_cast<unsigned char>(s[0]))) return hertz(pitch(s));
    return std::strtod(s.c_str(), nullptr) * (s.back() == 'x' ? note : 1);
}

struct
    Curve  // "300>900@.05>200": slides from value to value; @ is the second where it arrives, else evenly spread
{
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

struct Line  // a word, then more words, some of them name=value
{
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

struct Block  // "effect coin room=.1" and the lines under it
{
    Line head;
    vector<Line> lines;
};
std::map<string, Block> effects, instruments, materials, tunes;

void read(const string& file) {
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

// ------------------------------------------------------------ one layer: source, filter, envelope

double tuning = 1;  // the second and third take of an effect are a little lower and higher

double sine(double turns) {
    static const vector<double> table = [] {
        vector<double> t(4098);
        for (int i = 0; i < 4098; i++) t[i] = std::sin(i * PI / 2048);
        return t;
    }();
    double x = (turns - std::floor(turns)) * 4096;
    int i = int(x);
    return table[i] + (table[i + 1] - table[i]) * (x - i);
}

double corner(double p, double step)  // rounds the jumps of saw and square, so that they don't hiss
{
    if (p < step) return p /= step, 2 * p - p * p - 1;
    if (p > 1 - step) return p = (p - 1) / step, 2 * p + p * p + 1;
    return 0;
}

struct Partial {
    double ratio, gain, ring;
};

vector<Partial> partials(const Line& material)  // listed as ratio:gain:ring, or made up as a plucked string's
{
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

// step: turns a sample. Something struck rings in many partials; a soft hit touches longer and wakes fewer high ones.
void strike(Sound& s, const Line& l, const vector<double>& step, double force) {
    double touch = l.num("soft", .3) / 1000 / std::sqrt(force), d = std::max(l.num("d", 0), .001);
    double highest = *std::max_element(step.begin(), step.end());
    for (const Partial& p : partials(materials[l.first].head)) {
        double top = highest * p.ratio, turn = 0, fade = std::pow(OVER, 1 / (d * p.ring * RATE));
        double gain = p.gain * (1 + about(.1)) / (1 + std::pow(2 * top * RATE * touch, 2));
        for (size_t i = 0; i < s.size() && top < .45 && std::abs(gain) > 1e-6; i++, gain *= fade)
            s[i] += float(gain * sine(turn += step[i] * p.ratio));
    }
}

void wave(Sound& s, const Line& l, const vector<double>& step, double end) {
    const string& kind = l.first;
    double turn = 0, other = 0;
    if (kind == "noise")
        for (float& x : s) x = float(about(1));
    else if (kind == "crackle") {
        const Curve grains = l.curve("grains", "100", 1, end);  // a second
        for (size_t i = 0; i < s.size(); i++)
            if (chance() < grains(i / RATE) / RATE) s[i] = float(std::pow(about(1), 3));
    } else if (kind ==
               "sine") {  // index= bends it with a second sine, ratio= times as fast: metal, magic, horns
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

void filter(Sound& s, const string& kind, const Curve& where, double q) {
    double low = 0, band = 0;
    for (size_t i = 0; i < s.size(); i++) {
        double g = std::tan(PI * std::min(where(i / RATE) * tuning, 20000.) / RATE), k = 1 / q;
        double high = (s[i] - low - (g + k) * band) / (1 + g * (g + k));
        double b = band + g * high, l = low + g * b;
        band = b + g * high, low = l + g * b;
        s[i] = float(kind == "lp" ? l : kind == "hp" ? high : b * k);
    }
}

void filter(Sound& s, const string& kind, double where) {
    filter(s, kind, Curve(std::to_string(where), 1, 1), .7);
}

Sound blend(const Block& b, double note, double length, double force);

Sound layer(const Line& l, double note, double length, double force) {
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

void add(Sound& to, const Sound& what, size_t at) {
    if (to.size() < at + what.size()) to.resize(at + what.size());
    for (size_t i = 0; i < what.size(); i++) to[at + i] += what[i];
}

// All layers of an effect or instrument. A layer may come several times: n= or notes=, every= so many seconds.
Sound blend(const Block& b, double note, double length, double force) {
    Sound all;
    for (const Line& l : b.lines) {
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

// ------------------------------------------------------------ the finish: room, level, file

struct Delay {
    vector<double> line;
    size_t at = 0;
    double& now() {
        return line[at % line.size()];
    }  // read what went in a full length ago, then write over it
};

struct Room  // three smears, then eight short echoes that feed each other
{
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

void brighten(Sound& s, double from, double by) {
    Sound high = s;
    filter(high, "hp", from);
    for (size_t i = 0; i < s.size(); i++) s[i] += float(by) * high[i];
}

double loudness(vector<Sound> all,
                double window)  // dB of the loudest window, as a small speaker and the ear weigh it
{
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

double peak(const vector<Sound>& all) {
    float top = 0;
    for (const Sound& s : all)
        for (float x : s) top = std::max(top, std::abs(x));
    return top;
}

void limit(vector<Sound>& all)  // turns moments above PEAK down, gliding for 6 ms before and after them
{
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

void level(vector<Sound>& all, double target,
           double window)  // as loud as wanted, but limited by 8 dB at most
{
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

void write(const string& file, const vector<Sound>& all, double window) {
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

Sound part(const Sound& s, size_t from, size_t to) {
    return Sound(s.begin() + long(from), s.begin() + long(to));
}

// ------------------------------------------------------------ effects

void closeLoop(Sound& s, size_t n)  // the end runs on under the start, as loud as the rest
{
    const size_t over = size_t(.25 * RATE);
    s.resize(n + over);
    double same = 0, power = 1e-9;
    for (size_t i = 0; i < over; i++) same += 2 * s[i] * s[n + i], power += s[i] * s[i] + s[n + i] * s[n + i];
    for (size_t i = 0; i < over; i++) {
        double x = double(i) / over, y = 1 - x;
        s[i] = float((x * s[i] + y * s[n + i]) / std::sqrt(x * x + y * y + 2 * x * y * same / power));
    }
    s.resize(n);
}

void trim(Sound& s) {
    size_t from = 0, to = s.size();
    while (from < to && std::abs(s[from]) < .002) from++;
    while (to > from && std::abs(s[to - 1]) < .002) to--;
    s = part(s, from, to);
    for (size_t i = 0; i < 30 && i < s.size(); i++) s[i] *= float(i) / 30;
    for (size_t i = 0; i < 600 && i < s.size(); i++) s[s.size() - 1 - i] *= float(i) / 600;
}

void makeEffect(const string& name, const Block& b) {
    for (int take = 1; take <= b.head.num("takes", 1); take++) {
        const string file = take == 1 ? name : name + "_" + std::to_string(take);
        seed(file);
        tuning = take == 1 ? 1 : take % 2 ? 1.045 : .955;
        Sound s = blend(b, 1, .1, 1);
        tuning = 1;
        if (double wet = b.head.num("room", 0); wet > 0) {
            const double tail = b.head.num("tail", .25);
            Room room(tail);
            double left, right;
            s.resize(s.size() + size_t(tail * RATE));
            for (float& x : s) room(x, left, right), x += float(wet * (left + right) / 2);
        }
        filter(s, "hp", 45);
        vector<Sound> all = {s};
        if (size_t n = size_t(b.head.num("loop", 0) * RATE)) {
            closeLoop(s, n);
            all = {s};
            add(all[0], s, n), add(all[0], s, 2 * n);  // levelled in three rounds; the middle one has no ends
            level(all, EFFECT_LOUD, .1);
            all[0] = part(all[0], n, 2 * n);
        } else {
            level(all, EFFECT_LOUD, .1);
            trim(all[0]);
        }
        write(effectFolder + file + ".wav", all, .1);
    }
    for (const Line& l : b.lines)
        for (const auto& [option, value] : l.options)
            if (!l.known.count(option))
                std::printf("  %s doesn't know %s=\n", l.first.c_str(), option.c_str());
}

// ------------------------------------------------------------ tunes

struct Chord {
    int root, bass;
    vector<int> steps;
    explicit Chord(const string& name)  // "Am7", "F/A"
    {
        static const std::map<string, vector<int>> kinds = {
            {"", {0, 4, 7}},         {"m", {0, 3, 7}},    {"7", {0, 4, 7, 10}}, {"m7", {0, 3, 7, 10}},
            {"maj7", {0, 4, 7, 11}}, {"6", {0, 4, 7, 9}}, {"m6", {0, 3, 7, 9}}, {"dim", {0, 3, 6, 9}},
            {"aug", {0, 4, 8}},      {"sus", {0, 5, 7}}};
        const auto parts = split(name, '/');
        const size_t letters = parts[0].size() > 1 && (parts[0][1] == '#' || parts[0][1] == 'b') ? 2 : 1;
        auto key = [](string s) { return s[0] = char(std::tolower(s[0])), pitch(s) % 12; };
        const auto kind = kinds.find(parts[0].substr(letters));
        if (kind == kinds.end()) fail("what chord is " + name + "?");
        root = key(parts[0].substr(0, letters)), bass = parts.size() > 1 ? key(parts[1]) : root,
        steps = kind->second;
    }
    bool has(int pitch) const {
        for (int step : steps)
            if ((pitch - root - step) % 12 == 0) return true;
        return (pitch - bass) % 12 == 0;
    }
};

struct Note {
    string who, chord;
    double from, to;               // beats
    double at, length, force = 1;  // seconds
    int pitch = 0;                 // 0: a drum
};

struct Tune {
    string name;
    const Block& b;
    double beat, swing, length = 0;  // seconds; .5 is straight, .67 triplets; seconds
    int beats;                       // a bar
    vector<Note> notes;

    Tune(const string& title, const Block& block) : name(title), b(block) {
        beat = 60 / b.head.num("beat", 120), swing = b.head.num("swing", .5),
        beats = int(b.head.num("beats", 4));
        std::map<string, vector<Line>> parts;
        vector<Line>* part = nullptr;
        for (const Line& l : b.lines) {
            if (l.first == "part") {
                part = &parts[l.words.at(0)];
                if (l.has("like")) *part = parts[l.text("like", "")];
            } else if (l.first == "|") {  // goes on with the line above
                vector<string>& words = part->back().words;
                words.push_back("|"), words.insert(words.end(), l.words.begin(), l.words.end());
            } else if (part) {  // a new line for the same instrument replaces a copied one
                std::erase_if(*part, [&](const Line& old) { return old.first == l.first; });
                part->push_back(l);
            }
        }
        for (const string& p : split(b.head.text("play", "A"), ',')) play(parts.at(p));
    }

    double clock(double at, bool straight) const  // when a beat comes; swing moves the second half of each
    {
        double whole = std::floor(at + 1e-6), x = at - whole;
        return beat * (whole + (straight ? x : x < .5 ? 2 * x * swing : swing + (2 * x - 1) * (1 - swing)));
    }

    static vector<vector<string>> bars(const Line& l) {
        vector<vector<string>> all(1);
        for (const string& w : l.words)
            if (w == "|") all.emplace_back();
            else if (w == "%") all.back() = all.at(all.size() - 2);  // as the bar before
            else all.back().push_back(w);
        return all;
    }

    void play(const vector<Line>& part) {
        const auto isChords = [](const Line& l) { return l.first == "chords"; };
        const auto chords = bars(*std::find_if(part.begin(), part.end(), isChords));
        const double start = length / beat;
        for (const Line& l : part) {
            if (isChords(l)) continue;
            if (!instruments.count(l.first)) fail(name + ": who is " + l.first + "?");
            const auto tokens = bars(l);
            size_t held = notes.size();  // the first of the notes that a "-" makes longer
            for (size_t bar = 0; bar < chords.size(); bar++) {
                const auto& row = tokens[bar % tokens.size()];  // a short line is a pattern
                const bool straight = row.size() % 3 == 0 && beats != 3;
                for (size_t i = 0; i < row.size(); i++) {
                    const double in = double(i) / double(row.size());
                    const double from = start + (double(bar) + in) * beats,
                                 to = from + beats / double(row.size());
                    const double at = clock(from, straight), end = clock(to, straight);
                    if (row[i] == "-") {
                        for (size_t k = held; k < notes.size(); k++)
                            notes[k].length = end - notes[k].at, notes[k].to = to;
                        continue;
                    }
                    held = notes.size();
                    const string& chord = chords[bar][size_t(in * double(chords[bar].size()) + 1e-6)];
                    sound({l.first, chord, from, to, at, end - at}, row[i]);
                }
            }
        }
        length += double(chords.size()) * beats * beat;
    }

    void sound(Note n, string token)  // what the tokens mean: docs/sound.md
    {
        const Line& head = instruments[n.who].head;
        const Chord c(n.chord);
        auto above = [](int low, int key) { return low + ((key - low) % 12 + 12) % 12; };
        if (token == ".") return;
        if (std::fmod(n.from, 1) > .01) n.force = .9;
        if (token.size() > 1 && token.back() == '!') n.force *= 1.3, token.pop_back();
        if (token.size() > 1 && token.back() == '?') n.force *= .6, token.pop_back();
        if (token == "*" || token == "^") {  // each string takes the next tone of the chord above its own
            auto strings = split(head.text("strings", "c4,e4,g4"), ',');
            if (token == "^") std::reverse(strings.begin(), strings.end()), n.force *= .8;
            for (const string& s : strings) {
                n.pitch = 999;
                for (int step : c.steps) n.pitch = std::min(n.pitch, above(pitch(s), c.root + step));
                notes.push_back(n);
                n.at += head.num("strum", .012), n.force *= .95;
            }
        } else if (std::isdigit(static_cast<unsigned char>(token[0]))) {
            const size_t i = size_t(token[0] - '1') / 2;
            n.pitch = above(pitch(head.text("low", "c3")), i ? c.root + c.steps[i % c.steps.size()] : c.bass);
            if (token.back() == '+') n.pitch += 12;
            notes.push_back(n);
        } else
            for (const string& one : split(token, '+'))
                n.pitch = one == "x" ? 0 : pitch(one), notes.push_back(n);
    }

    // Nobody leaves their range. On strong beats each note belongs to the chord (or is its sixth or ninth) and no two
    // rub, unless the chord wants it. The last chord leads back to the first.
    int check() const {
        int wrong = 0;
        auto complain = [&](const Note& n, const string& what) {
            std::printf("%s, bar %d, beat %.1f, %s: %s\n", name.c_str(), int(n.from / beats) + 1,
                        std::fmod(n.from, beats) + 1, n.who.c_str(), what.c_str());
            wrong++;
        };
        for (const Note& n : notes) {
            if (!n.pitch) continue;
            const Line& head = instruments[n.who].head;
            if (n.pitch < pitch(head.text("low", "c1")) || n.pitch > pitch(head.text("high", "c9")))
                complain(n, "out of range");
            const double in = std::fmod(n.from + .001, beats);
            if (in > .01 && (beats != 4 || std::abs(in - 2) > .01)) continue;
            const Chord c(n.chord);
            const int step = (n.pitch - c.root + 120) % 12;
            if (!c.has(n.pitch) && step != 9 && step != 2) complain(n, "not in " + n.chord);
            for (const Note& o : notes)
                if (o.pitch && o.from < n.from + .01 && o.to > n.from + .01) {
                    const int apart = std::abs(o.pitch - n.pitch) % 12;
                    if ((apart == 1 || apart == 11) && !(c.has(o.pitch) && c.has(n.pitch)))
                        complain(n, "rubs against " + o.who);
                }
        }
        const int home = (Chord(notes.front().chord).root - Chord(notes.back().chord).root + 12) % 12;
        if (home != 0 && home != 5 && home != 7)
            complain(notes.back(), "the last chord doesn't lead to the first");
        return wrong;
    }

    void make() const {
        seed(name);
        const size_t n = size_t(length * RATE);
        Sound left(n), right(n), wet(n);
        std::map<string, Line> mix;
        for (const Line& l : b.lines)
            if (l.first == "mix") mix[l.words.at(0)] = l;
        for (const Note& note : notes) {
            const Line& m = mix[note.who];
            const double volume = m.num("vol", .5), pan = (m.num("pan", 0) + 1) * PI / 4;
            const double l = volume * std::cos(pan), r = volume * std::sin(pan),
                         send = volume * m.num("room", .3);
            const double force = note.force * (1 + about(.07)),
                         late = .006 + about(.005);  // nobody plays like a clock
            const Sound s =
                blend(instruments[note.who], note.pitch ? hertz(note.pitch) : 1, note.length * .95, force);
            for (size_t i = 0, at = size_t((note.at + late) * RATE); i < s.size(); i++, at++) {
                const size_t to = at % n;  // what rings on after the end is heard at the start
                left[to] += float(l * s[i]), right[to] += float(r * s[i]), wet[to] += float(send * s[i]);
            }
        }
        Room room(b.head.num("tail", .5));
        vector<Sound> all(
            2, Sound(2 * n + 4410));  // two rounds and a bit; the second is kept: it has heard the first
        for (size_t i = 0; i < all[0].size(); i++) {
            double l, r;
            room(wet[i % n], l, r);
            all[0][i] = left[i % n] + float(l / 2), all[1][i] = right[i % n] + float(r / 2);
        }
        for (Sound& s : all) filter(s, "hp", 35), brighten(s, 1800, .6);
        level(all, MUSIC_LOUD, length);
        for (Sound& s : all) s = part(s, n, 2 * n);
        const string file = tuneFolder + name + ".wav";
        write(file, all, length);
        const string encode = "oggenc -Q -q 4.6 --serial 1 " + file + " && rm " + file;  // about 128 kbit/s
        if (std::system(encode.c_str())) fail("oggenc is missing: install vorbis-tools");
    }
};

int main(int count, char** words) {
    for (const char* file : {"instruments.txt", "effects.txt", "tunes.txt"}) read(file);
    for (const string& folder : {effectFolder, tuneFolder}) std::filesystem::create_directories(folder);
    const std::set<string> names(words + 1, words + count);
    for (const auto& [name, block] : effects)
        if (names.empty() || names.count(name)) makeEffect(name, block);
    int wrong = 0;
    for (const auto& [name, block] : tunes) {
        const bool wanted = names.empty() || names.count(name);
        if (!wanted && !names.count("check")) continue;
        const Tune tune(name, block);
        wrong += tune.check();
        if (wanted) tune.make();
    }
    if (wrong || names.count("check")) std::printf("%d wrong notes\n", wrong);
    return wrong > 0;
}
