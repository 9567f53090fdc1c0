#pragma once

#include "art/kit/Solids.h"

// Plain pieces that all scenery is put together from.
namespace Tevo::Art {

/// Scenery comes in stretches of this length, each beginning at z = 0. Feet stand at y = 0.
inline constexpr float StretchLength = 180;
inline constexpr float PavementHeight = 2;
inline constexpr float BedHeight = -.9f;
/// From the middle of the track.
inline constexpr float KerbEdge = 31;

inline const Rgb LampLight = Hex(0xFFD77A);
inline const Rgb Timber = Hex(0x8A5A4A);
/// Any number names one of the bright paints of signs, flags and fruit; they repeat.
Rgb Neon(unsigned index);

/// A box without a bottom that stands on y = 0: 10 triangles, or 18 with a chamfer.
Shape Block(Vector3 size, float chamfer = 0);
/// A square bar without ends: 8 triangles.
Shape Bar(Vector3 from, Vector3 to, float thickness);
/// Like a lathe, but square; the profile gives half of the side.
Shape SquareLathe(const Outline& profile);
/// A level rectangle from one corner to the other, seen from above.
Shape Ground(float height, Vector2 min, Vector2 max);
/// Draws a cross-section, listed from left to right over its top, along a whole stretch.
Shape Moulding(const Outline& section);
inline Shape Strip(float height, float left, float right) { return Moulding({{left, height}, {right, height}}); }
/// A moulding that is closed at both ends, down to the rails.
Shape Bank(const Outline& section);
/// Level land from `edge` out to the left, as far as the widest window sees.
Shape Outskirts(float height, float edge);

}  // namespace Tevo::Art
