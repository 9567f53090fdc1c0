/*
 * Registers the component and slice types of the cloud save screens with the type system, in one
 * call and grouped by purpose.
 */
#include "screens/menus/cloudsave/CloudSaveTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/menus/cloudsave/CloudSavePopupSlice.h"
#include "screens/menus/cloudsave/CloudSaveProviderWidget.h"
#include "screens/menus/cloudsave/ConflictProfileWidgets.h"
#include "screens/menus/cloudsave/ConflictResolveSlice.h"
#include "screens/menus/cloudsave/ConnectFacebookWidget.h"
#include "screens/menus/cloudsave/ConnectSocialProviderWidget.h"
#include "screens/menus/cloudsave/FacebookConnectSlice.h"

namespace Tevo::Vaskor {

void RegisterCloudSaveTypes() {
  RegisterAll<ConnectSocialProviderWidget, ConnectFacebookWidget, CloudSaveProviderWidget>();
  RegisterAll<CloudSavePopupSlice, FacebookConnectSlice>();
  // The base stands before the two widgets whose Describe names it as their Base. It is abstract,
  // but has required fields of its own to describe.
  RegisterAll<BaseConflictProfileWidget, ConflictProfileWidget, ConflictProfileDetailedWidget>();
  RegisterAll<ConflictResolveSlice, ConflictResolveDetailedSlice>();
}

}  // namespace Tevo::Vaskor
