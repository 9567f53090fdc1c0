#pragma once

#include <string>

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// The badge that says how much something adds to the score multiplier: "+5".
class AddedMultiplierWidget : public Component {
 public:
  static void Describe(TypeBuilder<AddedMultiplierWidget>& type);

  /// A value that is too small hides it.
  void SetMultiplier(int value);
  void Hide();

 private:
  /// May be missing.
  Handle<SceneObject> _visualRoot;
  Handle<Label> _multiplierText;
  std::string _multiplierFormat = "+{0}";
  int _minValueForDisplay = 1;
};

}  // namespace Tevo::Vaskor
