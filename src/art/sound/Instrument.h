#pragma once

#include "art/sound/Tone.h"
#include "platform/objects/Asset.h"

namespace Tevo::Art {

/// A member of the band: tones that sound together at every note.
class Instrument : public Asset {
 public:
  static void Describe(TypeBuilder<Instrument>& type);

  std::vector<Tone> Tones;
};

}  // namespace Tevo::Art
