/*
 * Opens a bundle in two stages. A worker reads and checks the file and leaves a source or an error
 * in a `Reading`; `Bundle` then creates the asset on the thread that calls it.
 */
#include "platform/content/bundles/BundleRequest.h"

#include "platform/content/building/ContentSource.h"
#include "platform/content/bundles/BundleFile.h"
#include "platform/tasks/Workers.h"

namespace Platform {

BundleRequest::BundleRequest(const std::string& path, Hash128 expected)
    : _reading(
          RunOnWorker([path, expected] { return Read([&] { return AssetBundle::ReadSource(path, expected); }); })) {}

BundleRequest::BundleRequest(std::shared_ptr<const std::string> file, Hash128 expected, std::function<void()> keep)
    : _reading(RunOnWorker([file, expected, keep] {
        return Read([&] {
          auto source = std::make_shared<ContentSource>(BundleFile::Read(*file, expected));
          // This comes after the check, so an unsound file is not kept.
          keep();
          return source;
        });
      })) {}

BundleRequest::Reading BundleRequest::Read(const std::function<std::shared_ptr<ContentSource>()>& readSource) {
  try {
    return {.Source = readSource()};
  } catch (const FormatError& error) {
    return {.Error = error.what()};
  } catch (const std::exception& error) {
    // Every other error counts as unreachable, including one that `keep` throws.
    return {.Error = error.what(), .IsUnreachable = true};
  }
}

Handle<AssetBundle> BundleRequest::Bundle() {
  // A bundle that was unloaded is not created again by a later call.
  if (_bundle || _bundle.WasDestroyed() || !IsDone()) return _bundle;
  if (std::shared_ptr<ContentSource> source = _reading.Result().Source)
    _bundle = AssetBundle::Create(std::move(source));
  return _bundle;
}

}  // namespace Platform
