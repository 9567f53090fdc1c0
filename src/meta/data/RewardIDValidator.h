#pragma once

#include "json/schema/ValidationAttributes.h"

namespace Tevo::Vaskor::Meta::Data {

/// Says in a reward's schema what its id must be for each type of reward.
struct RewardIDValidator : Components::JsonValidator::JsonPropertyValidation {
  void AddConstraint(Components::JsonValidator::JsonSchema& objectSchema,
                     const Components::Json::JsonFieldInfo& field) const override;
};

}  // namespace Tevo::Vaskor::Meta::Data
