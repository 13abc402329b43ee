#pragma once

#include "Engine/Core/Type.h"

namespace Engine {

class Component;

// A method that views may name: a button's click, an event in a clip.
struct Method {
    const char* name;
    void (*call)(Component& inComponent, const std::string& inArgument);
};

// What is known of a component class without its header: how to make one, and what views may set.
struct ComponentType {
    const char* name;
    const ComponentType* parent;
    RecordType fields;
    Component* (*create)(); // none for an abstract class
    bool hasUpdate;
    bool hasLateUpdate;
    std::vector<Method> methods;

    bool Is(const ComponentType& inOther) const;
    const Method* FindMethod(std::string_view inName) const;

    static const ComponentType* Find(std::string_view inName);
    static std::vector<const ComponentType*> All();
    static bool Register(const ComponentType& inType);
};

// Calls a method of one component by its name, as views write it: "Popup.Close", "Bell.Play(Gong)".
struct MethodCall {
    Ref<Component> target;
    std::string method;
    std::string argument;

    bool IsEmpty() const { return method.empty(); }
    void operator()() const;
    RECORD(MethodCall, target, method, argument)
};

namespace TypeMaking {

// Text from a view becomes whatever the method takes: nothing, a text, a number or a flag.
template<class Self, class Owner, class... Argument>
void callMethod(Self& inSelf, void (Owner::*inMethod)(Argument...), const std::string& inArgument)
{
    if constexpr (sizeof...(Argument) == 0)
        (inSelf.*inMethod)();
    else if constexpr ((std::is_arithmetic_v<std::decay_t<Argument>> && ...))
        (inSelf.*inMethod)(std::decay_t<Argument>(std::strtod(inArgument.c_str(), nullptr))...);
    else
        (inSelf.*inMethod)(inArgument);
}

template<class Self>
Component* create()
{
    if constexpr (std::is_abstract_v<Self> || !std::is_default_constructible_v<Self>)
        return nullptr;
    else
        return new Self;
}

}

}

// The first line of every component class: its name and its parent's.
#define COMPONENT(self, parentClass)                                                                                   \
public:                                                                                                                \
    static const ::Engine::ComponentType& StaticType();                                                                \
    const ::Engine::ComponentType& GetType() const override { return StaticType(); }                                   \
                                                                                                                       \
private:                                                                                                               \
    static ::Engine::ComponentType makeType(std::span<const ::Engine::Field> inFields,                                 \
                                            std::vector<::Engine::Method> inMethods)                                   \
    {                                                                                                                  \
        return {#self,                                                                                                 \
                &parentClass::StaticType(),                                                                            \
                {#self, inFields, &parentClass::StaticType().fields},                                                  \
                &::Engine::TypeMaking::create<self>,                                                                   \
                !std::is_same_v<decltype(&self::update), void (::Engine::Component::*)()>,                             \
                !std::is_same_v<decltype(&self::lateUpdate), void (::Engine::Component::*)()>,                         \
                std::move(inMethods)};                                                                                 \
    }

// The first line of its .cpp file: every field that is set outside the code (those of parents are known there).
// A view's "YesButton" fills m_yesButton. References that a view may leave out are OptionalRefs.
#define VIEW(self, ...) VIEW_WITH_METHODS(self, (__VA_ARGS__))

// The same with methods that views may name: VIEW_WITH_METHODS(Bell, (m_clip), Play, Stop)
#define VIEW_WITH_METHODS(self, fieldList, ...)                                                                        \
    const ::Engine::ComponentType& self::StaticType()                                                                  \
    {                                                                                                                  \
        static const std::array<::Engine::Field, ::Engine::CountOf(ENGINE_TEXT fieldList)> s_fields {                  \
            ENGINE_FIELDS(self, ENGINE_EXPAND1 fieldList)};                                                            \
        static const ::Engine::ComponentType s_type =                                                                  \
            makeType(s_fields, {ENGINE_EACH(ENGINE_METHOD, self, __VA_ARGS__)});                                       \
        return s_type;                                                                                                 \
    }                                                                                                                  \
    namespace {                                                                                                        \
    [[maybe_unused]] const bool s_isRegistered##self = ::Engine::ComponentType::Register(self::StaticType());          \
    }
#define ENGINE_TEXT(...) #__VA_ARGS__
#define ENGINE_FIELDS(self, ...) ENGINE_EACH(ENGINE_FIELD, self, __VA_ARGS__)
#define ENGINE_METHOD(self, method)                                                                                    \
    ::Engine::Method                                                                                                   \
    {                                                                                                                  \
        #method, [](::Engine::Component& component, const std::string& argument) {                                     \
            ::Engine::TypeMaking::callMethod(static_cast<self&>(component), &self::method, argument);                  \
        }                                                                                                              \
    }
