#pragma once

#include "core/singletons/SingletonComponent.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// The root of the interface, made from the template "interface/UIRoot" when it is first asked for.
class UIManager : public Utilities::SingletonComponent<UIManager> {
 public:
  static void Describe(TypeBuilder<UIManager>& type);

  Handle<UI::NavigationManager> NavigationManager() const { return _navigationManager; }
  Handle<UI::InteractionBlocker> InteractionBlocker() const { return _interactionBlocker; }

  /// Opens the start view, unless silent.
  void StartUISystems(bool startSilent);
  void StartUISystemsWithView(Handle<ViewConfig> view);
  void StartUISystemsSilentWithView(Handle<ViewConfig> view) { _startView = view; }
  /// For binding to the end of the bundle system's start.
  void OnAbsInitialized() { StartUISystems(false); }

  void SetIsSavedInHierarchy(bool) override { SingletonComponent::SetIsSavedInHierarchy(true); }

 private:
  Handle<ViewConfig> _startView;
  Handle<UI::NavigationManager> _navigationManager;
  Handle<UI::InteractionBlocker> _interactionBlocker;
};

}  // namespace Tevo::Components::UI
