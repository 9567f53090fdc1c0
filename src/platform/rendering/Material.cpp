/*
 * Looks up shader values for a material: its own come first, then the shader's defaults, then a
 * fixed fallback. Reads and writes of values both pass through Values, which runs Generate once
 * beforehand, so what a caller sets lands on top of the generated values.
 */
#include "platform/rendering/Material.h"

#include <utility>

#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

Color ToColor(Vector4 value) { return {value.x, value.y, value.z, value.w}; }

std::string OffsetNameOf(std::string_view texture) { return std::string(texture) + "Offset"; }

}  // namespace

void Material::Describe(TypeBuilder<Material>& type) {
  type.Base<Asset>();
  type.Field("Shader", &Material::Shader);
  type.Field("QueueOverride", &Material::QueueOverride);
  type.Field("_values", &Material::_values);
}

Handle<Material> Material::Create(Handle<Platform::Shader> shader) {
  return CreateAsset<Material>("", [&](Material& material) { material.Shader = shader; });
}

Handle<Material> Material::Copy() const {
  return CreateAsset<Material>(Name(), [this](Material& copy) {
    copy.Shader = Shader;
    copy.QueueOverride = QueueOverride;
    // Values() and not _values, so that generated values exist before they are copied. The copy is
    // a plain Material, whose own Generate adds nothing.
    copy._values = Values();
  });
}

Color Material::MainColor() const { return ToColor(Find("_Color").value_or(Vector4(1))); }
Color Material::GetColor(std::string_view name) const { return ToColor(GetVector(name)); }

Handle<Texture> Material::GetTexture(std::string_view name) const {
  // An entry counts even if its handle is empty: it then hides the shader's default.
  if (const Handle<Texture>* own = Values().Textures.Find(name)) return *own;
  return Shader ? Shader->Defaults.Textures.ValueOr(name) : Handle<Texture>();
}

void Material::SetFloat(std::string_view name, float value) { EditValues().Floats[name] = value; }
void Material::SetVector(std::string_view name, Vector4 value) { EditValues().Vectors[name] = value; }

void Material::SetColor(std::string_view name, Color value) {
  EditValues().Vectors.Remove(name);  // It would hide the colour.
  _values.Colors[name] = value;
}

void Material::SetTexture(std::string_view name, Handle<Texture> texture) { EditValues().Textures[name] = texture; }

Vector2 Material::GetTextureOffset(std::string_view texture) const { return GetVector(OffsetNameOf(texture)); }

void Material::SetTextureOffset(std::string_view texture, Vector2 offset) {
  SetVector(OffsetNameOf(texture), {offset, 0, 0});
}

int Material::Queue() const { return QueueOverride.value_or(Shader ? Shader->Queue : RenderQueue::Transparent); }

const ShaderValues& Material::Values() const {
  // The flag is set before Generate runs, so a Generate that reads this material's values does not
  // start itself again.
  if (!std::exchange(_generated, true)) Generate(_values);
  return _values;
}

ShaderValues& Material::EditValues() {
  // Called for its effect: without it, a later first read would run Generate over the value just
  // set.
  Values();
  return _values;
}

std::optional<Vector4> Material::Find(std::string_view name) const {
  const std::optional<Vector4> own = Values().Find(name);
  return own || !Shader ? own : Shader->Defaults.Find(name);
}

}  // namespace Platform
