#pragma once
// What nearly every component of the game needs. The game's rooms speak the engine's names without a prefix.
#include "engine/App.h"
#include "engine/base/Event.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/object/Object.h"
#include "engine/time/Clock.h"

using namespace engine;
