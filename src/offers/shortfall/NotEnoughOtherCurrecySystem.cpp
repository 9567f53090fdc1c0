/*
 * Opens the offer for a missing currency, both in menus and during a run. Show builds the payload
 * and its context, pauses a run that is in progress, and then navigates at once or through the
 * queue. Unlike the offer for coins and keys, the payload carries no amount.
 */
#include "offers/shortfall/NotEnoughOtherCurrecySystem.h"

#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor {

void NotEnoughOtherCurrecySystem::Describe(TypeBuilder<NotEnoughOtherCurrecySystem>& type) {
  type.Base<SystemAsset>();
  type.Field("_notEnoughOtherCurrencyView", &NotEnoughOtherCurrecySystem::_notEnoughOtherCurrencyView, UI::Required());
  type.Field("_pauseEvent", &NotEnoughOtherCurrecySystem::_pauseEvent, UI::Required());
  type.Field("_isInPlayVariable", &NotEnoughOtherCurrecySystem::_isInPlayVariable, UI::Required());
}

void NotEnoughOtherCurrecySystem::Show(CurrencyType currencyType, Action<bool> callback, bool queueNavigation) {
  const auto payload = std::make_shared<NotEnoughOtherCurrencyStateInfo>();
  payload->CurrencyType = currencyType;
  payload->Callback = std::move(callback);
  const auto context = std::make_shared<UI::NavigationContext>(_notEnoughOtherCurrencyView);
  context->Set(payload);

  const bool isInRun = _isInPlayVariable->Value();
  // Raised before the offer is queued, so that the pause view can come first and the offer after
  // it. During a run the offer is queued even if queueNavigation is false.
  if (isInRun) _pauseEvent->Raise();
  // The pause opens its own view, and a second navigation in that frame would be refused.
  const auto navigation = UI::UIManager::Instance()->NavigationManager();
  if (queueNavigation || isInRun)
    navigation->QueueNavigation(context);
  else
    navigation->NavigateTo(context);
}

}  // namespace Tevo::Vaskor
