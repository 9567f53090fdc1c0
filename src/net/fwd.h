#pragma once

#include "meta/fwd.h"

namespace Tevo::Components::Quarn {

class API;
class APIProvider;
struct ClientIdentifier;
struct ClientManifest;
class ClientManifestOverride;
struct Dataset;
struct GamedataIdentifier;
struct GamedataManifest;
struct GamedataObjectIdentifier;
class IClientManifestOverrider;
class IDownloader;
class IEncrypter;
class IStorage;
class PersistentStorage;

}  // namespace Tevo::Components::Quarn

namespace Tevo {
namespace Quarn = Components::Quarn;
}

namespace Tevo::Vaskor {

class GamedataReferenceIdentifier;
struct ServerSettings;

}  // namespace Tevo::Vaskor
