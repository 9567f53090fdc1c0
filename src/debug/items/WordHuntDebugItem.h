/*
 * Declares a component that edits the word hunt through four operations, which lead to one shared
 * step for saving and redrawing, while the frame handler keeps the countdown current.
 */
#pragma once

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Shows and changes the word hunt's streak and letters.
class WordHuntDebugItem : public Component {
 public:
  static void Describe(TypeBuilder<WordHuntDebugItem>& type);

  void ResetCurrentStreak();
  void AddADayToCurrentStreak();
  void CollectALetter();
  void ResetCurrentWord();

 private:
  void HandleStart() override { UpdateStatusText(); }
  void HandleFrame() override;
  void SaveAndShow();
  void UpdateStatusText();

  Handle<Label> _timeToNextWord, _streakText, _wordStatusText, _currentWordText;
};

}  // namespace Tevo::Vaskor
