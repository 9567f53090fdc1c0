#pragma once

#include <string>

#include "core/singletons/Singleton.h"
#include "platform/base/Dictionary.h"
#include "platform/objects/Component.h"

namespace Tevo::Components::Meta {

struct MetaClientModel {
  /// The split that the player gets of each piece of game data that has several.
  Dictionary<std::string, std::string> GameDataSplits;
};

namespace MockMetaClientModelFactory {
inline MetaClientModel CreateMockMetaClientModel() { return {}; }
}  // namespace MockMetaClientModelFactory

class MetaClient final : public Singletons::Singleton<MetaClient> {
 public:
  Meta::MetaClientModel MetaClientModel;

 private:
  friend Singleton;
  MetaClient() = default;
};

/// Shows the use of the client: as it starts, it installs a mock model and logs its splits.
class MetaClientExample final : public Component {
 private:
  void HandleStart() override;
};

}  // namespace Tevo::Components::Meta
