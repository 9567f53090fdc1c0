#pragma once

#include <memory>
#include <string>
#include <vector>

#include "net/records/ClientManifest.h"
#include "net/records/GamedataManifest.h"
#include "net/records/NullLogger.h"
#include "net/records/Result.h"
#include "platform/tasks/Task.h"
#include "platform/text/TimeSpan.h"

// A set has three kinds of content, and each kind has a provider for each place where it may lie: the package, the
// device, the service. All are called on the main thread and leave files and hashing to workers.
namespace Tevo::Components::Quarn {

template <class T>
struct ProvidedManifest {
  T Manifest;
  /// Zero for a download, and the largest span for what is built in.
  TimeSpan Age;
  /// The exact text, which is what is hashed and stored.
  std::string Raw;
};
using ProvidedClientManifest = ProvidedManifest<ClientManifest>;
using ProvidedGamedataManifest = ProvidedManifest<GamedataManifest>;

enum class ProvideClientManifestError { None, Invalid, Unavailable, NotFound, Unknown };
enum class ProvideGamedataManifestError { None, NotFound, Invalid, Unavailable, Unknown };
using ProvideGamedataObjectError = ProvideGamedataManifestError;

using ProvideClientManifestResult = Result<ProvidedClientManifest, ProvideClientManifestError>;
using ProvideGamedataManifestResult = Result<ProvidedGamedataManifest, ProvideGamedataManifestError>;
using ProvideGamedataObjectResult = Result<std::string, ProvideGamedataObjectError>;

class IClientManifestProvider {
 public:
  virtual ~IClientManifestProvider() = default;
  virtual Task<ProvideClientManifestResult> ProvideClientManifest(ClientIdentifier client) = 0;
};

class IGamedataManifestProvider {
 public:
  virtual ~IGamedataManifestProvider() = default;
  virtual Task<ProvideGamedataManifestResult> ProvideGamedataManifest(GamedataIdentifier set) = 0;
};

class IGamedataObjectProvider {
 public:
  virtual ~IGamedataObjectProvider() = default;
  virtual Task<ProvideGamedataObjectResult> ProvideGamedataObject(GamedataObjectIdentifier object) = 0;
};

}  // namespace Tevo::Components::Quarn
