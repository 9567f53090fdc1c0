/*
 * Plays the result of a contest week as a chain of steps. PrepareShow fills in the texts and hides
 * what belongs to later steps; DismissOverlay flashes once and starts the celebration; the end of
 * that, or SpeedUp, leads to Reveal. The flash of Reveal runs SetupNextStep, which swaps the
 * character for the medal or the encouragement, and from then on Close has its turn. The steps
 * share _currentTime, the start of the present one, and _isRevealed, which marks the swap as done.
 */
#include "screens/events/contests/GetResultSlice.h"

#include <utility>

#include "assets/configs/CharacterSelectionSystem.h"
#include "core/channels/EventChannel.h"
#include "platform/console/Console.h"
#include "platform/loop/Time.h"
#include "platform/maths/Rotation.h"
#include "platform/maths/Scalar.h"
#include "platform/rendering/Mesh.h"
#include "platform/tasks/Wait.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Graphic.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "screens/common/figures/MenuCharacter.h"
#include "screens/events/contests/UIFlagMapping.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {
namespace {

constexpr double CelebrationSeconds = 4;
constexpr float ShineDegreesPerSecond = -35;
// From the default starting scale of .2 the growth takes (110 - .2) / 60, about 1.83 seconds.
constexpr float MedalTargetScale = 110, MedalScalePerSecond = 60;
// A curve value of 0 puts the medal at a height of 200, a value of 1 at 300.
constexpr float MedalHeight = 200, MedalUndulation = 100;
// How far each frame moves along a curve.
constexpr float MedalRotationStep = .006f, MedalUndulationStep = .005f, QuickFlashStep = .03f, RegularFlashStep = .4f;
/// The flash hides the change of scene from this opacity on.
constexpr float FlashMidPoint = .95f;

}  // namespace

void GetResultSlice::Describe(TypeBuilder<GetResultSlice>& type) {
  type.Base<Slice>();
  type.Field("_score", &GetResultSlice::_score, UI::Required());
  type.Field("_weekNumber", &GetResultSlice::_weekNumber, UI::Required());
  type.Field("_rankingText", &GetResultSlice::_rankingText, UI::Required());
  type.Field("_countryText", &GetResultSlice::_countryText, UI::Required());
  type.Field("_countryFlagImage", &GetResultSlice::_countryFlagImage, UI::Required());
  type.Field("_flagMapping", &GetResultSlice::_flagMapping, UI::Required());
  type.Field("_character", &GetResultSlice::_character, UI::Required());
  type.Field("_charactersSystem", &GetResultSlice::_charactersSystem, UI::Required());
  type.Field("_overlay", &GetResultSlice::_overlay, UI::Required());
  type.Field("_firstStepSpeedUpButton", &GetResultSlice::_firstStepSpeedUpButton, UI::Required());
  type.Field("_tapToCloseOverlay", &GetResultSlice::_tapToCloseOverlay, UI::Required());
  type.Field("_textGroup", &GetResultSlice::_textGroup, UI::Required());
  type.Field("_objectFlairsGroup", &GetResultSlice::_objectFlairsGroup, UI::Required());
  type.Field("_countryGroup", &GetResultSlice::_countryGroup, UI::Required());
  type.Field("_encouragementLabel", &GetResultSlice::_encouragementLabel, UI::Required());
  type.Field("_checkMark", &GetResultSlice::_checkMark, UI::Required());
  type.Field("_shine", &GetResultSlice::_shine, UI::Required());
  type.Field("_stars", &GetResultSlice::_stars, UI::Required());
  type.Field("_flashImage", &GetResultSlice::_flashImage, UI::Required());
  type.Field("_alphaColor", &GetResultSlice::_alphaColor);
  type.Field("_revealAudioEvent", &GetResultSlice::_revealAudioEvent, UI::Required());
  type.Field("_medalObject", &GetResultSlice::_medalObject, UI::Required());
  type.Field("_medals", &GetResultSlice::_medals);
  type.Field("_initialMedalTargetScale", &GetResultSlice::_initialMedalTargetScale);
  type.Field("_medalRotationCurve", &GetResultSlice::_medalRotationCurve);
  type.Field("_medalUndulateCurve", &GetResultSlice::_medalUndulateCurve);
  type.Field("_flashColorCurve", &GetResultSlice::_flashColorCurve);
  type.Field("_dismissDelayTime", &GetResultSlice::_dismissDelayTime);
  type.Field("_speedupDelayTime", &GetResultSlice::_speedupDelayTime);
  type.Operation("DismissOverlay", &GetResultSlice::DismissOverlay);
  type.Operation("SpeedUp", &GetResultSlice::SpeedUp);
  type.Operation("Close", &GetResultSlice::Close);
}

void GetResultSlice::PrepareShow() {
  Slice::PrepareShow();
  if (const auto result = NavigationContext()->TryGet<GetResultStateInfo>()) return ShowResult(*result);
  Console::WriteWarning("No State Info given to GetResultSlice. Closing immediately");
  UI::CloseWhenReady(*this);
}

void GetResultSlice::ShowResult(const GetResultStateInfo& result) {
  _score->SetText(std::to_string(result.Score));
  _weekNumber->SetText(Localization::Instance().FormatString("ui.toprun.week", result.Week));
  _rankingText->SetText(LocalizationHelper::GetTopRunBracketName(result.Bracket));
  // The lookup is made for TopRunBracket::None too, although no medal is shown then, so the list
  // needs an entry at that index as well. A missing one makes at() throw.
  _medalObject->SetSharedMesh(_medals.at(static_cast<int>(result.Bracket)));
  _countryText->SetText(LocalizationHelper::GetCountryName(result.CountryID));
  _countryFlagImage->SetSprite(_flagMapping->GetFlag(result.CountryID));
  _showMedal = result.Bracket != TopRunBracket::None;

  for (const Handle<SceneObject>& later :
       {_textGroup, _objectFlairsGroup, _firstStepSpeedUpButton, _tapToCloseOverlay, _shine, _stars})
    later->SetActive(false);
  _overlay->SetActive(true);
  // Hidden before the request, because HandleOutfitLoaded is what turns the character on again.
  _character->Owner()->SetActive(false);
  _charactersSystem->RequestSelectedCharacterIdles({this, &GetResultSlice::HandleOutfitLoaded});
}

void GetResultSlice::HandleOutfitLoaded(const Handle<ICharacterOutfitIdleConfig>& outfit) {
  // An outfit that arrives after the swap is dropped, or the character would appear again beside
  // the medal.
  if (_isRevealed) return;
  _character->Owner()->SetActive(true);
  _character->ShowOutfitIdles(outfit);
}

void GetResultSlice::UpdateSlice() {
  Slice::UpdateSlice();
  _shine->SetLocalRotation(_shine->LocalRotation() * FromEuler({0, 0, ShineDegreesPerSecond * Time::DeltaTime()}));
  Vector3 position = _medalObject->Owner()->LocalPosition();
  position.y = _medalUndulateCurve.Evaluate(_medalUndulationEvaluator) * MedalUndulation + MedalHeight;
  _medalObject->Owner()->SetLocalPosition(position);
  // Moves on by frames and not by time: at .005 a frame one pass of the curve takes about 200
  // frames. The shine above turns by DeltaTime instead, so its speed does not depend on the frame
  // rate.
  _medalUndulationEvaluator += MedalUndulationStep;
  if (_medalUndulationEvaluator >= 1) _medalUndulationEvaluator = 0;
}

void GetResultSlice::DismissOverlay() {
  _overlay->SetActive(false);
  StartFlash(RegularFlashStep, nullptr);
  _celebration = Start(this, Celebrate());
  _firstStepSpeedUpButton->SetActive(true);
  // SpeedUp measures its delay from here.
  _currentTime = Time::Now();
}

Task<> GetResultSlice::Celebrate() {
  _stars->SetActive(true);
  // A character that is not running gets no animation, but the wait and the reveal still follow,
  // so the screen moves on without it.
  if (_character->IsRunning()) {
    _character->Initialize();
    _character->TopRunCelebration();
  }
  co_await Seconds(CelebrationSeconds);
  Reveal();
}

void GetResultSlice::SpeedUp() {
  if (Time::Now() - _currentTime < _speedupDelayTime) return;
  // Without this the celebration would wait out its four seconds and call Reveal a second time,
  // with another flash.
  _celebration.Cancel();
  Reveal();
}

void GetResultSlice::Reveal() {
  _firstStepSpeedUpButton->SetActive(false);
  _shine->SetActive(true);
  StartFlash(QuickFlashStep, {this, &GetResultSlice::SetupNextStep});
}

void GetResultSlice::StartFlash(float step, Action<> onEveryFrame) {
  // Two flashes at once would both write the colour of the same image, and the first to end would
  // hide it under the other. A cancelled flash does not get to hide the image; the new one does so
  // at its own end.
  _flashing.Cancel();
  _flashing = Start(this, Flash(step, std::move(onEveryFrame)));
}

Task<> GetResultSlice::Flash(float step, Action<> onEveryFrame) {
  _flashImage->Owner()->SetActive(true);
  // The step sets the length in frames: .4 gives three (0, .4, .8), .03 gives about 34.
  for (float progress = 0; progress < 1; progress += step) {
    _flashImage->SetColor(_alphaColor.WithAlpha(_flashColorCurve.Evaluate(progress)));
    onEveryFrame();
    co_await NextFrame();
  }
  _flashImage->Owner()->SetActive(false);
}

void GetResultSlice::SetupNextStep() {
  // Called on each frame of the flash, but goes on only once. The opacity is tested first, so
  // _isRevealed stays false until the flash covers the screen. The curve has to exceed
  // FlashMidPoint at one of the sampled frames, or the swap does not happen.
  if (_flashImage->Color().a <= FlashMidPoint || std::exchange(_isRevealed, true)) return;
  _character->Owner()->SetActive(false);
  // Restarts the clock for Close, which would otherwise count from the tap on the overlay.
  _currentTime = Time::Now();
  for (const Handle<SceneObject>& shown : {_objectFlairsGroup, _textGroup, _tapToCloseOverlay}) shown->SetActive(true);
  _medalObject->Owner()->SetActive(_showMedal);
  _countryGroup->SetActive(_showMedal);
  _checkMark->SetActive(!_showMedal);
  _encouragementLabel->SetActive(!_showMedal);
  // Without a medal there is neither sound nor growth; the check mark and the encouragement are
  // the whole result.
  if (!_showMedal) return;
  _revealAudioEvent->Raise();
  Start(this, GrowMedal());
}

Task<> GetResultSlice::GrowMedal() {
  SceneObject& medal = *_medalObject->Owner();
  const auto turn = [&](float progress) {
    // Curve values from 0 to 1 turn the medal from 180 to 540 degrees, one full turn that ends
    // facing as it began.
    medal.SetLocalRotation(FromEuler({0, _medalRotationCurve.Evaluate(progress) * 360 + 180, 0}));
  };
  medal.SetLocalScale(_initialMedalTargetScale);
  // The scale ends the loop, not the turn. Growth goes by time and the turn by frames, about 167
  // for all of it, so at 60 frames a second progress is only near .66 when the scale reaches 110.
  for (float progress = 0; medal.LocalScale().x < MedalTargetScale; progress += MedalRotationStep) {
    medal.SetLocalScale(
        Vector3(MoveTowards(medal.LocalScale().x, MedalTargetScale, MedalScalePerSecond * Time::DeltaTime())));
    turn(progress);
    co_await NextFrame();
  }
  turn(1);  // At a low frame rate the loop can end before the turn is complete.
}

void GetResultSlice::Close() {
  // A tap that comes too early is dropped, not remembered; the player has to tap again.
  if (Time::Now() - _currentTime >= _dismissDelayTime) UI::CloseWhenReady(*this);
}

}  // namespace Tevo::Vaskor
