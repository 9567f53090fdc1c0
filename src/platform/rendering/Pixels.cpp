/*
 * Stores pictures with the bottom row first, as four bytes a pixel or as alpha alone, and converts
 * them from and to picture files. Decode and EncodePng both turn the rows over, since files begin
 * at the top. Decode refuses by signature, length and stated size, in that order, before it
 * decodes any pixels.
 */
#include "platform/rendering/Pixels.h"

#include <stb_image.h>
#include <stb_image_write.h>

#include <climits>
#include <cstring>
#include <span>

#include "platform/base/Errors.h"
#include "platform/base/ScopeExit.h"
#include "platform/device/Memory.h"

namespace Platform {
namespace {

/// Picture files have their top row first.
void CopyUpsideDown(const std::uint8_t* from, std::uint8_t* to, std::size_t rowBytes, int rows) {
  // The two buffers must not overlap. Of 3 rows, target row 0 comes from row 2.
  for (int row = 0; row < rows; ++row) std::memcpy(to + row * rowBytes, from + (rows - 1 - row) * rowBytes, rowBytes);
}

/// The JPEG decoder reads memory that was never set when a scan names a Huffman table that the file does not define.
/// So all eight are defined as empty right after the start marker; the file's own tables replace them.
std::string WithEmptyHuffmanTables(std::string_view jpeg) {
  std::string tables;
  for (const char classAndNumber : {0x00, 0x01, 0x02, 0x03, 0x10, 0x11, 0x12, 0x13})
    tables += classAndNumber + std::string(16, '\0');  // No codes of any length.
  // The length counts its own two bytes but not the marker: 2 + 8 * 17 = 138, which fits the low
  // byte, so the high one is 0.
  const std::string head{'\xFF', '\xC4', '\0', static_cast<char>(2 + tables.size())};
  // Position 2 is just behind the start marker, so the caller must have checked that the marker is
  // there.
  return std::string(jpeg).insert(2, head + tables);
}

// Averages blocks of two by two pixels, channel by channel. The added 2 rounds to the nearest: 10,
// 11, 11 and 11 give 45 / 4 = 11, where 43 / 4 would give 10. A step of 0 counts the same pixel
// twice.
template <int Channels>
void HalveRow(const std::uint8_t* lower, const std::uint8_t* upper, int step, std::span<std::uint8_t> halved) {
  for (std::size_t first = 0; first < halved.size(); first += Channels, lower += 2 * Channels, upper += 2 * Channels)
    for (int i = 0; i < Channels; ++i)
      halved[first + i] = (lower[i] + lower[i + step] + upper[i] + upper[i + step] + 2) / 4;
}

}  // namespace

Pixels::Pixels(int width, int height, PixelFormat format) : Width(width), Height(height), Format(format) {
  if (std::min(width, height) < 0 || std::max(width, height) > MaxSide)
    throw OutOfRangeError("A picture cannot be " + std::to_string(width) + " by " + std::to_string(height) + ".");
  // Widened before multiplying, so that the product is not worked out in int.
  const std::size_t size = std::size_t(width) * height * BytesPerPixel();
  Bytes.reserve(size);
  // Asked for before resize puts the memory to use; resize stays within the reserved room, so this
  // address still holds.
  Memory::PreferLargePages(Bytes.data(), size);
  Bytes.resize(size);
}

// An alpha-only picture reads as white with that alpha. Both x and y must lie within the picture.
Color32 Pixels::At(int x, int y) const {
  const std::uint8_t* pixel = &Bytes[(std::size_t(y) * Width + x) * BytesPerPixel()];
  return Format == PixelFormat::Rgba8 ? Color32(pixel[0], pixel[1], pixel[2], pixel[3])
                                      : Color32(255, 255, 255, *pixel);
}

void Pixels::Set(int x, int y, Color32 color) {
  std::uint8_t* pixel = &Bytes[(std::size_t(y) * Width + x) * BytesPerPixel()];
  if (Format == PixelFormat::Rgba8)
    std::memcpy(pixel, &color, sizeof color);
  else
    *pixel = color.a;
}

void Pixels::Fill(Color32 color) {
  for (int y = 0; y < Height; ++y)
    for (int x = 0; x < Width; ++x) Set(x, y, color);
}

Pixels Pixels::Halved() const {
  // An odd last column or row is left out: 5 by 3 becomes 2 by 1. A side of 1 stays 1.
  Pixels half(std::max(Width / 2, 1), std::max(Height / 2, 1), Format);
  // In a picture one pixel wide there is no right neighbour, so step 0 uses the pixel itself; the
  // upper row below is treated likewise.
  const int step = Width > 1 ? BytesPerPixel() : 0;
  const std::size_t rowBytes = std::size_t(Width) * BytesPerPixel(), halfBytes = half.Bytes.size() / half.Height;
  for (int y = 0; y < half.Height; ++y) {
    const std::uint8_t* lower = &Bytes[2 * y * rowBytes];
    const std::uint8_t* upper = Height > 1 ? lower + rowBytes : lower;
    const std::span row = std::span(half.Bytes).subspan(y * halfBytes, halfBytes);
    BytesPerPixel() == 4 ? HalveRow<4>(lower, upper, step, row) : HalveRow<1>(lower, upper, step, row);
  }
  return half;
}

std::optional<Pixels> Pixels::Decode(std::string_view file, int maxSide) {
  std::string jpeg;
  // `file` now views `jpeg`, which must therefore live until decoding is done. A filled `jpeg`
  // also marks the format for the next test.
  if (file.starts_with("\xFF\xD8")) file = jpeg = WithEmptyHuffmanTables(file);
  if (file.size() > INT_MAX || (jpeg.empty() && !file.starts_with("\x89PNG"))) return std::nullopt;
  const auto* bytes = reinterpret_cast<const stbi_uc*>(file.data());
  int width = 0, height = 0, channels = 0;
  // Reads just the header, so an oversized picture is refused before memory is taken for its
  // pixels.
  if (!stbi_info_from_memory(bytes, int(file.size()), &width, &height, &channels)) return std::nullopt;
  if (std::max(width, height) > std::min(maxSide, MaxSide)) return std::nullopt;

  // The final 4 asks for four channels whatever the file has, which the row size below depends on.
  stbi_uc* decoded = stbi_load_from_memory(bytes, int(file.size()), &width, &height, &channels, 4);
  if (!decoded) return std::nullopt;
  // Set up before the picture is made, so the decoder's buffer is freed even if that allocation
  // throws.
  const ScopeExit release([=] { stbi_image_free(decoded); });
  Pixels pixels(width, height);
  CopyUpsideDown(decoded, pixels.Bytes.data(), std::size_t(width) * 4, height);
  return pixels;
}

std::string Pixels::EncodePng() const {
  const int rowBytes = Width * BytesPerPixel();
  std::vector<std::uint8_t> topDown(Bytes.size());
  std::string file;
  const auto append = [](void* target, void* data, int size) {
    static_cast<std::string*>(target)->append(static_cast<const char*>(data), size);
  };
  if (Bytes.empty()) throw InvalidOperationError("An empty picture cannot be stored.");
  CopyUpsideDown(Bytes.data(), topDown.data(), rowBytes, Height);
  if (!stbi_write_png_to_func(append, &file, Width, Height, BytesPerPixel(), topDown.data(), rowBytes))
    throw IoError("The picture could not be encoded.");
  return file;
}

}  // namespace Platform
