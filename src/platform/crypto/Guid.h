#pragma once

#include <string>
#include <string_view>

namespace Platform {

/// A 128-bit identifier; all zeros unless made otherwise.
class Guid {
 public:
  static constexpr std::size_t Size = 16;

  static Guid NewRandom();
  /// Reads the form of ToBytes; throws ArgumentError for any other length.
  static Guid FromBytes(std::string_view bytes);
  /// Reads 32 hexadecimal digits, bare or grouped as ToString does; throws FormatError for anything else.
  static Guid Parse(std::string_view text);

  /// The first three groups are little-endian.
  std::string ToBytes() const;
  /// 36 lower-case characters in groups of 8-4-4-4-12.
  std::string ToString() const;

  bool operator==(const Guid&) const = default;

 private:
  std::string _bytes = std::string(Size, '\0');  // In the order of the text form.
};

}  // namespace Platform
