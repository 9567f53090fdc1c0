#pragma once

#include "ads/fwd.h"
#include "platform/objects/Asset.h"

namespace Tevo::Components::Ads::Configuration {

namespace AdSystemPaths {
inline constexpr const char* ConfigurationListPath = "Tevo/Components/Ads/AdConfigurationList";
// What is shown in place of an advert when they are simulated: to testers who ask for it, and to everybody else.
inline constexpr const char* SimulatedAdvertPath = "Tevo/Components/Ads/SimulatedAdvert";
inline constexpr const char* AdvertFilmPath = "ads/AdvertFilm";
}  // namespace AdSystemPaths

class AdConfiguration : public Asset {
 public:
  static void Describe(TypeBuilder<AdConfiguration>& type);

  Handle<Conditionals::ClientCappingConditionalList> ClientCappingConditionalList;
};

/// One configuration for each environment. The game takes the live one, or where adverts are simulated the editor's;
/// the other two are only carried along.
class AdConfigurationList : public Asset {
 public:
  static void Describe(TypeBuilder<AdConfigurationList>& type);
  /// The built-in resource; missing when there is none.
  static Handle<AdConfigurationList> Instance();

  Handle<AdConfiguration> ActiveConfiguration() const {
    return SimulatesAdverts ? _editorConfiguration : _liveConfiguration;
  }

  /// For a machine without an advert service.
  bool SimulatesAdverts = false;

 private:
  Handle<AdConfiguration> _devConfiguration;
  Handle<AdConfiguration> _stagingConfiguration;
  Handle<AdConfiguration> _liveConfiguration;
  Handle<AdConfiguration> _editorConfiguration;
};

}  // namespace Tevo::Components::Ads::Configuration
