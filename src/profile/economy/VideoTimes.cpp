#include "profile/economy/VideoTimes.h"

namespace {

bool has(const VideoTimes::List& times, int id) {
    return id >= 0 && static_cast<size_t>(id) < times->size();
}

}  // namespace

void VideoTimes::start(List& times, const Things& things, const std::vector<int>& owned) {
    const bool isFirst = times->empty();
    const size_t before = times->size();
    for (int id = 0; has(times, id) && id < things.count(); ++id)  // some may have become cheaper
        (*times)[id] = std::clamp((*times)[id], 0, things.videos(id));
    for (int id = static_cast<int>(before); id < things.count(); ++id)
        times->push_back(isFirst && contains(owned, id) ? 0 : things.videos(id));
    if (times->size() > before) times.save();
}

int VideoTimes::left(const List& times, int id) {
    return has(times, id) ? (*times)[id] : 0;
}

void VideoTimes::watched(List& times, int id, int videos) {
    if (!has(times, id)) return;
    (*times)[id] = std::max(left(times, id) - videos, 0);
    times.save();
}
