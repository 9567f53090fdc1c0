/*
 * Reads the command line with the help of one table, in which each option has its name, its help
 * text and a function that stores its value. Parse hands the arguments one by one to Take, which
 * splits off the value, finds the row and calls its function; Help prints the same rows. The
 * functions throw only the end of a sentence, and Take puts the option's name in front.
 */
#include "platform/headless/LaunchOptions.h"

#include <algorithm>

#include "platform/base/Errors.h"
#include "platform/text/Format.h"
#include "platform/text/Numbers.h"

namespace Platform {

namespace {

using Value = std::string_view;

// A row added to the table is both parsed and listed by --help. Its function can count on a value
// that is not empty, or on an empty one for a switch.
struct Option {
  std::string_view Name;
  std::string_view ValueName;  // Empty for a switch.
  std::string_view Meaning;
  void (*Take)(LaunchOptions& options, Value value);
};

// The limits themselves are allowed, and their type decides what is parsed: 1 and 64 ask for an
// int, while the seed names a 64-bit type.
template <class T>
T Number(Value value, T least, T most) {
  const std::optional<T> number = TryParseNumber<T>(value);
  if (!number || *number < least || *number > most)
    throw ArgumentError(Format("takes a whole number from {0} to {1}", least, most));
  return *number;
}

// Cuts 540x960 at the first x into 540 and 960. HasSize tells a size that was asked for from a
// default with the same numbers.
void TakeSize(LaunchOptions& options, Value value) {
  const std::size_t times = value.find('x');
  if (times == Value::npos) throw ArgumentError("takes a size such as 540x960");
  options.Width = Number(value.substr(0, times), 16, 8192);
  options.Height = Number(value.substr(times + 1), 16, 8192);
  options.HasSize = true;
}

void TakeNow(LaunchOptions& options, Value value) {
  std::optional<DateTime> now = DateTime::TryParseExact(value, "yyyy-MM-dd'T'HH:mm");
  // A day without a time means its noon: 2027-03-20 becomes 12:00 on that day. Either form counts
  // as UTC.
  if (const std::optional<DateTime> day = DateTime::TryParseExact(value, "yyyy-MM-dd")) now = day->AddHours(12);
  if (!now) throw ArgumentError("takes a time such as 2027-03-20 or 2027-03-20T23:59");
  options.UtcNow = now->WithKind(DateTimeKind::Utc);
}

// clang-format off
constexpr Option Options[] = {
    {"--scene", "NAME", "the scene to begin with", [](LaunchOptions& to, Value value) { to.Scene = value; }},
    {"--seed", "S", "the seed of all chance", [](LaunchOptions& to, Value value) { to.Seed = Number<std::int64_t>(value, 0, INT64_MAX); }},
    {"--size", "WxH", "the screen in pixels (540x960)", TakeSize},
    {"--data", "DIR", "where saves and preferences are kept", [](LaunchOptions& to, Value value) { to.DataFolder = value; }},
    {"--settings", "DIR", "texts that replace the built-in settings", [](LaunchOptions& to, Value value) { to.SettingsFolder = value; }},
    {"--locale", "NAME", "the device's language, such as pt_BR (headless: en_US)", [](LaunchOptions& to, Value value) { to.Locale = value; }},
    {"--workers", "N", "worker threads (2)", [](LaunchOptions& to, Value value) { to.Workers = Number(value, 1, 64); }},
    {"--input", "FILE", "a script of touches and keys; see docs/headless.md", [](LaunchOptions& to, Value value) { to.InputFile = value; }},
    {"--verbose", "", "print what only developers want to know", [](LaunchOptions& to, Value) { to.IsVerbose = true; }},
    {"--headless", "", "no window: step the frames, then print a hash of the state", [](LaunchOptions& to, Value) { to.IsHeadless = true; }},
    {"--frames", "N", "headless: how many frames (600)", [](LaunchOptions& to, Value value) { to.Frames = Number(value, 1, INT32_MAX); }},
    {"--fps", "N", "headless: frames in a second of the game (60)", [](LaunchOptions& to, Value value) { to.FramesPerSecond = Number(value, 1, 1000); }},
    {"--now", "DATE", "headless: the first frame's day (at noon) or time, in UTC (2027-01-04T12:00)", TakeNow},
    {"--no-pixels", "", "headless: draw only the screenshots, which is much faster", [](LaunchOptions& to, Value) { to.DrawsPixels = false; }},
    {"--screenshot", "DIR", "headless: store the last frame, and the script's screenshots", [](LaunchOptions& to, Value value) { to.ScreenshotFolder = value; }},
    {"--screenshot-every", "N", "headless: also every Nth frame, and a contact sheet", [](LaunchOptions& to, Value value) { to.ScreenshotEvery = Number(value, 1, INT32_MAX); }},
    {"--sound", "FILE", "headless: store what would be heard as a WAV file, and a list of its sounds", [](LaunchOptions& to, Value value) { to.SoundFile = value; }},
    {"--help", "", "this list", [](LaunchOptions& to, Value) { to.WantsHelp = true; }},
};
// clang-format on

void Take(LaunchOptions& options, std::string_view argument) {
  // The first = ends the name, so a value may hold more of them: --scene=a=b asks for the scene
  // a=b.
  const std::string_view name = argument.substr(0, argument.find('='));
  // Without a = the name is the whole argument, and a start one past its end would make substr
  // throw. The minimum gives an empty value instead.
  const Value value = argument.substr(std::min(argument.size(), name.size() + 1));
  const auto* option =
      std::find_if(std::begin(Options), std::end(Options), [&](auto& each) { return each.Name == name; });
  try {
    if (option == std::end(Options)) throw ArgumentError("is not known; --help lists those that are");
    // Fails for a switch with a value and for another option without one. --scene= counts as
    // having none, just like --scene.
    if (option->ValueName.empty() != value.empty())
      throw ArgumentError(value.empty() ? "needs a value" : "takes no value");
    option->Take(options, value);
  } catch (const ArgumentError& error) {
    // --fps=0 thus ends as: The option --fps takes a whole number from 1 to 1000.
    throw ArgumentError(Format("The option {0} {1}.", name, error.what()));
  }
}

}  // namespace

LaunchOptions LaunchOptions::Parse(std::span<const std::string> arguments) {
  LaunchOptions options;
  for (const std::string& argument : arguments) Take(options, argument);
  // Asked only after all arguments are taken, so the two options may come in either order. Of an
  // option given twice, the later value stands.
  if (options.ScreenshotEvery > 0 && options.ScreenshotFolder.empty())
    throw ArgumentError("The option --screenshot-every needs a folder: add --screenshot=DIR.");
  return options;
}

std::string LaunchOptions::Help() {
  std::string help;
  for (const Option& option : Options) {
    // The longest usage, --screenshot-every=N, has 20 characters and fits the column of 22. A
    // longer name would push its meaning out of line.
    const std::string usage = Format(option.ValueName.empty() ? "{0}" : "{0}={1}", option.Name, option.ValueName);
    help += Format("  {0,-22}{1}\n", usage, option.Meaning);
  }
  return help;
}

}  // namespace Platform
