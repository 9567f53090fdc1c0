/*
 * Checks a slider and a keypad for entering an age by the label text, the age and the confirm
 * button they leave behind. Each test calls Make() first, which builds an object with the input
 * and the widgets around it from a JSON template; State() then folds that object's condition into
 * one string.
 */
#include <gmock/gmock.h>

#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "platform/content/Resources.h"
#include "platform/objects/Instantiate.h"
#include "platform/objects/SceneObject.h"
#include "platform/ui/graphics/Label.h"
#include "startup/StartupTypes.h"
#include "startup/screens/AgeInputs.h"
#include "ui/widgets/TevoButton.h"

namespace {

using namespace Tevo;
using namespace Tevo::Vaskor;

class AgeInputs : public Harness::EngineTest {
 protected:
  template <class Input>
  Input& Make(const std::string& typeAndFields) {
    RegisterStartupTypes();
    Harness::AddResource("Input", R"({"type": "Template", "root": {"components": ["Rectangle", "Label", "TevoButton",
      "Slider", {"ageText": "#", "confirmButton": "#", "type": )" +
                                      typeAndFields + "}]}}");
    _root = Instantiate(Resources::LoadTemplate("Input").Get());
    Step();
    return *_root->GetComponent<Input>();
  }

  std::string State() const {
    return Format("{0} is {1}{2}", _root->GetComponent<Label>()->Text(), _root->GetComponent<AgeInput>()->Age(),
                  _root->GetComponent<UI::TevoButton>()->IsDisabled() ? ", off" : "");
  }

 private:
  Handle<SceneObject> _root;
};

TEST_F(AgeInputs, TheSliderRoundsHalvesToEvenAndEndsInAPlus) {
  AgeSelectionSlider& slider = Make<AgeSelectionSlider>(R"("AgeSelectionSlider", "slider": "#")");
  EXPECT_EQ(State(), " is 0, off");
  // The label shows the raw value, the age the rounded one: 12.5 goes to the even 12 and 13.5 to
  // the even 14. An age of 0 keeps the button off.
  const std::pair<float, const char*> cases[] = {
      {12.5f, "12.5 is 12"}, {13.5f, "13.5 is 14"}, {65, "65+ is 65"}, {0, "0 is 0, off"}};
  for (const auto& [value, state] : cases) {
    slider.UpdateSelection(value);
    EXPECT_EQ(State(), state);
  }
}

TEST_F(AgeInputs, TheKeypadTakesTwoDigitsWithoutALeadingZero) {
  AgeSelectionPanel& keypad = Make<AgeSelectionPanel>(R"("AgeSelectionPanel")");
  // The first 0 is refused as a leading zero and the 7 as a third digit. RemoveNumber() then
  // clears both digits, not just the last.
  for (const char* digit : {"0", "2", "0", "7"}) keypad.AddNumber(digit);
  EXPECT_EQ(State(), "20 is 20");
  keypad.RemoveNumber();
  EXPECT_EQ(State(), "__ is 0, off");
}

}  // namespace
