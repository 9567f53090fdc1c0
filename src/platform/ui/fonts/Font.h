#pragma once

#include "platform/objects/Asset.h"
#include "platform/ui/fonts/FontFile.h"

namespace Platform {

/// A face of an installed font file, as labels use it. Measures are in ems.
class Font : public Asset {
 public:
  static void Describe(TypeBuilder<Font>& type);

  /// Its path below the machine's font folder: "truetype/manrope/Manrope-ExtraBold.ttf".
  std::string File;
  int FaceIndex = 0;
  /// The file need not be installed. As a fallback it is asked last of all, so that whatever the other fonts can draw
  /// looks the same on every machine.
  bool IsOptional = false;
  float Scale = 1;
  float Swell = 0;
  float LetterSpacing = 0;
  /// The beginnings of the language names ("ja", "zh-Hant") for which it comes before other fallbacks.
  std::vector<std::string> Languages;
  /// Asked in order for the characters that it lacks, before the global fallbacks.
  std::vector<Handle<Font>> Fallbacks;
};

}  // namespace Platform
