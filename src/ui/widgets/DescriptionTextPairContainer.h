#pragma once

#include <string>

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

struct DescriptionTextPair {
  std::string MainText, SubText;
};

/// Two labels, of which the second shows only when it has a text.
class DescriptionTextPairContainer : public Component {
 public:
  static void Describe(TypeBuilder<DescriptionTextPairContainer>& type);
  void SetTexts(const DescriptionTextPair& texts);

 private:
  Handle<Label> _mainLabel;
  Handle<Label> _subLabel;
};

}  // namespace Tevo::Vaskor
