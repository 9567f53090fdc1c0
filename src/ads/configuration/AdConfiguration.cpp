/*
 * Registers the fields of the advert configurations under their text names and fetches the list of
 * them as a built-in resource. A caller goes from that list to the active configuration, and from
 * there to its capping rules.
 */
#include "ads/configuration/AdConfiguration.h"

#include "ads/configuration/ClientCappingConditionalList.h"
#include "platform/content/Resources.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Ads::Configuration {

void AdConfiguration::Describe(TypeBuilder<AdConfiguration>& type) {
  type.Base<Asset>();
  // The registered name is spelled differently from the member, and changing it changes what the
  // field is known by.
  type.Field("_clientCappingConfitionalList", &AdConfiguration::ClientCappingConditionalList);
}

void AdConfigurationList::Describe(TypeBuilder<AdConfigurationList>& type) {
  type.Base<Asset>();
  type.Field("_devConfiguration", &AdConfigurationList::_devConfiguration);
  type.Field("_stagingConfiguration", &AdConfigurationList::_stagingConfiguration);
  type.Field("_liveConfiguration", &AdConfigurationList::_liveConfiguration);
  type.Field("_editorConfiguration", &AdConfigurationList::_editorConfiguration);
  type.Field("_simulatesAdverts", &AdConfigurationList::SimulatesAdverts);
}

Handle<AdConfigurationList> AdConfigurationList::Instance() {
  return Resources::Load<AdConfigurationList>(AdSystemPaths::ConfigurationListPath);
}

}  // namespace Tevo::Components::Ads::Configuration
