/*
 * Answers questions about the device from one of two sources: facts held in the GivenFacts module
 * or, when it holds none, a Machine that reads the running system anew. Given facts win as a whole
 * and are not merged field by field, so SetFacts needs a complete set. The Describe and Register
 * functions make the facts, and the settings and overlay types, known to the type system by name.
 */
#include "platform/device/Device.h"

#include "platform/device/DeviceSettings.h"
#include "platform/device/Machine.h"
#include "platform/device/StatisticsOverlay.h"
#include "platform/loop/Time.h"
#include "platform/tasks/MainThread.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

// Empty means that the machine is asked. The clock is consulted once, when the module is made: a
// stepped run then starts with default facts, which a later SetFacts still replaces.
struct GivenFacts : Module {
  GivenFacts() {
    if (Time::IsStepped()) Facts.emplace();
  }

  std::optional<DeviceFacts> Facts;
};

}  // namespace

void DeviceFacts::Describe(TypeBuilder<DeviceFacts>& type) {
  type.Field("Kind", &DeviceFacts::Kind);
  type.Field("Type", &DeviceFacts::Type);
  type.Field("Model", &DeviceFacts::Model);
  type.Field("Name", &DeviceFacts::Name);
  type.Field("System", &DeviceFacts::System);
  type.Field("Installer", &DeviceFacts::Installer);
  type.Field("Region", &DeviceFacts::Region);
  type.Field("AdvertisingId", &DeviceFacts::AdvertisingId);
  type.Field("GraphicsName", &DeviceFacts::GraphicsName);
  type.Field("GraphicsVendor", &DeviceFacts::GraphicsVendor);
  type.Field("GraphicsVersion", &DeviceFacts::GraphicsVersion);
  type.Field("GraphicsMemoryMegabytes", &DeviceFacts::GraphicsMemoryMegabytes);
  type.Field("ShaderLevel", &DeviceFacts::ShaderLevel);
  type.Field("LargestTexture", &DeviceFacts::LargestTexture);
  type.Field("ProcessorName", &DeviceFacts::ProcessorName);
  type.Field("ProcessorCount", &DeviceFacts::ProcessorCount);
  type.Field("ProcessorMegahertz", &DeviceFacts::ProcessorMegahertz);
  type.Field("TotalMemoryBytes", &DeviceFacts::TotalMemoryBytes);
  type.Field("FreeMemoryBytes", &DeviceFacts::FreeMemoryBytes);
}

// Returns a copy, and without given facts each call gathers everything again, so keep the result
// when several fields are needed.
DeviceFacts Device::Facts() {
  const std::optional<DeviceFacts>& given = ModuleOf<GivenFacts>().Facts;
  return given ? *given : Machine().Facts();
}

void Device::SetFacts(DeviceFacts facts) { ModuleOf<GivenFacts>().Facts = std::move(facts); }

// Asks Machine directly instead of going through Facts, where an unknown amount has already become
// 0. Given facts are returned as they stand, even a 0.
std::int64_t Device::FreeMemoryBytes() {
  if (const std::optional<DeviceFacts>& given = ModuleOf<GivenFacts>().Facts) return given->FreeMemoryBytes;
  if (const std::optional<std::int64_t> bytes = Machine().FreeMemoryBytes()) return *bytes;
  throw IoError("The system does not tell how much memory is free.");
}

// Posts the answer even though the identifier is already known, so that callers meet one order of
// events. The closure owns both the callback and the text, since the locals are gone when it runs.
// Machine fills in no identifier, so only given facts can lead to an answer.
bool Device::RequestAdvertisingId(std::function<void(const std::string&)> receive) {
  const std::optional<std::string> id = Facts().AdvertisingId;
  if (id) MainThread::Post([receive = std::move(receive), id = *id] { receive(id); });
  return id.has_value();
}

void RegisterDeviceTypes() {
  RegisterEnum<PlatformKind>(
      {{"Desktop", PlatformKind::Desktop}, {"Android", PlatformKind::Android}, {"IPhone", PlatformKind::IPhone}});
  RegisterEnum<DeviceType>({{"Unknown", DeviceType::Unknown},
                            {"Handheld", DeviceType::Handheld},
                            {"Console", DeviceType::Console},
                            {"Desktop", DeviceType::Desktop}});
  RegisterAll<DeviceFacts, DeviceSettings, StatisticsOverlay>();
}

}  // namespace Platform
