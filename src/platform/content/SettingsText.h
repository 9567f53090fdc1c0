#pragma once

#include "platform/content/Document.h"
#include "platform/content/Resources.h"
#include "platform/types/Types.h"

namespace Platform {

/// Fills a record from the text of the resource at `path`. After mistakes, which one error lists with their lines, it
/// is false, and `record` may be half filled.
bool ReadSettingsOnto(const std::string& path, std::string_view text, const DocumentReader& reader,
                      const TypeInfo& type, void* record);

/// The record in the text resource at `path`, which is written as authored content is. Without such a text it is a
/// default record. So it is when the text has mistakes.
template <class T>
T ReadSettingsText(const std::string& path, const DocumentReader& reader) {
  T record;
  const std::optional<Resources::Text> text = Resources::LoadText(path);
  return !text || ReadSettingsOnto(path, text->Content, reader, TypeOf<T>(), &record) ? record : T();
}

}  // namespace Platform
