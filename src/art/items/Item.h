#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "art/kit/Shape.h"

namespace Tevo::Art {

/// A toy that the menus show: a pack, a token, a box, a prize. Content writes it by its name.
struct Item {
  static std::span<const Item> All();
  static std::optional<Item> Named(std::string_view name);

  std::string_view Name;
  /// Its face looks towards -z.
  Shape (*Model)() = nullptr;
  /// Degrees by which its picture shows it turned.
  float Turn = -14;
  /// False for the parts of a box, which must keep their places and sizes.
  bool IsFitted = true;

  /// Centred on the origin, with 8 as its longest side.
  Shape Build() const;
};

}  // namespace Tevo::Art
