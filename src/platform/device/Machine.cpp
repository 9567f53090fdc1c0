/*
 * Builds a DeviceFacts from the system's text files below the root folder, the locale and the
 * graphics card. Read fetches a trimmed file, Lookup picks one value out of it and NumberIn parses
 * the number at its start. Whatever is missing travels up as nullopt until a caller chooses the
 * fallback. Nothing is cached, so each call reads the files again.
 */
#include "platform/device/Machine.h"

#include <thread>

#include "platform/maths/Scalar.h"
#include "platform/rendering/Graphics.h"
#include "platform/storage/Files.h"
#include "platform/storage/Path.h"
#include "platform/text/DeviceLocale.h"
#include "platform/text/Numbers.h"
#include "platform/text/Text.h"

namespace Platform {
namespace {

constexpr const char* Unknown = "Unknown";

// Parses up to the first space, so "2048 kB" gives 2048. Without a space, find returns npos and
// substr keeps the whole text.
template <class T>
std::optional<T> NumberIn(const std::optional<std::string>& text) {
  return text ? TryParseNumber<T>(text->substr(0, text->find(' '))) : std::nullopt;
}

/// "DK" of "da-DK".
std::string RegionOfLocale() {
  // Takes the first two-character part that begins with a capital: "zh-Hant-TW" gives "TW", since
  // "zh" is lower-case and "Hant" too long.
  for (const std::string& part : SplitAtAny(DeviceLocale::Identifier().value_or(""), "-_"))
    if (part.size() == 2 && IsUpper(part[0])) return part;
  return {};
}

}  // namespace

DeviceFacts Machine::Facts() const {
  DeviceFacts facts;
  facts.Model = Read("sys/class/dmi/id/product_name").value_or(Unknown);
  facts.Name = Read("proc/sys/kernel/hostname").value_or(Unknown);
  facts.System = Lookup("etc/os-release", "PRETTY_NAME").value_or(Unknown);
  facts.Region = RegionOfLocale();
  facts.ProcessorName = Lookup("proc/cpuinfo", "model name").value_or(Unknown);
  // The library returns 0 when it cannot tell, hence the floor of 1.
  facts.ProcessorCount = static_cast<int>(std::max(1u, std::thread::hardware_concurrency()));
  facts.ProcessorMegahertz = ProcessorMegahertz();
  facts.TotalMemoryBytes = MemoryBytes("MemTotal").value_or(0);
  facts.FreeMemoryBytes = FreeMemoryBytes().value_or(0);
  // Has to follow TotalMemoryBytes, from which the graphics memory may be derived.
  AddGraphics(facts);
  return facts;
}

std::optional<std::string> Machine::Read(std::string_view file) const {
  const std::string text(Trim(Files::TryReadText(Path::Join(_root, file)).Content));
  return text.empty() ? std::nullopt : std::optional(text);
}

std::optional<std::string> Machine::Lookup(std::string_view file, std::string_view key) const {
  const std::vector<std::string> lines = Split(Read(file).value_or(""), '\n');
  for (const std::string_view line : lines) {
    // Only the first separator splits the line, so a value may hold others. Both sides are
    // trimmed, as cpuinfo pads its keys with tabs and os-release puts quotes around values.
    const std::size_t separator = line.find_first_of(":=");
    if (separator != line.npos && Trim(line.substr(0, separator)) == key)
      return std::string(Trim(line.substr(separator + 1), " \t\""));
  }
  return std::nullopt;
}

// The kernel's kB are units of 1024 bytes: "2048 kB" becomes 2097152.
std::optional<std::int64_t> Machine::MemoryBytes(std::string_view key) const {
  const std::optional<std::int64_t> kilobytes = NumberIn<std::int64_t>(Lookup("proc/meminfo", key));
  return kilobytes ? std::optional(*kilobytes * 1024) : std::nullopt;
}

int Machine::ProcessorMegahertz() const {
  // The highest rate where the system knows it: the present one sinks while the machine idles.
  if (const auto kilohertz = NumberIn<int>(Read("sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq")))
    return *kilohertz / 1000;
  // This rate is in megahertz already and has a fraction, so "2394.374" becomes 2394; the file
  // above counts in kilohertz, where 3600000 becomes 3600.
  return RoundToInt(NumberIn<float>(Lookup("proc/cpuinfo", "cpu MHz")).value_or(0));
}

void Machine::AddGraphics(DeviceFacts& facts) const {
  const GraphicsCard card = ModuleOf<Graphics>().Card();
  facts.GraphicsName = card.Name;
  facts.GraphicsVendor = card.Vendor;
  facts.GraphicsVersion = card.Version;
  facts.LargestTexture = card.LargestTexture;
  facts.ShaderLevel = Contains(card.Version, "ES 3.2") ? 50 : Contains(card.Version, "ES 3.1") ? 45 : 35;
  // A chip that names no memory of its own is taken to share a quarter of the machine's.
  const auto ownMemory = NumberIn<std::int64_t>(Read("sys/class/drm/card0/device/mem_info_vram_total"));
  // The shift turns bytes into megabytes: a machine with 8 GB and no separate graphics memory gets
  // 2048.
  facts.GraphicsMemoryMegabytes = static_cast<int>(ownMemory.value_or(facts.TotalMemoryBytes / 4) >> 20);
}

}  // namespace Platform
