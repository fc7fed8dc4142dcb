#pragma once
#include "platform/analytics/StatUtil.h"

// Writes down all events that are reported while it lives: "pass_close enter_type=e_3 grade_num=l_12".
struct Reported {
    Reported() { Common::StatUtil::reported().add(this, &Reported::hear); }
    ~Reported() { Common::StatUtil::reported().remove(this, &Reported::hear); }
    Reported(const Reported&) = delete;

    void hear(const std::string& event, const Analytics::Parameters& parameters) {
        std::string text = event;
        for (const auto& [name, value] : parameters) text += " " + name + "=" + value;
        events.push_back(text);
    }
    std::vector<std::string> take() { return std::exchange(events, {}); }

    std::vector<std::string> events;
};
