/*
 * Forward-declares the JSON types, so that headers can name them without including each other.
 */
#pragma once

#include "platform/fwd.h"

namespace Tevo::Components::Json {

class JsonClassInfo;
class JsonContext;
class JsonCustomSerializer;
class JsonDict;
struct JsonFieldInfo;
class JsonList;
class JsonValue;
template <class T>
class LocalStorage;

}  // namespace Tevo::Components::Json
