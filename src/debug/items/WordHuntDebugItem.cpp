/*
 * Shows the word hunt's countdown, streak and letters, and changes them for testing. Each change
 * edits the shared state behind the hunts controller, then saves the profile and redraws the
 * texts. Only the countdown is refreshed every frame.
 */
#include "debug/items/WordHuntDebugItem.h"

#include <algorithm>

#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "platform/text/Format.h"
#include "platform/text/Unicode.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/UIHelper.h"

namespace Tevo::Vaskor {
namespace {

// Asked for anew on each use and returned by reference, so that writes reach the controller's own
// state and not a copy.
WordHuntState& WordHunt() { return Hub::Hunts().WordHuntState(); }

}  // namespace

void WordHuntDebugItem::Describe(TypeBuilder<WordHuntDebugItem>& type) {
  type.Base<Component>();
  type.Field("_timeToNextWord", &WordHuntDebugItem::_timeToNextWord, UI::Required());
  type.Field("_streakText", &WordHuntDebugItem::_streakText, UI::Required());
  type.Field("_wordStatusText", &WordHuntDebugItem::_wordStatusText, UI::Required());
  type.Field("_currentWordText", &WordHuntDebugItem::_currentWordText, UI::Required());
  type.Operation("ResetCurrentStreak", &WordHuntDebugItem::ResetCurrentStreak);
  type.Operation("AddADayToCurrentStreak", &WordHuntDebugItem::AddADayToCurrentStreak);
  type.Operation("CollectALetter", &WordHuntDebugItem::CollectALetter);
  type.Operation("ResetCurrentWord", &WordHuntDebugItem::ResetCurrentWord);
}

void WordHuntDebugItem::HandleFrame() {
  _timeToNextWord->SetText("Time to next word: " +
                           UIHelper::FormatTime(static_cast<float>(WordHunt().TimeLeftToNextWord())));
}

void WordHuntDebugItem::ResetCurrentStreak() {
  WordHunt().CurrentStreak = 0;
  // Also does the saving and redrawing, so the streak has to be changed before this call.
  ResetCurrentWord();
}

void WordHuntDebugItem::AddADayToCurrentStreak() {
  ++WordHunt().CurrentStreak;
  ResetCurrentWord();
}

void WordHuntDebugItem::ResetCurrentWord() {
  WordHunt().CurrentLetterIndex = 0;
  SaveAndShow();
}

void WordHuntDebugItem::CollectALetter() {
  // A finished word has no letter left to collect, so nothing is changed or saved.
  if (WordHunt().HasCompletedWordHunt()) return;
  Hub::Hunts().WordHuntLetterPickedUp();
  SaveAndShow();
}

void WordHuntDebugItem::SaveAndShow() {
  GameStateManager::Instance().SaveProfileLocally(false);
  UpdateStatusText();
}

void WordHuntDebugItem::UpdateStatusText() {
  const WordHuntState& hunt = WordHunt();
  // Split by code points, since cutting UTF-8 by bytes could break a letter: "BLÅ" has four bytes
  // but three code points. Without a current word this is empty.
  const std::u32string word = ToUtf32(hunt.CurrentWord.value_or(""));
  // Keeps the index within the word, as substr throws when its start lies past the end.
  const std::size_t collected = std::min<std::size_t>(hunt.CurrentLetterIndex, word.size());
  _streakText->SetText(Format("Current Streak: {0} {1}", hunt.CurrentStreak, hunt.CurrentStreak == 1 ? "day" : "days"));
  _wordStatusText->SetText(Format("Current Word Progress: {0}/{1}", hunt.CurrentLetterIndex, word.size()));
  // The inner colour marks the collected letters. For "JUMP" with an index of 2, "JU" gets the
  // inner colour and "MP" the outer one.
  _currentWordText->SetText(Format("<color=#AFB4E7><color=#737CE0>{0}</color>{1}</color>",
                                   ToUtf8(word.substr(0, collected)), ToUtf8(word.substr(collected))));
}

}  // namespace Tevo::Vaskor
