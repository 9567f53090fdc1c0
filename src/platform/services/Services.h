#pragma once

#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <typeinfo>
#include <vector>

#include "platform/loop/Module.h"

namespace Platform {

/// The providers of one seam, whichever that is.
class ProviderList : public Module {
 public:
  using Maker = std::function<std::shared_ptr<void>()>;

  explicit ProviderList(const std::type_info& seam) : _seam(seam) {}

  void Offer(std::string name, Maker make);
  void Choose(std::string_view name);
  std::shared_ptr<void> Chosen();

 private:
  struct Provider {
    std::string Name;
    Maker Make;
    std::shared_ptr<void> Made;
  };

  const std::type_info& _seam;
  std::recursive_mutex _mutex;
  std::vector<Provider> _providers;
  std::size_t _chosen = 0;
};

template <class Seam>
struct ProvidersOf : ProviderList {
  ProvidersOf() : ProviderList(typeid(Seam)) {}
};

/// What lies outside the game, each kind behind one interface, its seam: `Services::Get<IClipboard>().Write(text)`.
/// A seam is for the main thread, and completes each operation there exactly once, in a later frame, unless it says
/// otherwise.
namespace Services {

/// Adds a provider, which is made when it is first used and then lasts as long as the engine. The first one offered
/// serves until another is chosen.
template <class Seam>
void Offer(std::string name, std::function<std::shared_ptr<Seam>()> make) {
  ModuleOf<ProvidersOf<Seam>>().Offer(std::move(name), std::move(make));
}

template <class Seam, class Provider>
void Offer(std::string name) {
  Offer<Seam>(std::move(name), [] { return std::make_shared<Provider>(); });
}

/// Throws KeyNotFoundError, with the names on offer, when there is no such provider.
template <class Seam>
void Choose(std::string_view name) {
  ModuleOf<ProvidersOf<Seam>>().Choose(name);
}

/// Any thread may ask. Throws InvalidOperationError when nothing was offered.
template <class Seam>
std::shared_ptr<Seam> Share() {
  return std::static_pointer_cast<Seam>(ModuleOf<ProvidersOf<Seam>>().Chosen());
}

template <class Seam>
Seam& Get() {
  return *Share<Seam>();
}

}  // namespace Services
}  // namespace Platform
