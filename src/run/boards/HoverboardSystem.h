#pragma once

#include <optional>

#include "assets/configs/AssetBundleSubSystem.h"
#include "assets/configs/HeldConfigs.h"
#include "run/boards/HoverboardVariationConfigs.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

struct HoverboardPowerMapping {
  static void Describe(TypeBuilder<HoverboardPowerMapping>& type);

  HoverboardPowerType PowerType = HoverboardPowerType::None;
  Handle<RunnerCore::Powers::PowerEffect> PowerEffect;
};

struct CustomHoverboardPowerMapping {
  static void Describe(TypeBuilder<CustomHoverboardPowerMapping>& type);

  std::string Id;
  Handle<RunnerCore::Powers::PowerEffect> PowerEffect;
};

/// Loads boards from their bundles, knows which one the player rides, and turns it into a power of the run.
class HoverboardSystem : public AssetBundleSubSystem {
 public:
  static void Describe(TypeBuilder<HoverboardSystem>& type);

  /// `Config` is one of the variation interfaces; `success` gets null when what was loaded is of another.
  template <class Config>
  void RequestBoardVariation(const std::string& bundleId, const std::string& variationId, BoardVisualMode mode,
                             OnSuccess<Config> success, Action<> error = {}) {
    const auto convert = [success](const Handle<BaseHoverboardVariationConfig>& config) {
      success(config.template As<Config>());
    };
    RequestVariationConfig(bundleId, variationId, mode, convert, std::move(error));
  }
  /// Callers that ask for the same while it loads share one load.
  void RequestVariationConfig(const std::string& bundleId, const std::string& variationId, BoardVisualMode mode,
                              OnSuccess<BaseHoverboardVariationConfig> success, Action<> error = {});
  bool IsBusy() const { return !_requests.empty(); }

  /// Loads the selected board for the run. One that cannot be loaded gives way to the default board.
  void RefreshSelectedBoard(Action<> onRefreshed = {});
  IHoverboardVariationConfig* GetSelectedVariation() const { return SelectedRunHoverboard; }
  /// Adds the power that a double tap starts; without a board, none.
  void LoadSelectedBoard();
  bool HasActiveHoverboard() const;
  /// Starts a free ride on one of the player's boards, as soon as that has loaded.
  void RequestRandomOwnedHoverboard();
  /// A free board that is still loading when its run ends must not start.
  void CancelRandomHoverboard() { _isRandomBoardWanted = false; }

  /// Null when there are none.
  const HoverboardPowerUIVisuals* GetDefaultVisualsForPower(HoverboardPowerType type) const;
  void TurnOnBoardUpgrade(const std::string& boardId, const std::string& upgradeId);
  void TurnOffBoardUpgrade(const std::string& boardId, const std::string& upgradeId);

  /// Gives back what one request has received. The board is unloaded when nothing of it is held any more.
  void DropVariation(const std::string& bundleId, const std::string& variationId, BoardVisualMode mode);
  // Neither unloads the selected board, nor one that is loading.
  void Cleanup();
  void UnloadBoard(const std::string& bundleId);

  Handle<IHoverboardRunVariationConfig> SelectedRunHoverboard;
  /// Null until a board has loaded.
  std::shared_ptr<Hoverboard> SelectedHoverboard;
  std::optional<std::string> SelectedHoverboardBundle;

 private:
  using PowerEffect = RunnerCore::Powers::PowerEffect;
  using PowerConfig = RunnerCore::Powers::PowerConfig;
  using BoardRequest = ConfigRequest<BaseHoverboardVariationConfig>;

  void ScheduleUnload(const std::string& bundleId);
  void OnBundleLoadingDone(const std::string& bundleId);

  std::shared_ptr<Hoverboard> BuildBoard(const IHoverboardRunVariationConfig& config) const;
  void RandomHoverboardCallback(const Handle<IHoverboardRunVariationConfig>& config);
  void AddBoardPower(PowerConfig* power, PowerEffect* firstEffect, const std::vector<HoverboardPowerType>& powerTypes,
                     const std::vector<std::string>& customEffectIds);

  std::string _defaultSet = "default";
  Handle<RunnerCore::Powers::PowerSystem> _powerSystem;
  Handle<HoverboardAnimationData> _defaultHoverboardAnimations;
  /// The power of the player's own board, and that of a free one.
  Handle<PowerConfig> _defaultHoverboardPower;
  Handle<PowerConfig> _alternativeHoverboardPower;
  Handle<PowerEffect> _defaultHoverboardPowerEffect;
  std::vector<HoverboardPowerMapping> _powerEffects;
  std::vector<CustomHoverboardPowerMapping> _customPowerEffects;
  std::vector<HoverboardPowerUIVisuals> _powerVisuals;
  Handle<Common::TevoRandomContainer> _randomContainer;
  Handle<MainCharacterSystem> _mainCharacterSystem;
  Handle<PowerEffect> _randomHoverboardPowerEffect;
  Handle<Common::FloatVariable> _hoverboardDuration;
  bool _debug = false;

  RequestTable<BaseHoverboardVariationConfig> _requests;
  HeldConfigs _heldVariations;
  std::vector<std::string> _bundlesToUnload;
  /// One entry for each request in flight.
  std::vector<std::string> _bundlesBeingLoaded;
  unsigned _refreshNumber = 0;
  bool _isRandomBoardWanted = false;
};

}  // namespace Tevo::Vaskor
