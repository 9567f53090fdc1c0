#pragma once

#include "art/city/City.h"
#include "platform/objects/Asset.h"

namespace Tevo::Art {

/// The colours and styles from which a city's models and its sky are made.
class CityPalette : public Asset, public City {
 public:
  static void Describe(TypeBuilder<CityPalette>& type);
};

}  // namespace Tevo::Art
