#include "events/invokers/UIEventInvoker.h"

#include "core/scene/SceneObjectUtil.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Events {

void UIEventInvoker::Describe(TypeBuilder<UIEventInvoker>& type) {
  type.Base<EventInvoker>();
  type.Field("_OnPointerUp", &UIEventInvoker::_OnPointerUp);
  type.Field("_OnPointerDown", &UIEventInvoker::_OnPointerDown);
}

void UIEventInvoker::AddListenerForTriggerType(PointerRelay& relay, PointerEventKind kind,
                                               const Action<PointerEvent>& callback) {
  relay.AddEntry(kind).Callback.Add(callback);
}

void UIEventInvoker::SubclassInitialize() {
  auto* relay = Utilities::SceneObjectUtil::GetOrAddComponent<PointerRelay>(Owner(), /*willForceHideInInspector=*/true);
  if (!relay) ThrowMissing(typeid(PointerRelay));
  AddListenerForTriggerType(*relay, PointerEventKind::Up, {this, &UIEventInvoker::OnPointerUp});
  AddListenerForTriggerType(*relay, PointerEventKind::Down, {this, &UIEventInvoker::OnPointerDown});
}

}  // namespace Tevo::Components::Events
