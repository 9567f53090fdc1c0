/*
 * Describes the vectors, colours, shapes and curves of this library to the type registry.
 * RegisterMathsTypes runs the helpers, and each of them hands Register a function that fills in a
 * TypeBuilder for one type, tying field names to member pointers. Colours also get a text form,
 * built on ParseColor and ToHexRgba.
 */
#include "platform/maths/MathsTypes.h"

#include "platform/maths/Bounds.h"
#include "platform/maths/Curve.h"
#include "platform/maths/Gradient.h"
#include "platform/maths/Rect.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

template <class V>
void RegisterVector(const char* name) {
  // The capture copies the pointer, not the text, so the name must outlive the function given to
  // Register. The string literals used below do.
  Register<V>([name](TypeBuilder<V>& type) {
    type.Name(name);
    type.CopiedWhole();
    type.Field("x", &V::x);
    type.Field("y", &V::y);
    // Has to be decided at compile time, since a two-part vector has no z whose address could be
    // taken.
    if constexpr (V::length() > 2) type.Field("z", &V::z);
    if constexpr (V::length() > 3) type.Field("w", &V::w);
  });
}

// Lets one parser serve both colour types: for Color32 the parsed floats are rounded back to
// bytes, and an empty result stays empty.
template <class T>
std::optional<T> ReadColor(std::string_view text) {
  return ParseColor(text);
}

// The hash is what makes ParseColor read the text as digits instead of a name. Opaque red prints
// as "#FF0000FF".
std::string PrintColor(Color color) { return "#" + ToHexRgba(color); }

template <class T>
void RegisterColor() {
  Register<T>([](TypeBuilder<T>& type) {
    type.Field("r", &T::r);
    type.Field("g", &T::g);
    type.Field("b", &T::b);
    type.Field("a", &T::a);
    type.template TextForm<&ReadColor<T>, &PrintColor>();
  });
}

// Fields are listed by hand, so a member added to one of these structs stays unregistered until it
// gets its own line.
void RegisterShapes() {
  Register<Rect>([](TypeBuilder<Rect>& type) {
    type.Field("X", &Rect::X);
    type.Field("Y", &Rect::Y);
    type.Field("Width", &Rect::Width);
    type.Field("Height", &Rect::Height);
    type.CopiedWhole();
  });
  Register<Bounds>([](TypeBuilder<Bounds>& type) {
    type.Field("Center", &Bounds::Center);
    type.Field("Size", &Bounds::Size);
    type.CopiedWhole();
  });
}

void RegisterCurves() {
  Register<CurveKey>([](TypeBuilder<CurveKey>& type) {
    type.Field("Time", &CurveKey::Time);
    type.Field("Value", &CurveKey::Value);
    type.Field("InTangent", &CurveKey::InTangent);
    type.Field("OutTangent", &CurveKey::OutTangent);
  });
  Register<Curve>([](TypeBuilder<Curve>& type) {
    type.Field("Keys", &Curve::Keys);
    type.CopiedWhole();
  });
  Register<GradientKey>([](TypeBuilder<GradientKey>& type) {
    type.Field("Time", &GradientKey::Time);
    type.Field("Color", &GradientKey::Color);
  });
  Register<Gradient>([](TypeBuilder<Gradient>& type) {
    type.Field("Keys", &Gradient::Keys);
    type.CopiedWhole();
  });
}

}  // namespace

void RegisterMathsTypes() {
  RegisterVector<Vector2>("Platform.Vector2");
  RegisterVector<Vector3>("Platform.Vector3");
  RegisterVector<Vector4>("Platform.Vector4");
  RegisterVector<Quaternion>("Platform.Quaternion");
  RegisterColor<Color>();
  RegisterColor<Color32>();
  RegisterShapes();
  RegisterCurves();
}

}  // namespace Platform
