#pragma once

#include "net/providers/BuiltinGamedata.h"
#include "net/providers/Provider.h"

// Each serves the set that ships with the game.
namespace Tevo::Components::Quarn {

class BuiltinProvider {
 public:
  explicit BuiltinProvider(std::shared_ptr<IBuiltinGamedataProvider> source, IWriteLog* logger = nullptr)
      : _source(std::move(source)), _logger(NullLogger::Unless(logger)) {}

 protected:
  const std::shared_ptr<IBuiltinGamedataProvider> _source;
  IWriteLog& _logger;
};

/// No client manifest ships, so it makes one up: for whoever asks, in production, with the shipped set.
class BuiltinClientManifestProvider final : public IClientManifestProvider, BuiltinProvider {
 public:
  using Services = Dictionary<std::string, std::string>;

  BuiltinClientManifestProvider(std::shared_ptr<IBuiltinGamedataProvider> source, IWriteLog* logger, Services services)
      : BuiltinProvider(std::move(source), logger), _services(std::move(services)) {}

  Task<ProvideClientManifestResult> ProvideClientManifest(ClientIdentifier client) override;

 private:
  const Services _services;
};

class BuiltinGamedataManifestProvider final : public IGamedataManifestProvider, BuiltinProvider {
 public:
  using BuiltinProvider::BuiltinProvider;
  Task<ProvideGamedataManifestResult> ProvideGamedataManifest(GamedataIdentifier set) override;
};

class BuiltinGamedataObjectProvider final : public IGamedataObjectProvider, BuiltinProvider {
 public:
  using BuiltinProvider::BuiltinProvider;
  Task<ProvideGamedataObjectResult> ProvideGamedataObject(GamedataObjectIdentifier object) override;
};

}  // namespace Tevo::Components::Quarn
