/*
 * Gives each build choice its own type around a string id, so that a compression cannot be passed
 * where a minification is expected. Each type offers named constants, a list of them through All
 * and a Fallback value. To add a choice, declare its constant here, then define it and add it to
 * the array in the source file.
 */
#pragma once

#include "device/environments/IdValue.h"

// Choices that the build tooling makes for a client. The running game only carries them.
namespace Tevo::Components::Build::Environment {

// A plain enum, unlike the other choices, so it has no string id, list or fallback.
enum class iOSArchitecture { None, ARM64, Universal };

class AndroidMinificationType : public IdValue<AndroidMinificationType> {
 public:
  static void Describe(TypeBuilder<AndroidMinificationType>& type);
  static const AndroidMinificationType None, ProGuard, Gradle;
  static std::span<const AndroidMinificationType> All();
  static AndroidMinificationType Fallback() { return None; }

  AndroidMinificationType() = default;
  // Explicit, so a bare string does not turn into an option unnoticed. The constructor body does
  // not compare the id with the known ones.
  explicit AndroidMinificationType(std::string id) : IdValue(std::move(id)) {}
};

class CompressionType : public IdValue<CompressionType> {
 public:
  static void Describe(TypeBuilder<CompressionType>& type);
  static const CompressionType Default, LZ4, LZ4HC;
  static std::span<const CompressionType> All();
  static CompressionType Fallback() { return Default; }

  CompressionType() = default;
  explicit CompressionType(std::string id) : IdValue(std::move(id)) {}
};

class ScriptingImplementationType : public IdValue<ScriptingImplementationType> {
 public:
  static void Describe(TypeBuilder<ScriptingImplementationType>& type);
  static const ScriptingImplementationType JustInTime, AheadOfTime, WindowsStoreRuntime;
  /// The same as `AheadOfTime`.
  static const ScriptingImplementationType Default;
  static std::span<const ScriptingImplementationType> All();
  // Yields AheadOfTime, by way of Default.
  static ScriptingImplementationType Fallback() { return Default; }

  ScriptingImplementationType() = default;
  explicit ScriptingImplementationType(std::string id) : IdValue(std::move(id)) {}
};

}  // namespace Tevo::Components::Build::Environment
