#pragma once

#include <string>

namespace Tevo::Vaskor::PelmoPlatform {

// Where the older edition's save lies on this device.

constexpr const char* CloudsaveFolder = "Save";
constexpr const char* CloudsavePrefix = "cloud";
constexpr const char* CloudsaveTagKey = "CloudSaveLastUsedPelmoTag";

std::string GetUserdataPath();
/// Tells the accounts of one device apart. Empty when the player never signed in.
std::string GetCloudsaveLastTag();
/// Throws ArgumentError for a tag that is no plain part of a file name.
std::string GetCloudsaveFilename();

}  // namespace Tevo::Vaskor::PelmoPlatform
