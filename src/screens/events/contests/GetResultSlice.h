#pragma once

#include "assets/configs/OutfitConfigs.h"
#include "assets/fwd.h"
#include "meta/TopRunBracket.h"
#include "platform/maths/Curve.h"
#include "platform/rendering/MeshRenderer.h"
#include "platform/tasks/Task.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

class MenuCharacter;
class UIFlagMapping;

struct GetResultStateInfo : UI::StateInfo {
  std::int64_t Score = 0;
  std::string CountryID;
  int Week = 0;
  TopRunBracket Bracket = TopRunBracket::None;
};

/// The result of last week's tournament. It waits for a tap, the character celebrates, and behind a flash the medal
/// takes the character's place.
class GetResultSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<GetResultSlice>& type);

  void PrepareShow() override;
  void UpdateSlice() override;

  void DismissOverlay();
  // Both are ignored at first, so that a double tap skips nothing.
  void SpeedUp();
  void Close();

 private:
  void ShowResult(const GetResultStateInfo& result);
  void HandleOutfitLoaded(const Handle<ICharacterOutfitIdleConfig>& outfit);
  Task<> Celebrate();
  void Reveal();
  void StartFlash(float step, Action<> onEveryFrame);
  Task<> Flash(float step, Action<> onEveryFrame);
  void SetupNextStep();
  Task<> GrowMedal();

  Handle<Label> _score, _weekNumber, _rankingText, _countryText;
  Handle<Image> _countryFlagImage;
  Handle<UIFlagMapping> _flagMapping;
  Handle<MenuCharacter> _character;
  Handle<CharacterSelectionSystem> _charactersSystem;

  Handle<SceneObject> _overlay, _firstStepSpeedUpButton, _tapToCloseOverlay;
  Handle<SceneObject> _textGroup, _objectFlairsGroup, _countryGroup, _encouragementLabel, _checkMark;
  Handle<SceneObject> _shine, _stars;
  Handle<Graphic> _flashImage;
  Color _alphaColor = Colors::White;
  Handle<Common::EventChannel> _revealAudioEvent;

  Handle<MeshRenderer> _medalObject;
  /// One for each bracket.
  std::vector<Handle<Mesh>> _medals;
  Vector3 _initialMedalTargetScale{.2f, .2f, .2f};
  // All three run from 0 to 1.
  Curve _medalRotationCurve, _medalUndulateCurve, _flashColorCurve;
  // Seconds.
  float _dismissDelayTime = 1;
  float _speedupDelayTime = .3f;

  bool _showMedal = false;
  bool _isRevealed = false;
  float _medalUndulationEvaluator = 0;
  /// When the present step began.
  double _currentTime = 0;
  Future<> _celebration, _flashing;
};

}  // namespace Tevo::Vaskor
