#pragma once

#include <span>

#include "device/rating/IosProcessorFrequencyData.h"
#include "device/rating/RuleData.h"
#include "platform/device/Device.h"
#include "platform/objects/Asset.h"

namespace Tevo::Components::Utilities::Device {

struct OSPlatformWeights {
  static void Describe(TypeBuilder<OSPlatformWeights>& type);

  PlatformKind Os = PlatformKind::IPhone;
  float Weight = 1;
};

/// Turns what the device says of its hardware into one number.
class DeviceQualityRating : public Asset {
 public:
  static void Describe(TypeBuilder<DeviceQualityRating>& type);

  static constexpr float MultiThreadWeight = 1.25f;
  static constexpr float GraphicsMemoryWeight = 1, SystemMemoryWeight = 1, GraphicsShaderWeight = 1;
  static constexpr float ProcessorCoreWeight = 1, ProcessorFrequencyWeight = 1;
  static constexpr float GraphicsMemoryMultiplier = 1.f / 1024;
  static constexpr float SystemMemoryMultiplier = 1.f / 512;
  static constexpr float ShaderLevelMultiplier = .04f;
  static constexpr float ProcessorCoresMultiplier = .75f;
  static constexpr float ProcessorFrequencyMultiplier = 1.f / 600;

  /// The sum of the rules' scores for a chip's name, at least 0.
  static float GetElementRulesScore(std::string_view elementName, std::span<const RuleData> rules);
  void CalculateScore();

  std::vector<RuleData> GfxRules;
  std::vector<RuleData> ProcRules;
  IosProcessorFrequencyData IosProcFrequencyData;
  float TotalScore = 0;
  /// From 0 to 100.
  int TotalScoreInInterval = 0;

 private:
  std::vector<OSPlatformWeights> _osPlatformWeights;
  // The scores that count as 0 and as 100. A negative minimum leaves `TotalScoreInInterval` alone.
  float _intervalMinScoreValue = 6;
  float _intervalMaxScoreValue = 35;
};

}  // namespace Tevo::Components::Utilities::Device
