#pragma once

#include <array>

#include "audio/fwd.h"

namespace Tevo::Components::Audio {

/// Says whether a location's sources have one kind of filter, and how it is set.
class AudioFilterSetting {
 public:
  static void Describe(TypeBuilder<AudioFilterSetting>& type);
  virtual ~AudioFilterSetting() = default;

  /// Gives the source's object this filter with these values, or takes it away while the setting is off.
  void Apply(AudioSource& source) const { IsEnabled ? WriteTo(source) : Unapply(source); }
  virtual void Unapply(AudioSource& source) const = 0;
  /// The defaults, switched off.
  virtual void Reset() = 0;
  /// Brings every field into its range.
  virtual void OnValidate() = 0;

  bool IsEnabled = false;

 private:
  virtual void WriteTo(AudioSource& source) const = 0;
};

class AudioChorusFilterSetting : public AudioFilterSetting {
 public:
  static void Describe(TypeBuilder<AudioChorusFilterSetting>& type);

  void Unapply(AudioSource& source) const override;
  void Reset() override;
  void OnValidate() override;

  float DryMix = 0.5f;
  float WetMix1 = 0.5f;
  float WetMix2 = 0.5f;
  float WetMix3 = 0.5f;
  float Delay = 40;    ///< Milliseconds.
  float Rate = 0.03f;  ///< Hz. A reset gives 0.8.
  float Depth = 0.03f;

 private:
  void WriteTo(AudioSource& source) const override;
};

class AudioDistortionFilterSetting : public AudioFilterSetting {
 public:
  static void Describe(TypeBuilder<AudioDistortionFilterSetting>& type);

  void Unapply(AudioSource& source) const override;
  void Reset() override { *this = {}; }
  void OnValidate() override;

  float DistortionLevel = 0.5f;

 private:
  void WriteTo(AudioSource& source) const override;
};

class AudioEchoFilterSetting : public AudioFilterSetting {
 public:
  static void Describe(TypeBuilder<AudioEchoFilterSetting>& type);

  void Unapply(AudioSource& source) const override;
  void Reset() override { *this = {}; }
  void OnValidate() override;

  float Delay = 500;  ///< Milliseconds.
  float DecayRatio = 0.5f;
  float WetMix = 1;
  float DryMix = 1;

 private:
  void WriteTo(AudioSource& source) const override;
};

class AudioHighPassFilterSetting : public AudioFilterSetting {
 public:
  static void Describe(TypeBuilder<AudioHighPassFilterSetting>& type);

  void Unapply(AudioSource& source) const override;
  void Reset() override { *this = {}; }
  void OnValidate() override;

  float CutoffFrequency = 5000;
  float HighpassResonanceQ = 1;

 private:
  void WriteTo(AudioSource& source) const override;
};

class AudioLowPassFilterSetting : public AudioFilterSetting {
 public:
  static void Describe(TypeBuilder<AudioLowPassFilterSetting>& type);

  void Unapply(AudioSource& source) const override;
  void Reset() override { *this = {}; }
  void OnValidate() override;

  float CutoffFrequency = 5000;
  float LowpassResonanceQ = 1;

 private:
  void WriteTo(AudioSource& source) const override;
};

/// Levels are in hundredths of a decibel, times in seconds, references in Hz, the last two in percent.
class AudioReverbFilterSetting : public AudioFilterSetting {
 public:
  static void Describe(TypeBuilder<AudioReverbFilterSetting>& type);

  void Unapply(AudioSource& source) const override;
  void Reset() override { *this = {}; }
  void OnValidate() override;

  int DryLevel = 0;
  int Room = -1000;
  int RoomHF = -100;
  int RoomLF = -100;
  float DecayTime = 1.49f;
  float DecayHFRatio = 0.83f;
  int ReflectionLevel = -2602;
  float ReflectionDelay = 0;
  int ReverbLevel = 200;
  float ReverbDelay = 0.011f;
  int HFReference = 5000;
  int LFReference = 250;
  int Diffusion = 100;
  int Density = 100;

 private:
  void WriteTo(AudioSource& source) const override;
};

/// One setting of each kind, in the order in which the filters are added, and so in which they work.
class AudioFilterSettings {
 public:
  static void Describe(TypeBuilder<AudioFilterSettings>& type);

  void Apply(AudioSource& source);
  void Reset();
  void OnValidate();

  Audio::AudioChorusFilterSetting AudioChorusFilterSetting;
  Audio::AudioDistortionFilterSetting AudioDistortionFilterSetting;
  Audio::AudioEchoFilterSetting AudioEchoFilterSetting;
  Audio::AudioReverbFilterSetting AudioReverbFilterSetting;
  Audio::AudioLowPassFilterSetting AudioLowPassFilterSetting;
  Audio::AudioHighPassFilterSetting AudioHighPassFilterSetting;

 private:
  std::array<AudioFilterSetting*, 6> All();
};

}  // namespace Tevo::Components::Audio
