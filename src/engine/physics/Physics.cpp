#include "engine/physics/Physics.h"

#include "engine/physics/Convert.h"
#include "engine/physics/Simulation.h"

namespace engine {

Physics::Physics() : _simulation(std::make_unique<Simulation>()) {
    App::current().at(Stage::simulate, [this] { _simulation->step(); });
    App::current().at(Stage::contacts, [this] {
        _simulation->tellBroken();
        _simulation->contacts.deliver();
    });
}

Physics::~Physics() = default;

b2World& Physics::raw() const {
    return _simulation->world;
}

Vec2 Physics::gravity() const {
    return vec(_simulation->world.GetGravity());
}

void Physics::setGravity(Vec2 gravity) {
    _simulation->world.SetGravity(engine::raw(gravity));
}

}  // namespace engine
