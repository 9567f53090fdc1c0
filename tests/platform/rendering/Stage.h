/*
 * Gives rendering tests a small, predictable scene: a screen, a camera, a shader that outputs
 * _Color plus _Added, and a quad mesh. Tests fill it through Place and AddSquare, then run a frame
 * with NextPlan or capture the screen.
 */
#pragma once

#include "harness/EngineTest.h"
#include "platform/rendering/Camera.h"
#include "platform/rendering/FramePlan.h"
#include "platform/rendering/Graphics.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/MeshRenderer.h"
#include "platform/rendering/Screen.h"

namespace Platform {

/// A square screen and a camera at the origin that sees as far to each side as ahead.
class Stage : public Harness::EngineTest {
 protected:
  Stage() {
    Screen::SetSize(40, 40);
    Eye->FieldOfView = 90;
    Flat->Code = R"(
      #ifdef VERTEX
      void main() { gl_Position = _ViewProjection * vec4(PlacePoint(Position), 1.0); }
      #else
      uniform vec4 _Color, _Added;
      void main() { Result = _Color + _Added; }
      #endif)";
  }

  template <class T>
  static T* Place(Vector3 position = {}) {
    SceneObject* object = SceneObject::Create();
    object->SetPosition(position);
    return object->AddComponent<T>();
  }

  Handle<Material> Solid(Color color) {
    const Handle<Material> material = Material::Create(Flat);
    material->SetMainColor(color);
    return material;
  }

  MeshRenderer* AddSquare(Vector3 position, Handle<Material> material, float side = 1) {
    auto* renderer = Place<MeshRenderer>(position);
    renderer->Owner()->SetLocalScale(Vector3(side));
    renderer->SetSharedMesh(Square);
    renderer->SetSharedMaterial(material);
    return renderer;
  }

  // The plan belongs to Graphics, so read it before the next step, which may change it under a
  // kept reference.
  const FramePlan& NextPlan() {
    Step();
    return ModuleOf<Graphics>().LastFrame();
  }

  // These initialisers run before the constructor's body, which already relies on Eye and Flat.
  Handle<Camera> Eye = Place<Camera>();
  Handle<Shader> Flat = CreateAsset<Shader>("Flat");
  Handle<Mesh> Square = CreateAsset<QuadMesh>();
};

}  // namespace Platform
