/*
 * Checks sounds that are tied to animations, and the fader that raises and lowers a source.
 * Figures are built from short descriptions of their components, and the recorder then tells which
 * clips started, when, and what is in the mix. The three clips are sines of different frequencies,
 * so the level at one frequency shows whether its clip is still sounding, which a list of started
 * clips can't.
 */
#include "audio/assets/AudioSampleAsset.h"
#include "core/variables/Variables.h"
#include "events/clips/AnimationEventsHandler.h"
#include "harness/AudioFixture.h"
#include "harness/Content.h"
#include "platform/animation/AnimationClip.h"
#include "platform/content/Resources.h"
#include "platform/objects/Instantiate.h"
#include "run/RunTypes.h"
#include "run/sound/AnimationClipEventAudioController.h"
#include "run/sound/AudioFader.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;
using Components::AnimationEvents::AnimationClipEventType;
using Components::AnimationEvents::AnimationEventsHandler;

class ClipSound : public AudioFixture {
 protected:
  ClipSound() {
    RegisterRunTypes();
    for (const auto& [name, frequency] : {std::pair("Low", 400), {"Middle", 600}, {"High", 800}}) {
      AudioClip* clip = Sine(frequency, 2);
      // The recorder reports clips by name, while the descriptions find them by resource key, so
      // both get the same one.
      clip->SetName(name);
      Resources::Add(name, *clip);
    }
    AudioRecorder::Current();
  }

  // Takes the inside of a JSON list, so several components are separated by commas. Each call
  // registers its template under the same name and uses it right away.
  static SceneObject* Build(const std::string& components) {
    Harness::AddResource("Figure", R"({"type": "Template", "root": {"components": [)" + components + "]}}");
    return Instantiate(Resources::LoadTemplate("Figure"));
  }
  static std::vector<std::string> Started() { return AudioRecorder::Current().TakePlayedClips(); }
};

TEST_F(ClipSound, KeyedSoundsReplaceAClipsEventsAndComeAtTheirFrames) {
  // Two entries name the clip "run", and the later one counts: "Steps" is heard and the High of
  // "Replaced" is not. "Lost" and "Excluded" both name clips that don't exist, but the exclusion
  // of "jump" leaves "roll" as the one warning.
  Harness::AddResource("Parts", R"({"type": "KeyFrameAudioEventObject", "assets": [
    {"name": "Muted", "type": "BoolVariable"},
    {"name": "run", "type": "AnimationClip", "IsLooping": true, "length": 1, "Events": [{"Time": 0.1, "Operation": "Gone"}]},
    {"name": "Replaced", "AnimationClip": "run", "KeyFrameInfomation": [[5, {"type": "AudioClipInfo", "clip": "@High"}]]},
    {"name": "Lost", "AnimationClip": "roll"},
    {"name": "Excluded", "AnimationClip": "jump"},
    {"name": "Steps", "AnimationClip": "run", "KeyFrameInfomation": [
      [10, {"type": "AudioClipInfo", "clip": "@Low"}], [20, {"type": "AudioClipInfo", "clip": "@Middle"}]]}]})");
  Build(
      R"({"type": "Animator", "controller": {"type": "AnimatorController", "Layers": [{"States": [{"Name": "Run", "Clip": "@run"}]}]}},
    {"type": "CharacterAnimationAudio", "isSoundEffectsMuted": "@Muted", "excludedAnimations": ["jump"],
     "keyFrameAudioEventObjects": ["@Replaced", "@Lost", "@Excluded", "@Steps"]})");
  StepSeconds(1);
  // The sounds are due at 10/30 and 20/30 of a second, 0.333 and 0.667, and start with the next
  // step. The tolerance covers about one step.
  EXPECT_THAT(AudioRecorder::Current().TakePlayed(),
              ElementsAre(FieldsAre("Low", DoubleNear(0.34, 0.021), _, _, _),
                          FieldsAre("Middle", DoubleNear(0.68, 0.021), _, _, _)));
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr(">roll</color> Query produced no valid result.")));

  Resources::Load<Common::BoolVariable>("Muted")->SetValue(true);
  // The clip loops, so another second passes both key frames again, this time muted.
  StepSeconds(1);
  EXPECT_THAT(Started(), IsEmpty());
}

TEST_F(ClipSound, EventSoundsHeedRepeatsTheSharedCooldownAndInterruptions) {
  Harness::AddResource("AudioManager", R"({"type": "Template", "root": {"components": [{"type": "AudioManager",
    "audioLibrary": {"type": "AudioLibrary", "defaultAudioLocationConfig": "@Pool"}}]}})");
  Harness::AddResource(
      "Parts", R"({"type": "AnimationClipEventType", "assets": ["Once", "Slow", "Slower", "Hush", "Rude", "Unknown",
    {"name": "Pool", "type": "AudioLocationConfig", "AudioMixerGroup": {"type": "AudioMixerGroup"}, "MaxConcurrentAudio": 5},
    {"name": "LowSample", "type": "AudioSampleAsset", "audioClip": "@Low"},
    {"name": "MiddleSample", "type": "AudioSampleAsset", "audioClip": "@Middle"},
    {"name": "HighSample", "type": "AudioSampleAsset", "audioClip": "@High"}]})");
  // Doubled braces are literal ones for Format, and single ones are filled in. The last argument
  // is pasted in as it is, so it must be valid members of a JSON object.
  const auto config = [](const char* kind, const char* sample, const char* rest) {
    return Format(
        R"({{"type": "AnimationClipEventAudioConfig", "AnimationClipEventType": "@{0}", "AudioAsset": "@{1}", {2}}})",
        kind, sample, rest);
  };
  auto* handler =
      Build(R"("AnimationEventsHandler", {"type": "AudioLocation", "audioLocationConfig": "@Pool"},
    {"type": "AnimationClipEventAudioController", "animationEventsHandler": "#", "characterAudioLocation": "#", "configs": [)" +
            config("Once", "LowSample", R"("RepeatType": "NoRepeat")") + "," +
            config("Once", "HighSample", R"("RepeatType": "AllowRepeat")") + "," +
            config("Slow", "MiddleSample", R"("UseCooldown": true, "CooldownTime": 0.5)") + "," +
            config("Slower", "HighSample", R"("UseCooldown": true, "CooldownTime": 0.5)") + "," +
            config("Hush", "HighSample", R"("InterruptType": "Specific", "InterruptTargets": ["@Once", "@Unknown"])") +
            "," +
            config("Rude", "LowSample",
                   R"("InterruptType": "All", "UseCustomPitch": true, "MinPitch": 2.5, "MaxPitch": 2.5,
                                     "UseCustomVolume": true, "MinVolume": 0.5, "MaxVolume": 0.5)") +
            "]}")
          ->GetComponent<AnimationEventsHandler>();
  // Waits before sending, so earlier sounds run on and cooldowns advance by 0.2 seconds with each
  // call. The kinds of one call follow each other with no time between them.
  const auto send = [&](std::initializer_list<const char*> kinds) {
    StepSeconds(0.2);
    for (const char* kind : kinds)
      handler->Animator_OnAnimationClipEvent(Resources::Load<AnimationClipEventType>(kind));
    return Started();
  };

  // The second "Once" is dropped as a repeat. "Unknown" has no sound, but it comes in between, so
  // the third is played again. High is not heard, so the first config of a kind is the one used.
  EXPECT_THAT(send({"Once", "Once", "Unknown", "Once", "Slow"}), ElementsAre("Low", "Low", "Middle"));
  // "Slower" has not played yet, but "Slow" did 0.2 seconds ago, and the cooldown of 0.5 is shared
  // between them.
  EXPECT_THAT(send({"Slower", "Once"}), ElementsAre("Low"));
  EXPECT_THAT(send({"Hush"}), ElementsAre("High"));
  // "Hush" stops the Low of "Once", which it names, and leaves the Middle of "Slow" sounding. A
  // target without a sound, such as "Unknown", does no harm.
  EXPECT_NEAR(HearLevel(400).Left, 0, 0.01);
  EXPECT_GT(HearLevel(600).Left, 0.3f);
  // More than 0.5 seconds have now passed since "Slow", so "Slower" may play.
  EXPECT_THAT(send({"Slower", "Rude"}), ElementsAre("High", "Low"));
  // Drops what was mixed before the interruption, in which the Middle could still be heard.
  AudioRecorder::Current().TakeMix();
  EXPECT_NEAR(HearLevel(600).Left, 0, 0.01);
  // Low at a pitch of 2.5 sounds at 400 * 2.5 = 1000 Hz. The volume of 0.5 halves the sine's usual
  // level of 0.5 to 0.25.
  EXPECT_NEAR(HearLevel(1000).Left, 0.25, 0.03);
}

TEST_F(ClipSound, AFaderStartsAStoppedSourceAndStopsASilentOne) {
  const SceneObject* speaker = Build(R"({"type": "AudioSource", "clip": "@Low", "playsOnWake": false, "loops": true},
    {"type": "AudioFader", "source": "#", "maxValue": 0.8})");
  speaker->GetComponent<AudioFader>()->FadeIn(1);
  // Around 0.5 seconds the fade is half done: 0.5 * 0.8 gives a volume of 0.4, and the sine's
  // level of 0.5 turns that into 0.2.
  EXPECT_NEAR(Harness::LevelAt(Harness::Between(Hear(1.1), 0.48, 0.52), 400).Left, 0.2, 0.015);
  speaker->GetComponent<AudioFader>()->FadeOut(2);
  // After 1.5 of 2 seconds a quarter of the volume is left: 0.8 * 0.25 * 0.5 = 0.1. The extra 0.1
  // seconds let the fade end before the source is checked.
  EXPECT_NEAR(Harness::LevelAt(Harness::Between(Hear(2.1), 1.48, 1.52), 400).Left, 0.1, 0.015);
  EXPECT_FALSE(speaker->GetComponent<AudioSource>()->IsPlaying());

  const SceneObject* kept = Build(R"({"type": "AudioSource", "clip": "@Low", "loops": true},
    {"type": "AudioFader", "source": "#", "keepsPlaying": true})");
  // A fade of no length must silence the source at once, and with keepsPlaying it runs on unheard
  // instead of being stopped.
  kept->GetComponent<AudioFader>()->FadeOut(0);
  EXPECT_NEAR(HearLevel(400).Left, 0, 0.01);
  EXPECT_TRUE(kept->GetComponent<AudioSource>()->IsPlaying());
}

}  // namespace
}  // namespace Tevo::Vaskor
