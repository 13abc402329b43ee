#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Object.h"
#include "Engine/Core/OrderedMap.h"

// What ordinary code needs to know of a value's type to read it from JSON or from a view, and to copy it.
// Records and components list their fields once; everything else follows from the fields' C++ types.
namespace Engine {

struct Type;
class Component;
class GameObject;

struct Field {
    std::string_view name;
    size_t offset;
    const Type& (*type)();
};

// One record type: its name and its own fields. A parent's fields are found through `parent`.
struct RecordType {
    const char* name;
    std::span<const Field> fields;
    const RecordType* parent = nullptr;

    const Field* Find(std::string_view inName) const;
};

struct Type {
    enum class Kind : uint8_t {
        Bool,
        Int,
        Long,
        ULong,
        Float,
        Double,
        Text,
        Enum,   // read and written through its size, as a number, or by name where names are listed
        Vector, // 2 to 4 floats in a row: `size` tells how many
        Color,
        Record,   // `record` lists its fields
        List,     // std::vector
        Map,      // OrderedMap: the keys keep their order
        Optional, // std::optional
        Object,   // Ref<T>: an object, a component, an asset or an interface
        Opaque,   // Shared<T>: copied along, and set by code only
        Json,     // JsonValue: a free tree
        TextView, // std::string_view, and
        IntsView, // std::span<const int>: what they show is kept elsewhere, as for rows of large tables
    };

    Kind kind;
    size_t size = 0;
    const Type* element = nullptr; // of a List, Map or Optional
    const RecordType* record = nullptr;
    std::span<const char* const> names = {}; // of an Enum, by value from 0

    // Containers. `grow` appends an element (a Map: under that key; an Optional: fills it) and returns it, or none
    // when the map's keys are numbers and the key is not.
    void* (*grow)(void* inContainer, std::string_view inKey) = nullptr;
    void (*clear)(void* inContainer) = nullptr;
    size_t (*count)(const void* inContainer) = nullptr;
    void* (*at)(void* inContainer, size_t inIndex) = nullptr;
    std::string (*keyAt)(const void* inContainer, size_t inIndex) = nullptr;

    void (*copy)(void* outTo, const void* inFrom) = nullptr;

    // References.
    bool isOptional = false; // a view may leave the part out
    bool isPart = false;     // an object, a component or an interface of one; otherwise an asset
    const std::type_info* target = nullptr;
    Object* (*get)(const void* inRef) = nullptr;
    bool (*set)(void* outRef, Object* inObject) = nullptr; // false when the object is of another type
};

// Names of an enumeration's values, for those that views write by name: specialise beside the enumeration.
template<class E>
inline constexpr std::span<const char* const> ENUM_NAMES {};

// How many names a list written with commas holds.
consteval size_t CountOf(std::string_view inNames)
{
    return inNames.empty() ? 0 : size_t(std::ranges::count(inNames, ',')) + 1;
}

template<class T>
const Type& TypeOf();

namespace TypeMaking {

template<class T>
void copyValue(void* outTo, const void* inFrom)
{
    *static_cast<T*>(outTo) = *static_cast<const T*>(inFrom);
}

template<class T>
struct Maker {
    static Type Make()
    {
        if constexpr (std::is_enum_v<T>)
            return {.kind = Type::Kind::Enum, .size = sizeof(T), .names = ENUM_NAMES<T>, .copy = copyValue<T>};
        else
            return {.kind = Type::Kind::Record, .size = sizeof(T), .record = &T::Record(), .copy = copyValue<T>};
    }
};

template<class T, Type::Kind K>
struct PlainMaker {
    static Type Make() { return {.kind = K, .size = sizeof(T), .copy = copyValue<T>}; }
};
template<>
struct Maker<bool> : PlainMaker<bool, Type::Kind::Bool> { };
template<>
struct Maker<int> : PlainMaker<int, Type::Kind::Int> { };
template<>
struct Maker<int64_t> : PlainMaker<int64_t, Type::Kind::Long> { };
template<>
struct Maker<uint64_t> : PlainMaker<uint64_t, Type::Kind::ULong> { };
template<>
struct Maker<float> : PlainMaker<float, Type::Kind::Float> { };
template<>
struct Maker<double> : PlainMaker<double, Type::Kind::Double> { };
template<>
struct Maker<std::string> : PlainMaker<std::string, Type::Kind::Text> { };
template<>
struct Maker<std::string_view> : PlainMaker<std::string_view, Type::Kind::TextView> { };
template<>
struct Maker<std::span<const int>> : PlainMaker<std::span<const int>, Type::Kind::IntsView> { };
template<>
struct Maker<Vec2> : PlainMaker<Vec2, Type::Kind::Vector> { };
template<>
struct Maker<Vec3> : PlainMaker<Vec3, Type::Kind::Vector> { };
template<>
struct Maker<Vec4> : PlainMaker<Vec4, Type::Kind::Vector> { };
template<>
struct Maker<Color> : PlainMaker<Color, Type::Kind::Color> { };

template<class T>
struct Maker<std::vector<T>> {
    using List = std::vector<T>;
    static Type Make()
    {
        return {.kind = Type::Kind::List,
                .size = sizeof(List),
                .element = &TypeOf<T>(),
                .grow = [](void* list, std::string_view) -> void* { return &static_cast<List*>(list)->emplace_back(); },
                .clear = [](void* list) { static_cast<List*>(list)->clear(); },
                .count = [](const void* list) { return static_cast<const List*>(list)->size(); },
                .at = [](void* list, size_t index) -> void* { return &(*static_cast<List*>(list))[index]; },
                .copy = copyValue<List>};
    }
};

template<class Key>
std::optional<Key> readKey(std::string_view inText)
{
    if constexpr (std::is_same_v<Key, std::string>)
        return std::string(inText);
    else {
        Key key = 0;
        const auto [end, error] = std::from_chars(inText.data(), inText.data() + inText.size(), key);
        return error == std::errc() && end == inText.data() + inText.size() ? std::optional(key) : std::nullopt;
    }
}
template<class Key, class T>
struct Maker<OrderedMap<Key, T>> {
    using Map = OrderedMap<Key, T>;
    static Type Make()
    {
        return {.kind = Type::Kind::Map,
                .size = sizeof(Map),
                .element = &TypeOf<T>(),
                .grow = [](void* map, std::string_view text) -> void* {
                    const std::optional<Key> key = readKey<Key>(text);
                    return key ? &(*static_cast<Map*>(map))[*key] : nullptr;
                },
                .clear = [](void* map) { static_cast<Map*>(map)->Clear(); },
                .count = [](const void* map) { return static_cast<const Map*>(map)->Count(); },
                .at = [](void* map, size_t index) -> void* { return &static_cast<Map*>(map)->EntryAt(index).second; },
                .keyAt = [](const void* map, size_t index) -> std::string {
                    return Format("{}", static_cast<const Map*>(map)->EntryAt(index).first);
                },
                .copy = copyValue<Map>};
    }
};

template<class T>
struct Maker<std::optional<T>> {
    using Maybe = std::optional<T>;
    static Type Make()
    {
        return {.kind = Type::Kind::Optional,
                .size = sizeof(Maybe),
                .element = &TypeOf<T>(),
                .grow = [](void* maybe, std::string_view) -> void* { return &static_cast<Maybe*>(maybe)->emplace(); },
                .clear = [](void* maybe) { static_cast<Maybe*>(maybe)->reset(); },
                .count = [](const void* maybe) -> size_t { return static_cast<const Maybe*>(maybe)->has_value(); },
                .at = [](void* maybe, size_t) -> void* { return &**static_cast<Maybe*>(maybe); },
                .copy = copyValue<Maybe>};
    }
};

template<class T>
struct Maker<Shared<T>> : PlainMaker<Shared<T>, Type::Kind::Opaque> { };

template<class R, class T, bool Optional>
struct RefMaker {
    static Type Make()
    {
        return {.kind = Type::Kind::Object,
                .size = sizeof(R),
                .copy = copyValue<R>,
                .isOptional = Optional,
                .isPart =
                    std::same_as<T, GameObject> || std::derived_from<T, Component> || !std::derived_from<T, Object>,
                .target = &typeid(T),
                .get = [](const void* ref) -> Object* {
                    T* target = static_cast<const R*>(ref)->Get();
                    if constexpr (std::convertible_to<T*, Object*>)
                        return target;
                    else
                        return dynamic_cast<Object*>(target);
                },
                .set =
                    [](void* ref, Object* object) {
                        T* target = dynamic_cast<T*>(object);
                        *static_cast<R*>(ref) = target;
                        return target || !object;
                    }};
    }
};
template<class T>
struct Maker<Ref<T>> : RefMaker<Ref<T>, T, false> { };
template<class T>
struct Maker<OptionalRef<T>> : RefMaker<OptionalRef<T>, T, true> { };

}

template<class T>
const Type& TypeOf()
{
    static const Type s_type = TypeMaking::Maker<T>::Make();
    return s_type;
}

}

// Applies MACRO(Self, x) to each further argument, with commas between.
#define ENGINE_PARENS ()
#define ENGINE_EXPAND(...) ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(__VA_ARGS__))))
#define ENGINE_EXPAND3(...) ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(__VA_ARGS__))))
#define ENGINE_EXPAND2(...) ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(__VA_ARGS__))))
#define ENGINE_EXPAND1(...) __VA_ARGS__
#define ENGINE_EACH(macro, self, ...) __VA_OPT__(ENGINE_EXPAND(ENGINE_EACH_STEP(macro, self, __VA_ARGS__)))
#define ENGINE_EACH_STEP(macro, self, first, ...)                                                                      \
    macro(self, first) __VA_OPT__(, ENGINE_EACH_AGAIN ENGINE_PARENS(macro, self, __VA_ARGS__))
#define ENGINE_EACH_AGAIN() ENGINE_EACH_STEP

#define ENGINE_FIELD(self, field)                                                                                      \
    ::Engine::Field { #field, __builtin_offsetof(self, field), &::Engine::TypeOf<decltype(self::field)> }

// The last line of a record: its name, then every field that is read from outside.
//     struct RResource {
//         int charcoal = 0;
//         std::string recovered_at;
//         RECORD(RResource, charcoal, recovered_at)
//     };
#define RECORD(self, ...)                                                                                              \
    static const ::Engine::RecordType& Record()                                                                        \
    {                                                                                                                  \
        static const std::array<::Engine::Field, ::Engine::CountOf(#__VA_ARGS__)> s_fields {                           \
            ENGINE_EACH(ENGINE_FIELD, self, __VA_ARGS__)};                                                             \
        static const ::Engine::RecordType s_record {#self, s_fields};                                                  \
        return s_record;                                                                                               \
    }

// The same for a record that adds fields to those of its parent.
#define RECORD_OF(self, parentRecord, ...)                                                                             \
    static const ::Engine::RecordType& Record()                                                                        \
    {                                                                                                                  \
        static const std::array<::Engine::Field, ::Engine::CountOf(#__VA_ARGS__)> s_fields {                           \
            ENGINE_EACH(ENGINE_FIELD, self, __VA_ARGS__)};                                                             \
        static const ::Engine::RecordType s_record {#self, s_fields, &parentRecord::Record()};                         \
        return s_record;                                                                                               \
    }
