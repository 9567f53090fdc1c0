#include "platform/headless/InputScript.h"

#include <algorithm>

#include "platform/base/Errors.h"
#include "platform/console/Console.h"
#include "platform/input/Input.h"
#include "platform/loop/Application.h"
#include "platform/objects/SceneObject.h"
#include "platform/rendering/Screen.h"
#include "platform/text/Numbers.h"
#include "platform/text/Text.h"
#include "platform/types/Argument.h"

namespace Platform {

namespace {

constexpr int SwipeFrames = 5;

void Call(const std::string& path, const std::string& operation, const std::string& text) {
  const std::optional<double> number = TryParseNumber<double>(text);
  const bool flag = text == "true";
  const Argument argument = number ? Argument(*number) : flag || text == "false" ? Argument(flag) : Argument(text);
  SceneObject* object = FindObject(path);
  if (!object || !(CallOperation(*object, operation, argument) || object->Broadcast(operation, argument) > 0))
    Console::WriteError("The input script finds no operation '{0}' at '{1}'.", operation, path);
}

}  // namespace

/// Hands out the words of one line.
class InputScript::Line {
 public:
  explicit Line(std::string_view text) : _rest(Trim(text.substr(0, text.find('#')))) {}

  bool IsAtEnd() const { return _rest.empty(); }
  std::string Rest() { return std::string(std::exchange(_rest, {})); }

  std::string Word() {
    if (IsAtEnd()) throw FormatError("the line ends too early");
    const std::string_view word = _rest.substr(0, _rest.find_first_of(" \t"));
    _rest = Trim(_rest.substr(word.size()));
    return std::string(word);
  }

  template <class T>
  T Number() {
    const std::string word = Word();
    if (const std::optional<T> number = TryParseNumber<T>(word)) return *number;
    throw FormatError("'" + word + "' is no number");
  }

  /// In shares of the screen, from its bottom left.
  Vector2 Point() { return {Number<float>(), Number<float>()}; }

  bool Switch() {
    const std::string word = Word();
    if (word != "on" && word != "off") throw FormatError("'" + word + "' is neither on nor off");
    return word == "on";
  }

  Key KeyName() {
    const std::string word = Word();
    if (const std::optional<Key> key = ParseKey(word)) return *key;
    throw FormatError("there is no key '" + word + "'");
  }

 private:
  std::string_view _rest;
};

InputScript::InputScript(std::string_view text, std::string_view fileName, TakeScreenshot takeScreenshot)
    : _takeScreenshot(std::move(takeScreenshot)) {
  int number = 0;
  try {
    for (const auto& content : Split(text, '\n')) {
      ++number;
      if (Line line(content); !line.IsAtEnd()) Read(line);
    }
  } catch (const FormatError& error) {
    throw FormatError(Format("{0}:{1}: {2}.", fileName, number, error.what()));
  }
}

void InputScript::Read(Line& line) {
  const std::int64_t frame = line.Number<int>();
  const std::string command = line.Word();
  if (command == "key")
    _steps.emplace(frame, [key = line.KeyName()] { Input::Inject::KeyPress(key); });
  else if (command == "text")
    _steps.emplace(frame, [text = line.Rest()] { Input::Inject::Text(text); });
  else if (command == "focus")
    _steps.emplace(frame, [isOn = line.Switch()] { Application::Current().SetFocus(isOn); });
  else if (command == "pause")
    _steps.emplace(frame, [isOn = line.Switch()] { Application::Current().SetPaused(isOn); });
  else if (command == "quit")
    _steps.emplace(frame, [] { Application::Current().Quit(); });
  else if (command == "screenshot")
    _steps.emplace(frame, std::bind_front(_takeScreenshot, line.Word()));
  else if (command == "call")
    _steps.emplace(frame, [words = std::array{line.Word(), line.Word(), line.Rest()}] { std::apply(Call, words); });
  else
    ReadTouch(command, line, frame);
  if (!line.IsAtEnd()) throw FormatError("'" + line.Rest() + "' is too much");
}

void InputScript::ReadTouch(std::string_view command, Line& line, std::int64_t frame) {
  using namespace Input::Inject;
  const auto add = [this](std::int64_t at, void (*inject)(int, Vector2), int finger, Vector2 point) {
    _steps.emplace(at, [=] { inject(finger, point * Screen::Size()); });
  };
  if (command == "down" || command == "move" || command == "up") {
    const int finger = line.Number<int>();
    add(frame, command == "down" ? TouchDown : command == "move" ? TouchMove : TouchUp, finger, line.Point());
  } else if (command == "tap") {
    const Vector2 point = line.Point();
    add(frame, TouchDown, 0, point);
    add(frame + 1, TouchUp, 0, point);
  } else if (command == "swipe") {
    const Vector2 from = line.Point();
    const Vector2 to = line.Point();
    add(frame, TouchDown, 0, from);
    for (int step = 1; step <= SwipeFrames; ++step)
      add(frame + step, TouchMove, 0, glm::mix(from, to, static_cast<float>(step) / SwipeFrames));
    add(frame + SwipeFrames + 1, TouchUp, 0, to);
  } else {
    throw FormatError(Format("there is no command '{0}'", command));
  }
}

void InputScript::Play(std::int64_t frame) const {
  const auto [first, last] = _steps.equal_range(frame);
  std::for_each(first, last, [](const auto& step) { step.second(); });
}

}  // namespace Platform
