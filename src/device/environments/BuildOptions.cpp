/*
 * Defines the constants of the three option types, their JSON mapping and the lists of known
 * choices. The constants are set up in the order written here, and each All method copies its
 * constants into a static array on the first call. Code that runs during the static initialization
 * of another source file must not rely on them yet.
 */
#include "device/environments/BuildOptions.h"

#include "json/JsonAttributes.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Build::Environment {

using Json::SerializedAs;

const AndroidMinificationType AndroidMinificationType::None("none");
const AndroidMinificationType AndroidMinificationType::ProGuard("proguard");
const AndroidMinificationType AndroidMinificationType::Gradle("gradle");

void AndroidMinificationType::Describe(TypeBuilder<AndroidMinificationType>& type) {
  type.Field("_id", &AndroidMinificationType::_id, SerializedAs{"id"});
}

std::span<const AndroidMinificationType> AndroidMinificationType::All() {
  // The array is static because the returned span does not own its elements; a local one would be
  // gone when the caller reads it.
  static const AndroidMinificationType all[] = {None, ProGuard, Gradle};
  return all;
}

const CompressionType CompressionType::Default("Default");
const CompressionType CompressionType::LZ4("LZ4");
const CompressionType CompressionType::LZ4HC("LZ4HC");

void CompressionType::Describe(TypeBuilder<CompressionType>& type) {
  type.Field("_id", &CompressionType::_id, SerializedAs{"id"});
}

std::span<const CompressionType> CompressionType::All() {
  static const CompressionType all[] = {Default, LZ4, LZ4HC};
  return all;
}

const ScriptingImplementationType ScriptingImplementationType::JustInTime("JustInTime");
const ScriptingImplementationType ScriptingImplementationType::AheadOfTime("AheadOfTime");
const ScriptingImplementationType ScriptingImplementationType::WindowsStoreRuntime("WindowsStoreRuntime");
// Must stay below AheadOfTime: it copies that constant, which has to be constructed first.
const ScriptingImplementationType ScriptingImplementationType::Default = AheadOfTime;

void ScriptingImplementationType::Describe(TypeBuilder<ScriptingImplementationType>& type) {
  type.Field("_id", &ScriptingImplementationType::_id, SerializedAs{"id"});
}

std::span<const ScriptingImplementationType> ScriptingImplementationType::All() {
  // Default is left out, as it has the id of AheadOfTime and would list that choice twice.
  static const ScriptingImplementationType all[] = {JustInTime, AheadOfTime, WindowsStoreRuntime};
  return all;
}

}  // namespace Tevo::Components::Build::Environment
