/*
 * Parses a settings text and fills a record from it with the same reader that authored content
 * uses. Mistakes of both steps gather in one builder, and any of them makes the result false.
 */
#include "platform/content/SettingsText.h"

#include "platform/console/Console.h"
#include "platform/content/building/ContentStore.h"

namespace Platform {

bool ReadSettingsOnto(const std::string& path, std::string_view text, const DocumentReader& reader,
                      const TypeInfo& type, void* record) {
  ContentLibrary& library = ModuleOf<ContentStore>().Library;
  ContentBuilder builder(library);
  // A local entry that is not added to the library; it gives the reader a source and mistakes a
  // file name, such as "Settings/Root.json".
  SourceEntry entry{{.Path = path, .File = path + ".json"}, &library.Resources};
  try {
    ValueReader(builder, {&entry}).ReadRecord(type, record, reader(text));
  } catch (const DocumentError& error) {
    builder.Report({entry.File, error.Line, error.what()});
  }
  if (builder.MistakeCount() == 0) return true;
  Console::WriteError("These settings are ignored:\n{0}", ListMistakes(builder.TakeMistakes()));
  return false;
}

}  // namespace Platform
