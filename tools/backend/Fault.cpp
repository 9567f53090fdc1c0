#include "Fault.h"

namespace Backend {

Fault Fault::FromJson(const JsonDict& json) {
  const Dictionary<std::string, Effect> effects{
      {"Delay", Delay}, {"HangUp", HangUp}, {"Refuse", Refuse}, {"Unanswered", Unanswered}, {"CutBody", CutBody}};
  const Effect* kind = effects.Find(json.ValueOr("Kind").ToText());
  if (!kind) throw Refusal{400, "There is no such kind of fault."};
  const Fault usual;
  return {*kind,
          json.ValueOr("Path").ToText(),
          json.GetInt("After", usual.After),
          json.GetInt("Times", usual.Times),
          json.GetInt("Status", usual.Status),
          json.ValueOr("Body").ToText(),
          json.GetInt("Milliseconds", usual.Milliseconds)};
}

bool Fault::Strikes(std::string_view path) {
  if (Times == 0 || !path.ends_with(Path) || (path == "/" && Path.empty())) return false;
  if (After > 0) {
    --After;
    return false;
  }
  if (Times != Always) --Times;
  return true;
}

}  // namespace Backend
