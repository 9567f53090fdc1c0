/*
 * Registers the three slices of the home screen with the type system, so that one call covers them
 * all.
 */
#include "screens/menus/home/HomeTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/menus/home/MainMenuSlice.h"
#include "screens/menus/home/TopMenuBarSlice.h"
#include "screens/menus/home/TopMenuBarTipSlice.h"

namespace Tevo::Vaskor {

void RegisterHomeTypes() { RegisterAll<MainMenuSlice, TopMenuBarSlice, TopMenuBarTipSlice>(); }

}  // namespace Tevo::Vaskor
