#include "engine/App.h"
#include "engine/object/Object.h"
#include "engine/sound/Sounds.h"

namespace engine {

namespace {

// Lies over the scene: while it is seen, what goes on there is heard softly.
class SceneCover : public Component {
public:
    void enabled() override { the<Sounds>().coverScene(true); }
    void disabled() override { the<Sounds>().coverScene(false); }
};

const Registered<SceneCover> registered("SceneCover");

}  // namespace

}  // namespace engine
