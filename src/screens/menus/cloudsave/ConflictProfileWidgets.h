#pragma once

#include <cstdint>

#include "platform/maths/Color.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// One of two saves that are compared. The larger of two numbers gets another colour.
class BaseConflictProfileWidget : public Component {
 public:
  static void Describe(TypeBuilder<BaseConflictProfileWidget>& type);

  virtual void VisualizeProfile(const ProfileState& profile, const ProfileState& otherProfile) = 0;
  /// The banner of the save that has come further.
  void SetStreamer(bool show);

 protected:
  void ShowLastSaved(const ProfileState& profile);
  /// Gives whether it is the larger one.
  bool ShowNumber(Label& label, std::int64_t number, std::int64_t otherNumber) const;

 private:
  Handle<Label> _lastSavedTime;
  /// May be missing.
  Handle<SceneObject> _streamer;
  Color _betterColor{0, 1, 0, 1};
  Color _regularColor = Colors::White;
};

/// The multiplier and the high score.
class ConflictProfileWidget : public BaseConflictProfileWidget {
 public:
  static void Describe(TypeBuilder<ConflictProfileWidget>& type);

  void VisualizeProfile(const ProfileState& profile, const ProfileState& otherProfile) override;

 private:
  Handle<Label> _multiplierText, _highscoreText;
  Handle<SceneObject> _multiplierIsBetter, _highscoreIsBetter;
};

/// The device and eight numbers.
class ConflictProfileDetailedWidget : public BaseConflictProfileWidget {
 public:
  static void Describe(TypeBuilder<ConflictProfileDetailedWidget>& type);

  void VisualizeProfile(const ProfileState& profile, const ProfileState& otherProfile) override;

 private:
  Handle<Label> _device;
  Handle<Label> _multiplier, _highScore, _keys, _coins, _characters, _boards, _outfits, _boardUpgrades;
};

}  // namespace Tevo::Vaskor
