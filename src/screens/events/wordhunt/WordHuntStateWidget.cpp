/*
 * Draws a hunt's word as coloured text, as tiles or as both, depending on which parts are
 * assigned, and keeps the countdown beneath it running. Either an owner passes the hunt to
 * `SetData`, or `_autoFetchState` makes the widget read the word hunt at its start and after each
 * change of word. `_word` remembers what is shown, so that `HandleFrame` can tell when that
 * happens.
 */
#include "screens/events/wordhunt/WordHuntStateWidget.h"

#include <algorithm>

#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/events/rewards/RewardItemWidget.h"
#include "screens/events/wordhunt/WordHuntLetterTiles.h"
#include "ui/texts/UIHelper.h"

namespace Tevo::Vaskor {
namespace {

/// How many bytes the first letters of a UTF-8 word take.
std::size_t BytesOfLetters(std::string_view word, int letters) {
  std::size_t bytes = 0;
  // Bytes of the form 10xxxxxx continue a letter; any other begins one. For "ÄB" and one letter,
  // the loop passes both bytes of "Ä" and stops at "B", giving 2. A count beyond the word's length
  // gives the whole word, and zero or less gives 0.
  for (; bytes < word.size(); ++bytes)
    if (const bool beginsLetter = (word[bytes] & 0xC0) != 0x80; beginsLetter && letters-- <= 0) break;
  return bytes;
}

}  // namespace

void WordHuntStateWidget::Describe(TypeBuilder<WordHuntStateWidget>& type) {
  type.Base<Component>();
  type.Field("_backgroundWordText", &WordHuntStateWidget::_backgroundWordText);
  type.Field("_frontWordText", &WordHuntStateWidget::_frontWordText);
  type.Field("_letterTiles", &WordHuntStateWidget::_letterTiles);
  type.Field("_timeLeftText", &WordHuntStateWidget::_timeLeftText);
  type.Field("_pickedLetterColor", &WordHuntStateWidget::_pickedLetterColor);
  type.Field("_missingLetterColor", &WordHuntStateWidget::_missingLetterColor);
  type.Field("_currentRewardWidget", &WordHuntStateWidget::_currentRewardWidget);
  type.Field("_autoFetchState", &WordHuntStateWidget::_autoFetchState);
}

void WordHuntStateWidget::HandleStart() {
  if (_autoFetchState) SetData(Hub::Hunts().WordHuntState());
}

void WordHuntStateWidget::SetData(const LetterHuntState& hunt) {
  _word = hunt.CurrentWord;
  RefreshTimer();

  const std::string word = ToUpper(_word.value_or(""));
  // Measured on the capitals, as a letter's capital may take a different number of bytes and the
  // cut would then fall inside a letter.
  const std::size_t picked = BytesOfLetters(word, hunt.CurrentLetterIndex);
  if (_letterTiles) _letterTiles->Show(word, hunt.CurrentLetterIndex);
  if (_backgroundWordText) _backgroundWordText->SetText(word);
  if (_frontWordText)
    _frontWordText->SetText(Format("<color=#{0}>{1}<color=#{2}>{3}", ToHexRgba(_pickedLetterColor),
                                   word.substr(0, picked), ToHexRgba(_missingLetterColor), word.substr(picked)));
  if (_currentRewardWidget && hunt.CurrentReward) _currentRewardWidget->SetData(*hunt.CurrentReward, false, true);
}

void WordHuntStateWidget::HandleFrame() {
  // Just the word is compared, so letters picked within the same word don't lead to a new
  // `SetData` here.
  if (_autoFetchState && Hub::Hunts().WordHuntState().CurrentWord != _word)
    return SetData(Hub::Hunts().WordHuntState());
  RefreshTimer();
}

void WordHuntStateWidget::RefreshTimer() {
  if (!_timeLeftText) return;
  // Clamped, because the time may have run out before the next word is fetched.
  const TimeSpan left = TimeSpan::FromSeconds(std::max(Hub::Hunts().WordHuntState().TimeLeftToNextWord(), 0));
  // The label is touched only when the helper returns a text for the step from the previous time
  // to this one. `_previousTimeLeft` starts at the minimum, which no clamped time equals, so the
  // first call counts as a change.
  if (const auto text = UIHelper::TryFormatTimeFourDigits(_previousTimeLeft, left)) _timeLeftText->SetText(*text);
  _previousTimeLeft = left;
}

}  // namespace Tevo::Vaskor
