#pragma once
#include <functional>
#include <memory>

namespace engine {

// Other threads can't touch the game. They hand over what is to be done, and it runs at the beginning of the
// next frame, in the order in which it came. A thread takes a `Door` along, which the game's own thread gives
// it; the door may outlive the game, and then leads nowhere.
//
//     std::thread([door = the<MainThread>().door()] { door.pass([] { the<Adverts>()... }); });
class MainThread {
    struct Waiting;

public:
    class Door {
    public:
        void pass(std::function<void()> work) const;

    private:
        friend class MainThread;
        explicit Door(std::shared_ptr<Waiting> waiting) : _waiting(std::move(waiting)) {}
        std::shared_ptr<Waiting> _waiting;
    };

    MainThread();
    ~MainThread();
    Door door() const { return Door(_waiting); }

private:
    void run();
    std::shared_ptr<Waiting> _waiting;
};

}  // namespace engine
