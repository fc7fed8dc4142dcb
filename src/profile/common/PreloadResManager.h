#pragma once
#include "engine/prelude.h"

#include <deque>
#include <functional>

// Something that is loaded before the first page opens.
class IPreloadRes {
public:
    virtual ~IPreloadRes() = default;
    virtual void OnLoad() = 0;
};

// Loads what has to be there before the first page opens, in the order in which it was added.
class PreloadResManager {
public:
    static PreloadResManager& Instance() { return the<PreloadResManager>(); }

    void AddPreloadRes(IPreloadRes& preloadRes) { _queuePreload.push_back(&preloadRes); }
    void OnLoad(const std::function<void()>& loadedFinish = {}) {
        while (!_queuePreload.empty()) {
            IPreloadRes* const next = _queuePreload.front();
            _queuePreload.pop_front();
            next->OnLoad();
        }
        if (loadedFinish) loadedFinish();
    }

private:
    std::deque<IPreloadRes*> _queuePreload;
};
