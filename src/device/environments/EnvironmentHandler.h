#pragma once

#include <memory>

#include "device/environments/BuildEnvironment.h"
#include "platform/events/Event.h"
#include "platform/tasks/Future.h"

namespace Tevo::Components::Build::Environment {

namespace EnvironmentConstants {
inline constexpr const char* EnvironmentStreamingAssetFolder = "environments";
inline constexpr const char* BuildEnvironmentStreamingAssetFilename = "environment_build";
inline constexpr const char* ClientEnvironmentStreamingAssetFilename = "environment_client";
inline constexpr const char* BuildEnvironmentStreamingAssetPath = "environments/environment_build";
inline constexpr const char* ClientEnvironmentStreamingAssetPath = "environments/environment_client";
}  // namespace EnvironmentConstants

class IEnvironmentHandler {
 public:
  virtual ~IEnvironmentHandler() = default;
  virtual void LoadEnvironments() = 0;
  virtual void UnloadBuildEnvironment() = 0;
};

/// Reads the two environment files of the package. All handlers share what was read.
class EnvironmentHandler final : public IEnvironmentHandler {
 public:
  /// Null until the files are read.
  static std::shared_ptr<const BuildEnvironment> CachedBuildEnvironment();
  static Event<BuildEnvironment>& OnBuildEnvironmentLoaded();
  /// Calls back at once when the files are read, else as soon as they are; never when they cannot be.
  static void RequestBuildEnvironment(const Action<BuildEnvironment>& callback);
  static void RequestClientEnvironment(const Action<ClientEnvironment>& callback);

  /// Reads on a worker. The load goes on when the handler is gone.
  void LoadEnvironments() override;
  void UnloadBuildEnvironment() override;
  bool IsEnvironmentsLoaded() const { return CachedBuildEnvironment() != nullptr; }

 private:
  Future<void> _loadingTask;
};

}  // namespace Tevo::Components::Build::Environment
