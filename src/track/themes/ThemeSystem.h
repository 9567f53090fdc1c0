#pragma once

#include "assets/configs/AssetBundleSubSystem.h"
#include "track/fwd.h"

namespace Tevo::Vaskor {

/// Loads the cities' themes from their bundles, keeps the selected one, and unloads those that are done with.
class ThemeSystem : public AssetBundleSubSystem {
 public:
  using OnLoaded = Action<Handle<ThemeConfig>>;

  static void Describe(TypeBuilder<ThemeSystem>& type);

  /// "seoul" and "theme/seoul" for "seoul_Config".
  static std::string GetThemeBundleId(const ThemeConfig& config);
  static std::string GetThemeFullBundleId(const ThemeConfig& config) { return IdToBundle(GetThemeBundleId(config)); }

  /// After every load that succeeds, with its milliseconds.
  Event<std::optional<std::int64_t>> OnRequestResolved;

  /// Run play starts all its systems alike; this one needs nothing.
  void Initialize() {}

  /// When the load fails, the default theme is tried in its place, once, and `onError` runs.
  void SelectTheme(const std::string& id, const OnLoaded& onSuccess = {}, const Action<>& onError = {});
  void SelectDefault(const OnLoaded& onSuccess = {}, const Action<>& onError = {}) {
    SelectTheme(_defaultTheme, onSuccess, onError);
  }
  /// Loads a theme that may be wanted soon. It stays until the next Cleanup, unless it is selected.
  void CacheTheme(const std::string& id, const OnLoaded& onSuccess = {}, const Action<>& onError = {});
  /// Unloads the replaced and the cached themes. The route must have released them.
  void Cleanup();

  bool IsBusy() const { return !_requests.empty(); }
  bool IsBeingDownloaded(const std::string& id) const { return _requests.ContainsKey(id); }
  bool RequiresDownload(const std::string& id) const;

  /// Missing before the first selection.
  const Handle<ThemeConfig>& Theme() const { return _theme; }
  void SetTheme(const Handle<ThemeConfig>& theme) { _theme = theme; }
  bool ForceDefault() const { return _forceDefault; }
  const std::string& DefaultThemeID() const { return _defaultTheme; }

 private:
  using Request = ConfigRequest<ThemeConfig>;

  static std::string IdToBundle(const std::string& id);

  void Load(const std::string& id, const OnLoaded& onSuccess, const Action<>& onError);
  void HandleResolved(const Request& request);
  void Activate(const Handle<ThemeConfig>& config);
  void MarkUnused(const Handle<ThemeConfig>& config);

  std::string _defaultTheme = "newyork";
  bool _forceDefault = false;
  Handle<ThemeConfig> _theme;
  std::vector<Handle<ThemeConfig>> _unused;
  RequestTable<ThemeConfig> _requests;
};

}  // namespace Tevo::Vaskor
