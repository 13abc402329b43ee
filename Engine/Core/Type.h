#pragma once

#include "Engine/Core/Enum.h"
#include "Engine/Core/Math.h"
#include "Engine/Core/Maybe.h"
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

// One record type: its name and its fields, first those of a parent record. Only components keep the fields of
// their parent apart.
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
        Enum,   // read and written through its size, as a number, or by one of its names
        Vector, // 2 to 4 floats in a row: `size` tells how many
        Color,
        Record,   // `record` lists its fields
        List,     // std::vector
        Map,      // OrderedMap: the keys keep their order
        Optional, // std::optional or Maybe
        Object,   // Ref<T>: an object, a component, an asset or an interface
        Opaque,   // Shared<T>: copied along, and set by code only
        Json,     // JsonValue: a free tree
        TextView, // std::string_view, and
        IntsView, // std::span<const int>: what they show is kept elsewhere, as for rows of large tables
    };

    // What a List, a Map or an Optional holds.
    struct Container {
        const Type* element;
        void (*reset)(void* outContainer, size_t inCount); // to so many new elements; an Optional: none or one
        size_t (*count)(const void* inContainer);
        void* (*at)(void* inContainer, size_t inIndex);

        // Of a Map only. Every key is set after a reset; false when the keys are numbers and this is none.
        bool (*setKey)(void* outMap, size_t inIndex, std::string_view inKey) = nullptr;
        std::string (*keyAt)(const void* inMap, size_t inIndex) = nullptr;
    };

    // The target of a Ref.
    struct Reference {
        bool isOptional; // a view may leave the part out
        bool isPart;     // an object, a component or an interface of one; otherwise an asset
        const std::type_info* target;
        Object* (*get)(const void* inRef);
        bool (*set)(void* outRef, Object* inObject); // false when the object is of another type
    };

    Kind kind;
    size_t size = 0;
    void (*assign)(void* outTo, const void* inFrom) = nullptr; // of plain values; use Copy
    const RecordType& (*record)() = nullptr;
    const char* names = nullptr; // of an Enum: EnumNames reads them
    const Container* container = nullptr;
    const Reference* reference = nullptr;

    void Copy(void* outTo, const void* inFrom) const;
};

// How many names a list written with commas holds.
consteval size_t CountOf(std::string_view inNames)
{
    return inNames.empty() ? 0 : size_t(std::ranges::count(inNames, ',')) + 1;
}

template<class T>
const Type& TypeOf();

// One field of a record that exists, as its RECORD line lists it.
struct FieldReference {
    const void* address;
    const Type& (*type)();

    template<class T>
    FieldReference(const T& inField) : address(&inField), type(&TypeOf<T>)
    {
    }
};
struct ParentRecord {
    const RecordType* type = nullptr;
    const void* record = nullptr; // the part of the record that is its parent
};
RecordType MakeRecord(const char* inName, const void* inRecord, const ParentRecord& inParent, std::string_view inNames,
                      std::initializer_list<FieldReference> inFields);

// Type descriptions are constants, made of as little code as can be: every type of a field costs its share of the
// build.
namespace TypeMaking {

template<class T>
struct Maker;

template<class T>
inline constexpr Type TYPE = Maker<T>::Make();

template<class T>
void assign(void* outTo, const void* inFrom)
{
    *static_cast<T*>(outTo) = *static_cast<const T*>(inFrom);
}

template<class T>
struct Maker {
    static constexpr Type Make()
    {
        if constexpr (std::is_enum_v<T>)
            return {.kind = Type::Kind::Enum, .size = sizeof(T), .assign = assign<T>, .names = ENUM_TEXT<T>};
        else
            return {.kind = Type::Kind::Record, .size = sizeof(T), .record = &T::Record};
    }
};

template<class T, Type::Kind K>
struct PlainMaker {
    static constexpr Type Make() { return {.kind = K, .size = sizeof(T), .assign = assign<T>}; }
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

template<class T, Type::Kind K, class Operations>
struct ContainerMaker {
    static constexpr Type::Container CONTAINER = Operations::Make();
    static constexpr Type Make() { return {.kind = K, .size = sizeof(T), .container = &CONTAINER}; }
};

template<class T>
struct ListOperations {
    using List = std::vector<T>;
    static constexpr Type::Container Make()
    {
        return {.element = &TYPE<T>,
                .reset = [](void* list, size_t count) { List(count).swap(*static_cast<List*>(list)); },
                .count = [](const void* list) { return static_cast<const List*>(list)->size(); },
                .at = [](void* list, size_t index) -> void* { return static_cast<List*>(list)->data() + index; }};
    }
};
template<class T>
struct Maker<std::vector<T>> : ContainerMaker<std::vector<T>, Type::Kind::List, ListOperations<T>> { };

std::optional<int> ReadKey(std::string_view inText);

template<class Key, class T>
struct MapOperations {
    using Map = OrderedMap<Key, T>;
    static constexpr Type::Container Make()
    {
        return {.element = &TYPE<T>,
                .reset = [](void* map, size_t count) { static_cast<Map*>(map)->Reset(count); },
                .count = [](const void* map) { return static_cast<const Map*>(map)->Count(); },
                .at = [](void* map, size_t index) -> void* { return &static_cast<Map*>(map)->begin()[index].second; },
                .setKey =
                    [](void* map, size_t index, std::string_view text) {
                        if constexpr (std::is_same_v<Key, int>) {
                            const std::optional<int> key = ReadKey(text);
                            static_cast<Map*>(map)->SetKeyAt(index, key.value_or(0));
                            return key.has_value();
                        } else {
                            static_cast<Map*>(map)->SetKeyAt(index, text);
                            return true;
                        }
                    },
                .keyAt = [](const void* map, size_t index) -> std::string {
                    if constexpr (std::is_same_v<Key, int>)
                        return std::to_string(static_cast<const Map*>(map)->begin()[index].first);
                    else
                        return static_cast<const Map*>(map)->begin()[index].first;
                }};
    }
};
template<class Key, class T>
struct Maker<OrderedMap<Key, T>> : ContainerMaker<OrderedMap<Key, T>, Type::Kind::Map, MapOperations<Key, T>> { };

// Both std::optional and Maybe.
template<class M, class T>
struct OptionalOperations {
    static constexpr Type::Container Make()
    {
        return {.element = &TYPE<T>,
                .reset =
                    [](void* maybe, size_t count) {
                        if (count > 0)
                            static_cast<M*>(maybe)->emplace();
                        else
                            static_cast<M*>(maybe)->reset();
                    },
                .count = [](const void* maybe) { return size_t(static_cast<const M*>(maybe)->has_value()); },
                .at = [](void* maybe, size_t) -> void* { return static_cast<M*>(maybe)->operator->(); }};
    }
};
template<class T>
struct Maker<std::optional<T>>
    : ContainerMaker<std::optional<T>, Type::Kind::Optional, OptionalOperations<std::optional<T>, T>> { };
template<class T>
struct Maker<Maybe<T>> : ContainerMaker<Maybe<T>, Type::Kind::Optional, OptionalOperations<Maybe<T>, T>> { };

template<class T>
struct Maker<Shared<T>> : PlainMaker<Shared<T>, Type::Kind::Opaque> { };

template<class R, class T, bool Optional>
struct RefMaker {
    static constexpr Type::Reference REFERENCE = {
        .isOptional = Optional,
        .isPart = std::same_as<T, GameObject> || std::derived_from<T, Component> || !std::derived_from<T, Object>,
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
    static constexpr Type Make()
    {
        return {.kind = Type::Kind::Object, .size = sizeof(R), .assign = assign<R>, .reference = &REFERENCE};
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
    return TypeMaking::TYPE<T>;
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

// The last line of a record: its name, then every field that is read from outside. A field whose name C++ keeps for
// itself ends in "_", its key doesn't.
//     struct RResource {
//         int charcoal = 0;
//         std::string recovered_at;
//         RECORD(RResource, charcoal, recovered_at)
//     };
#define RECORD(self, ...) ENGINE_RECORD(self, {}, __VA_ARGS__)

// The same for a record that adds fields to those of its parent.
#define RECORD_OF(self, parentRecord, ...)                                                                             \
    ENGINE_RECORD(self, ENGINE_PARENT(&parentRecord::Record(), static_cast<const parentRecord*>(this)), __VA_ARGS__)
#define ENGINE_PARENT(type, record) {type, record}

// Templates, so that a file pays only for the records that it reads.
#define ENGINE_RECORD(self, parentRecord, ...)                                                                         \
    template<class Self = self>                                                                                        \
    static const ::Engine::RecordType& Record()                                                                        \
    {                                                                                                                  \
        static const ::Engine::RecordType s_record = Self().template listFields<Self>();                               \
        return s_record;                                                                                               \
    }                                                                                                                  \
    template<class Self>                                                                                               \
    ::Engine::RecordType listFields() const                                                                            \
    {                                                                                                                  \
        return ::Engine::MakeRecord(#self, this, parentRecord, #__VA_ARGS__, {__VA_ARGS__});                           \
    }
