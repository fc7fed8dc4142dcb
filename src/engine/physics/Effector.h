#pragma once
#include "engine/object/Object.h"

namespace engine {

class Body;

// Effectors push every dynamic body that overlaps a trigger on their object, once per body and step.
class Effector : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void disabled() override;
    // Which layers it acts on. Once switched on, the mask replaces the layer table.
    void setMask(uint32_t mask) { _mask = mask, _useMask = true; }
    uint32_t mask() const { return _mask; }

protected:
    friend class Simulation;
    virtual void push(Body& body) const = 0;

private:
    void pushAll() const;  // once a step
    bool _useMask = false;
    uint32_t _mask = ~0u;
    float _drag = 0, _angularDrag = 0;  // slows down whatever is inside
};

// Wind: the same force everywhere inside.
class AreaEffector : public Effector {
public:
    void describe(Fields& f) override;
    void setAngle(float degrees) { _angle = degrees; }  // in the world
    void setStrength(float strength) { _strength = strength; }
    float strength() const { return _strength; }

protected:
    void push(Body& body) const override;

private:
    float _angle = 0, _strength = 10;
};

// Pushes away from its object's place, or pulls towards it when the strength is below 0.
class PointEffector : public Effector {
public:
    void describe(Fields& f) override;
    void setStrength(float strength) { _strength = strength; }
    float strength() const { return _strength; }

protected:
    void push(Body& body) const override;

private:
    float _strength = 10;
};

}  // namespace engine
