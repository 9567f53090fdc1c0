#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "device/fwd.h"

namespace Tevo::Components::Utilities::Device {

struct NameValuePair {
  static void Describe(TypeBuilder<NameValuePair>& type);

  std::string Name;
  int Value = 0;
};

/// The megahertz of iOS models, which do not report them.
class IosProcessorFrequencyData {
 public:
  static void Describe(TypeBuilder<IosProcessorFrequencyData>& type);
  static constexpr const char* IPhoneDeviceNameId = "iphone";
  static constexpr const char* IPadDeviceNameId = "ipad";
  static constexpr const char* IPodDeviceNameId = "ipod";
  static constexpr const char* IWatchDeviceNameId = "watch";

  /// An unknown model is taken to be as fast as the fastest of its family; 0 for an unknown family.
  int TryGetFrequency(std::string_view deviceName) const;
  /// Works the fastest of each family out from the table.
  void FindMaxValues();

  /// Names are lower case, such as "iphone10,1".
  std::vector<NameValuePair> Cache;

 private:
  int _maxIPhoneFrequency = 0;
  int _maxIPodFrequency = 0;
  int _maxIPadFrequency = 0;
  int _maxWatchFrequency = 0;
};

}  // namespace Tevo::Components::Utilities::Device
