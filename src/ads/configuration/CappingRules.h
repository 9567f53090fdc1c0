#pragma once

#include "ads/configuration/ClientCappingConditionalList.h"
#include "core/fwd.h"

namespace Tevo::Vaskor {

/// Caps once the run has had as many revives for adverts as the game data allows.
class ReviveWithAdsConditional : public Components::Ads::Conditionals::ClientCappingConditional {
 public:
  static void Describe(TypeBuilder<ReviveWithAdsConditional>& type);

  bool IsPlacementCapped() const override;

 private:
  Handle<Common::IntVariable> _reviveWithAdsCount;
};

}  // namespace Tevo::Vaskor
