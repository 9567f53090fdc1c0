#pragma once

#include <algorithm>
#include <span>
#include <string>
#include <string_view>

#include "platform/fwd.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Build {

/// Base of a choice that is stored by its id. T lists its members in `All()` and names its `Fallback()`.
template <class T>
class IdValue {
 public:
  /// The fallback for an index outside `All()`.
  static T FromIndex(int index) { return index >= 0 && index < std::ssize(T::All()) ? T::All()[index] : T::Fallback(); }
  /// Ignores case; the fallback for an unknown id.
  static T FromId(std::string_view id) {
    for (const T& member : T::All())
      if (EqualsIgnoringCase(member._id, id)) return member;
    return T::Fallback();
  }

  const std::string& Id() const { return _id; }
  const std::string& ToString() const { return _id; }
  /// Its place in `All()`, or -1.
  int Index() const {
    const std::span<const T> all = T::All();
    const auto found = std::ranges::find(all, _id, &IdValue::Id);
    return found == all.end() ? -1 : static_cast<int>(found - all.begin());
  }

  friend bool operator==(const T& a, const T& b) { return a._id == b._id; }

 protected:
  IdValue() = default;
  explicit IdValue(std::string id) : _id(std::move(id)) {}

  std::string _id;
};

}  // namespace Tevo::Components::Build
