#pragma once
#include "Finish.h"

// A tune: its notes and chords, whether they fit each other, and how it sounds.

struct Chord {
    int root, bass;
    vector<int> steps;
    // "Am7", "F/A"
    explicit Chord(const string& name) {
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

    // When a beat comes; swing moves the second half of each.
    double clock(double at, bool straight) const {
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

    // What the tokens mean: docs/sound.md.
    void sound(Note n, string token) {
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

    // Nobody leaves their range. On strong beats each note belongs to the chord (or is its sixth or ninth)
    // and no two rub, unless the chord wants it. The last chord leads back to the first.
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
            // Nobody plays like a clock.
            const double force = note.force * (1 + about(.07)), late = .006 + about(.005);
            const Sound s =
                blend(instruments[note.who], note.pitch ? hertz(note.pitch) : 1, note.length * .95, force);
            for (size_t i = 0, at = size_t((note.at + late) * RATE); i < s.size(); i++, at++) {
                const size_t to = at % n;  // what rings on after the end is heard at the start
                left[to] += float(l * s[i]), right[to] += float(r * s[i]), wet[to] += float(send * s[i]);
            }
        }
        Room room(b.head.num("tail", .5));
        // Two rounds and a bit; the second is kept: it has heard the first.
        vector<Sound> all(2, Sound(2 * n + 4410));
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
