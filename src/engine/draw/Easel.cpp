#include "engine/draw/Easel.h"

#include "engine/base/Log.h"

namespace engine {

Easel::Easel() : _thread([this](const std::stop_token& stop) { work(stop); }) {}

void Easel::order(std::function<Delivery()> paint, bool urgent) {
    {
        const std::lock_guard lock(_mutex);
        _orders.insert(urgent ? _orders.begin() : _orders.end(), std::move(paint));
    }
    _ordered.notify_one();
}

Easel::Delivery Easel::fetch() {
    const std::lock_guard lock(_mutex);
    if (_finished.empty()) return {};
    Delivery first = std::move(_finished.front());
    _finished.pop_front();
    return first;
}

void Easel::work(const std::stop_token& stop) {
    std::unique_lock lock(_mutex);
    while (_ordered.wait(lock, stop, [this] { return !_orders.empty(); }) && !stop.stop_requested()) {
        const std::function<Delivery()> paint = std::move(_orders.front());
        _orders.pop_front();
        lock.unlock();
        Delivery delivery;
        try {
            delivery = paint();
        } catch (...) {
            logFailure("painting a picture");
        }
        lock.lock();
        if (delivery) _finished.push_back(std::move(delivery));
    }
}

}  // namespace engine
