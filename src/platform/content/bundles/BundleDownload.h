#pragma once

#include <optional>

#include "platform/content/bundles/BundleCache.h"
#include "platform/content/bundles/BundleRequest.h"
#include "platform/network/HttpCall.h"

namespace Platform {

/// Fetches a bundle from a server. With a valid version it goes through the cache: a version that is there is not
/// fetched, and one that arrives is checked and stored. Poll `IsDone` once a frame.
class BundleDownload {
 public:
  /// The cache in the persistent folder, which knows bundles by their names.
  static BundleCache Cache();

  explicit BundleDownload(const std::string& url, std::string bundleName = {}, Hash128 version = {});
  BundleDownload(const BundleDownload&) = delete;
  ~BundleDownload() { Abort(); }

  bool IsDone();
  void Abort() const;
  float Progress() const { return _call ? _call->DownloadProgress() : _opening->Progress(); }
  std::int64_t DownloadedBytes() const { return _call ? _call->DownloadedBytes() : 0; }

  // How it has ended.
  bool IsNetworkError() const { return Response() && Response()->HasFailed(); }
  /// 0 when no answer came, or none was asked for.
  int Status() const { return Response() ? Response()->Status : 0; }
  /// Empty when there is a sound bundle.
  std::string Error() const;
  /// The file as it came from the server.
  const std::string& Bytes() const { return *_bytes; }
  /// Missing when it has failed. The bundle is open from the first call on.
  Handle<AssetBundle> Bundle() { return _opening ? _opening->Bundle() : nullptr; }

 private:
  const HttpResponse* Response() const { return _call && _call->IsDone() ? &_call->Response() : nullptr; }
  void CheckAndStore(const std::string& file);

  std::string _bundleName;
  Hash128 _version;
  std::optional<HttpCall> _call;
  std::shared_ptr<const std::string> _bytes = std::make_shared<std::string>();
  std::optional<BundleRequest> _opening;
};

}  // namespace Platform
