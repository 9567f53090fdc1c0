/*
 * Puts a pane made from a template under the display root for each index that the radio group
 * reports. Initialize connects to the group and starts it, and from then on HandleIndexChosen
 * swaps the panes. With caching on, a pane is made at its first showing and then hidden and shown
 * again; otherwise each choice destroys the old pane and makes a new one.
 */
#include "ui/widgets/TabController.h"

#include "log/Log.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/RadioGroup.h"

namespace Tevo::Components::UI {

void TabController::Describe(TypeBuilder<TabController>& type) {
  type.Base<Component>();
  type.Field("_initializeOnAwake", &TabController::_initializeOnAwake);
  type.Field("_silentInitialize", &TabController::_silentInitialize);
  type.Field("_silentInitializeIndex", &TabController::_silentInitializeIndex);
  type.Field("_displayRoot", &TabController::_displayRoot, Required());
  type.Field("_chacheNonCurrentDisplays", &TabController::_chacheNonCurrentDisplays);
  type.Field("_tabDisplayTemplates", &TabController::_tabDisplayTemplates);
  type.Operation("Initialize", &TabController::Initialize);
}

void TabController::HandleWake() {
  if (_initializeOnAwake) Initialize();
}

void TabController::Initialize() {
  if (_isInitialized) return;
  RadioGroup* group = GetComponent<RadioGroup>();
  if (!group)
    return Log::UI.LogErrorFormat(
        this, "TabController was unable to fetch a RadioGroup. This is needed to switch between panes.");
  // Listening must begin before the group starts, since a start that is not silent raises its
  // first choice inside Initialize.
  group->OnIndexChosen.Add(this, &TabController::HandleIndexChosen);
  group->Initialize(_silentInitialize, _silentInitializeIndex);
  // A silent group reports nothing, so the first pane is asked for here.
  if (_silentInitialize) HandleIndexChosen(_silentInitializeIndex);
  _isInitialized = true;
}

void TabController::HandleIndexChosen(int index) {
  if (index < 0)
    return Log::UI.LogErrorFormat(
        this, "TabController was unable to instantiate a display for index less than 0, this should never happen.");
  // Both range checks come before the swap, so a bad index leaves the current pane on show.
  if (index >= std::ssize(_tabDisplayTemplates))
    return Log::UI.LogErrorFormat(
        this,
        "TabController was unable to instantiate a display or performs a navigation for index {0}, ensure that either "
        "has been set up as intended.",
        index);

  if (_currentDisplay && _chacheNonCurrentDisplays) _currentDisplay->SetActive(false);
  if (!_chacheNonCurrentDisplays) Destroy(_currentDisplay);
  // With caching off nothing is ever stored, so this finds no pane. With it on, choosing 0, 1 and
  // 0 makes two panes and shows the first again.
  _currentDisplay = _cache.ValueOr(index);
  if (!_currentDisplay && _tabDisplayTemplates[index]) {
    _currentDisplay = Instantiate(&*_tabDisplayTemplates[index], _displayRoot);
    // Drops the offset and scale that the template was saved with.
    _currentDisplay->SetLocalPosition({});
    _currentDisplay->SetRotation({});
    _currentDisplay->SetLocalScale({1, 1, 1});
    if (_chacheNonCurrentDisplays) _cache[index] = _currentDisplay;
  }
  // A cached pane was hidden when it was last left, so it has to be switched on again.
  if (_currentDisplay) _currentDisplay->SetActive(true);
}

}  // namespace Tevo::Components::UI
