#pragma once

#include <string>
#include <vector>

#include "core/reflection/SerializableSystemType.h"
#include "platform/objects/Asset.h"

namespace Tevo::Components::JsonValidator {

struct ValidatedData {
  static void Describe(TypeBuilder<ValidatedData>& type);

  Components::Utilities::SerializableSystemType DataType;
  std::string DataAssetName;
};

/// Tells a tool which texts to validate, and as what.
class ValidatedDataContainer : public Asset {
 public:
  static void Describe(TypeBuilder<ValidatedDataContainer>& type);

  std::vector<ValidatedData> DataSources;
};

}  // namespace Tevo::Components::JsonValidator
