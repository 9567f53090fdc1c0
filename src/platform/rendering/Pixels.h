#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/maths/Color.h"

namespace Platform {

/// `Alpha8` is drawn as white with that opacity.
enum class PixelFormat { Rgba8, Alpha8 };

/// A picture in memory. Rows run from the bottom up and have no padding.
struct Pixels {
  static constexpr int MaxSide = 16384;

  int Width = 0, Height = 0;
  PixelFormat Format = PixelFormat::Rgba8;
  std::vector<std::uint8_t> Bytes;

  Pixels() = default;
  /// Transparent; throws OutOfRangeError for a side below 0 or above `MaxSide`.
  Pixels(int width, int height, PixelFormat format = PixelFormat::Rgba8);

  int BytesPerPixel() const { return Format == PixelFormat::Rgba8 ? 4 : 1; }
  Color32 At(int x, int y) const;
  void Set(int x, int y, Color32 color);
  void Fill(Color32 color);
  /// Half the size, rounded down but never below 1; each pixel is the mean of the four that it stands for.
  Pixels Halved() const;

  /// Reads a PNG or JPEG file's bytes; nothing when they are neither, broken, or larger than `maxSide`.
  static std::optional<Pixels> Decode(std::string_view file, int maxSide = 4096);
  std::string EncodePng() const;
};

}  // namespace Platform
