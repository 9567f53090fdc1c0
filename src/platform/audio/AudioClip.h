#pragma once

#include <memory>

#include "platform/audio/SampleStream.h"
#include "platform/objects/Asset.h"

namespace Platform {

class SampleBuffer;

/// A sound. Its length is known at once; its samples are made in the background from the moment it is loaded, and not
/// at all in a run that nobody hears. One that cannot be opened costs one error and has no length.
class AudioClip : public Asset {
 public:
  static void Describe(TypeBuilder<AudioClip>& type);

  /// A clip of given samples, channels interleaved.
  static AudioClip* Create(std::string name, std::vector<float> samples, int channels = 1, int rate = MixRate);

  /// In seconds.
  float Length() const { return static_cast<float>(Format().Seconds()); }
  const AudioFormat& Format() const;

  /// A new stream of the clip from its start. Throws when there can be none.
  virtual std::unique_ptr<SampleStream> OpenStream() const = 0;
  /// For the mix.
  const std::shared_ptr<SampleBuffer>& Samples() const;

 protected:
  void HandleLoad() override;

 private:
  mutable std::shared_ptr<SampleBuffer> _samples;
};

}  // namespace Platform
