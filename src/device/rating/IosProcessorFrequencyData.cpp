/*
 * Looks up a processor clock by model name, first in the table and then among per-family maxima.
 * The maxima are stored fields: `FindMaxValues` has to run again after `Cache` changes, or unknown
 * models get the old figures.
 */
#include "device/rating/IosProcessorFrequencyData.h"

#include <algorithm>

#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Utilities::Device {

void NameValuePair::Describe(TypeBuilder<NameValuePair>& type) {
  type.Field("Name", &NameValuePair::Name);
  type.Field("Value", &NameValuePair::Value);
}

void IosProcessorFrequencyData::Describe(TypeBuilder<IosProcessorFrequencyData>& type) {
  type.Field("Cache", &IosProcessorFrequencyData::Cache);
  type.Field("_maxIPhoneFrequency", &IosProcessorFrequencyData::_maxIPhoneFrequency);
  type.Field("_maxIPodFrequency", &IosProcessorFrequencyData::_maxIPodFrequency);
  type.Field("_maxIPadFrequency", &IosProcessorFrequencyData::_maxIPadFrequency);
  type.Field("_maxWatchFrequency", &IosProcessorFrequencyData::_maxWatchFrequency);
}

int IosProcessorFrequencyData::TryGetFrequency(std::string_view deviceName) const {
  // "iPhone 10.1" becomes "iphone10,1", the form in which `Cache` names must be written, as the
  // comparison is exact.
  const std::string model = Replace(Replace(ToLower(deviceName), " ", ""), ".", ",");
  // An entry of 0 counts as unknown and goes on to the family.
  for (const NameValuePair& entry : Cache)
    if (entry.Name == model && entry.Value != 0) return entry.Value;
  if (Contains(model, IPhoneDeviceNameId)) return _maxIPhoneFrequency;
  if (Contains(model, IPadDeviceNameId)) return _maxIPadFrequency;
  if (Contains(model, IPodDeviceNameId)) return _maxIPodFrequency;
  return Contains(model, IWatchDeviceNameId) ? _maxWatchFrequency : 0;
}

void IosProcessorFrequencyData::FindMaxValues() {
  // A family without entries gets 0. With 2390 and 2650 listed for two phones, the family's value
  // is 2650.
  const auto fastest = [this](std::string_view family) {
    int most = 0;
    for (const NameValuePair& entry : Cache)
      if (Contains(entry.Name, family)) most = std::max(most, entry.Value);
    return most;
  };
  _maxIPhoneFrequency = fastest(IPhoneDeviceNameId);
  _maxIPodFrequency = fastest(IPodDeviceNameId);
  _maxIPadFrequency = fastest(IPadDeviceNameId);
  _maxWatchFrequency = fastest(IWatchDeviceNameId);
}

}  // namespace Tevo::Components::Utilities::Device
