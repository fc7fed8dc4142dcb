#pragma once

namespace engine {

// Game time. One fixed step is 0.02 s. A frame may hold no step, one or several.
// The time scale is 0 or 1 and survives scene loads. At 0 nothing moves that goes by game time: there are no
// steps, and `frame()` is 0, so never divide by it unchecked. Timers are 32-bit floats that lose a 32-bit
// 0.02 a step; only then do the step counts of the game's rules come out.
class Clock {
public:
    static constexpr float step = 0.02f;
    // Moments closer than this are one: a call after 0.1 s comes with the fifth frame of 0.02 s, whatever the
    // last digit says.
    static constexpr double moment = 1e-4;

    // Seconds of this frame; inside a step, the step's.
    float frame() const { return _inStep ? step : _stopped ? 0 : _frame; }
    float unscaledFrame() const { return _unscaledFrame; }  // the same with the clock stopped or not
    // Game time since the start; inside a step, the time that the steps have reached.
    double seconds() const {
        const double stepped = static_cast<double>(step) * static_cast<double>(_steps);
        return _inStep ? stepped : stepped + static_cast<double>(step) * _stepsDue + _due;
    }
    double unscaledSeconds() const { return _unscaledSeconds; }
    long steps() const { return _steps; }    // fixed steps since the start
    long frames() const { return _frames; }  // the number of this frame

    bool stopped() const { return _stopped; }
    // Inside a step, this cancels the other steps that are due in the same frame.
    void setStopped(bool stopped) {
        _stopped = stopped;
        if (stopped) _stepsDue = 0;
    }

private:
    friend class App;
    float _frame = 0, _unscaledFrame = 0;
    double _unscaledSeconds = 0;
    double _due = 0;    // seconds that are not enough for a step yet
    int _stepsDue = 0;  // in this frame
    long _steps = 0, _frames = 0;
    bool _inStep = false, _stopped = false;
};

}  // namespace engine
