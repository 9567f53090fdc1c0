/*
 * Fills the widgets that show one save measured against another. VisualizeProfile takes the
 * widget's own profile first and the other second, and passes pairs of numbers to ShowNumber in
 * the base, which writes the first and colours it by comparison. The short widget also switches a
 * marker beside each number, while the detailed one relies on the colour alone.
 */
#include "screens/menus/cloudsave/ConflictProfileWidgets.h"

#include "meta/profile/ProfileState.h"
#include "platform/text/Clock.h"
#include "platform/text/Culture.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/menus/cloudsave/ConflictHelper.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {

using ConflictHelper::GetMultiplierFromProfile;

void BaseConflictProfileWidget::Describe(TypeBuilder<BaseConflictProfileWidget>& type) {
  type.Base<Component>();
  type.Field("_lastSavedTime", &BaseConflictProfileWidget::_lastSavedTime, UI::Required());
  // The banner and the two colours are not marked as required: SetStreamer copes with a missing
  // banner, and the colours have defaults in the class.
  type.Field("_streamer", &BaseConflictProfileWidget::_streamer);
  type.Field("_betterColor", &BaseConflictProfileWidget::_betterColor);
  type.Field("_regularColor", &BaseConflictProfileWidget::_regularColor);
}

void BaseConflictProfileWidget::SetStreamer(bool show) {
  if (_streamer) _streamer->SetActive(show);
}

void BaseConflictProfileWidget::ShowLastSaved(const ProfileState& profile) {
  // The saved time is converted to the device's time zone before it is formatted, so both saves
  // read on the same local clock.
  _lastSavedTime->SetText(Culture::Current().DateAndTimeText(Clock::Zone().ToLocal(profile.LastSaved)));
}

bool BaseConflictProfileWidget::ShowNumber(Label& label, std::int64_t number, std::int64_t otherNumber) const {
  label.SetText(std::to_string(number));
  // The comparison is strict, so equal numbers get the regular colour on both sides. With 12
  // against 9, the widget showing 12 gets the better colour and the one showing 9 the regular one.
  label.SetColor(number > otherNumber ? _betterColor : _regularColor);
  return number > otherNumber;
}

void ConflictProfileWidget::Describe(TypeBuilder<ConflictProfileWidget>& type) {
  type.Base<BaseConflictProfileWidget>();
  type.Field("_multiplierText", &ConflictProfileWidget::_multiplierText, UI::Required());
  type.Field("_highscoreText", &ConflictProfileWidget::_highscoreText, UI::Required());
  type.Field("_multiplierIsBetter", &ConflictProfileWidget::_multiplierIsBetter, UI::Required());
  type.Field("_highscoreIsBetter", &ConflictProfileWidget::_highscoreIsBetter, UI::Required());
}

void ConflictProfileWidget::VisualizeProfile(const ProfileState& profile, const ProfileState& otherProfile) {
  ShowLastSaved(profile);
  const int multiplier = GetMultiplierFromProfile(profile);
  // ShowNumber sets the colour and gives the state of the marker, but it also writes the bare
  // number as text.
  _multiplierIsBetter->SetActive(ShowNumber(*_multiplierText, multiplier, GetMultiplierFromProfile(otherProfile)));
  // This has to follow ShowNumber, which would otherwise overwrite the formatted multiplier with
  // the plain number. The colour set there stays.
  _multiplierText->SetText(Localization::Instance().FormatString("ui.saveConflict.multiplierFormat", multiplier));
  _highscoreIsBetter->SetActive(ShowNumber(*_highscoreText, profile.Highscore, otherProfile.Highscore));
}

void ConflictProfileDetailedWidget::Describe(TypeBuilder<ConflictProfileDetailedWidget>& type) {
  type.Base<BaseConflictProfileWidget>();
  type.Field("_device", &ConflictProfileDetailedWidget::_device, UI::Required());
  type.Field("_multiplier", &ConflictProfileDetailedWidget::_multiplier, UI::Required());
  type.Field("_highScore", &ConflictProfileDetailedWidget::_highScore, UI::Required());
  type.Field("_keys", &ConflictProfileDetailedWidget::_keys, UI::Required());
  type.Field("_coins", &ConflictProfileDetailedWidget::_coins, UI::Required());
  type.Field("_characters", &ConflictProfileDetailedWidget::_characters, UI::Required());
  type.Field("_boards", &ConflictProfileDetailedWidget::_boards, UI::Required());
  type.Field("_outfits", &ConflictProfileDetailedWidget::_outfits, UI::Required());
  type.Field("_boardUpgrades", &ConflictProfileDetailedWidget::_boardUpgrades, UI::Required());
}

void ConflictProfileDetailedWidget::VisualizeProfile(const ProfileState& profile, const ProfileState& otherProfile) {
  _device->SetText(profile.Device);
  ShowLastSaved(profile);
  // Applies the same getter to both profiles, so a label can't end up comparing two different
  // quantities. The result of ShowNumber is dropped, as there are no markers here.
  const auto compare = [&](const Handle<Label>& label, const auto& numberOf) {
    ShowNumber(*label, numberOf(profile), numberOf(otherProfile));
  };
  compare(_multiplier, GetMultiplierFromProfile);
  compare(_highScore, [](const ProfileState& save) { return save.Highscore; });
  compare(_keys, [](const ProfileState& save) { return save.Wallet.GetCurrency(CurrencyType::Keys); });
  compare(_coins, [](const ProfileState& save) { return save.Wallet.GetCurrency(CurrencyType::Coins); });
  // The signed size fits the signed 64-bit parameters of ShowNumber without a change of sign.
  compare(_characters, [](const ProfileState& save) { return std::ssize(save.CharacterInfo.OwnedCharacters); });
  compare(_boards, [](const ProfileState& save) { return std::ssize(save.BoardInventoryInfo.OwnedBoards); });
  compare(_outfits, [](const ProfileState& save) { return save.CharacterInfo.NumberOfOwnedOutfits(); });
  compare(_boardUpgrades,
          [](const ProfileState& save) { return save.BoardInventoryInfo.NumberOfOwnedBoardUpgrades(); });
}

}  // namespace Tevo::Vaskor
