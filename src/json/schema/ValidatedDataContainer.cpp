/*
 * Describes a list of data sources, each pairing a type with the name of a data asset, on top of
 * the fields inherited from Asset.
 */
#include "json/schema/ValidatedDataContainer.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::JsonValidator {

void ValidatedData::Describe(TypeBuilder<ValidatedData>& type) {
  type.Field("DataType", &ValidatedData::DataType);
  type.Field("DataAssetName", &ValidatedData::DataAssetName);
}

void ValidatedDataContainer::Describe(TypeBuilder<ValidatedDataContainer>& type) {
  type.Base<Asset>();
  type.Field("DataSources", &ValidatedDataContainer::DataSources);
}

}  // namespace Tevo::Components::JsonValidator
