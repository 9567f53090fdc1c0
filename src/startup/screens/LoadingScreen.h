#pragma once

#include <memory>
#include <string>
#include <vector>

#include "startup/fwd.h"
#include "ui/navigation/Slice.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

/// Shows how far the start-up has come, and a tip as soon as there are texts. When the start-up has failed it says
/// why, and offers another try.
class LoadingScreen : public UI::Slice {
 public:
  static constexpr const char* LoadingKey = "ui.common.loading";

  static void Describe(TypeBuilder<LoadingScreen>& type);

  void PrepareShow() override;
  void UpdateSlice() override;
  void HandleRetryClicked();

 private:
  static LocalizationHelper::LoadingTip FindValidTip();
  void HandleOnBootstrapItemChanged();
  void OnLocalizationLoaded();

  std::vector<Handle<SceneObject>> _localizedItems;
  Handle<Label> _playerTipText, _playerTipName, _loadingText;
  Handle<UI::ProgressBar> _progressBar;
  Handle<LocalizationBootstrapItemAsync> _localizationBootstrapItem;
  /// Names the step; it stays switched off.
  Handle<Label> _debugStepText;
  /// One of the two is shown. Until there are texts, the failure's labels keep the English ones that they were given.
  Handle<SceneObject> _progressPanel, _failurePanel;
  Handle<Label> _failureTitle, _failureReason, _retryText;

  std::shared_ptr<BootstrapItemStateInfoAsync> _bootstrapItemStateInfo;
};

class GameVersionLabel : public Component {
 public:
  static void Describe(TypeBuilder<GameVersionLabel>& type);

 private:
  void HandleStart() override;

  Handle<Label> _versionText;
  Handle<Common::GameVersion> _gameVersion;
};

/// Replaces all loaded scenes by another one. A button is bound to `Load`.
class LoadScene : public Component {
 public:
  static void Describe(TypeBuilder<LoadScene>& type);

  void Load();

 private:
  std::string _sceneName;
};

}  // namespace Tevo::Vaskor
