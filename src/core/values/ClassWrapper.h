#pragma once

#include <functional>

namespace Tevo::Components::Utilities {

/// Holds one value, and compares and hashes by it.
template <class T>
struct ClassWrapper {
  bool operator==(const ClassWrapper&) const = default;
  bool Equals(const ClassWrapper& other) const { return *this == other; }
  std::size_t GetHashCode() const { return std::hash<T>()(Value); }

  T Value{};
};

}  // namespace Tevo::Components::Utilities
