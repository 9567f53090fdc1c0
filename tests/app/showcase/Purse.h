#pragma once

#include "platform/objects/Component.h"
#include "platform/tween/Tween.h"
#include "platform/ui/fwd.h"

namespace Tevo::Showcase {

/// A number of coins that counts up when it grows.
class Purse : public Component {
 public:
  static void Describe(TypeBuilder<Purse>& type);

  void Add(int coins);

 protected:
  void HandleEnable() override { Show(_coins); }

 private:
  void Show(int coins);

  Handle<Label> _label;
  int _coins = 0;

  int _shown = 0;
  Tween _counting;
};

}  // namespace Tevo::Showcase
