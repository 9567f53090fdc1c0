#pragma once

#include "platform/maths/Color.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Components::Ads::Utility {

/// What fills the screen during a simulated advert. EditorAd keeps the time.
class AdvertScreen : public Component {
 public:
  static void Describe(TypeBuilder<AdvertScreen>& type);

  virtual void Begin(const std::string& /*name*/, const Color& /*background*/) {}
  virtual void ShowTimeLeft(float seconds, float duration) = 0;
  /// From now on the button can close it.
  virtual void ShowEnd(bool hasFailed) = 0;
  virtual bool IsCloseWanted() const = 0;

 protected:
  void ShowCloseButton();
  bool IsClosePressed() const { return _isClosePressed; }

 private:
  Handle<UI::TevoButton> _closeButton;
  bool _isClosePressed = false;
};

/// For testers, who may close it at any time with Control or Escape. `AdManagerDebugHandler` chooses it.
class AdvertOverlay final : public AdvertScreen {
 public:
  static void Describe(TypeBuilder<AdvertOverlay>& type);

  void Begin(const std::string& name, const Color& background) override;
  void ShowTimeLeft(float seconds, float duration) override;
  void ShowEnd(bool hasFailed) override;
  bool IsCloseWanted() const override;

 private:
  Handle<Graphic> _panel;
  Handle<Label> _title;
  Handle<Label> _countdown;

  std::string _name;
};

/// For players: a short film about something that this world sells, another one each time. It cannot be closed before
/// it is over.
class AdvertFilm final : public AdvertScreen {
 public:
  static constexpr const char* ShownCountKey = "simulated_adverts_shown";
  static void Describe(TypeBuilder<AdvertFilm>& type);

  void Begin(const std::string& name, const Color& background) override;
  void ShowTimeLeft(float seconds, float duration) override;
  void ShowEnd(bool hasFailed) override;
  bool IsCloseWanted() const override;

 private:
  std::vector<Handle<SceneObject>> _films;
  Handle<SceneObject> _stage;
  Handle<UI::ProgressBar> _timer;
  Handle<Label> _secondsLeft;
  /// Says that there is no reward.
  Handle<SceneObject> _failure;

  bool _isOver = false;
};

}  // namespace Tevo::Components::Ads::Utility
