#pragma once

#include "platform/content/bundles/AssetBundle.h"
#include "platform/tasks/Future.h"

namespace Platform {

/// Opens a bundle as `AssetBundle::Open` does, but a worker reads, inflates and checks the file.
class BundleRequest {
 public:
  explicit BundleRequest(const std::string& path, Hash128 expected = {});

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

  static Reading Read(const std::string& path, Hash128 expected);

  Future<Reading> _reading;
  Handle<AssetBundle> _bundle;
};

}  // namespace Platform
