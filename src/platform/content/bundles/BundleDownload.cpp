/*
 * Gets a bundle from the cache or from a server, then opens it with a `BundleRequest`. The
 * constructor sets either `_opening` or `_call`. After a successful answer `IsDone` sets
 * `_opening` too, so a download goes on only while it is polled.
 */
#include "platform/content/bundles/BundleDownload.h"

#include "platform/network/HttpClient.h"
#include "platform/storage/AppFolders.h"

namespace Platform {

BundleCache BundleDownload::Cache() { return BundleCache(AppFolders::Persistent("BundleCache")); }

BundleDownload::BundleDownload(const std::string& url, std::string bundleName, Hash128 version)
    : _bundleName(std::move(bundleName)), _version(version) {
  if (_version.IsValid() && Cache().Contains(_bundleName, _version))
    _opening.emplace(Cache().PathOf(_bundleName, _version), _version);
  else
    _call = HttpClient(TimeSpan()).Send(HttpRequest::Get(url));  // No time-out: a large file may take long.
}

bool BundleDownload::IsDone() {
  if (!_opening) {
    // A failed call or an error status ends the download without an opening; no answer yet means
    // not done.
    if (!Response() || !Response()->IsSuccess()) return Response() != nullptr;
    CheckAndStore(Response()->Bytes);
  }
  if (!_opening->IsDone()) return false;
  // One that has been damaged is fetched again by the next request.
  const bool isDamaged = !_opening->Error().empty() && !_opening->IsNetworkError();
  // Without a call the file came from the cache, so only then is there a stored copy to remove.
  if (!_call && isDamaged) Cache().Remove(_bundleName, _version);
  return true;
}

void BundleDownload::CheckAndStore(const std::string& file) {
  _bytes = std::make_shared<std::string>(file);
  // The worker gets copies and a share of the bytes, so it uses nothing of this object.
  _opening.emplace(_bytes, _version, [cache = Cache(), name = _bundleName, version = _version, bytes = _bytes] {
    if (version.IsValid()) cache.Store(name, version, *bytes);
  });
}

void BundleDownload::Abort() const {
  if (_call) _call->Abort();
}

std::string BundleDownload::Error() const {
  if (_opening) return _opening->Error();
  if (!Response()) return "";
  return IsNetworkError() ? Response()->FailureText : std::to_string(Status()) + ' ' + Response()->Reason;
}

}  // namespace Platform
