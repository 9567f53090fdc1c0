#pragma once

#include <algorithm>
#include <functional>
#include <iterator>
#include <utility>
#include <vector>

#include "platform/base/Errors.h"
#include "platform/fwd.h"
#include "platform/maths/Random.h"

namespace Tevo {

namespace ListExtensions {

/// Fills the hole with the last element, in constant time.
template <class T>
void RemoveUnorderedAt(std::vector<T>& list, std::ptrdiff_t index) {
  if (index < 0 || index >= std::ssize(list)) throw OutOfRangeError("");
  if (index != std::ssize(list) - 1) list[index] = std::move(list.back());
  list.pop_back();
}

/// Removes the first equal element; false when there is none.
template <class T, class Element>
bool RemoveUnordered(std::vector<T>& list, const Element& element) {
  const auto found = std::find(list.begin(), list.end(), element);
  if (found == list.end()) return false;
  RemoveUnorderedAt(list, found - list.begin());
  return true;
}

/// Draws from the shared random source. What must repeat from a seed uses TevoRandom::Shuffle.
template <class List>
void Shuffle(List& list) {
  for (int count = static_cast<int>(std::size(list)); count > 1; --count)
    std::swap(list[Platform::Random::Range(0, count)], list[count - 1]);
}

template <class List, class Element>
bool ContainsElement(const List& list, const Element& element) {
  return std::find(std::begin(list), std::end(list), element) != std::end(list);
}

/// Disposes the elements, or what they point to, in order. An error leaves the list as it is.
template <class T>
void Dispose(std::vector<T>& list) {
  for (std::size_t index = 0; index < list.size(); ++index) {
    if constexpr (requires { list[index].Dispose(); })
      list[index].Dispose();
    else
      list[index]->Dispose();
  }
  list.clear();
}

template <class T>
T ElementAtOrDefault(const std::vector<T>& list, std::ptrdiff_t index, std::type_identity_t<T> fallback = {}) {
  return index >= 0 && index < std::ssize(list) ? list[index] : fallback;
}

}  // namespace ListExtensions

namespace IEnumerableExtensions {

template <class Items, class Action>
void ForEach(Items&& items, Action action) {
  for (auto&& item : items) action(item);
}

}  // namespace IEnumerableExtensions
}  // namespace Tevo
