#pragma once

#include <cstdint>

#include "platform/fwd.h"
#include "platform/maths/Vector.h"

namespace Tevo::Art {

/// Red, green and blue from 0 to 1, as a vector so that paints can be mixed and multiplied.
using Rgb = Vector3;

/// A paint as a field of an asset, where it is written "#RRGGBB".
struct Swatch : Rgb {
  Swatch(Rgb paint = {}) : Rgb(paint) {}
};

inline Rgb Hex(std::uint32_t rgb) { return Rgb(rgb >> 16 & 255, rgb >> 8 & 255, rgb & 255) / 255.f; }

/// On the track a strong colour always means something.
namespace Paints {
inline const Rgb Ink = Hex(0x17324D);     ///< Solid.
inline const Rgb Coral = Hex(0xFF6B57);   ///< Jump.
inline const Rgb Violet = Hex(0x6C5CE7);  ///< Roll.
inline const Rgb Mint = Hex(0x3DD6B0);    ///< Run on it.
inline const Rgb Sun = Hex(0xFFC93C);     ///< Take it.
inline const Rgb Sky = Hex(0x36A3DE);     ///< Bodies of powerups and boxes.
inline const Rgb Cream = Hex(0xFFF4E0);   ///< Chevrons, belts, trim.
inline const Rgb Plum = Hex(0x3A2456);    ///< Shadows.
}  // namespace Paints

/// Shades towards violet; a brightness of 1 leaves the paint as it is.
inline Rgb Dark(Rgb paint, float brightness) {
  return paint * glm::mix(Rgb(.8f, .72f, 1), Rgb(1), brightness) * brightness;
}
inline Rgb Lite(Rgb paint, float cream) { return glm::mix(paint, Paints::Cream, cream); }

}  // namespace Tevo::Art
