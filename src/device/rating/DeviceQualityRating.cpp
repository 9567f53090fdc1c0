/*
 * Scores the hardware by adding graphics, memory and processor parts, weighting the sum by
 * platform, and mapping it onto 0 to 100. Chip names are cleaned first, then each rule adds its
 * own score for the cleaned name.
 */
#include "device/rating/DeviceQualityRating.h"

#include <algorithm>

#include "platform/text/Numbers.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Utilities::Device {

void OSPlatformWeights::Describe(TypeBuilder<OSPlatformWeights>& type) {
  type.Field("_os", &OSPlatformWeights::Os);
  type.Field("_weight", &OSPlatformWeights::Weight);
}

void DeviceQualityRating::Describe(TypeBuilder<DeviceQualityRating>& type) {
  type.Base<Asset>();
  type.Field("_osPlatformWeights", &DeviceQualityRating::_osPlatformWeights);
  type.Field("GfxRules", &DeviceQualityRating::GfxRules);
  type.Field("ProcRules", &DeviceQualityRating::ProcRules);
  type.Field("IosProcFrequencyData", &DeviceQualityRating::IosProcFrequencyData);
  type.Field("_intervalMinScoreValue", &DeviceQualityRating::_intervalMinScoreValue);
  type.Field("_intervalMaxScoreValue", &DeviceQualityRating::_intervalMaxScoreValue);
}

float DeviceQualityRating::GetElementRulesScore(std::string_view elementName, std::span<const RuleData> rules) {
  std::string name = ToLower(elementName);
  // Longer marks go first: removing "tm" before "(tm)" would leave empty brackets behind.
  for (const char* mark : {"(tm)-", "(tm)", "tm-", "tm", "(r)"}) name = Replace(name, mark, "");
  // Cuts off a clock speed, whose digits would otherwise join the version: "i7-8700k cpu @
  // 3.70ghz" gives 78700.
  name = name.substr(0, name.find('@'));

  std::string digits;
  std::ranges::copy_if(name, std::back_inserter(digits), IsAsciiDigit);
  const int version = TryParseNumber<int>(digits).value_or(0);

  float score = 0;
  for (const RuleData& rule : rules) score += rule.Match(name, version);
  return std::max(score, 0.f);
}

void DeviceQualityRating::CalculateScore() {
  DeviceFacts facts = Platform::Device::Facts();
  // Here the rules see the graphics name with its version appended, and the clock comes from the
  // model table.
  if (facts.Kind == PlatformKind::IPhone) {
    facts.GraphicsName += facts.GraphicsVersion;
    facts.ProcessorMegahertz = IosProcFrequencyData.TryGetFrequency(facts.Model);
  }
  // 4096 MB of graphics memory adds 5 and shader level 50 adds 2, before the rules.
  const float graphics =
      facts.GraphicsMemoryMegabytes * GraphicsMemoryMultiplier * GraphicsMemoryWeight * MultiThreadWeight +
      facts.ShaderLevel * ShaderLevelMultiplier * GraphicsShaderWeight +
      GetElementRulesScore(facts.GraphicsName, GfxRules);
  const float memory = facts.TotalMemoryMegabytes() * SystemMemoryMultiplier * SystemMemoryWeight;
  const float processor = facts.ProcessorCount * ProcessorCoresMultiplier * ProcessorCoreWeight +
                          facts.ProcessorMegahertz * ProcessorFrequencyMultiplier * ProcessorFrequencyWeight +
                          GetElementRulesScore(facts.ProcessorName, ProcRules);
  const auto platform = std::ranges::find(_osPlatformWeights, facts.Kind, &OSPlatformWeights::Os);
  // A platform without an entry counts with weight 1.
  TotalScore = (platform == _osPlatformWeights.end() ? 1 : platform->Weight) * (graphics + memory + processor);

  const float low = _intervalMinScoreValue, high = _intervalMaxScoreValue;
  // Also keeps the division from a zero or negative width; the result then stays as it was. With 6
  // and 35, a total of 25 gives 19 / 29 * 100, cut to 65.
  if (low >= 0 && high > low)
    TotalScoreInInterval = static_cast<int>((std::clamp(TotalScore, low, high) - low) / (high - low) * 100);
}

}  // namespace Tevo::Components::Utilities::Device
