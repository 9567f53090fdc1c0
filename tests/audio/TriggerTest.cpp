/*
 * Checks the components that let events and UI controls drive audio, built from JSON templates as
 * content would be. A rule ties an event to an action on an asset's playable; tests raise a
 * channel and listen to what follows. Mixer tests instead move sliders, toggles or an intensity
 * and measure a tone routed through the mixer's groups. Resources must be registered before a
 * template is built, since its references name them: "@" stands for an asset, "#" for an object of
 * the template.
 */
#include "AudioEngineFixture.h"
#include "audio/mixer/AudioMixerTrigger.h"
#include "audio/mixer/AudioMixerTriggerUI.h"
#include "audio/mixer/AudioSnapshotsTrigger.h"
#include "audio/mixer/AudioSnapshotsTriggerUI.h"
#include "audio/mixer/UIAudioUtility.h"
#include "audio/triggers/AudioPlayableMultiTrigger.h"
#include "core/channels/EventChannel.h"
#include "events/types/EventTypes.h"
#include "platform/content/Resources.h"
#include "platform/objects/Instantiate.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Outline.h"
#include "platform/ui/widgets/Buttons.h"
#include "platform/ui/widgets/Slider.h"

namespace Tevo::Components::Audio {
namespace {

using namespace testing;

class Trigger : public AudioEngineFixture {
 protected:
  // Go and Halt are channels raised by the tests, and OnGo and OnHalt are the events that listen
  // to them. AtOnce needs no channel, because it executes as soon as its rule is set up.
  Trigger() {
    Resources::Add("Hum", *Tone(400, 2));
    Harness::AddResource("Parts", R"({"type": "EventChannel", "assets": ["Go", "Halt",
      {"name": "OnGo", "type": "ChannelEventType", "channel": "@Go"},
      {"name": "OnHalt", "type": "ChannelEventType", "channel": "@Halt"},
      {"name": "AtOnce", "type": "ExecuteEventType", "willExecuteImmediately": true},
      {"name": "Softly", "type": "PlayAudioSettingsAsset", "PlayAudioSettings": {"volume": 0.5}},
      {"name": "Slowly", "type": "StopAudioSettingsAsset", "StopAudioSettings": {"release": 0.4}}]})");
  }

  SceneObject* Build(const std::string& root) {
    // Each template gets a number of its own, so that one test can build several without a clash
    // of resource names.
    const std::string name = "Object" + std::to_string(++_built);
    Harness::AddResource(name, R"({"type": "Template", "root": )" + root + "}");
    return Instantiate(Resources::LoadTemplate(name));
  }
  // Wraps the given fields in an object with a single rule. Without an action type the rule plays,
  // and without a target it still works, unlike a rule in a multi trigger.
  SceneObject* WithRule(const std::string& fields) {
    return Build(R"({"components": [{"type": "AudioPlayableTrigger", "audioPlayableTrigger": {)" + fields + "}}]}");
  }
  static void Raise(const char* channel) { Resources::Load<Common::EventChannel>(channel)->Raise(); }

 private:
  int _built = 0;
};

TEST_F(Trigger, RulesOnOneAssetPlayAndStopTheSameSoundWithTheirSettings) {
  WithRule(R"("eventType": "@OnGo", "audioAsset": "@Hum", "audioSettingsAsset": "@Softly")");
  // This rule sits on another object but stops the sound that the first one started, since both
  // name the same asset. The release of 0.4 s starts from 0.25, so halfway, at 0.2 s, the level is
  // 0.125.
  WithRule(R"("eventType": "@OnHalt", "audioAsset": "@Hum", "actionType": "Stop", "audioSettingsAsset": "@Slowly")");
  EXPECT_THAT(Sounding(), IsEmpty());
  Raise("Go");
  EXPECT_NEAR(HearLevel().Left, 0.25, 0.005);
  Raise("Halt");
  EXPECT_NEAR(Level(Hear(0.5), 400, 0.2, 0.24), 0.125, 0.02);
  EXPECT_THAT(Sounding(), IsEmpty());
}

TEST_F(Trigger, DestroyingOneObjectDoesNotSilenceAnotherWithTheSameAsset) {
  SceneObject* first = WithRule(R"("eventType": "@OnHalt", "audioAsset": "@Hum")");
  WithRule(R"("eventType": "@OnGo", "audioAsset": "@Hum")");
  // Must end the first object's reaction to Halt without disposing the playable, which the second
  // object still needs.
  Destroy(first);
  Raise("Halt");
  EXPECT_THAT(Sounding(), IsEmpty());
  Raise("Go");
  EXPECT_THAT(Sounding(), ElementsAre(400));
  EXPECT_EQ(Here().AudioSourcesTakenCurrent(), 1);
}

TEST_F(Trigger, ActsOnlyWhileItIsSwitchedOnAndItsTargetIsActive) {
  WithRule(R"("eventType": "@AtOnce", "audioAsset": "@Hum", "isEnabled": false)");
  SceneObject* sleeper = WithRule(R"("eventType": "@OnGo", "audioAsset": "@Hum")");
  sleeper->SetActive(false);
  Raise("Go");
  EXPECT_THAT(Started(), IsEmpty());
  sleeper->SetActive(true);
  Raise("Go");
  EXPECT_THAT(Started(), SizeIs(1));

  // Stop settings on a rule that plays draw a warning but do not keep it from playing.
  auto* eager = WithRule(R"("eventType": "@AtOnce", "audioAsset": "@Hum", "audioSettingsAsset": "@Slowly")")
                    ->GetComponent<AudioPlayableTrigger>();
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("must be of type 'PlayAudioSettingsAsset'")));
  eager->Execute(Resources::Load<Events::ExecuteEventType>("AtOnce"));
  EXPECT_THAT(Started(), SizeIs(2));

  AudioLocation* yard = NewLocation(1);
  // Moving the rule to another location moves its playable too, and the source held at the default
  // location is given back.
  eager->Rule->SetAudioLocation(yard);
  EXPECT_EQ(Here().AudioSourcesTakenCurrent(), 0);
  EXPECT_EQ(eager->AudioPlayable()->AudioLocation(), yard);
}

TEST_F(Trigger, AnIncompleteRuleSaysWhatItLacks) {
  WithRule(R"("eventType": "@OnGo")");
  // The first of these rules is complete and would play at once, but the second lacks a target and
  // the whole component stays silent.
  Build(R"({"components": [{"type": "AudioPlayableMultiTrigger", "audioPlayableTriggers": [
    {"target": "#", "eventType": "@AtOnce", "audioAsset": "@Hum"}, {"eventType": "@OnGo", "audioAsset": "@Hum"}]}]})");
  Build(R"({"components": ["AudioPlayableTriggerToggler"]})");
  EXPECT_THAT(Sounding(), IsEmpty());
  EXPECT_THAT(Lines.TakeErrors(),
              ElementsAre(HasSubstr("_audioAsset"), HasSubstr("audioPlayableTrigger (OnGo).Target cannot be null."),
                          HasSubstr("AudioPlayableMultiTrigger")));
}

TEST_F(Trigger, ATogglerAllowsItsButtonOnlyWhileAllItsRulesCanAct) {
  const Button* button = Build(R"({"components": ["Rectangle", "Platform.Button", "AudioPlayableTriggerToggler",
    {"type": "AudioPlayableMultiTrigger", "audioPlayableTriggers": [
      {"target": "#", "eventType": "@OnGo", "audioAsset": "@Hum"},
      {"target": "#", "eventType": "@OnHalt", "audioAsset": "@Hum", "actionType": "Pause"}]}]})")
                             ->GetComponent<Button>();
  // The button takes its first state from a frame. After that it follows the raised events without
  // another step.
  Step();
  // The pause rule cannot act while nothing sounds, so the button is off although the play rule
  // could act. Go makes both possible, and Halt leaves nothing to pause.
  EXPECT_FALSE(button->IsInteractable());
  Raise("Go");
  EXPECT_TRUE(button->IsInteractable());
  Raise("Halt");
  EXPECT_FALSE(button->IsInteractable());
  EXPECT_THAT(Sounding(), IsEmpty());
}

class Mixer : public Trigger {
 protected:
  Mixer() {
    Harness::AddResource("Desk", R"({"type": "AudioMixerGroup", "assets": [
      {"name": "Master", "ExposedAs": "MasterVolume"}, {"name": "Effects", "Parent": "@Master", "ExposedAs": "SFXVolume"},
      {"name": "Music", "Parent": "@Master", "ExposedAs": "MusicVolume"}, {"name": "Drums", "Parent": "@Music"},
      {"name": "Mixer", "type": "AudioMixer", "Groups": ["@Master", "@Effects", "@Music", "@Drums"]},
      {"name": "Calm", "type": "AudioMixerSnapshot", "Mixer": "@Mixer", "Levels": [["@Drums", -40]]},
      {"name": "Busy", "type": "AudioMixerSnapshot", "Mixer": "@Mixer", "Levels": [["@Drums", -20]]},
      {"name": "Wild", "type": "AudioMixerSnapshot", "Mixer": "@Mixer"}]})");
    // The tone runs through Drums, then Music, then Master, so each of these changes its level
    // while Effects does not. It lasts 5 s to outlive the measurements.
    Here().CreateNewAudioPlayable(Tone(400, 5), nullptr, Resources::Load<AudioMixerGroup>("Drums"))->Play();
  }
};

TEST_F(Mixer, SlidersAndSwitchesSetItsVolumesEvenlyInDecibels) {
  std::string controls, fields;
  for (const std::string name : {"master", "sfx", "music"}) {
    controls += Format(R"({{"name": "{0}", "components": ["Rectangle", "Platform.Toggle", "Slider"]}},)", name);
    // Each piece begins with a comma because it is appended to a field that is already there. The
    // list of controls has a comma too many at its end instead, which is removed below.
    fields += Format(R"(, "{0}IsMutedToggle": "#{0}", "{0}VolumeSlider": "#{0}")", name);
  }
  controls.pop_back();
  const SceneObject* panel = Build(R"({"children": [)" + controls + R"(], "components": [
    {"type": "AudioMixerTrigger", "audioMixer": "@Mixer", "musicVolume": 0.75},
    {"type": "AudioMixerTriggerUI", "audioMixerTrigger": "#")" +
                                   fields + "}]}");
  Step();
  EXPECT_EQ(panel->FindChild("music")->GetComponent<Slider>()->Value(), 0.75f);
  panel->FindChild("sfx")->GetComponent<Toggle>()->SetOn(true);
  // A slider value of 0.75 means -20 dB and 1 means 0 dB, an even scale that starts at -80 dB.
  // Hence 0.5 * 0.1 = 0.05 here, and muting the effects makes no difference.
  EXPECT_NEAR(HearLevel().Left, 0.05, 0.002);
  panel->FindChild("music")->GetComponent<Slider>()->SetValue(1);
  EXPECT_NEAR(HearLevel().Left, 0.5, 0.005);
  panel->FindChild("master")->GetComponent<Toggle>()->SetOn(true);
  EXPECT_EQ(HearLevel().Left, 0);
}

TEST_F(Mixer, TheIntensityChoosesASnapshotAndTheFirstIsReachedAtOnce) {
  // An entry holds a snapshot, its transition in seconds and the intensity from which it applies.
  // The entries are deliberately unsorted: the highest threshold reached decides, so 0.7 selects
  // Busy at 0.5.
  const SceneObject* panel = Build(R"({"components": ["Rectangle", "Slider",
    {"type": "AudioSnapshotsTrigger", "intensity": 0, "audioMixerSnapshotEntries": [["@Wild", 1, 1], ["@Calm", 1, 0.2], ["@Busy", 0, 0.5]]},
    {"type": "AudioSnapshotsTriggerUI", "audioSnapshotsTrigger": "#", "intensitySlider": "#"}]})");
  Slider& intensity = *panel->GetComponent<Slider>();
  // Intensity 0 is below all thresholds, but at the start the lowest entry, Calm, is taken anyway.
  // Its -40 dB give 0.5 * 0.01 = 0.005 at once, without the transition of 1 s.
  EXPECT_NEAR(HearLevel().Left, 0.005, 0.001);
  intensity.SetValue(0.7f);
  EXPECT_NEAR(HearLevel().Left, 0.05, 0.002);
  intensity.SetValue(0.1f);  // Below all entries.
  // Once a snapshot is active, an intensity that reaches no threshold leaves it in place, so Busy
  // still holds.
  EXPECT_NEAR(HearLevel().Left, 0.05, 0.002);
  intensity.SetValue(1);
  const Harness::Sound rise = Hear(1.2);
  // Wild lifts Drums from -20 to 0 dB within 1 s, evenly in decibels. Halfway this is -10 dB, or
  // 0.5 * 0.316 = 0.158.
  EXPECT_NEAR(Level(rise, 400, 0.52, 0.54), 0.158, 0.015);
  EXPECT_NEAR(Level(rise, 400, 1.1, 1.2), 0.5, 0.005);
}

TEST_F(Mixer, AControlThatIsSwitchedOffPalesWhatIsBelowIt) {
  const SceneObject* root = Build(R"({"components": ["Rectangle", "Image", "Platform.Button"],
    "children": [{"name": "Knob", "components": ["Rectangle", "Image", "Outline", "Platform.Toggle"]}]})");
  // Called on the root alone, this also switches off the toggle below it. Only the graphics of the
  // child fade, its image to an alpha of 0.4 and its outline to 0.2, while the root's own image
  // keeps its colour.
  UIAudioUtility::SetInteractable(*root->GetComponent<Button>(), false);
  const SceneObject* knob = root->Child(0);
  EXPECT_FALSE(knob->GetComponent<Toggle>()->IsInteractable());
  EXPECT_EQ(root->GetComponent<Image>()->Color(), Colors::White);
  EXPECT_EQ(knob->GetComponent<Image>()->Color(), Colors::White.WithAlpha(0.4f));
  EXPECT_EQ(knob->GetComponent<Outline>()->EffectColor(), Colors::Black.WithAlpha(0.2f));
}

}  // namespace
}  // namespace Tevo::Components::Audio
