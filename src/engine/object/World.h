#pragma once
#include "engine/base/Event.h"
#include "engine/object/Object.h"

namespace engine {

// The components that want a callback, in order of creation. They come and go while the round is under way:
// who leaves is skipped at once, who arrives waits for the next round.
class Roster {
public:
    void add(Component& c, uint64_t number);
    void remove(uint64_t number);
    template <class Call> void each(Call call) {
        ++_running;
        for (size_t i = 0; i < _members.size(); ++i)
            if (Component* c = _members[i].component) call(*c);
        if (--_running == 0) settle();
    }

private:
    struct Member {
        uint64_t number;
        Component* component;
    };
    void settle();
    std::vector<Member> _members, _arrived;
    int _running = 0;
    bool _gaps = false;
};

// All objects of the running scene and those that survive scenes. Finds them, and changes scenes.
class World {
public:
    World();
    ~World();

    // By name or by path ("Canvas/Center/EndMessage"), shown objects only; nothing when there is none.
    Object* find(std::string_view path) const;
    Object* findTagged(std::string_view tag) const;
    std::vector<Object*> roots() const;

    // Replaces the running scene when the next frame begins.
    void load(const std::string& scene);
    // Prepares a scene beside the running one. Progress reaches exactly 0.9 and waits there until it is
    // allowed to start; the new scene stands within one frame after that.
    void prepare(const std::string& scene);
    float progress() const;
    void allowStart();
    const std::string& scene() const { return _scene; }
    Event<std::string> sceneLoaded;

    void unload();  // everything, at once; the App does it when it ends

private:
    friend class App;
    friend class Component;
    friend class Object;
    friend class TreeCopier;

    void beginFrame();  // changes the scene when one waits
    void runSteps();
    void runFrames();
    void runLateFrames();
    void removeMarked();
    void runFirst();
    void tellTree(Object& moved);  // treeChanged, for all of it
    void tellTree(Component& c);
    void create(Component& c);  // its first moment in a shown object
    void enter(Component& c);   // it counts from now on
    void leave(Component& c);
    void hear(Component& c);     // it is called for steps and frames
    void silence(Component& c);  // it is marked: no more steps and frames
    void remove(const std::vector<Object*>& trees);
    void replaceScene(const std::string& name);

    std::vector<Object*> _roots;
    Roster _steppers, _framers, _lateFramers;
    std::vector<Ref<Component>> _first;
    std::vector<Ref<Object>> _marked;
    std::vector<Ref<Component>> _markedComponents;
    std::string _scene, _next, _prepared;
    bool _ready = false, _startAllowed = false;
};

}  // namespace engine
