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

// The game, whose namespace compile_flags.txt names, speaks the platform's words without a prefix.
namespace GAME_NAMESPACE {
using namespace Platform;
}
