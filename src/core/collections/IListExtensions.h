#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "platform/base/Errors.h"
#include "platform/fwd.h"

/// Queries over a list, or over an optional or pointer that holds one. A missing list or function is an
/// ArgumentNullError, the list being tested first. Predicates and selectors may be pointers to members.
namespace Tevo::Components::Utilities::IListExtensions {
namespace Detail {

template <class T>
void Require(const T& argument, const char* role) {
  if constexpr (requires { argument.operator bool(); } || std::is_pointer_v<T> || std::is_member_pointer_v<T>)
    if (!argument) throw ArgumentNullError(std::string("supplied ") + role + " is null");
}

template <class List>
auto& Elements(List& list) {
  Require(list, "list");
  if constexpr (requires { list.begin(); })
    return list;
  else
    return *list;
}

template <class List, class Function>
auto& Elements(List& list, const Function& function, const char* role) {
  auto& elements = Elements(list);
  Require(function, role);
  return elements;
}

template <class List>
using ElementOf = std::decay_t<decltype(*Elements(std::declval<List&>()).begin())>;

}  // namespace Detail

template <class List, class Predicate>
bool All(const List& list, Predicate predicate) {
  for (const auto& element : Detail::Elements(list, predicate, "predicate"))
    if (!std::invoke(predicate, element)) return false;
  return true;
}

/// The one query that takes a missing list.
template <class List>
Detail::ElementOf<List> FirstOrDefault(const List& list) {
  if constexpr (requires { list.begin(); })
    return list.begin() == list.end() ? Detail::ElementOf<List>() : *list.begin();
  else
    return list ? FirstOrDefault(*list) : Detail::ElementOf<List>();
}

template <class List, class Predicate>
Detail::ElementOf<List> FirstOrDefault(const List& list, Predicate predicate) {
  for (const auto& element : Detail::Elements(list, predicate, "predicate"))
    if (std::invoke(predicate, element)) return element;
  return {};
}

/// The first element whose selected key equals `findValue`.
template <class List, class Key, class Selector>
Detail::ElementOf<List> FindOrDefault(const List& list, const Key& findValue, Selector selector) {
  for (const auto& element : Detail::Elements(list, selector, "selector"))
    if (std::invoke(selector, element) == findValue) return element;
  return {};
}

template <class List, class Element>
bool Contains(const List& list, const Element& element) {
  const auto& elements = Detail::Elements(list);
  return std::find(elements.begin(), elements.end(), element) != elements.end();
}

/// `comparison` is negative when its first argument comes first.
template <class List, class Comparison>
void Sort(List& list, Comparison comparison) {
  auto& elements = Detail::Elements(list, comparison, "comparision");
  std::stable_sort(elements.begin(), elements.end(),
                   [&](const auto& a, const auto& b) { return comparison(a, b) < 0; });
}

template <class List, class Predicate>
int CountElements(const List& list, Predicate predicate) {
  int count = 0;
  for (const auto& element : Detail::Elements(list, predicate, "predicate"))
    if (std::invoke(predicate, element)) ++count;
  return count;
}

/// Adds in list order, in the type that the selector gives. Integers wrap around.
template <class List, class Selector>
auto Sum(const List& list, Selector selector) {
  using Number = std::decay_t<std::invoke_result_t<Selector, const Detail::ElementOf<List>&>>;
  Number sum{};
  for (const auto& element : Detail::Elements(list, selector, "selector")) {
    if constexpr (std::is_integral_v<Number>)
      __builtin_add_overflow(sum, std::invoke(selector, element), &sum);
    else
      sum += std::invoke(selector, element);
  }
  return sum;
}

}  // namespace Tevo::Components::Utilities::IListExtensions
