/*
 * Puts several providers of one kind behind that kind's own interface, so a caller can use a chain
 * like a single provider. Each subclass overrides the interface's method and passes a pointer to
 * that method, with the identifier, to FirstResolved, which holds the common loop. The order of
 * the vector given to the constructor is the priority, and it stays fixed.
 */
#pragma once

#include "net/providers/Provider.h"

// Each asks its providers in order, and gives the first answer that is resolved.
namespace Tevo::Components::Quarn {

template <class Provider>
class Prioritized : public Provider {
 public:
  using Providers = std::vector<std::shared_ptr<Provider>>;

  explicit Prioritized(Providers providers) : _providers(std::move(providers)) {}

 protected:
  // The pointer names a virtual method, so the call reaches each provider's own override. The
  // identifier is taken by value and lives in the coroutine across its waits, but the list is read
  // through `this`, so the chain has to outlive the task.
  template <class T, class E, class Identifier>
  Task<Result<T, E>> FirstResolved(Task<Result<T, E>> (Provider::*provide)(Identifier), Identifier identifier,
                                   const char* failure) const {
    for (const std::shared_ptr<Provider>& provider : _providers) {
      // The next provider is asked only after this one has answered. If the first rejects and the
      // second resolves, a third is never called.
      Task<Result<T, E>> providing = (*provider.*provide)(identifier);
      Result<T, E> result = co_await providing;
      if (result.Resolved()) co_return result;
    }
    // Also the answer of an empty list. The providers' own errors are dropped: even if all said
    // NotFound, the caller sees Unavailable.
    co_return Result<T, E>(E::Unavailable, failure);
  }

 private:
  const Providers _providers;
};

class PrioritizedClientManifestProvider final : public Prioritized<IClientManifestProvider> {
 public:
  using Prioritized::Prioritized;
  Task<ProvideClientManifestResult> ProvideClientManifest(ClientIdentifier client) override {
    return FirstResolved(&IClientManifestProvider::ProvideClientManifest, client, "No providers returned manifest");
  }
};

class PrioritizedGamedataManifestProvider final : public Prioritized<IGamedataManifestProvider> {
 public:
  using Prioritized::Prioritized;
  Task<ProvideGamedataManifestResult> ProvideGamedataManifest(GamedataIdentifier set) override {
    return FirstResolved(&IGamedataManifestProvider::ProvideGamedataManifest, set, "No providers returned manifest");
  }
};

class PrioritizedGamedataObjectProvider final : public Prioritized<IGamedataObjectProvider> {
 public:
  using Prioritized::Prioritized;
  Task<ProvideGamedataObjectResult> ProvideGamedataObject(GamedataObjectIdentifier object) override {
    return FirstResolved(&IGamedataObjectProvider::ProvideGamedataObject, object, "No providers returned object");
  }
};

}  // namespace Tevo::Components::Quarn
