#pragma once

#include "net/providers/Provider.h"

// Each reads what an earlier start has stored on the device, and trusts it no more than a download.
namespace Tevo::Components::Quarn {

class StoredProvider {
 public:
  StoredProvider(std::shared_ptr<IStorage> storage, IWriteLog* logger)
      : _storage(std::move(storage)), _logger(NullLogger::Unless(logger)) {}

 protected:
  /// What did not decrypt has neither text nor hash.
  struct Item {
    std::string Text, Hash;
    TimeSpan Age;
  };

  Future<std::optional<Item>> Fetch(std::string key) const;

  const std::shared_ptr<IStorage> _storage;
  IWriteLog& _logger;
};

class StoredClientManifestProvider final : public IClientManifestProvider, StoredProvider {
 public:
  using StoredProvider::StoredProvider;
  Task<ProvideClientManifestResult> ProvideClientManifest(ClientIdentifier client) override;
};

class StoredGamedataManifestProvider final : public IGamedataManifestProvider, StoredProvider {
 public:
  using StoredProvider::StoredProvider;
  Task<ProvideGamedataManifestResult> ProvideGamedataManifest(GamedataIdentifier set) override;
};

class StoredGamedataObjectProvider final : public IGamedataObjectProvider, StoredProvider {
 public:
  using StoredProvider::StoredProvider;
  Task<ProvideGamedataObjectResult> ProvideGamedataObject(GamedataObjectIdentifier object) override;
};

}  // namespace Tevo::Components::Quarn
