#pragma once

#include <cstdint>
#include <string_view>

namespace Platform {

/// The 32-bit FNV-1a hash: quick, and the same in every run.
constexpr std::uint32_t Fnv(std::string_view bytes) {
  std::uint32_t hash = 2166136261u;
  for (const char byte : bytes) hash = (hash ^ static_cast<std::uint8_t>(byte)) * 16777619u;
  return hash;
}

}  // namespace Platform
