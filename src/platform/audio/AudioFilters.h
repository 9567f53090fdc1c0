#pragma once

#include <memory>
#include <vector>

#include "platform/audio/FilterSettings.h"
#include "platform/objects/Component.h"

namespace Platform {

class FilterProcessor;

/// Colours the audio sources on its object for as long as it is switched on. Filters work in the order they were added,
/// before the source's volume. Their settings are plain fields that may be written at any time.
class AudioFilter : public Component {
 public:
  static void Describe(TypeBuilder<AudioFilter>& type);

  virtual FilterSettings CurrentSettings() const = 0;
  /// Each source has its own. Made on first use, and anew after the filter was off, so that no old echo comes back.
  const std::shared_ptr<FilterProcessor>& ProcessorFor(Component& source);

 protected:
  void HandleDisable() override { _processors.clear(); }

 private:
  std::vector<std::pair<Handle<Component>, std::shared_ptr<FilterProcessor>>> _processors;
};

template <class Settings>
class AudioFilterWith : public AudioFilter, public Settings {
 public:
  FilterSettings CurrentSettings() const override { return static_cast<const Settings&>(*this); }
};

class AudioChorusFilter : public AudioFilterWith<ChorusSettings> {
 public:
  static void Describe(TypeBuilder<AudioChorusFilter>& type);
};

class AudioDistortionFilter : public AudioFilterWith<DistortionSettings> {
 public:
  static void Describe(TypeBuilder<AudioDistortionFilter>& type);
};

class AudioEchoFilter : public AudioFilterWith<EchoSettings> {
 public:
  static void Describe(TypeBuilder<AudioEchoFilter>& type);
};

class AudioHighPassFilter : public AudioFilterWith<HighPassSettings> {
 public:
  static void Describe(TypeBuilder<AudioHighPassFilter>& type);
};

class AudioLowPassFilter : public AudioFilterWith<LowPassSettings> {
 public:
  static void Describe(TypeBuilder<AudioLowPassFilter>& type);
};

class AudioReverbFilter : public AudioFilterWith<ReverbSettings> {
 public:
  static void Describe(TypeBuilder<AudioReverbFilter>& type);
};

}  // namespace Platform
