#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "json/context/JsonObjectStore.h"
#include "platform/types/TypeInfo.h"

namespace Tevo::Components::Settings {

/// Marks a component's settings that a final build does not load. Inside a record it has no effect.
struct DebugSetting : Attribute {};

class ISettingsParser {
 public:
  virtual ~ISettingsParser() = default;
  virtual Json::Address ReflectionReadSettings(const TypeInfo& settingsType) = 0;
};

class ISettingsProvider {
 public:
  virtual ~ISettingsProvider() = default;
  /// The one record of that type.
  virtual Json::Address ReflectionGetSettings(const TypeInfo& settingsType) = 0;
};

class DefaultSettingsProvider final : public ISettingsProvider {
 public:
  explicit DefaultSettingsProvider(std::unique_ptr<ISettingsParser> reader) : _reader(std::move(reader)) {}
  Json::Address ReflectionGetSettings(const TypeInfo& settingsType) override {
    return _reader->ReflectionReadSettings(settingsType);
  }

 private:
  std::unique_ptr<ISettingsParser> _reader;
};

/// Reads one record for each field of a root type: from the field's own text when it is marked SerializeFile, else from
/// its key in the root text. They are authored texts like all content, comments included. What is missing gives
/// defaults; so does a record with a mistake, which an error names.
class CachingRootFileJsonSettingsParser final : public ISettingsParser {
 public:
  using FileTextByPathGetter = std::function<std::optional<std::string>(const std::string& filename)>;

  CachingRootFileJsonSettingsParser(FileTextByPathGetter getFileText, const TypeInfo& rootSettingsType,
                                    const std::string& rootSettingsPath);

  /// A type that was not read gets a default record, the same one from then on.
  Json::Address ReflectionReadSettings(const TypeInfo& settingsType) override;

 private:
  void LoadRootSettings(const TypeInfo& rootSettingsType, const std::string& rootSettingsPath);
  void LoadComponent(const FieldInfo& field, const std::string& rootSettingsPath);

  FileTextByPathGetter _getFileText;
  Dictionary<const TypeInfo*, Json::Address> _cachedSettings;
};

namespace SettingsHelper {

bool ShouldSerializeField(const FieldInfo& field, bool isFinalBuild);

}  // namespace SettingsHelper
}  // namespace Tevo::Components::Settings
