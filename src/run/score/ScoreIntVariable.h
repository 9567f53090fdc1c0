#pragma once

#include "core/variables/Variables.h"
#include "platform/tween/Tween.h"

namespace Tevo::Vaskor {

/// A number that the interface shows counting up. A fall is shown at once.
class ScoreIntVariable : public Common::IntVariable {
 public:
  static void Describe(TypeBuilder<ScoreIntVariable>& type);

  void SetValue(int value) override;

  int DisplayValue = 0;

 private:
  /// In seconds.
  float _countupTime = 2.5f;

  Tween _tweener;
};

}  // namespace Tevo::Vaskor
