/*
 * Registers the start-up items of two runners: the asynchronous ones first, then those stepped by
 * the frame, which come from GameItems.h.
 */
#include "app/items/ItemTypes.h"

#include "app/items/AdManagerBootstrapItemAsync.h"
#include "app/items/RunSystemsBootstrapItemAsync.h"
#include "app/stepped/GameItems.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {

void RegisterItemTypes() {
  using namespace Vaskor;
  RegisterAll<AdManagerBootstrapItemAsync, RunSystemsBootstrapItemAsync>();
  RegisterAll<CheckOnlineBootstrapItem, CheckRegionBootstrapItem, QuarnBootstrapItem, MetaBootstrapItem,
              PlayerProfileBootstrapItem, AgeGateBootstrapItem, AdManagerBootstrapItem, RunSystemsBootstrapItem>();
  // Here the second type is the base; the asynchronous items name theirs in Describe instead.
  RegisterDerived<AuthenticationBootstrapItem, VaskorBootstrapItem>();
  RegisterDerived<AnalyticsSdkBootstrapItem, ConfiguredBootstrapItem>();
  RegisterDerived<AssetBundleSystemBootstrapItem, ConfiguredBootstrapItem>();
  RegisterDerived<LocalizationBootstrapItem, ConfiguredBootstrapItem>();
  RegisterDerived<SocialBootstrapItem, ConfiguredBootstrapItem>();
}

}  // namespace Tevo
