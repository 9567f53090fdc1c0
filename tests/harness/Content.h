#pragma once

#include "harness/Folders.h"
#include "platform/content/packing/AuthoredContent.h"

namespace Tevo::Components::Json {
Platform::Document ReadAuthoredText(
    std::string_view text);  // The default reader: only its users need the JSON library.
}

// All of these need an engine, and the types that the content names registered.
namespace Harness {

/// Adds the text of one asset file to the resources at `path`. Its mistakes are error lines when it is loaded:
///
///     AddResource("Coin", R"({"type": "Template", "root": {"components": ["Pickup"]}})");
///     Instantiate(Resources::LoadTemplate("Coin"));
void AddResource(const std::string& path, const std::string& text,
                 const Platform::DocumentReader& reader = Tevo::Components::Json::ReadAuthoredText);

/// Opens the game's own content, as the target `content` has packed it, and installs missing services: it reports to
/// analytics.
void OpenGameContent();

/// Installs the stand-ins for the services, unless the test has offered its own.
void InstallMissingServices();

/// Packs files such as "bundles/theme/harbour/Crane.json" into a package that is the game's for as long as this lives,
/// and opens its resources. Throws with the list of mistakes if there are any.
class TestPackage {
 public:
  explicit TestPackage(const Platform::AuthoredFiles& files,
                       const Platform::DocumentReader& reader = Tevo::Components::Json::ReadAuthoredText);
  ~TestPackage();

  /// The full path of a bundle's file, for tests that damage it.
  std::string PathOf(const std::string& bundle) const;

 private:
  TemporaryFolder _folder;
};

}  // namespace Harness
