/*
 * Follows the references that built assets and components hold, and writes a sentence wherever a
 * power, pickup, upgrade, analytics event or view lacks a link that the game expects. LinkChecker
 * gathers, while it is constructed, the sets of objects that several systems refer to, and the
 * checks then test membership in them by address. Run goes through the checks in a fixed order,
 * and they all add to one list of sentences, which Run gives away at the end, so a checker serves
 * for a single run.
 */
#include "app/packing/MissingLinks.h"

#include <algorithm>
#include <set>

#include "analytics/AnalyticsEvent.h"
#include "core/channels/EventChannelHandler.h"
#include "core/variables/Variables.h"
#include "meta/data/AllSections.h"
#include "meta/data/VaskorGameData.h"
#include "platform/objects/SceneObject.h"
#include "platform/text/Format.h"
#include "platform/types/ReferenceWalk.h"
#include "platform/types/Types.h"
#include "run/boards/HoverboardSystem.h"
#include "run/goals/MissionTargetHelper.h"
#include "run/hud/HudWidgets.h"
#include "run/hud/PowerupIndicator.h"
#include "run/pickups/Pickup.h"
#include "run/powers/ActivePowerups.h"
#include "run/powers/PowerupEventController.h"
#include "run/score/PlayerScoreController.h"
#include "run/sound/CharacterAudio.h"
#include "runner/powers/PowerConfig.h"
#include "runner/powers/UpgradeSystem.h"
#include "ui/kit/TabBarSlice.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor {
namespace {

using Common::EventChannel;
using RunnerCore::Powers::PowerConfig;
using RunnerCore::Powers::PowerConfigSet;
using Targets = std::set<const Object*>;

// Keeps references to the catalogue and the content, so both must outlive it.
class LinkChecker {
 public:
  LinkChecker(const Meta::Data::VaskorGameData& catalogue, const BuiltContent& content)
      : _catalogue(catalogue), _content(content) {}

  std::vector<std::string> Run() {
    CheckPickups();
    CheckPowers();
    CheckUpgrades();
    CheckAnalytics();
    CheckViews();
    return std::move(_mistakes);
  }

 private:
  // Only channels that the PowerupEventController also refers to are held to the three rules
  // below; whatever else a pickup refers to is passed over.
  void CheckPickups() {
    const Targets scored = KnownTo<PlayerScoreController>(), flashes = KnownTo<PowerupPickupAnimation>();
    Targets bursts;
    // Without this effect the set stays empty, and every channel checked below is reported as
    // unanswered by it.
    if (const auto* burst = _content.Find<SceneObject>("", "PowerupPickupEffect")) AddTargetsOf(*burst, bursts);
    ForEach<Pickup>([&](const Pickup& pickup) {
      Targets targets;
      AddTargetsOf(pickup, targets);
      for (const Object* target : targets) {
        if (!dynamic_cast<const EventChannel*>(target) || !_starter.contains(target)) continue;
        if (!scored.contains(target)) Complain("the PlayerScoreController gives no points for {0}", target->Name());
        if (!flashes.contains(target)) Complain("HudPickupFlash does not answer {0}", target->Name());
        if (!bursts.contains(target)) Complain("PowerupPickupEffect does not answer {0}", target->Name());
      }
    });
  }

  /// The powers of boards have a timer and sounds in common.
  void CheckPowers() {
    const Targets boards = KnownTo<HoverboardSystem>();
    ForEach<PowerConfig>([&](const PowerConfig& power) {
      if (!boards.contains(&power)) CheckPower(power);
    });
  }

  // The group name is the key to everything here, so an empty one ends the check after a single
  // sentence. With the name "Magnet", for instance, the channel looked for would be
  // "MagnetPickedUp".
  void CheckPower(const PowerConfig& power) {
    const std::string& name = power.MutexGroupName;
    if (name.empty()) return Complain("{0} has no MutexGroupName", power.Name());
    const std::string pickupName = name + "PickedUp";
    // May be null. The sets hold addresses of real objects, so a null is never found in them, and
    // then only OnActivated can satisfy knowsStart.
    const auto* pickup = _content.Find<EventChannel>("", pickupName);
    const auto knowsStart = [&](const Targets& known) {
      return known.contains(pickup) || KnowsAny(known, power.OnActivated);
    };
    if (!knowsStart(_missions))
      Complain("the MissionTargetHelper counts neither {0} nor what {1} raises when it starts", pickupName, name);
    // The pickup's channel is not enough here, unlike for missions and sounds: the timer has to
    // hang on one of the OnActivated channels.
    if (!KnowsAny(_timerStarts, power.OnActivated)) Complain("the HUD shows no timer when {0} starts", name);
    // What only a mystery powerup holds begins with the sound of that.
    if (!_starter.contains(&power) && !knowsStart(_sounds)) Complain("{0} starts without a sound", name);
    // A sound on either way of ending is enough.
    if (!KnowsAny(_sounds, power.OnExpired) && !KnowsAny(_sounds, power.OnDeactivated))
      Complain("{0} ends without a sound", name);
    CheckDuration(power);
  }

  // The effects are of different types, so the variable is looked up by the name of its field.
  // Effects without such a field are passed over, and a variable that several effects share is
  // checked once.
  void CheckDuration(const PowerConfig& power) {
    Targets durations;
    for (const auto& effect : power.EffectTemplates)
      if (const FieldInfo* field = effect ? effect->RunTimeType()->FindField("_durationVariable") : nullptr)
        durations.insert(ValueType::GetObject(field->In(AddressOf(*effect))));
    // A field that is there but unset gives null; with it removed, such a power counts as
    // publishing no duration, and the loop below never meets a null.
    durations.erase(nullptr);
    if (durations.empty()) Complain("no effect of {0} publishes how long it lasts", power.MutexGroupName);
    for (const Object* duration : durations) {
      if (!_timers.contains(duration)) Complain("no timer of the HUD shows {0}", duration->Name());
      if (!_cleared.contains(duration)) Complain("ActivePowerups does not clear {0} for a new run", duration->Name());
    }
  }

  // Compares both ways: first from what the shop sells to the levels, then from the levels back to
  // the shop. Without an UpgradeSystem neither is done.
  void CheckUpgrades() {
    const auto* upgrades = _content.Find<UpgradeSystem>("", "UpgradeSystem");
    if (!upgrades) return;
    Targets sold;
    for (const auto& [powerup, products] : _catalogue.Shop()->Boosts.Upgrades) {
      const PowerConfigSet* levels = upgrades->GetPowerConfigSet(powerup);
      if (!levels) {
        Complain("the shop sells upgrades of {0}, which the UpgradeSystem does not know", powerup);
        continue;
      }
      // Noted before the count is compared, so that a set with the wrong number of levels is not
      // also reported as unsold.
      sold.insert(levels);
      // The first level needs no purchase: five products fit a set of six levels.
      if (levels->LevelCount() != int(products.size()) + 1)
        Complain("{0} has {1} levels, but the shop sells {2} upgrades", levels->Name(), levels->LevelCount(),
                 products.size());
    }
    ForEach<PowerConfigSet>([&](const PowerConfigSet& levels) {
      if (!sold.contains(&levels)) Complain("the shop sells no upgrade that leads to {0}", levels.Name());
    });
  }

  /// Most are sent by the AnalyticsEventController, which drops what is not in its list.
  void CheckAnalytics() {
    // An event type counts as sent when anything built refers to an object of exactly that type. A
    // derived event does not vouch for its base, and types without New are left out.
    Targets targets;
    for (const BuiltContent::Entry& entry : _content.Entries)
      if (entry.Built) AddTargetsOf(*entry.Built, targets);
    std::set<const TypeInfo*> sent;
    for (const Object* target : targets) sent.insert(target->RunTimeType());
    for (const TypeInfo* type : Types::All())
      if (type->New && type->DerivesFrom(TypeOf<Analytics::AnalyticsEvent>()) && !sent.contains(type))
        Complain("nothing sends the {0}: the AnalyticsEventController does not list it", type->ShortName);
  }

  void CheckViews() {
    ForEach<UI::ViewConfig>([&](const UI::ViewConfig& view) {
      for (const UI::SliceConfig& panel : view.SliceConfigList())
        if (const auto* tabs = dynamic_cast<const UI::TabBarSlice*>(panel.Slice().Get()))
          if (tabs->StationOf(view) < 0)
            Complain("{0} shows the tab bar, but its number belongs to none of the stations", view.Name());
    });
  }

  /// Assets and components alike.
  template <class T, class Handler>
  void ForEach(const Handler& handle) const {
    // Parts that are switched off count too. The search below a scene object is compiled for
    // component types only.
    for (const BuiltContent::Entry& entry : _content.Entries) {
      if (const auto* asset = dynamic_cast<const T*>(entry.Built)) handle(*asset);
      if constexpr (std::derived_from<T, Component>)
        if (const auto* root = dynamic_cast<const SceneObject*>(entry.Built))
          for (const T* component : root->GetComponentsInChildren<T>(Inactive::Include)) handle(*component);
    }
  }

  /// The channels on which the HUD brings up a timer, among other things.
  Targets WhatStartsTimers() const {
    // When a handler refers to a PowerupIndicator, everything it refers to is taken over, the
    // indicator included. That does no harm, as only channels are looked up in the result.
    Targets starts;
    ForEach<Common::EventChannelHandler>([&](const Common::EventChannelHandler& handler) {
      Targets targets;
      AddTargetsOf(handler, targets);
      if (std::ranges::any_of(targets,
                              [](const Object* target) { return dynamic_cast<const PowerupIndicator*>(target); }))
        starts.merge(targets);
    });
    return starts;
  }

  /// What an asset refers to, or a component together with all on and below its object.
  template <class T>
  Targets KnownTo() const {
    // For a component the walk starts at its owner, so a link held by a neighbouring or child
    // component counts as known. Without any T the set is empty, and what is looked up in it is
    // reported.
    Targets targets;
    ForEach<T>([&](const T& holder) {
      if constexpr (std::derived_from<T, Component>)
        AddTargetsOf(*holder.Owner(), targets);
      else
        AddTargetsOf(holder, targets);
    });
    return targets;
  }

  // Adds to the set without emptying it, so callers can gather from many holders.
  static void AddTargetsOf(const Object& whole, Targets& targets) {
    ReferenceWalk walk;
    const auto add = [&](const Object& target) { targets.insert(&target); };
    if (const auto* root = dynamic_cast<const SceneObject*>(&whole))
      for (const Component* component : root->GetComponentsInChildren<Component>(Inactive::Include))
        walk.Visit(*component, add);
    else
      walk.Visit(whole, add);
  }

  // False for an empty list: a power that raises nothing at its end has no sound there.
  static bool KnowsAny(const Targets& known, const std::vector<Handle<EventChannel>>& channels) {
    return std::ranges::any_of(channels, [&](const auto& channel) { return known.contains(channel.Get()); });
  }

  /// The levels of a power share their mistakes.
  template <class... A>
  void Complain(std::string_view pattern, const A&... values) {
    // Whole sentences are compared, so six levels with one MutexGroupName and no starting sound
    // give one sentence. The order of first discovery is kept.
    const std::string mistake = Format(pattern, values...);
    if (std::ranges::find(_mistakes, mistake) == _mistakes.end()) _mistakes.push_back(mistake);
  }

  const Meta::Data::VaskorGameData& _catalogue;
  const BuiltContent& _content;
  // Members are initialised in the order of their declaration. These sets read _content, so they
  // must stay below it.
  const Targets _starter = KnownTo<PowerupEventController>();
  const Targets _missions = KnownTo<MissionTargetHelper>();
  const Targets _timers = KnownTo<PowerupIndicator>();
  const Targets _timerStarts = WhatStartsTimers();
  const Targets _sounds = KnownTo<CharacterAudio>();
  const Targets _cleared = KnownTo<ActivePowerups>();
  std::vector<std::string> _mistakes;
};

}  // namespace

std::vector<std::string> FindMissingLinks(const Meta::Data::VaskorGameData& catalogue, const BuiltContent& content) {
  return LinkChecker(catalogue, content).Run();
}

}  // namespace Tevo::Vaskor
