#pragma once

#include "platform/objects/Component.h"
#include "platform/tasks/Task.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Shows the state of the tournament, and lets a tester end its week.
class TopRunDebugItem : public Component {
 public:
  static void Describe(TypeBuilder<TopRunDebugItem>& type);

  void RefreshTopRun() { Start(this, Refetch(false)); }
  /// For everybody in the player's country.
  void EndTopRun() { Start(this, Refetch(true)); }
  void FakeGetResult();

 private:
  void HandleStart() override { UpdateTopRunStatusText(); }
  void HandleFrame() override;
  Task<> Refetch(bool endsWeek);
  void UpdateTopRunStatusText();

  Handle<Label> _countryText, _timeStatus, _currentStatus, _lastStatus;
  Handle<SceneObject> _noActiveTopRunObjects, _notInTopRunObjects, _topRunStatusObjects;
  Handle<Common::EventChannelBool> _updateThinkingOverlayEvent;
  Handle<UI::ViewConfig> _getResultSlice;
};

}  // namespace Tevo::Vaskor
