#pragma once

#include "platform/objects/Component.h"
#include "statemachines/visual/StateBehaviour.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// What a button is bound to that leads to another view.
class INavigation {
 public:
  virtual ~INavigation() = default;
  virtual void ExecuteNavigation() = 0;
};

/// Opens a view, or goes back.
class Navigation : public Component, public INavigation {
 public:
  static void Describe(TypeBuilder<Navigation>& type);
  void ExecuteNavigation() override;
  bool HasDestination() const { return _goBack || _navigationTarget; }

 private:
  Handle<ViewConfig> _navigationTarget;
  bool _goBack = false;
};

}  // namespace Tevo::Components::UI

// Behaviours for the states of a schematic, which act when their state is entered.
namespace Tevo::Common {

class UINavigationBehaviour : public Components::VisualStateMachine::Instance::StateBehaviour {
 public:
  static void Describe(TypeBuilder<UINavigationBehaviour>& type);
  void StateEntry() override;

 private:
  Handle<UI::ViewConfig> _viewConfig;
};

class UINavigationGoBackBehaviour : public Components::VisualStateMachine::Instance::StateBehaviour {
 public:
  void StateEntry() override;
};

/// Makes a copy of a template, without a parent, and leaves it there.
class TemplateInstantiationBehaviour : public Components::VisualStateMachine::Instance::StateBehaviour {
 public:
  static void Describe(TypeBuilder<TemplateInstantiationBehaviour>& type);
  void StateEntry() override;

 private:
  Handle<SceneObject> _template;
};

}  // namespace Tevo::Common
