#pragma once

#include "platform/tasks/Task.h"
#include "platform/ui/graphics/Image.h"
#include "ui/fwd.h"
#include "ui/widgets/TevoButton.h"

namespace Tevo::Common {
class EventChannelString;
}

namespace Tevo::Vaskor {

/// Shows a text. A tap copies it, and posts it to the developers if the settings have an address for that.
class DeveloperEchoButton : public UI::TevoButton {
 public:
  static void Describe(TypeBuilder<DeveloperEchoButton>& type);

  void Clicked() override;

 protected:
  /// `subject` names the text in the notices.
  explicit DeveloperEchoButton(const char* subject) : _subject(subject) {}
  void Show(const std::string& caption, const std::string& text);

 private:
  Task<> DeveloperEchoRequest(std::string address);

  Handle<Label> _label;
  Handle<Common::EventChannelString> _showDropdownEvent;

  const char* _subject;
  std::string _text;
};

class AdIdentifierButton : public DeveloperEchoButton {
 public:
  AdIdentifierButton() : DeveloperEchoButton("Advertising ID") {}

 private:
  void HandleStart() override;
  void ShowId(const std::string& id) { Show("GAID/IDFA: ", id); }
};

class AdUserDataButton : public DeveloperEchoButton {
 public:
  AdUserDataButton() : DeveloperEchoButton("Ad user data") {}

 private:
  void HandleStart() override;
};

/// A button that flips one of the testers' switches for adverts, and shows it by one of two sprites.
class AdDebugToggle : public UI::TevoButton {
 public:
  static void Describe(TypeBuilder<AdDebugToggle>& type);

  virtual bool IsToggleActive() const = 0;
  virtual void SetIsToggleActive(bool isActive) = 0;
  void Clicked() override;

 protected:
  void HandleStart() override { Refresh(); }
  void Refresh();

 private:
  Handle<Image> _toggleImage;
  Handle<Sprite> _enableSprite, _disableSprite;
};

/// Forces one network from the next start on. Switching it on switches the others off.
class AdAdapterToggle : public AdDebugToggle {
 public:
  static void Describe(TypeBuilder<AdAdapterToggle>& type);

  bool IsToggleActive() const override;
  void SetIsToggleActive(bool isActive) override;

 private:
  void HandleStart() override;

  /// The network's `UserParamKey`.
  std::string _adapter = "mediation";
};

class InterstitialEnableToggle : public AdDebugToggle {
 public:
  bool IsToggleActive() const override;
  void SetIsToggleActive(bool isActive) override;
};

class PlainAdvertToggle : public AdDebugToggle {
 public:
  bool IsToggleActive() const override;
  void SetIsToggleActive(bool isActive) override;
};

}  // namespace Tevo::Vaskor
