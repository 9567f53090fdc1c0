#pragma once

#include <variant>

// What the six filters can be set to. A value outside its range acts as the nearest one inside.
namespace Platform {

/// Three wavering copies, a third of a cycle apart.
struct ChorusSettings {
  float DryMix = 0.5f;
  float WetMix1 = 0.5f;
  float WetMix2 = 0.5f;
  float WetMix3 = 0.5f;
  float Delay = 40;     ///< Milliseconds, 0.1 to 100.
  float Rate = 0.8f;    ///< Hz, 0 to 20.
  float Depth = 0.03f;  ///< By which share the delay wavers.
};

struct DistortionSettings {
  float DistortionLevel = 0.5f;  ///< 0 leaves the sound as it is, 1 squares it off.
};

struct EchoSettings {
  float Delay = 500;        ///< Milliseconds, 10 to 5000.
  float DecayRatio = 0.5f;  ///< Each echo against the one before.
  float WetMix = 1;
  float DryMix = 1;
};

struct HighPassSettings {
  float CutoffFrequency = 5000;
  float ResonanceQ = 1;  ///< The gain at the cutoff, 1 to 10.
};

struct LowPassSettings {
  float CutoffFrequency = 5000;
  float ResonanceQ = 1;
};

/// Levels are in hundredths of a decibel, and -10000 is silence; times are in seconds.
struct ReverbSettings {
  float DryLevel = 0;
  float Room = -1000;   ///< Of reflections and reverberation together.
  float RoomHF = -100;  ///< On top of that, above HFReference.
  float RoomLF = -100;  ///< On top of that, below LFReference.
  float DecayTime = 1.49f;
  float DecayHFRatio = 0.83f;  ///< The decay time at HFReference against DecayTime.
  float ReflectionsLevel = -2602;
  float ReflectionsDelay = 0;
  float ReverbLevel = 200;
  float ReverbDelay = 0.011f;  ///< After the first reflection.
  float HFReference = 5000;
  float LFReference = 250;
  float Diffusion = 100;  ///< Percent.
  float Density = 100;    ///< Percent.
};

using FilterSettings =
    std::variant<ChorusSettings, DistortionSettings, EchoSettings, HighPassSettings, LowPassSettings, ReverbSettings>;

}  // namespace Platform
