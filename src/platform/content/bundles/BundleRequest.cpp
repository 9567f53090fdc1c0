#include "platform/content/bundles/BundleRequest.h"

#include "platform/tasks/Workers.h"

namespace Platform {

BundleRequest::BundleRequest(const std::string& path, Hash128 expected)
    : _reading(RunOnWorker([path, expected] { return Read(path, expected); })) {}

BundleRequest::Reading BundleRequest::Read(const std::string& path, Hash128 expected) {
  try {
    return {.Source = AssetBundle::ReadSource(path, expected)};
  } catch (const FormatError& error) {
    return {.Error = error.what()};
  } catch (const std::exception& error) {
    return {.Error = error.what(), .IsUnreachable = true};
  }
}

Handle<AssetBundle> BundleRequest::Bundle() {
  if (_bundle || _bundle.WasDestroyed() || !IsDone()) return _bundle;
  if (std::shared_ptr<ContentSource> source = _reading.Result().Source)
    _bundle = AssetBundle::Create(std::move(source));
  return _bundle;
}

}  // namespace Platform
