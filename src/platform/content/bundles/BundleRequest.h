#pragma once

#include <functional>

#include "platform/content/bundles/AssetBundle.h"
#include "platform/tasks/Future.h"

namespace Platform {

/// Opens a bundle as `AssetBundle::Open` does, but a worker reads, inflates and checks the file.
class BundleRequest {
 public:
  explicit BundleRequest(const std::string& path, Hash128 expected = {});
  /// For a file that is in memory. Once the worker has found it sound, it calls `keep`, whose error fails the request.
  BundleRequest(std::shared_ptr<const std::string> file, Hash128 expected, std::function<void()> keep);

  bool IsDone() const { return _reading.IsDone(); }
  float Progress() const { return IsDone() ? 1 : 0; }
  /// The file could not be fetched at all, unlike one that came and is no good.
  bool IsNetworkError() const { return IsDone() && _reading.Result().IsUnreachable; }
  /// Empty unless it has failed.
  std::string Error() const { return IsDone() ? _reading.Result().Error : ""; }
  /// Missing until it is done, and when it has failed. The bundle is open from the first call on.
  Handle<AssetBundle> Bundle();

 private:
  struct Reading {
    std::shared_ptr<ContentSource> Source;
    std::string Error;
    bool IsUnreachable = false;
  };

  static Reading Read(const std::function<std::shared_ptr<ContentSource>()>& readSource);

  Future<Reading> _reading;
  Handle<AssetBundle> _bundle;
};

}  // namespace Platform
