#pragma once

namespace Platform {

class Argument;
class Asset;
class Component;
class Object;
class SceneObject;
struct TypeInfo;
template <class T>
class Handle;
template <class T>
class TypeBuilder;
template <class T = void>
class Task;
template <class T = void>
class Future;

}  // namespace Platform

// The game speaks the platform's words without a prefix.
namespace Tevo {
using namespace Platform;
}
