#include "net/gamedata/GamedataTypes.h"

#include "net/ServerSettings.h"
#include "net/providers/ReferenceGamedataIdentifierResolver.h"
#include "net/records/ClientManifestOverride.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {
namespace {

/// Log lines name these errors.
template <class E>
void RegisterProviderError() {
  RegisterEnum<E>({{"None", E::None},
                   {"NotFound", E::NotFound},
                   {"Invalid", E::Invalid},
                   {"Unavailable", E::Unavailable},
                   {"Unknown", E::Unknown}});
}

}  // namespace

void RegisterGamedataTypes() {
  using namespace Quarn;
  RegisterEnum<ManifestLifecycle>({{"unknown", ManifestLifecycle::unknown},
                                   {"planned", ManifestLifecycle::planned},
                                   {"testing", ManifestLifecycle::testing},
                                   {"development", ManifestLifecycle::development},
                                   {"qa", ManifestLifecycle::qa},
                                   {"production", ManifestLifecycle::production},
                                   {"deprecated", ManifestLifecycle::deprecated},
                                   {"canceled", ManifestLifecycle::canceled},
                                   {"retired", ManifestLifecycle::retired}});
  RegisterEnum<DownloadError>({{"None", DownloadError::None},
                               {"Timeout", DownloadError::Timeout},
                               {"NotFound", DownloadError::NotFound},
                               {"Offline", DownloadError::Offline},
                               {"Unknown", DownloadError::Unknown}});
  RegisterEnum<ResolveGamedataIdentifierError>({{"None", ResolveGamedataIdentifierError::None},
                                                {"NotFound", ResolveGamedataIdentifierError::NotFound},
                                                {"Invalid", ResolveGamedataIdentifierError::Invalid},
                                                {"Unknown", ResolveGamedataIdentifierError::Unknown}});
  RegisterProviderError<ProvideClientManifestError>();
  RegisterProviderError<ProvideGamedataManifestError>();
  RegisterAll<ClientManifest, GamedataManifest, MutableClientManifestOverride, Vaskor::ServerSettings>();
}

}  // namespace Tevo
