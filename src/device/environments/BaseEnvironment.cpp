/*
 * Maps the fields common to both kinds of environment to their JSON names and fills them for the
 * derived classes, whose own Describe methods pull these in as a base.
 */
#include "device/environments/BaseEnvironment.h"

#include "json/JsonAttributes.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Build::Environment {

void BaseEnvironment::Describe(TypeBuilder<BaseEnvironment>& type) {
  using Json::SerializedAs;
  // The id is the JSON key, by which a build environment refers to its client instead of
  // containing it.
  type.Field("_id", &BaseEnvironment::_id, Json::JsonKey{}, SerializedAs{"id"});
  type.Field("_priority", &BaseEnvironment::_priority, SerializedAs{"priority"});
  type.Field("_builtInEnvironment", &BaseEnvironment::_builtInEnvironment, SerializedAs{"builtInEnvironment"});
  type.Field("_environmentScriptingDefine", &BaseEnvironment::_environmentScriptingDefine,
             SerializedAs{"environmentScriptingDefine"});
}

BaseEnvironment::BaseEnvironment(std::string id, int priority, std::string define, bool builtIn)
    : _id(std::move(id)),
      _priority(priority),
      _builtInEnvironment(builtIn),
      _environmentScriptingDefine(std::move(define)) {}

}  // namespace Tevo::Components::Build::Environment
