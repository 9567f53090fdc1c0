// Apart from Content.cpp, whose users may lie below the services.
#include "harness/Content.h"
#include "platform/content/PackagedFiles.h"
#include "platform/content/Resources.h"
#include "platform/services/IAdverts.h"
#include "platform/services/IAnalytics.h"
#include "platform/services/Services.h"
#include "services/ServiceSettings.h"
#include "services/ServicesTypes.h"

namespace Harness {

using namespace Platform;

void OpenGameContent() {
  // The folder is set before the package is opened, so that OpenPackage finds the one beside this
  // build.
  PackagedFiles::SetFolder(BuildFolder() / "package");
  Resources::OpenPackage();
  InstallMissingServices();
}

void InstallMissingServices() {
  // One of the two modules is enough to leave everything as it is, so a repeated call does
  // nothing, and a test that installed its own providers beforehand keeps them.
  if (ExistingModule<ProvidersOf<IAnalytics>>() || ExistingModule<ProvidersOf<IAdverts>>()) return;
  Tevo::RegisterServicesTypes();
  Tevo::Vaskor::InstallServices();
}

}  // namespace Harness
