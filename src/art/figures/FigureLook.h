#pragma once

#include <optional>

#include "art/kit/Paints.h"

namespace Tevo::Art {

/// What a character is known by from behind. An outfit never changes it.
enum class HeadShape {
  Goggles,
  ChefsHat,
  DivingHelmet,
  LizardHood,
  Garland,
  Robot,
  Lighthouse,
  PaperCrown,
  Bunches,
  FoxHood,
  Veil,
  Sprout,
  Feelers,
  Cloud,
  BobbleHat
};
/// The one thing that flies behind a runner.
enum class FlyerKind {
  Scarf,
  ApronStrings,
  Hose,
  Tail,
  Braid,
  WindUpKey,
  Cape,
  Kite,
  Brush,
  Bees,
  Vine,
  Wings,
  Rainbow,
  Bolt,
  Bunting,
  Bubbles
};
/// What is worn over the top.
enum class TrimKind { None, Satchel, Apron, Breastplate, Belly, Sash, Star, Buttons, Drum, Dungarees, Ruff, SwimRing };

/// A colour, and the one that it is dipped in.
struct Dipped {
  Swatch Paint = Paints::Cream;
  Swatch Dip = Paints::Coral;
};

/// All that tells one runner from another.
struct FigureLook {
  HeadShape Head = HeadShape::Goggles;
  FlyerKind Flyer = FlyerKind::Scarf;
  TrimKind Trim = TrimKind::None;

  Swatch Skin = Hex(0xE8A57A);
  /// The hair, hood or helmet, and its band, crest or rim.
  Dipped HeadPaints;
  /// Where the head's paints are those of what it wears.
  Swatch Hair = Hex(0x5A3020);
  Dipped FlyerPaints;
  Dipped TrimPaints;
  Dipped Top;
  Swatch Legs = Paints::Ink;
  Dipped Shoes;
  /// Without them the hands are bare.
  std::optional<Swatch> Gloves;

  /// How far above the hips the top's dip reaches.
  float DipHeight = 1;
  /// Above the dip, in its colour.
  int Stripes = 0;
  /// Widens the torso and the legs.
  float Girth = 1;
};

}  // namespace Tevo::Art
