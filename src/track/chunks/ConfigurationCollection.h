#pragma once

#include "platform/objects/Asset.h"
#include "track/fwd.h"

namespace Tevo::Vaskor {

/// The assets that configure a run, as every chunk refers to them.
class ConfigurationCollection : public Asset {
 public:
  static void Describe(TypeBuilder<ConfigurationCollection>& type);

  /// Run play knows its class: `GameConfig().As<GameConfig>()`.
  const Handle<Asset>& GameConfig() const { return _gameConfig; }
  const Handle<Vaskor::SpawnController>& SpawnController() const { return _spawnController; }

 private:
  Handle<Asset> _gameConfig;
  Handle<Vaskor::SpawnController> _spawnController;
};

}  // namespace Tevo::Vaskor
