/*
 * Exercises the type registry and the helpers built on it with a small hierarchy: Tram derives
 * from Vehicle, which implements IRolling. Vehicle and Tram name their bases, attributes and
 * fields in Describe, and the fixture does the registering before a test body runs. Many lookups
 * are compared by the address of a TypeInfo, so a type must have one lasting record.
 */
#include "CoreTest.h"
#include "core/collections/AssetCollectionPopup.h"
#include "core/errors/Exceptions.h"
#include "core/reflection/AssetVerificationHelper.h"
#include "core/reflection/EnumUtility.h"
#include "core/reflection/InspectorAttributes.h"
#include "core/reflection/SerializableSystemType.h"
#include "core/reflection/ToStringObject.h"
#include "platform/types/FieldCopier.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Utilities {
namespace {

using namespace ReflectionWrapper;
using namespace EditorExtensions::EnumExtensions;
using AssetCollections::AssetCollectionPopupAttribute;
using Attributes::SectionHeaderAttribute;

struct IRolling {
  virtual ~IRolling() = default;
  virtual void Roll() = 0;
};

struct Vehicle : IRolling {
  static void Describe(TypeBuilder<Vehicle>& type) {
    type.Base<IRolling>();
    type.Attributes(SectionHeaderAttribute("Vehicles"));
    type.Field("Wheels", &Vehicle::Wheels);
  }
  void Roll() override {}
  int Wheels = 4;
};

struct Tram : Vehicle {
  static void Describe(TypeBuilder<Tram>& type) {
    type.Base<Vehicle>();
    type.Field("Stops", &Tram::Stops, AssetCollectionPopupAttribute(TypeOf<Vehicle>(), "Stations"));
    type.StaticField("Depot", &Depot);
    type.StaticField("Line", &Line);
  }
  std::vector<std::string> Stops{"Harbour"};
  static inline Handle<SceneObject> Depot;
  static inline std::optional<int> Line = 5;
};

enum class Lanes { None = 0, A = 1, B = 2, C = 4, AB = 3 };
enum class Weather { Sun };

class Reflection : public CoreTest {
 protected:
  Reflection() {
    using enum Lanes;
    RegisterEnum<Lanes>({{"None", None}, {"A", A}, {"B", B}, {"C", C}, {"AB", AB}}, EnumKind::Flags);
    RegisterEnum<Weather>({{"Sun", Weather::Sun}});
  }

  // Members are initialised in order and ahead of the constructor body, so Tram is registered
  // before the two lookups below and before the enums.
  const TypeInfo& _tram = Register<Tram>();
  const TypeInfo& _vehicle = TypeOf<Vehicle>();
  const TypeInfo& _rolling = TypeOf<IRolling>();
};

TEST_F(Reflection, EveryFieldOfTheCoreHasARegisteredType) { EXPECT_THAT(Types::UsedButNotRegistered(), IsEmpty()); }

TEST_F(Reflection, AClassDerivesFromItselfButIsNotItsOwnSubtype) {
  // A class counts among its own derived types, whereas the interface is missing from its list.
  // GetSubTypes leaves the class itself out and refuses an interface.
  EXPECT_THAT(GetDerivedTypes(_vehicle), ElementsAre(&_vehicle, &_tram));
  EXPECT_THAT(GetDerivedTypes(_rolling), ElementsAre(&_vehicle, &_tram));
  EXPECT_THAT(SubTypeReflector::GetSubTypes<Vehicle>(), ElementsAre(&_tram));
  EXPECT_THROW(SubTypeReflector::GetSubTypes<IRolling>(), ArgumentError);
  EXPECT_THAT(SubTypeReflector::GetSubTypes("Tevo.Common.RuntimeSet"),
              ElementsAre(AssemblyHelper::GetTypeOrNull("Tevo.Common.SceneObjectRuntimeSet")));
  EXPECT_EQ(GetInterface(_tram, _rolling.Name), &_rolling);
}

TEST_F(Reflection, OwnMembersAreToldFromInheritedOnes) {
  // The header attribute sits on Vehicle, so Tram has none of its own, but the lookup that
  // includes bases finds it.
  EXPECT_FALSE(HasCustomAttributes(_tram, false));
  EXPECT_EQ(GetCustomAttribute<SectionHeaderAttribute>(_tram)->Text, "Vehicles");
  EXPECT_THAT(EditorUI::LimitTypeSelectionAttribute<SectionHeaderAttribute>().GetApplicableTypes(),
              ElementsAre(&_vehicle, &_tram));
  // GetFields gives Tram's own instance field and leaves out the static ones. The tree lists
  // Wheels from the base first, so Stops has index 1.
  EXPECT_THAT(GetFields(_tram), ElementsAre(&GetFieldsForTree(_tram)[1]));
  EXPECT_EQ(GetCustomAttribute<AssetCollectionPopupAttribute>(*GetFields(_tram)[0])->AssetCollectionName, "Stations");
}

TEST_F(Reflection, AnUninitializedObjectLosesItsDefaults) {
  const auto tram = std::static_pointer_cast<Tram>(GetUninitializedObject(_tram));
  EXPECT_EQ(tram->Wheels, 0);
  EXPECT_THAT(tram->Stops, IsEmpty());
}

TEST_F(Reflection, NullStaticFieldsAreReported) {
  AssetVerificationHelper::VerifyAssetFields<Tram>();
  // Line holds 5 and passes; the empty Depot yields the single error.
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("Field Depot was found to be null")));
}

TEST_F(Reflection, AStoredTypeIsFoundAgainByItsName) {
  SerializableSystemType stored(&_tram), loaded;
  FieldCopier().CopyRecord(TypeOf<SerializableSystemType>(), &stored, &loaded);
  EXPECT_EQ(loaded.SystemType, &_tram);
  EXPECT_EQ(loaded.ShortTypeName(), "Tram");

  const SerializableSystemType unknown("Gone", "Long.Gone", "Other");
  // The stored names differ from those of a default object, yet the two are equal, since neither
  // has a type. The text still shows the stored name.
  EXPECT_TRUE(unknown == SerializableSystemType());
  EXPECT_EQ(unknown.ToString(), "Long.Gone");
}

TEST_F(Reflection, TextsForDiagnosis) {
  EXPECT_EQ(ToStringObject(Tram()).ToString(), "[Tram ()]");
  ToStringObject text(_tram, false);
  text.AddMember("Stops", std::vector{1, 2, 3}).AddMember("Name", std::string("Red")).AddMember("Driver", nullptr);
  EXPECT_EQ(text.ToString(), "[Tram...\n(\nStops=1,2,3, \nName=Red, \n<color=red>Driver=</color>\n)]\n");
  EXPECT_THROW(text.AddMember("Name", 1), ArgumentError);
  EXPECT_THAT([] { Exceptions::SwitchDefaultException::Throw(Weather::Sun); },
              testing::ThrowsMessage<Error>("Add case for 'Sun'."));
}

TEST_F(Reflection, FlagsAreParsedAndListedByDeclaredMembers) {
  using enum Lanes;
  // C is the fallback. Names are case-sensitive, a number may have a leading blank, and the value
  // must be a declared member: 5 would be A with C, which has no name of its own. A list such as
  // "A, B" is not combined.
  for (const auto& [text, parsed] : {std::pair{"B", B}, {" 2", B}, {"3", AB}, {"b", C}, {"5", C}, {"A, B", C}})
    EXPECT_EQ(EnumUtility::Parse(text, C), parsed) << text;
  // The index follows the values, not the order of registration: None, A, B, AB, C puts C at 4.
  EXPECT_EQ(EnumUtility::GetEnumIndex(C), 4);
  EXPECT_THAT(ListEnumFlags(AddEnumFlag(A, B)), ElementsAre(A, B, AB));
  EXPECT_EQ(RemoveEnumFlag(AB, A), B);
  // None does not count as a match here and AB needs both bits, whereas the next call, with false,
  // accepts None.
  EXPECT_FALSE(HasAnyEnumFlag(A, {None, AB, C}));
  EXPECT_TRUE(HasEnumFlag(A, None, false));
  EXPECT_THAT(EnumUtility::GetEnumNames<Weather>, testing::ThrowsMessage<Error>(HasSubstr("must have attribute")));
}

}  // namespace
}  // namespace Tevo::Components::Utilities
