#pragma once

#include "platform/audio/AudioClip.h"

namespace Platform {

/// A recorded sound: an Ogg Vorbis file among the packaged files. The decoder is not hardened, which is why it reads
/// nothing but what was shipped with the game.
class VorbisClip : public AudioClip {
 public:
  static void Describe(TypeBuilder<VorbisClip>& type);

  /// The path below content/, such as "sounds/Horn.ogg".
  std::string File;

  std::unique_ptr<SampleStream> OpenStream() const override;
};

}  // namespace Platform
