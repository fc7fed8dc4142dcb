#pragma once
#include "profile/config/Global.h"

// The colour of a weapon's or a suit's quality, 0 to 5, where things are unlocked or won.
struct QualityColorConfig {
    static constexpr Color GetQualityColor(int quality) { return colorOf(_qualityColors, quality); }

private:
    static constexpr Color _qualityColors[] = {{0.43529412f, 0.7921569f, 1},
                                               {0.20392157f, 1, 0.14901961f},
                                               {0, 0.44705883f, 1},
                                               {0.8627451f, 0.14509805f, 0.76862746f},
                                               {0.9607843f, 0.7921569f, 0.105882354f},
                                               {0.9254902f, 0.22745098f, 0.22745098f}};
};
