/*
 * Turns a text of player commands into steps keyed by frame and plays them back. The constructor
 * reads the text once and files closures under the frame that `_frameOfLine` has reached; they run
 * only when PlayFrame takes the due ones from the front of the map. A step answers with an
 * obstacle or with nothing, and an obstacle holds back both the later steps and the script's own
 * frame count. Bad lines become FormatErrors, failed steps InvalidOperationErrors, both with file
 * and line.
 */
#include "platform/headless/InputScript.h"

#include <algorithm>

#include "platform/base/Errors.h"
#include "platform/input/Input.h"
#include "platform/loop/Application.h"
#include "platform/objects/SceneObject.h"
#include "platform/rendering/Screen.h"
#include "platform/text/Format.h"
#include "platform/text/Numbers.h"
#include "platform/text/Text.h"
#include "platform/types/Argument.h"

namespace Platform {

namespace {

constexpr int SwipeFrames = 5;

// The spelling decides the argument's type: 12 goes out as a number, true or false as a flag, and
// whatever else as text. Only when CallOperation returns false is the operation broadcast, and if
// that reaches nobody the step fails.
void Call(const std::string& path, const std::string& operation, const std::string& text) {
  const std::optional<double> number = TryParseNumber<double>(text);
  const bool flag = text == "true";
  const Argument argument = number ? Argument(*number) : flag || text == "false" ? Argument(flag) : Argument(text);
  SceneObject* object = FindObject(path);
  if (!object || !(CallOperation(*object, operation, argument) || object->Broadcast(operation, argument) > 0))
    throw KeyNotFoundError(Format("there is no operation '{0}' at '{1}'", operation, path));
}

}  // namespace

/// Hands out the words of one line.
class InputScript::Line {
 public:
  // A # cuts off the remainder even within the argument of `text` or `call`. A line that holds
  // only a comment is at its end at once and gets skipped.
  explicit Line(std::string_view text) : _rest(Trim(text.substr(0, text.find('#')))) {}

  bool IsAtEnd() const { return _rest.empty(); }
  bool StartsWithNumber() const { return !IsAtEnd() && IsAsciiDigit(_rest.front()); }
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

InputScript::InputScript(std::string_view text, std::string_view fileName, Services services)
    : _fileName(fileName), _services(std::move(services)) {
  try {
    for (const auto& content : Split(text, '\n')) {
      ++_lineNumber;
      if (Line line(content); !line.IsAtEnd()) Read(line);
    }
  } catch (const FormatError& error) {
    throw FormatError(Format("{0}:{1}: {2}.", fileName, _lineNumber, error.what()));
  }
}

void InputScript::Read(Line& line) {
  // A number sets the frame, otherwise the line follows its predecessor: `30 tap 0.5 0.5` presses
  // in frame 30 and lifts in 31, so an unnumbered line after it starts at 32. One such line is
  // enough to have the script played out beyond the frames asked for.
  if (line.StartsWithNumber())
    _frameOfLine = line.Number<int>();
  else
    _isPlayedToItsEnd = true;

  // A branch has to take all the words it knows, as leftovers are an error below. The braces in
  // `call` guarantee that its words are taken from left to right.
  const std::string command = line.Word();
  if (command == "key")
    Add([key = line.KeyName()] { Input::Inject::KeyPress(key); });
  else if (command == "text")
    Add([text = line.Rest()] { Input::Inject::Text(text); });
  else if (command == "focus")
    Add([isOn = line.Switch()] { Application::Current().SetFocus(isOn); });
  else if (command == "pause")
    Add([isOn = line.Switch()] { Application::Current().SetPaused(isOn); });
  else if (command == "quit")
    Add([] { Application::Current().Quit(); });
  else if (command == "screenshot")
    Add(std::bind_front(_services.TakeScreenshot, line.Word()));
  else if (command == "call")
    Add([words = std::array{line.Word(), line.Word(), line.Rest()}] { std::apply(Call, words); });
  else if (command == "audit")
    Add([this] { Audit(); });
  else if (command == "wait")
    _frameOfLine += line.Number<int>();
  else if (command == "press")
    AddAttempt(Attempts::Press(line.Word()), Attempts::FramesOfAPress);
  else if (command == "expect")
    AddAttempt(ReadExpectation(line));
  else if (command == "expect-no")
    AddAttempt(Attempts::SeeNo(line.Word()));
  else
    ReadTouch(command, line);
  if (!line.IsAtEnd()) throw FormatError("'" + line.Rest() + "' is too much");
}

Attempt InputScript::ReadExpectation(Line& line) {
  std::string name = line.Word();
  return line.IsAtEnd() ? Attempts::See(std::move(name)) : Attempts::Read(std::move(name), line.Rest());
}

void InputScript::ReadTouch(std::string_view command, Line& line) {
  using namespace Input::Inject;
  // The screen's size is asked for when the step is played, since the script may be read before
  // the size is set. At 540x960 the point 0.5 0.25 becomes 270, 240.
  const auto add = [this](void (*inject)(int, Vector2), int finger, Vector2 point) {
    Add([=] { inject(finger, point * Screen::Size()); });
  };
  if (command == "down" || command == "move" || command == "up") {
    const int finger = line.Number<int>();
    add(command == "down" ? TouchDown : command == "move" ? TouchMove : TouchUp, finger, line.Point());
  } else if (command == "tap") {
    const Vector2 point = line.Point();
    add(TouchDown, 0, point);
    add(TouchUp, 0, point);
  } else if (command == "swipe") {
    const Vector2 from = line.Point();
    const Vector2 to = line.Point();
    add(TouchDown, 0, from);
    // The moves stand at 0.2, 0.4, 0.6, 0.8 and 1 of the way. With down and up, a swipe fills
    // seven frames.
    for (int step = 1; step <= SwipeFrames; ++step)
      add(TouchMove, 0, glm::mix(from, to, static_cast<float>(step) / SwipeFrames));
    add(TouchUp, 0, to);
  } else {
    throw FormatError(Format("there is no command '{0}'", command));
  }
}

void InputScript::Add(std::function<void()> action) {
  _steps.emplace(_frameOfLine++, Step{_lineNumber, [action = std::move(action)]() -> Obstacle {
                                        action();
                                        return std::nullopt;
                                      }});
}

// With no frames of its own an attempt shares its frame with the next line, which stays behind it
// because a multimap keeps equal keys in order of insertion. Waiting makes the script's length
// unknown, hence the flag.
void InputScript::AddAttempt(Attempt attempt, int frames) {
  _steps.emplace(_frameOfLine, Step{_lineNumber, std::move(attempt)});
  _frameOfLine += frames;
  _isPlayedToItsEnd = true;
}

void InputScript::Audit() const {
  if (!_services.AuditScreen) throw InvalidOperationError("this program has no audit");
  if (const std::vector<std::string> findings = _services.AuditScreen(); !findings.empty())
    throw InvalidOperationError("the screen fails its audit:\n  " + Join("\n  ", findings));
}

// Takes due steps until one must wait. The early return leaves `_frame` as it is, so that step is
// tried again at the next call and later ones keep their distance.
void InputScript::PlayFrame() {
  while (!_steps.empty() && _steps.begin()->first <= _frame) {
    if (!Take(_steps.begin()->second)) return;
    _steps.erase(_steps.begin());
  }
  ++_frame;
}

bool InputScript::Take(Step& step) {
  try {
    const Obstacle obstacle = step.Try();
    // The first MostFrames obstacles of a step are waited out; the next one becomes the error.
    if (obstacle && ++step.FramesWaited > Attempts::MostFrames) throw InvalidOperationError(*obstacle);
    return !obstacle;
  } catch (const std::exception& error) {
    // Has to be built before the steps are cleared, since `step` refers into the map. The empty
    // map then makes MustGoOn false.
    const std::string message = Format("{0}:{1}: {2}.", _fileName, step.LineNumber, error.what());
    _steps.clear();
    throw InvalidOperationError(message);
  }
}

}  // namespace Platform
