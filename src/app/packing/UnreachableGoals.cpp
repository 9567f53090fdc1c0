/*
 * Works out which spawn ids can come up on the track, and writes a sentence for each goal that
 * needs another one, that nothing counts, or that asks for more than exists. GoalChecker first
 * compares the spawn tables with the library and the built sets, then follows the draws from the
 * spawn places in the built objects, and only then looks up what missions and achievements need.
 * The sentences gather in one list, which Run gives away at the end.
 */
#include "app/packing/UnreachableGoals.h"

#include <algorithm>
#include <set>

#include "meta/Lookup.h"
#include "meta/data/AllSections.h"
#include "meta/data/VaskorGameData.h"
#include "platform/objects/SceneObject.h"
#include "platform/text/Format.h"
#include "platform/types/Types.h"
#include "track/spawns/SpawnController.h"
#include "track/spawns/SpawnLocation.h"

namespace Tevo::Vaskor {
namespace {

using namespace Meta::Data;

/// The spawn id that a goal depends on; null for none.
const char* PickupOf(MissionTarget target) {
  // A target that is not listed gives null, which NeedPickup takes as no requirement. A new target
  // that depends on a pickup goes unchecked until it has a case here.
  switch (target) {
    case MissionTarget::PickupJetpacks: return "spawnId_Jetpack";
    case MissionTarget::PickupKeys: return "spawnId_Key";
    case MissionTarget::PickupMagnets: return "spawnId_Magnet";
    case MissionTarget::PickupMysteryBoxes: return "spawnId_MysteryBox";
    case MissionTarget::PickupPogoSticks: return "spawnId_Pogostick";
    case MissionTarget::PickupScoreMultiplers: return "spawnId_DoubleScore";
    case MissionTarget::PickupSneakers: return "spawnId_SuperSneakers";
    case MissionTarget::CompleteWords:
    case MissionTarget::PickupWordTokens: return "spawnId_LetterHuntDaily";
    default: return nullptr;
  }
}

// Goes through the target for the same pickup, so that each spawn id is spelled in one place.
const char* PickupOf(MissionCondition condition) {
  switch (condition) {
    case MissionCondition::WithJetpack: return PickupOf(MissionTarget::PickupJetpacks);
    case MissionCondition::WithMagnet: return PickupOf(MissionTarget::PickupMagnets);
    case MissionCondition::WithPogoStick: return PickupOf(MissionTarget::PickupPogoSticks);
    case MissionCondition::WithSneakers: return PickupOf(MissionTarget::PickupSneakers);
    default: return nullptr;
  }
}

const char* PickupOf(AchievementType type) {
  switch (type) {
    case AchievementType::CompleteDailyInRow: return PickupOf(MissionTarget::CompleteWords);
    case AchievementType::PickupKeys: return PickupOf(MissionTarget::PickupKeys);
    case AchievementType::SneakersActive: return PickupOf(MissionTarget::PickupSneakers);
    case AchievementType::WordysComplete:
    case AchievementType::WordysCompleteSingleEvent: return "spawnId_LetterHuntCharacter";
    default: return nullptr;
  }
}

// The field must exist on the holder's run-time type under exactly this name, so renaming one of
// these fields has to be followed here. The callers take null as a reference that is not set.
const Object* ReferenceIn(const Object& holder, std::string_view field) {
  return ValueType::GetObject(holder.RunTimeType()->FindField(field)->In(AddressOf(holder)));
}

class GoalChecker {
 public:
  GoalChecker(const VaskorGameData& catalogue, const BuiltContent& content)
      : _catalogue(catalogue), _content(content) {}

  std::vector<std::string> Run() {
    CheckSpawnIds("spawnchances", _catalogue.SpawnChances()->SpawnSets);
    CheckSpawnSets();
    for (const auto& [id, event] : _catalogue.LiveEvents()->Events)
      CheckSpawnIds("liveevents/" + id, event->SpawnSetOverrides);
    // Has to come before the missions and achievements: until it has run, _spawned is empty and
    // every goal with a pickup would be reported.
    FindWhatSpawns();
    CheckMissions("story", _catalogue.Missions()->StorySets);
    CheckMissions("repeatable", _catalogue.Missions()->RepeatableSets);
    for (const AchievementData& achievement : _catalogue.Achievements()->Achievements) {
      const std::string place = Format("achievements/{0}", achievement.Type);
      NeedPickup(place, PickupOf(achievement.Type));
      const std::optional<int> most = MostOf(achievement.Type);
      // Only the last tier is compared, which relies on the goals rising from tier to tier. With
      // 12 characters in the catalogue, a last goal of 12 for OwnCharacters passes and 13 is
      // reported. An achievement with a limit must have at least one tier.
      if (most && achievement.Tiers.back().Goal > *most)
        _mistakes.push_back(Format("{0} can be counted no further than {1}", place, *most));
    }
    return std::move(_mistakes);
  }

 private:
  /// The game leaves out what its library does not list.
  void CheckSpawnIds(const std::string& place, const std::vector<SpawnSetData>& sets) {
    // Without the library nothing is reported here, since there is no list to compare with.
    const auto* library = _content.Find<SpawnInfoLibrary>("", "SpawnInfoLibrary");
    const auto check = [&](const std::string& id) {
      if (library && !library->GetSpawnInfo(id))
        _mistakes.push_back(Format("{0} names {1}, which the SpawnInfoLibrary does not list", place, id));
    };
    // The weights play no part: a member with a weight of zero must be listed as well. A set
    // without SpawnChances has only its own id checked.
    for (const SpawnSetData& set : sets) {
      check(set.ID);
      if (!set.SpawnChances) continue;
      for (const auto& [member, weight] : *set.SpawnChances) check(member);
    }
  }

  /// What a set holds stands in the game data alone.
  void CheckSpawnSets() {
    // The opposite direction to CheckSpawnIds: from the built sets to the data. Only the general
    // spawn chances count; an override in a live event does not make up for a missing entry.
    for (const BuiltContent::Entry& entry : _content.Entries) {
      if (!dynamic_cast<const SpawnIdSet*>(entry.Built)) continue;
      const std::string& name = entry.Built->Name();
      const SpawnSetData* set = FindBy(_catalogue.SpawnChances()->SpawnSets, &SpawnSetData::ID, name);
      if (!set || !set->SpawnChances) _mistakes.push_back(Format("spawnchances does not say what {0} holds", name));
    }
  }

  void FindWhatSpawns() {
    // Works in two steps. Every spawn place, even on an inactive object, starts a draw from its
    // _spawnInfo; then only those drawn ids are kept for which something can be spawned.
    for (const BuiltContent::Entry& entry : _content.Entries) {
      const auto* root = dynamic_cast<const SceneObject*>(entry.Built);
      if (!root) continue;
      for (const SpawnLocation* place : root->GetComponentsInChildren<SpawnLocation>(Inactive::Include))
        if (const Object* info = ReferenceIn(*place, "_spawnInfo")) Draw(info->Name());
    }
    // Being drawn is not enough, as an id also needs a spawner in the mapping. Without a
    // SpawnController nothing counts as spawned.
    if (const auto* controller = _content.Find<SpawnController>("", "SpawnController"))
      for (const auto& [id, spawner] : controller->SpawnMapping)
        if (id && spawner && _drawn.contains(id->Name())) _spawned.insert(id->Name());
  }

  /// Notes it, and all that a draw from it can lead to on some day of the week.
  void Draw(const std::string& name) {
    // The name is noted before its members are followed, so two sets that contain each other do
    // not recurse for ever.
    if (!_drawn.insert(name).second) return;
    // The overrides of all events and the general chances are added together, whatever the dates.
    // An override can therefore make an id reachable, but never take one away.
    for (const auto& [id, event] : _catalogue.LiveEvents()->Events) DrawByWeights(event->SpawnSetOverrides, name);
    DrawByWeights(_catalogue.SpawnChances()->SpawnSets, name);
  }

  // A name without a set of its own ends the branch. Otherwise each member with a weight above
  // zero that the library lists is drawn in turn: of a member with weight 0 and one with weight 3,
  // only the second is followed.
  void DrawByWeights(const std::vector<SpawnSetData>& sets, const std::string& name) {
    const SpawnSetData* set = FindBy(sets, &SpawnSetData::ID, name);
    if (!set || !set->SpawnChances) return;
    const auto* library = _content.Find<SpawnInfoLibrary>("", "SpawnInfoLibrary");
    for (const auto& [member, weight] : *set->SpawnChances)
      if (weight > 0 && library && library->GetSpawnInfo(member)) Draw(member);
  }

  // Sets are numbered from zero, so "missions/story/0" is the first. Target and condition are
  // checked apart, and one mission can give up to three sentences.
  void CheckMissions(std::string_view list, const std::vector<MissionSetData>& sets) {
    for (std::size_t index = 0; index < sets.size(); ++index)
      for (const MissionData& mission : sets[index].Missions) {
        const std::string place = Format("missions/{0}/{1}", list, index);
        NeedPickup(place, PickupOf(mission.Target));
        NeedPickup(place, PickupOf(mission.Condition));
        if (!IsCounted(mission.Target))
          _mistakes.push_back(Format("{0} asks for {1}, which nothing counts", place, mission.Target));
      }
  }

  // Three targets are counted only when the helper has the matching reference set, and not at all
  // without a helper. Every other target except None is taken as counted.
  bool IsCounted(MissionTarget target) const {
    const Object* helper = _content.Find("", "MissionTargetHelper");
    if (target == MissionTarget::StumbleIntoBushes) return helper && ReferenceIn(*helper, "_bushType");
    if (target == MissionTarget::StumbleIntoLights) return helper && ReferenceIn(*helper, "_lightType");
    if (target == MissionTarget::JumpTrains) return helper && ReferenceIn(*helper, "_trainJumped");
    return target != MissionTarget::None;
  }

  /// The highest possible count; `nullopt` when there is no limit.
  std::optional<int> MostOf(AchievementType type) const {
    // A limit of zero differs from `nullopt`: it makes any goal above zero a mistake.
    const auto& characters = _catalogue.Characters()->Characters;
    int most = 0;
    switch (type) {
      case AchievementType::TopRunBeatFriends: return 0;
      case AchievementType::OwnCharacters: return int(characters.size());
      case AchievementType::OwnBoards: return int(_catalogue.Boards()->Boards.size());
      case AchievementType::OwnOutfits:
        // One outfit of each character is left out: characters with three outfits and one give 2 +
        // 0 = 2.
        for (const auto& character : characters) most += int(character->Outfits.size()) - 1;
        return most;
      case AchievementType::WordysCompleteSingleEvent:  // It counts the names that the hunt has moved on from.
        // The largest set decides, not the sum, because the count is for a single event: sets of
        // five and seven names give 6. Without any sets the limit is 0.
        for (const auto& set : _catalogue.Hunts()->CharacterHunt.Sets)
          most = std::max(most, int(set->Characters.size()) - 1);
        return most;
      default: return std::nullopt;
    }
  }

  void NeedPickup(const std::string& place, const char* spawnId) {
    if (spawnId && !_spawned.contains(spawnId))
      _mistakes.push_back(Format("{0} needs {1}, which never appears on the track", place, spawnId));
  }

  const VaskorGameData& _catalogue;
  const BuiltContent& _content;
  // _drawn holds the names of sets as well as of single items; _spawned is the part of it that has
  // a spawner, and the goals are tested against that alone.
  std::set<std::string> _drawn, _spawned;
  std::vector<std::string> _mistakes;
};

}  // namespace

std::vector<std::string> FindUnreachableGoals(const VaskorGameData& catalogue, const BuiltContent& content) {
  return GoalChecker(catalogue, content).Run();
}

}  // namespace Tevo::Vaskor
