#pragma once

#include <string>

#include "platform/objects/Component.h"
#include "startup/fwd.h"
#include "ui/lists/ScrollingSelectorElement.h"

// Three ways to enter an age. None of them suggests one.
namespace Tevo::Vaskor {

/// An age with its label, and a button that works once there is one.
class AgeInput : public Component {
 public:
  static void Describe(TypeBuilder<AgeInput>& type);

  /// 0 while none is chosen.
  int Age() const { return _age; }

 protected:
  void HandleStart() override;
  void Show(int age, const std::string& text);

 private:
  Handle<Label> _ageText;
  Handle<UI::TevoButton> _confirmButton;
  int _age = 0;
};

class AgeSelectionSlider : public AgeInput {
 public:
  /// Stands for any higher age too.
  static constexpr int MaxAge = 65;

  static void Describe(TypeBuilder<AgeSelectionSlider>& type);

  void UpdateSelection(float value);

 private:
  void HandleStart() override;

  Handle<Slider> _slider;
};

/// Takes digits from a keypad.
class AgeSelectionPanel : public AgeInput {
 public:
  static constexpr std::size_t MaxCharacters = 2;
  static constexpr const char* NoAgeText = "__";

  static void Describe(TypeBuilder<AgeSelectionPanel>& type);

  /// A leading zero and a third digit are ignored.
  void AddNumber(const std::string& digit);
  /// Clears all digits.
  void RemoveNumber() { Enter(""); }

 private:
  void Enter(std::string digits);

  std::string _currentAge;
};

/// An entry of a wheel of months or years.
class AgeScrollEntry : public UI::ScrollingSelectorElement {
 public:
  static void Describe(TypeBuilder<AgeScrollEntry>& type);

  /// From 1.
  void ShowMonth(int month);
  void ShowYear(int year);
  void ShowBlank();

 private:
  Handle<Label> _text;
  std::string _blankText = "----";
};

}  // namespace Tevo::Vaskor
