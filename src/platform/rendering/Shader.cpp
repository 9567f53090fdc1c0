/*
 * Describes a shader's fields, joins its source text, and reads and writes the global values,
 * which live in the graphics module and so belong to no single shader.
 */
#include "platform/rendering/Shader.h"

#include "platform/content/TextAsset.h"
#include "platform/rendering/Graphics.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void Shader::Describe(TypeBuilder<Shader>& type) {
  type.Base<Asset>();
  type.Field("Sources", &Shader::Sources);
  type.Field("Code", &Shader::Code);
  type.Field("Queue", &Shader::Queue);
  type.Field("Blend", &Shader::Blend);
  type.Field("TestsDepth", &Shader::TestsDepth);
  type.Field("WritesDepth", &Shader::WritesDepth);
  type.Field("TwoSided", &Shader::TwoSided);
  type.Field("Defaults", &Shader::Defaults);
}

void Shader::SetGlobalFloat(std::string_view name, float value) { ModuleOf<Graphics>().Globals.Floats[name] = value; }

void Shader::SetGlobalVector(std::string_view name, Vector4 value) {
  ModuleOf<Graphics>().Globals.Vectors[name] = value;
}

float Shader::GlobalFloat(std::string_view name) { return ModuleOf<Graphics>().Globals.Floats.ValueOr(name); }

std::string Shader::FullSource() const {
  std::string source;
  // The line break keeps a last line such as a `#define` or a `//` comment from running into the
  // next part. Parts "a" and "b" with the code "c" give three lines.
  for (const Handle<TextAsset>& part : Sources) source += part->Text + "\n";
  return source + Code;
}

}  // namespace Platform
