/*
 * Loads the packaged client and build environments on a worker, caches the result in a shared
 * module and tells the listeners. Requests are answered from the cache or wait for the matching
 * event. A failed load leaves the cache empty, logs a warning and raises nothing. The cache
 * belongs to the module, while the running task belongs to one handler.
 */
#include "device/environments/EnvironmentHandler.h"

#include "json/JsonApi.h"
#include "platform/console/Console.h"
#include "platform/content/PackagedFiles.h"
#include "platform/loop/Module.h"
#include "platform/tasks/Task.h"
#include "platform/tasks/Workers.h"

namespace Tevo::Components::Build::Environment {
namespace {

// The client has no cache of its own, because it is reached through the build environment.
struct LoadedEnvironments : Module {
  std::shared_ptr<const BuildEnvironment> Cached;
  Event<BuildEnvironment> OnLoaded;
  Event<ClientEnvironment> OnClientLoaded;
};

/// Null when either file is missing or unusable.
std::shared_ptr<const BuildEnvironment> ReadEnvironments() {
  using namespace EnvironmentConstants;
  using Json::JsonApi;
  // One context for both, the client first: the build file names its client only by id.
  Json::JsonContext context;
  try {
    const auto client = JsonApi::Deserialize<std::shared_ptr<ClientEnvironment>>(
        PackagedFiles::ReadText(ClientEnvironmentStreamingAssetPath).Content, &context);
    const auto build = JsonApi::Deserialize<std::shared_ptr<BuildEnvironment>>(
        PackagedFiles::ReadText(BuildEnvironmentStreamingAssetPath).Content, &context);
    // A build whose client was not found is rejected as a whole; later code dereferences the
    // client without checking it.
    return build && build->ClientEnvironment() ? build : nullptr;
  } catch (const Error&) {
    // Turns a read or parse error into null, so the caller has one failure case to handle.
    return nullptr;
  }
}

Task<> LoadAndAnnounce() {
  const auto build = co_await RunOnWorker(&ReadEnvironments);
  if (!build) {
    Console::WriteWarning("The environments of the package cannot be read.");
    co_return;
  }
  LoadedEnvironments& loaded = ModuleOf<LoadedEnvironments>();
  // Stored before the events are raised, so a listener that makes a request gets its answer at
  // once. The local pointer keeps the object alive even if a listener unloads the cache.
  loaded.Cached = build;
  loaded.OnLoaded.Raise(*build);
  loaded.OnClientLoaded.Raise(*build->ClientEnvironment());
}

}  // namespace

std::shared_ptr<const BuildEnvironment> EnvironmentHandler::CachedBuildEnvironment() {
  return ModuleOf<LoadedEnvironments>().Cached;
}

Event<BuildEnvironment>& EnvironmentHandler::OnBuildEnvironmentLoaded() {
  return ModuleOf<LoadedEnvironments>().OnLoaded;
}

void EnvironmentHandler::RequestBuildEnvironment(const Action<BuildEnvironment>& callback) {
  // With a filled cache the callback runs before this method returns, so the caller must be ready
  // for it by then.
  if (const auto build = CachedBuildEnvironment())
    callback(*build);
  else
    OnBuildEnvironmentLoaded().Add(callback);
}

void EnvironmentHandler::RequestClientEnvironment(const Action<ClientEnvironment>& callback) {
  if (const auto build = CachedBuildEnvironment())
    callback(*build->ClientEnvironment());
  else
    ModuleOf<LoadedEnvironments>().OnClientLoaded.Add(callback);
}

void EnvironmentHandler::LoadEnvironments() {
  // Refuses while data is cached or this handler's load is running. After a failed load neither
  // holds, so another attempt is possible.
  if (IsEnvironmentsLoaded() || _loadingTask.IsRunning())
    return Console::WriteWarning("Trying to load environments again when it's already loaded");
  _loadingTask = Start(LoadAndAnnounce());
}

// Cancels this handler's own load and empties the cache that all handlers share. Whoever still
// holds the shared pointer keeps the old environment, and the listeners stay registered.
void EnvironmentHandler::UnloadBuildEnvironment() {
  _loadingTask.Cancel();
  ModuleOf<LoadedEnvironments>().Cached = nullptr;
}

}  // namespace Tevo::Components::Build::Environment
