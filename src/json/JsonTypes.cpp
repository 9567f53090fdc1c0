#include "json/JsonTypes.h"

#include "core/CoreTypes.h"
#include "json/dom/JsonDict.h"
#include "json/dom/JsonList.h"
#include "json/schema/ValidatedDataContainer.h"
#include "json/settings/SettingsBehaviour.h"
#include "json/settings/StaticSettings.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {
namespace {

template <class... T>
void RegisterWhole() {
  (Register<T>([](TypeBuilder<T>& type) { type.CopiedWhole(); }), ...);
}

}  // namespace

void RegisterJsonTypes() {
  using namespace Components::Json;
  RegisterCoreTypes();
  RegisterWhole<JsonValue, JsonDict, JsonList>();
  RegisterAll<Components::JsonValidator::ValidatedData, Components::JsonValidator::ValidatedDataContainer>();
  RegisterDerived<Components::Settings::SettingsBehaviour, Component>();
  Components::Settings::SettingsEngine::RegisterTypes();
}

}  // namespace Tevo
