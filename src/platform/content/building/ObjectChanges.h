#pragma once

#include "platform/content/building/ValueReader.h"

// The ways in which authored content changes an object of a template that stands already.
namespace Platform {

/// Sets name, tag, layer, active, position, rotation or scale; false for any other key.
bool SetProperty(ValueReader& reader, SceneObject& object, std::string_view key, const Document& written);
void SetEnabled(ValueReader& reader, Component& component, const Document& written);

/// One member of a "set": `"#Path:Component.field.field": value`.
void ApplySet(ValueReader& reader, const Document& change);
/// One member of an "on": `"#Path:Component.event": [bindings]`.
void ApplyOn(ValueReader& reader, const Document& change);

}  // namespace Platform
