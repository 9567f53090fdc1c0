#pragma once

#include <optional>

#include "meta/data/RewardItemData.h"
#include "offers/fwd.h"
#include "platform/events/Action.h"
#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

class RewardItemWidget;

/// Something that gives a reward for one tap.
class FreeStuffEntry : public Component {
 public:
  static void Describe(TypeBuilder<FreeStuffEntry>& type);

  virtual void Initialize(Action<> completedCallback, const std::optional<Meta::Data::RewardItemData>& reward);
  void ButtonPressed();

 private:
  /// May be missing.
  Handle<RewardItemWidget> _rewardVisuals;
  bool _debug = false;

  Action<> _completedCallback;
};

/// A link, with the amount that opening it pays.
class FreeStuffSocialMediaEntry : public FreeStuffEntry {
 public:
  static void Describe(TypeBuilder<FreeStuffSocialMediaEntry>& type);

  void Initialize(Action<> completedCallback, const std::optional<Meta::Data::RewardItemData>& reward) override;

 private:
  Handle<PriceDisplay> _priceDisplay;
};

}  // namespace Tevo::Vaskor
