#pragma once

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Brings up the hub and the interface without the start-up, on made-up game data and the built-in texts.
class UITester : public Component {
 public:
  static void Describe(TypeBuilder<UITester>& type);

 private:
  void HandleStart() override;
  void HandleProfileReady();

  /// The offline controllers.
  bool _useDummyLayer = true;
  Handle<UI::ViewConfig> _startView;
};

/// Opens a view whenever the key 0 goes down.
class UIViewTester : public Component {
 public:
  static void Describe(TypeBuilder<UIViewTester>& type);

 private:
  void HandleStart() override { Owner()->KeepAcrossScenes(); }
  void HandleFrame() override;

  Handle<UI::ViewConfig> _view;
};

}  // namespace Tevo::Vaskor
