/*
 * Keeps one list of social services and puts each question to the connected ones in list order.
 * Questions about the local player are answered at once from what the providers hold. Questions
 * about other players first look for a connected service that has an id for that player, then
 * start a lookup whose result reaches the callback later. The manager is created on first use and
 * lives in a module until Free.
 */
#include "account/social/SocialManager.h"

#include <algorithm>
#include <optional>

#include "account/providers/FacebookSocialProvider.h"
#include "account/providers/PlayGamesSocialProvider.h"
#include "platform/loop/Module.h"
#include "platform/rendering/Texture.h"

namespace Tevo::Vaskor {
namespace {

// The optional lets Free destroy the manager while the module stays, and lets Instance build a new
// one later.
struct SocialManagerHolder : Module {
  std::optional<SocialManager> Manager;
};

/// Holds on to the provider for as long as its lookup takes.
template <class T>
Task<> PassOnLookup([[maybe_unused]] std::shared_ptr<SocialProvider> provider, Task<T> lookup, Action<T> receive) {
  // Only a cancellation is swallowed here; the callback is then not called.
  try {
    const T found = co_await lookup;
    receive(found);
  } catch (const CancelledError&) {
    // The row keeps its placeholder.
  }
}

// Takes the pointer by value, so the coroutine owns the provider while it waits. The bool result
// is dropped, which gives WaitAll tasks without a value.
Task<> InitializeProvider(std::shared_ptr<SocialProvider> provider) { co_await provider->InitializeProviderAsync(); }

}  // namespace

SocialManager& SocialManager::Instance() {
  std::optional<SocialManager>& manager = ModuleOf<SocialManagerHolder>().Manager;
  return manager ? *manager : manager.emplace();
}

// References obtained from Instance are invalid after this.
void SocialManager::Free() { ModuleOf<SocialManagerHolder>().Manager.reset(); }

SocialManager::SocialManager()
    : Providers{std::make_shared<FacebookSocialProvider>(), std::make_shared<PlayGamesSocialProvider>()} {}

Task<> SocialManager::InitializeProviders(Action<> onDone) {
  std::vector<Task<>> tasks;
  for (const auto& provider : Providers) tasks.push_back(InitializeProvider(provider));
  Task<> all = WaitAll(std::move(tasks));
  co_await all;
  onDone();
}

void SocialManager::SetMinimumAgeProvider(std::shared_ptr<const ISocialProviderMinimumAgeProvider> provider) {
  _minimumAgeProvider = std::move(provider);
}

std::shared_ptr<SocialProvider> SocialManager::GetSocialProvider(SocialProviderID id) const {
  for (const auto& provider : Providers)
    if (provider->SocialProviderID() == id) return provider;
  return nullptr;
}

std::vector<std::shared_ptr<SocialProvider>> SocialManager::GetAllowedProviders() const {
  std::vector<std::shared_ptr<SocialProvider>> allowed;
  // Both conditions count: a service that is allowed but gives no token cannot be used for a
  // backend sign-in.
  for (const auto& provider : Providers)
    if (provider->IsAllowed() && provider->ProvidesAuthToken()) allowed.push_back(provider);
  return allowed;
}

bool SocialManager::IsConnectedToAnySocialProviders() const {
  return std::ranges::any_of(Providers, &SocialProvider::IsConnected);
}

std::string SocialManager::GetLocalName() const {
  // A connected service without a name is passed over, so a later one may still supply it.
  for (const auto& provider : Providers)
    if (provider->IsConnected() && !provider->Name().empty()) return provider->Name();
  return "";
}

std::vector<MetaPlayerSocialID> SocialManager::PackSocialIds() const {
  std::vector<MetaPlayerSocialID> ids;
  for (const auto& provider : Providers)
    if (provider->IsConnected()) ids.push_back({provider->SocialProviderID(), provider->UserID()});
  return ids;
}

void SocialManager::GetName(const SocialIDMap& socialIds, Action<std::string> onNameFetched) const {
  const auto provider = FindConnectedProvider(socialIds);
  if (!provider) return onNameFetched("");
  // The id is sure to be in the map, because FindConnectedProvider chose the provider by it.
  Start(PassOnLookup(provider, provider->GetNameAsync(socialIds.At(provider->SocialProviderID())), onNameFetched));
}

void SocialManager::GetProfileImage(const SocialIDMap& socialIds, ProfileImageSize size,
                                    Action<Handle<Texture>> onProfileImageFetched) const {
  const auto provider = FindConnectedProvider(socialIds);
  // This answer comes before the call returns, so the caller must be ready for its callback at
  // once.
  if (!provider) return onProfileImageFetched(Handle<Texture>());
  // The reference into the caller's map is only used during this call; the lookup takes its own
  // copy.
  const std::string& userId = socialIds.At(provider->SocialProviderID());
  Start(PassOnLookup(provider, provider->GetProfileImageAsync(userId, size), onProfileImageFetched));
}

// If both services are connected and the map has ids for both, Facebook answers as the first
// registered. If Facebook is not connected, Play Games does.
std::shared_ptr<SocialProvider> SocialManager::FindConnectedProvider(const SocialIDMap& socialIds) const {
  for (const auto& provider : Providers)
    if (provider->IsConnected() && socialIds.ContainsKey(provider->SocialProviderID())) return provider;
  return nullptr;
}

}  // namespace Tevo::Vaskor
