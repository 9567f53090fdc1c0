/*
 * Turns a theme's id into a bundle load and tracks what becomes of the result. Requests in flight
 * sit in one table by id, so callers who want the same theme share a load. A loaded theme counts
 * as unused until Activate makes it the current one, and the unused list is what Cleanup unloads.
 */
#include "track/themes/ThemeSystem.h"

#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "track/themes/ThemeConfig.h"

namespace Tevo::Vaskor {
namespace {

constexpr const char* ConfigSuffix = "_Config";

}  // namespace

void ThemeSystem::Describe(TypeBuilder<ThemeSystem>& type) {
  type.Base<AssetBundleSubSystem>();
  type.Field("_defaultTheme", &ThemeSystem::_defaultTheme);
  type.Field("_forceDefault", &ThemeSystem::_forceDefault);
}

std::string ThemeSystem::GetThemeBundleId(const ThemeConfig& config) {
  return Replace(config.Name(), ConfigSuffix, "");
}

// Only the bundle path is lowered: "Seoul" gives "theme/seoul", while Load asks that bundle for
// "Seoul_Config".
std::string ThemeSystem::IdToBundle(const std::string& id) { return "theme/" + ToLower(id); }

void ThemeSystem::SelectTheme(const std::string& id, const OnLoaded& onSuccess, const Action<>& onError) {
  const auto select = [this, onSuccess](const Handle<ThemeConfig>& config) {
    Activate(config);
    onSuccess(config);
  };
  const auto replace = [this, id, onError] {
    // A failing default is not tried again, which would never end. The replacement gets no
    // callbacks, so the caller hears only of the error.
    if (id != _defaultTheme) SelectDefault();
    onError();
  };
  Load(id, {this, select}, {this, replace});
}

void ThemeSystem::CacheTheme(const std::string& id, const OnLoaded& onSuccess, const Action<>& onError) {
  Load(id, onSuccess, onError);
}

void ThemeSystem::Load(const std::string& id, const OnLoaded& onSuccess, const Action<>& onError) {
  if (const auto pending = _requests.ValueOr(id)) return HookToRequest(*pending, onSuccess, onError);

  // The request enters the table and gets its listeners before LoadAsset, so that even a load that
  // resolves at once finds both in place.
  const auto request = _requests[id] = std::make_shared<Request>(id);
  request->OnResolved.Add(this, &ThemeSystem::HandleResolved);
  HookToRequest(*request, onSuccess, onError);
  LoadAsset(IdToBundle(id), id + ConfigSuffix, request);
}

void ThemeSystem::HandleResolved(const Request& request) {
  Forget(_requests, request);
  if (request.State == RequestState::Error) return;
  OnRequestResolved.Raise(request.RequestTime);
  MarkUnused(request.Config);
}

void ThemeSystem::Activate(const Handle<ThemeConfig>& config) {
  MarkUnused(std::exchange(_theme, config));
  // The theme may be listed from an earlier caching or replacement. Left there, it would be
  // unloaded by the next Cleanup while in use.
  std::erase(_unused, config);
}

// Caching the city that the player is in must not get it unloaded while he runs there.
void ThemeSystem::MarkUnused(const Handle<ThemeConfig>& config) {
  if (config && config != _theme) _unused.push_back(config);
}

void ThemeSystem::Cleanup() {
  // The list is emptied before the loop, so nothing that unloading sets off can change what is
  // being walked.
  for (const auto& config : std::exchange(_unused, {}))
    if (config) UnloadBundle(GetThemeFullBundleId(*config), true);
}

bool ThemeSystem::RequiresDownload(const std::string& id) const {
  return !IsBeingDownloaded(id) && WillTriggerDownload(IdToBundle(id));
}

}  // namespace Tevo::Vaskor
