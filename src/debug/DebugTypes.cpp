/*
 * Registers the types of the debug panels, and those of the screens with them, in a single call.
 * RegisterAll takes types alone, and RegisterDerived takes a type together with its base.
 */
#include "debug/DebugTypes.h"

#include "debug/adverts/AdDebugButtons.h"
#include "debug/adverts/AdManagerDebugItem.h"
#include "debug/items/ContentDebugItems.h"
#include "debug/items/DeviceDebugItems.h"
#include "debug/items/RunDebugItems.h"
#include "debug/items/SchedulerDebugItem.h"
#include "debug/items/TopRunDebugItem.h"
#include "debug/items/WordHuntDebugItem.h"
#include "debug/settings/DebugSettingsSlice.h"
#include "debug/settings/DebugSpawnSettingsSlice.h"
#include "debug/settings/GamedataReferenceDebugItem.h"
#include "debug/testers/CharacterTester.h"
#include "debug/testers/CharacterTesterControls.h"
#include "debug/testers/UITesters.h"
#include "platform/types/TypeBuilder.h"
#include "screens/ScreensTypes.h"

namespace Tevo {

void RegisterDebugTypes() {
  using namespace Vaskor;
  using Components::AssetCollections::AssetCollection;
  // Included here so that a caller gets the screens' types and the debug types from one call.
  RegisterScreensTypes();
  RegisterAll<Debugging::DebugSettingsSlice, DebugSpawnSettingsSlice, GamedataReferenceDebugItem>();

  RegisterAll<RunDebugItem, RunCountDebugItem, CurrentChunkLabel, RunDebugSystem, ContentDebugItem,
              AddCurrencyButton>();
  RegisterAll<DeviceRatingDebugItem, FpsOverlayDebugItem, BuildEnvironmentDebugItem, AnalyticsDebugItem>();
  RegisterAll<TopRunDebugItem, WordHuntDebugItem, SchedulerDebugItem>();

  // AdAdapterToggle stands in this list although it extends AdDebugToggle, because it has a
  // Describe of its own that adds _adapter.
  RegisterAll<AdManagerDebugItem, DeveloperEchoButton, AdDebugToggle, AdAdapterToggle>();
  // This button and the three types below declare no Describe of their own. Their bases describe
  // the fields they use.
  RegisterDerived<AdIdentifierButton, DeveloperEchoButton>();
  RegisterDerived<AdUserDataButton, DeveloperEchoButton>();
  RegisterDerived<InterstitialEnableToggle, AdDebugToggle>();
  RegisterDerived<PlainAdvertToggle, AdDebugToggle>();

  RegisterAll<UITester, UIViewTester, CharacterTester, CharacterTesterControls>();
  // The base is the AssetCollection for the element type, CharacterConfig here and HoverboardSet
  // in the next call.
  RegisterDerived<DummyCharacterConfigCollection, AssetCollection<CharacterConfig>>();
  RegisterDerived<DummyHoverboardSetCollection, AssetCollection<HoverboardSet>>();
}

}  // namespace Tevo
