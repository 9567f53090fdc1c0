#pragma once

#include "platform/rendering/Shader.h"

namespace Platform {

/// A shader with values for it. Reading a value that is not set gives the shader's default.
class Material : public Asset {
 public:
  static void Describe(TypeBuilder<Material>& type);
  /// Without a shader, a material draws tint x texture x colour, blended and unlit.
  static Handle<Material> Create(Handle<Platform::Shader> shader = {});

  Handle<Platform::Shader> Shader;
  /// Replaces the shader's.
  std::optional<int> QueueOverride;

  /// A plain material with the same name, shader and values. The caller destroys it.
  Handle<Material> Copy() const;

  /// "_Color"; white unless set.
  Color MainColor() const;
  void SetMainColor(Color color) { SetColor("_Color", color); }

  bool HasValue(std::string_view name) const { return Find(name).has_value(); }
  float GetFloat(std::string_view name) const { return GetVector(name).x; }
  Vector4 GetVector(std::string_view name) const { return Find(name).value_or(Vector4()); }
  Color GetColor(std::string_view name) const;
  Handle<Texture> GetTexture(std::string_view name) const;
  void SetFloat(std::string_view name, float value);
  void SetVector(std::string_view name, Vector4 value);
  void SetColor(std::string_view name, Color value);
  void SetTexture(std::string_view name, Handle<Texture> texture);

  /// Shaders see the offset of "_MainTex" as "_MainTexOffset".
  Vector2 GetTextureOffset(std::string_view texture) const;
  void SetTextureOffset(std::string_view texture, Vector2 offset);

  int Queue() const;
  /// The values that the material itself sets.
  const ShaderValues& Values() const;

 protected:
  /// Called once, before the values are first used, for a material that works some out from its other fields.
  virtual void Generate(ShaderValues&) const {}

 private:
  std::optional<Vector4> Find(std::string_view name) const;
  ShaderValues& EditValues();

  mutable ShaderValues _values;
  mutable bool _generated = false;
};

}  // namespace Platform
