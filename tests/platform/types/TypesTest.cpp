/*
 * Checks the runtime descriptions of a small family of types, and copies objects through them. The
 * Describe functions list bases, fields, operations and attributes, the Registry fixture registers
 * the enum and Reward, and the tests then reach objects through the resulting type data. Box has
 * Reward as its second base and is not named in the registration, so shifted addresses and
 * registration through a field are both put to the test.
 */
#include <gmock/gmock.h>

#include "platform/types/FieldCopier.h"
#include "platform/types/TypeBuilder.h"

namespace Toys {

using namespace Platform;
using testing::ElementsAre;

struct Required : Attribute {};
enum class Size : std::int8_t { Small = -1, Large = 1 };
enum class NeverRegistered { Only };

// Comes first among the bases of Box, so the Reward part of a Box does not start at the address of
// the Box. Unlisted is in no Describe, so a copy must leave it as constructed.
struct Padding {
  virtual ~Padding() = default;
  double Unlisted = 0;
};

struct Box;

struct Reward {
  virtual ~Reward() = default;
  static void Describe(TypeBuilder<Reward>& type);
  void Add(float amount) { Amount += static_cast<int>(amount); }
  int Amount = 1;
  std::shared_ptr<Box> Wrapping;  // Of a type that derives from this one.
  std::optional<std::string> Title;
};

struct Box : Padding, Reward {
  static void Describe(TypeBuilder<Box>& type) {
    type.Base<Reward>();
    // The constructor is private, so the object has to be made inside a member of Box.
    type.Constructor([]() -> void* { return new Box; });
    type.Field("Kind", &Box::Kind);
    type.Field("Odd", &Box::Odd);
    type.Field("Inside", &Box::Inside);
    type.StaticField("Made", &Made);
    type.Operation("Resize", &Box::Resize);
  }
  void Resize(Size size) { Kind = size; }
  void OnAfterDeserialize() { WasLoaded = true; }

  Size Kind = Size::Large;
  std::vector<NeverRegistered> Odd;
  std::vector<std::shared_ptr<Reward>> Inside;
  bool WasLoaded = false;
  static inline int Made = 0;

 private:
  Box() = default;
};

// Stands below Box so that the type behind Wrapping is complete here.
void Reward::Describe(TypeBuilder<Reward>& type) {
  type.Attributes(Required{});
  type.Field("Amount", &Reward::Amount, Required{});
  type.Field("Wrapping", &Reward::Wrapping);
  type.Field("Title", &Reward::Title);
  type.Operation("Add", &Reward::Add);
}

class Registry : public testing::Test {
 protected:
  Registry() {
    RegisterEnum<Size>({{"Small", Size::Small}, {"Large", Size::Large}});
    Register<Reward>();
  }
};

TEST_F(Registry, ADerivedTypeHasItsBasesFieldsOperationsAndAttributesAtTheRightPlace) {
  const TypeInfo& type = *Types::Find("Toys.Box");
  std::vector<std::string_view> names;
  for (const FieldInfo& field : type.Fields) names.push_back(field.Name);
  EXPECT_THAT(names, ElementsAre("Amount", "Wrapping", "Title", "Kind", "Odd", "Inside"));
  EXPECT_TRUE(type.Find<Required>() && type.Fields[0].Find<Required>() && !type.Fields[3].Find<Required>());
  EXPECT_EQ(type.StaticFields.at(0).In(nullptr), &Box::Made);

  const std::shared_ptr<Reward> reward = type.CreateShared<Reward>();
  Box& box = dynamic_cast<Box&>(*reward);
  EXPECT_EQ(type.FindField("Amount")->In(&box), &reward->Amount);
  EXPECT_TRUE(type.Call(&box, "Add", 4));
  // The double -1.0 has to become Size::Small, whose value is -1. The two calls after it have
  // unusable arguments and must change nothing, so Amount ends as 1 + 4 = 5.
  EXPECT_TRUE(type.Call(&box, "Resize", -1.0));
  EXPECT_FALSE(type.Call(&box, "Add", "four"));
  EXPECT_FALSE(type.Call(&box, "Add"));
  EXPECT_EQ(box.Amount, 5);
  EXPECT_EQ(TypeOf<Size>().FindMember(ValueTypeOf<Size>.GetInt(&box.Kind))->Name, "Small");
}

TEST_F(Registry, ACopyIsDeepKeepsRealTypesAndTellsMissingFromEmpty) {
  const auto original = TypeOf<Box>().CreateShared<Box>();
  // The list holds Reward pointers, but the first object is a Box, and the copy has to make a Box
  // again.
  original->Inside = {TypeOf<Box>().CreateShared<Reward>(), nullptr};
  original->Inside[0]->Title = "";
  original->Unlisted = 3;

  const auto copy = TypeOf<Box>().CreateShared<Box>();
  FieldCopier().CopyRecord(TypeOf<Box>(), original.get(), copy.get());
  const auto* inner = dynamic_cast<Box*>(copy->Inside.at(0).get());
  ASSERT_TRUE(inner && inner != original->Inside[0].get());
  EXPECT_TRUE(inner->WasLoaded);
  EXPECT_EQ(inner->Title, "");
  EXPECT_EQ(copy->Title, std::nullopt);
  EXPECT_EQ(copy->Inside.at(1), nullptr);
  EXPECT_EQ(copy->Unlisted, 0);
}

TEST_F(Registry, ListsWhatIsUsedButNotRegistered) {
  // Odd is a list, and the entry names its element type.
  EXPECT_THAT(Types::UsedButNotRegistered(), ElementsAre("Toys.Box.Odd needs Toys.NeverRegistered"));
}

}  // namespace Toys
