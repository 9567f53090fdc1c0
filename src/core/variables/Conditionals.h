#pragma once

#include <vector>

#include "core/variables/Variables.h"
#include "platform/objects/Component.h"

namespace Tevo::Common {

/// Raises one of two designer events, by what a variable holds at that moment.
class BoolConditionalExpression : public Component {
 public:
  static void Describe(TypeBuilder<BoolConditionalExpression>& type);

  void Evaluate();

 private:
  Handle<BoolVariable> _variable;
  DesignerEvent<> _onTrue;
  DesignerEvent<> _onFalse;
};

/// Raises, in order, the action of each trigger whose variable holds its value or is missing.
class ConditionalTrigger : public Component {
 public:
  struct Trigger {
    static void Describe(TypeBuilder<Trigger>& type);

    Handle<BoolVariable> Variable;
    bool Value = false;
    DesignerEvent<> Action;
  };

  static void Describe(TypeBuilder<ConditionalTrigger>& type);

  void Execute();

 private:
  std::vector<Trigger> _triggers;
};

}  // namespace Tevo::Common
