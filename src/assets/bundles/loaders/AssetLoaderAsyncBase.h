#pragma once

#include <string>

#include "assets/bundles/ErrorTypes.h"
#include "assets/bundles/loaders/IEnumeratorLoader.h"
#include "platform/content/bundles/AssetBundle.h"

namespace Tevo::Vaskor {

/// Where a bundle loader leaves its bundle for the asset loader behind it.
struct RefWrapper {
  Handle<AssetBundle> Value;
};

/// A loader that ends with one T or with an error.
template <class T>
class AssetLoaderAsyncBase : public IEnumeratorLoader {
 public:
  virtual bool IsError() const { return !_asset; }
  virtual bool IsSuccess() const { return IsDone() && !IsError() && _asset; }
  virtual ErrorTypes ErrorType() const { return _errorType; }
  virtual float Progress() const = 0;
  virtual std::string Error() const = 0;
  const Handle<T>& Asset() const { return _asset; }

 protected:
  Handle<T> _asset;
  ErrorTypes _errorType = ErrorTypes::UnknownError;
};

}  // namespace Tevo::Vaskor
