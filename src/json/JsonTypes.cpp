#include "json/JsonTypes.h"

#include "core/CoreTypes.h"
#include "json/dom/JsonDict.h"
#include "json/dom/JsonList.h"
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
  Components::Settings::SettingsEngine::RegisterTypes();
}

}  // namespace Tevo
