/*
 * Reads the settings components of a root type once, during construction, and keeps one record for
 * each type. LoadRootSettings decides which fields count, and LoadComponent fetches the text of
 * each and fills its record. ReflectionReadSettings then answers from the cache, without reading
 * any text.
 */
#include "json/settings/SettingsParser.h"

#include "json/AuthoredText.h"
#include "json/JsonAttributes.h"
#include "json/records/JsonClassInfo.h"
#include "json/settings/SettingsRecords.h"
#include "platform/content/SettingsText.h"
#include "platform/text/Format.h"

namespace Tevo::Components::Settings {

using namespace Json;

bool SettingsHelper::ShouldSerializeField(const FieldInfo& field, bool isFinalBuild) {
  // Fields marked NonSerialized are left out of every build, those marked DebugSetting only out of
  // a final one.
  return !field.Find<NonSerialized>() && !(isFinalBuild && field.Find<DebugSetting>());
}

CachingRootFileJsonSettingsParser::CachingRootFileJsonSettingsParser(FileTextByPathGetter getFileText,
                                                                     const TypeInfo& rootSettingsType,
                                                                     const std::string& rootSettingsPath)
    : _getFileText(std::move(getFileText)) {
  LoadRootSettings(rootSettingsType, rootSettingsPath);
}

Address CachingRootFileJsonSettingsParser::ReflectionReadSettings(const TypeInfo& settingsType) {
  // The reference is to the cache entry, so a type that was not loaded gets a default record once
  // and later calls return that same object.
  Address& record = _cachedSettings[&settingsType];
  if (!record) record = JsonClassInfo::GetJsonTypeReflection(settingsType).Construct();
  return record;
}

void CachingRootFileJsonSettingsParser::LoadRootSettings(const TypeInfo& rootSettingsType,
                                                         const std::string& rootSettingsPath) {
  // The run-time settings go first: they decide whether the debug settings are read.
  const TypeInfo& runtimeType = TypeOf<RuntimeSettings>();
  for (const FieldInfo& field : rootSettingsType.Fields)
    if (field.Value->Type() == &runtimeType) LoadComponent(field, rootSettingsPath);
  // If no run-time settings were loaded, this creates the default ones, and their IsFinalBuild
  // decides.
  const bool isFinalBuild =
      std::static_pointer_cast<RuntimeSettings>(ReflectionReadSettings(runtimeType))->IsFinalBuild;
  for (const FieldInfo& field : rootSettingsType.Fields)
    if (field.Value->Type() != &runtimeType && SettingsHelper::ShouldSerializeField(field, isFinalBuild))
      LoadComponent(field, rootSettingsPath);
}

void CachingRootFileJsonSettingsParser::LoadComponent(const FieldInfo& field, const std::string& rootSettingsPath) {
  const auto* ownText = field.Find<SerializeFile>();
  const std::string& path = ownText ? ownText->SerializedFilename : rootSettingsPath;
  const std::optional<std::string> text = _getFileText(path);
  // Without a text nothing is cached, so the type falls back to a default record when it is asked
  // for.
  if (!text) return;

  const auto readItsPart = [&](std::string_view authored) {
    Document whole = ReadAuthoredText(authored);
    // A file of its own holds just this component, while the root text holds each one under its
    // serialized name.
    if (ownText) return whole;
    const Document* part = whole.Find(JsonClassInfo::GetSerializedName(field));
    // A component that the root text does not mention is read as an empty record.
    return part ? *part : Document{.Kind = Document::Kinds::Record};
  };
  const TypeInfo& type = *field.Value->Type();
  const Address record = JsonClassInfo::GetJsonTypeReflection(type).Construct();
  // The record is filled before it enters the cache, so a read that reports failure leaves no
  // half-filled settings behind.
  if (ReadSettingsOnto(Format("Settings/{0}", path), *text, readItsPart, type, record.get()))
    _cachedSettings[&type] = record;
}

}  // namespace Tevo::Components::Settings
