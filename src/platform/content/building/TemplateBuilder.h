#pragma once

#include <string>

#include "platform/content/building/ValueReader.h"

namespace Platform {

/// Makes the root of a template, with its components, and leaves the rest to steps of `builder`.
/// A scene is built as a template whose children are the scene's roots.
SceneObject* BeginTemplate(ContentBuilder& builder, SourceEntry& entry, const Document& written, std::string name);

}  // namespace Platform
