/*
 * Keeps the named providers of one seam in the order offered, with an index to the chosen one.
 * Offer and Choose make nothing; Chosen makes the provider on first use and keeps it. One lock
 * guards all three.
 */
#include "platform/services/Services.h"

#include "platform/text/Format.h"
#include "platform/text/Text.h"
#include "platform/types/Types.h"

namespace Platform {

void ProviderList::Offer(std::string name, Maker make) {
  const std::lock_guard lock(_mutex);
  _providers.push_back({std::move(name), std::move(make)});
}

// The first of equal names wins. An unknown name throws and leaves the earlier choice standing.
void ProviderList::Choose(std::string_view name) {
  const std::lock_guard lock(_mutex);
  for (std::size_t i = 0; i < _providers.size(); ++i) {
    if (_providers[i].Name != name) continue;
    _chosen = i;
    return;
  }
  const std::string names = Join(", ", _providers, [](const Provider& provider) { return provider.Name; });
  throw KeyNotFoundError(Format("{0} has no provider \"{1}\"; it has: {2}", Types::ShortNameOf(_seam), name, names));
}

std::shared_ptr<void> ProviderList::Chosen() {
  const std::lock_guard lock(_mutex);
  if (_providers.empty()) throw InvalidOperationError(Format("Nothing provides {0}.", Types::ShortNameOf(_seam)));
  Provider& provider = _providers[_chosen];
  // Made under the lock, so threads that ask at once share one instance.
  if (!provider.Made) provider.Made = provider.Make();
  return provider.Made;
}

}  // namespace Platform
