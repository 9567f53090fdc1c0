#pragma once

#include <string>

#include "platform/events/Event.h"
#include "platform/objects/Component.h"
#include "platform/tween/Tween.h"
#include "platform/ui/pointers/PointerEvent.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

namespace RichTextExtensions {
/// A text that is no colour leaves the label as it is.
void TrySetHtmlColor(Label& label, std::string_view colorRGB);
}  // namespace RichTextExtensions

/// Sets a label's text and fixes its font size, so that a counting number does not change its size with every digit.
class RichTextAutoSizeHelper : public Component {
 public:
  /// When it sizes again: never, for every new text, or when the number of characters changes.
  enum class UpdateType { Disabled, TextChange, NumberChange };
  static void Describe(TypeBuilder<RichTextAutoSizeHelper>& type);

  void SetText(const std::string& text);
  void Resize();

 private:
  Handle<Label> _text;
  UpdateType _updateType = UpdateType::Disabled;
  /// The label's own, before it was first fixed; 0 until then.
  float _largestSize = 0;
};

/// Reports the id of the link that was tapped.
class RichTextClickLink : public Component, public IClickListener {
 public:
  static void Describe(TypeBuilder<RichTextClickLink>& type);

  Event<std::string> OnLinkClicked;
  void HandlePointerClick(const PointerEvent& event) override;

 private:
  /// That which shows the label, when none is set.
  Handle<Camera> _camera;
  /// The nearest above, when none is set.
  Handle<Label> _textComponent;
};

/// Gives the label on its object the text of another, once or in every frame.
class CopyTextWidget : public Component {
 public:
  static void Describe(TypeBuilder<CopyTextWidget>& type);
  void SyncTexts();

 private:
  void HandleStart() override;
  void HandleFrame() override;

  Handle<Label> _referenceText;
  bool _dynamic = false;
};

class FadingText : public Component {
 public:
  static void Describe(TypeBuilder<FadingText>& type);
  /// Shows it opaque, waits, and fades it out. The callback of a text that this one replaces never runs.
  void ShowText(const std::string& text, float fadeWait, float fadeTime, Action<> onFaded = {});

 private:
  Handle<Label> _label;
  Sequence _sequence;
};

}  // namespace Tevo::Components::UI
