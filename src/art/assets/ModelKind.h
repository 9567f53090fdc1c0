#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "art/city/City.h"
#include "art/kit/Model.h"

namespace Tevo::Art {

/// What a recipe may ask about the model that it makes. It holds copies, so that a worker may read it.
struct ModelOrder {
  /// Names the asset in an error.
  std::string Name;
  std::optional<City> Palette;
  int Variant = 0;
  Art::Detail Detail = Detail::Near;
};

/// A model that content can name: a thing of the world or a toy of the menus. `All` is the only list of them.
struct ModelKind {
  /// How a menu shows it, in degrees: tilted about z, and in its picture also turned about y.
  struct ToyPose {
    float Turn = -14;
    float Tilt = 0;
  };
  /// From where on the middle, the far and a coarse model are drawn. Without a distance, there is no middle or far one.
  struct LevelDistances {
    float Middle = 0, Far = 0;
    /// It is meant for low detail, where all distances are a fraction of what they say: at full detail it would only
    /// cost a draw call more.
    float Coarse = 1600;
  };

  static std::span<const ModelKind> All();
  static std::optional<ModelKind> Named(std::string_view name);

  /// With its face towards -z, centred on the origin, and with 8 as its longest side. The parts of a box have no pose,
  /// and keep their places and sizes.
  Shape BuildToy() const;

  std::string_view Name;
  Model (*Build)(const ModelOrder& order) = nullptr;
  std::optional<ToyPose> Pose;
  LevelDistances Levels;
};

}  // namespace Tevo::Art
