#pragma once

#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "platform/content/Resources.h"
#include "platform/objects/Component.h"
#include "track/fwd.h"

namespace Tevo::Vaskor {

using namespace RunnerCore::BuildingBlocks;
using testing::AllOf, testing::AnyOf, testing::Contains, testing::Each, testing::ElementsAre, testing::EndsWith,
    testing::FieldsAre, testing::FloatNear, testing::Ge, testing::Gt, testing::HasSubstr, testing::IsEmpty, testing::Lt,
    testing::Pair, testing::SizeIs, testing::StartsWith;

/// A tiny city to build on:
/// - "Street", a chunk 180 long with one stretch of rails, and "A", "B" and "C", which are the same under other names;
/// - the types "West" and "East" (8 cells deep) with the models "West1", "West2" and "East1", and "Rail" with five;
/// - "Town", the theme of these, and its config "town_Config";
/// - "Main", the main character system, which knows the runner once AddRunner has been called.
class TrackTest : public Harness::EngineTest {
 protected:
  TrackTest();

  /// Adds resources, written as the entries of an "assets" list; an entry without a type is a template.
  void Author(const std::string& assets);

  /// An asset, or the component on the root of a template.
  template <class T>
  static T* Get(std::string_view name) {
    if constexpr (std::is_base_of_v<Component, T>)
      return Resources::LoadTemplate(name)->GetComponent<T>();
    else
      return &*Resources::Load<T>(name);
  }
  static SceneObject* Make(std::string_view templateName);
  static Common::TevoRandom Seeded(std::uint32_t seed);
  /// The name of the template that an instance was made from.
  static std::string KindOf(const Object* instance);
  /// The kinds of the children that are switched on, with a blank between them.
  static std::string Shown(const SceneObject* parent);

  /// A runner who stands still at the origin.
  CharacterMotor* AddRunner();

 private:
  int _fileCount = 0;
};

}  // namespace Tevo::Vaskor
