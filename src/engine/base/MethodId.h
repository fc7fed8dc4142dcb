#pragma once
#include <array>
#include <cstring>

namespace engine {

// Tells one method from another, whatever their classes and arguments are.
using MethodId = std::array<unsigned char, 2 * sizeof(void*)>;

template <class Method> MethodId idOf(Method method) {
    MethodId id{};
    static_assert(sizeof method <= sizeof id);
    std::memcpy(id.data(), &method, sizeof method);
    return id;
}

}  // namespace engine
