/*
 * Counts overlapping waits and keeps a layer active while the count is above zero and the overlay
 * is not lifted. HoldOver raises true on the channel, and false when the last copy of its result
 * goes; HandleUpdate turns these into _retainCount. The static calls reach the instance through
 * the RegisteredOverlay module, which HandleWake fills.
 */
#include "ui/panels/ThinkingOverlay.h"

#include "core/channels/EventChannel.h"
#include "log/Log.h"
#include "platform/base/ScopeExit.h"
#include "platform/loop/Module.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

namespace {

struct RegisteredOverlay : Module {
  Handle<ThinkingOverlay> Instance;
};

}  // namespace

void ThinkingOverlay::Describe(TypeBuilder<ThinkingOverlay>& type) {
  type.Base<Component>();
  type.Field("_mainLayer", &ThinkingOverlay::_mainLayer, UI::Required());
  type.Field("_closeLayer", &ThinkingOverlay::_closeLayer);
  type.Field("_updateChannel", &ThinkingOverlay::_updateChannel, UI::Required());
}

ThinkingOverlay::Hold ThinkingOverlay::HoldOver(Handle<Common::EventChannelBool> updateChannel) {
  updateChannel->Raise(true);
  const auto letGo = [updateChannel] {
    if (updateChannel) updateChannel->Raise(false);
  };
  return std::make_shared<ScopeExit<decltype(letGo)>>(letGo);
}

bool ThinkingOverlay::IsShowing() {
  const Handle<ThinkingOverlay> overlay = ModuleOf<RegisteredOverlay>().Instance;
  return overlay && overlay->IsCovering();
}

void ThinkingOverlay::SetLifted(bool isLifted) {
  const Handle<ThinkingOverlay> overlay = ModuleOf<RegisteredOverlay>().Instance;
  if (!overlay) return;
  overlay->_isLifted = isLifted;
  overlay->_mainLayer->SetActive(overlay->IsCovering());
}

void ThinkingOverlay::HandleWake() {
  Handle<ThinkingOverlay>& registered = ModuleOf<RegisteredOverlay>().Instance;
  // A second instance stays unregistered and does not listen, so the count is kept in one place.
  if (registered)
    return Log::UI.LogErrorFormat(
        this, "There seems to be 2 instances of the ThinkingOverlay in the scene. There should only be one.");
  registered = this;
  _updateChannel->AddListener(this, &ThinkingOverlay::HandleUpdate);
}

void ThinkingOverlay::HandleUpdate(bool holds) {
  // Keeps the count from going below zero, which would swallow the next wait.
  if (!holds && _retainCount == 0)
    return Log::UI.LogErrorFormat(this, "Trying to hide the thinking overlay when it's already hidden.");
  _retainCount += holds ? 1 : -1;
  // Two overlapping holds count 1, 2, 1, 0, and the layer goes off at the last step. While lifted
  // it stays off, but the count goes on.
  _mainLayer->SetActive(IsCovering());
  if (_retainCount == 0 && _closeLayer) _closeLayer->SetActive(false);
}

}  // namespace Tevo::Vaskor
