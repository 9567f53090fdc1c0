#pragma once

#include "platform/content/Document.h"
#include "platform/types/Types.h"

namespace Platform {

/// False after a mistake, when `record` may be half filled.
bool ReadSettingsTextOnto(const std::string& path, const DocumentReader& reader, const TypeInfo& type, void* record);

/// The record in the text resource at `path`, which is written as authored content is. Without such a text it is a
/// default record. So it is when the text has mistakes, and one error lists them with their lines.
template <class T>
T ReadSettingsText(const std::string& path, const DocumentReader& reader) {
  T record;
  return ReadSettingsTextOnto(path, reader, TypeOf<T>(), &record) ? record : T();
}

}  // namespace Platform
