#pragma once
#include "engine/prelude.h"

// The component that was created first of all its kind. It lives in all scenes of the run; those that come
// later must go.
template <class T> struct FirstOfRun {
    Ref<T> instance;

    // Answers whether it is the first.
    bool take(T& created) {
        if (instance) return false;
        instance = &created;
        created.object().survive();
        return true;
    }
};
