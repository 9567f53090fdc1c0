#pragma once

#include <vector>

#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// Keeps exactly one of the active toggle buttons on and below its object switched on.
class RadioGroup : public Component {
 public:
  static void Describe(TypeBuilder<RadioGroup>& type);

  DesignerEvent<int> OnIndexChosen;

  /// Once. Unless silent, the start button reports itself as chosen, while the group is not yet initialised.
  void Initialize(bool silentInitialize, int activeStartIndex);
  bool IsInitialized() const { return _isInitialized; }
  /// As a tap on that button would. An index without a button does nothing.
  void Choose(int index);

 private:
  void HandleStart() override;
  void HandleButtonToggled(int index, bool isOn);

  bool _initializeOnAwake = false;
  bool _silentInitialize = false;
  int _activeStartIndex = 0;
  bool _isInitialized = false;
  std::vector<Handle<ToggleButton>> _toggleButtons;
};

}  // namespace Tevo::Components::UI
