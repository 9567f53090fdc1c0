/*
 * Declares the sample types that content tests read and build. Crate is an asset with many kinds
 * of field: numbers, an enum, an optional, a dictionary, shared objects of a polymorphic type and
 * handles to assets and scene objects. Lamp is a component with operations and a designer event,
 * and Oven is a crate that needs several calls to become ready. Tests built on ContentTest find
 * the types registered by its constructor.
 */
#pragma once

#include <gmock/gmock.h>

#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "platform/content/IPreparable.h"
#include "platform/content/Resources.h"
#include "platform/events/DesignerEvent.h"
#include "platform/maths/Color.h"
#include "platform/maths/Curve.h"
#include "platform/objects/Asset.h"
#include "platform/objects/Component.h"
#include "platform/types/Types.h"

namespace Samples {

using namespace Platform;

// One bit stands for one side, so both together are 3 where the enum is registered as flags.
enum class Side { Left = 1, Right = 2 };

struct Prize {
  static void Describe(TypeBuilder<Prize>& type);
  // Makes Prize polymorphic, so a KeyPrize held as a Prize in Crate::Prizes still shows its real
  // type at run time.
  virtual ~Prize() = default;
  int Amount = 1;
};

struct KeyPrize : Prize {
  static void Describe(TypeBuilder<KeyPrize>& type);
  std::string Door;
};

/// Written as one number where both ends are the same.
struct Span {
  static void Describe(TypeBuilder<Span>& type);
  float Min = 0;
  float Max = 9;
};

struct Lamp : Component {
  static void Describe(TypeBuilder<Lamp>& type);
  void Dim(float brightness) { Brightness = brightness; }
  void Rename(const std::string& text) { Text = text; }
  void Follow(Handle<SceneObject> object) { Target = object; }

  float Brightness = 1;
  std::string Text;
  Span Flicker;
  Handle<SceneObject> Target;
  Handle<Asset> Look;
  DesignerEvent<float> OnPressed;
};

struct Crate : Asset {
  static void Describe(TypeBuilder<Crate>& type);

  bool IsOpen = false;
  std::uint8_t Count = 7;
  double Weight = 0;
  std::string Label;
  Side Hinge = Side::Left;
  std::uint32_t Mask = 0;
  int Layer = 0;
  Vector3 Size;
  Quaternion Turn;
  Color Paint;
  Curve Bounce;
  Span Reach;
  std::optional<int> Limit = 3;
  std::vector<std::shared_ptr<Prize>> Prizes;
  Dictionary<Side, int> Loads;
  std::vector<Handle<Crate>> Inside;
  Handle<Lamp> Light;
  Handle<SceneObject> Model;

  /// How many of the crates inside were ready when this one loaded.
  int ReadyInside = -1;

 protected:
  // Replaces the -1 in ReadyInside. After that, 0 means that no inner crate was ready, while -1
  // means that this step has not run.
  void HandleLoad() override;
};

/// Takes as many frames to prepare as it is told.
struct Oven : Crate, IPreparable {
  static void Describe(TypeBuilder<Oven>& type);
  // Count is used up as it goes: 3 gives false, false, true. The test for 0 comes first because
  // the unsigned byte would otherwise wrap to 255 and start a long new wait.
  bool Prepare() override { return Count == 0 || --Count == 0; }
};

struct ContentTest : Harness::EngineTest {
  ContentTest();
};

}  // namespace Samples
