#pragma once

#include <functional>

#include "platform/content/building/ValueReader.h"

namespace Platform {

/// Gives a class a notation of its own in authored content:
///
///     type.Attributes(AuthoredForm::Of<Range>([](ValueReader& reader, Range& range, const Document& written) {
///       if (!written.IsNumber()) return false;  // Anything else is read as usual.
///       reader.Read(range.Min, written);
///       range.Max = range.Min;
///       return true;
///     }));
struct AuthoredForm : Attribute {
  template <class T>
  static AuthoredForm Of(bool (*read)(ValueReader&, T&, const Document&)) {
    AuthoredForm form;
    form.Read = [read](ValueReader& reader, const TypeInfo& type, void* record, const Document& written) {
      return read(reader, *static_cast<T*>(type.CastToBase(record, TypeOf<T>())), written);
    };
    return form;
  }

  std::function<bool(ValueReader&, const TypeInfo& type, void* record, const Document& written)> Read;
};

}  // namespace Platform
