#include "json/settings/SettingsParser.h"

#include "json/JsonApi.h"
#include "json/records/JsonClassInfo.h"
#include "json/settings/SettingsRecords.h"
#include "platform/console/Console.h"

namespace Tevo::Components::Settings {

using namespace Json;

bool SettingsHelper::ShouldSerializeField(const FieldInfo& field, bool isFinalBuild) {
  return !field.Find<NonSerialized>() && !(isFinalBuild && field.Find<DebugSetting>());
}

CachingRootFileJsonSettingsParser::CachingRootFileJsonSettingsParser(FileTextByPathGetter getFileText,
                                                                     const TypeInfo& rootSettingsType,
                                                                     const std::string& rootSettingsPath)
    : _getFileText(std::move(getFileText)) {
  LoadRootSettings(rootSettingsType, rootSettingsPath);
}

Address CachingRootFileJsonSettingsParser::ReflectionReadSettings(const TypeInfo& settingsType) {
  Address& record = _cachedSettings[&settingsType];
  if (!record) record = JsonClassInfo::GetJsonTypeReflection(settingsType).Construct();
  return record;
}

void CachingRootFileJsonSettingsParser::LoadRootSettings(const TypeInfo& rootSettingsType,
                                                         const std::string& rootSettingsPath) {
  const auto root = JsonDict::Deserialize(_getFileText(rootSettingsPath).value_or(""));
  // The run-time settings go first: they decide whether the debug settings are read.
  const TypeInfo& runtimeType = TypeOf<RuntimeSettings>();
  for (const FieldInfo& field : rootSettingsType.Fields)
    if (field.Value->Type() == &runtimeType) LoadComponent(field, *root);
  const bool isFinalBuild =
      std::static_pointer_cast<RuntimeSettings>(ReflectionReadSettings(runtimeType))->IsFinalBuild;
  for (const FieldInfo& field : rootSettingsType.Fields)
    if (field.Value->Type() != &runtimeType && SettingsHelper::ShouldSerializeField(field, isFinalBuild))
      LoadComponent(field, *root);
}

void CachingRootFileJsonSettingsParser::LoadComponent(const FieldInfo& field, const JsonDict& root) {
  const TypeInfo& type = *field.Value->Type();
  const auto* ownText = field.Find<SerializeFile>();
  const JsonFileSerializer files(_getFileText, [](const std::string&, const std::string&) {});
  try {
    _cachedSettings[&type] =
        ownText ? files.DeserializeFromMultipleFiles(type, ownText->SerializedFilename)
                : JsonApi::ReflectionDeserializeDomAsType(type, *root.GetDict(JsonClassInfo::GetSerializedName(field)));
  } catch (const Error& error) {
    Console::WriteError("The settings of {0} are left at their defaults: {1}", field.Name, error);
  }
}

}  // namespace Tevo::Components::Settings
