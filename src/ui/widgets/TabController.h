#pragma once

#include <vector>

#include "platform/base/Dictionary.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// Shows a pane for the chosen button of the radio group on its object.
class TabController : public Component {
 public:
  static void Describe(TypeBuilder<TabController>& type);
  void Initialize();

 private:
  void HandleWake() override;
  void HandleIndexChosen(int index);

  bool _initializeOnAwake = false;
  bool _silentInitialize = false;
  int _silentInitializeIndex = 0;
  Handle<SceneObject> _displayRoot;
  /// Panes are hidden and used again, not destroyed.
  bool _chacheNonCurrentDisplays = false;
  /// One for each button; a missing one shows nothing.
  std::vector<Handle<SceneObject>> _tabDisplayTemplates;

  bool _isInitialized = false;
  Dictionary<int, Handle<SceneObject>> _cache;
  Handle<SceneObject> _currentDisplay;
};

}  // namespace Tevo::Components::UI
