#pragma once

#include "Engine/Core/Counted.h"

namespace Engine {

struct ObjectId {
    uint32_t index = 0;
    uint32_t generation = 0;
    bool operator==(const ObjectId&) const = default;
};

// Everything that can be destroyed while somebody still refers to it: game objects, components and assets.
// An object lives from its construction until Destroy or DestroyNow; its memory goes when no coroutine
// runs on it any more.
class Object : public Counted {
public:
    ObjectId Id() const { return m_id; }
    bool IsDestroyed() const { return m_id.generation == 0; }

    const std::string& Name() const { return m_name; }
    void SetName(std::string inName) { m_name = std::move(inName); }

    static bool IsAlive(ObjectId inId) { return s_generations[inId.index] == inId.generation && inId.generation != 0; }
    static size_t LivingCount();

protected:
    Object();
    Object(const Object&) = delete;
    ~Object() override;

    // The last call on an object that is still referred to; everything it owns goes here.
    virtual void onDestroyed() { }

private:
    friend void DestroyNow(Object* inObject);

    static uint32_t* s_generations;
    ObjectId m_id;
    bool m_isEnding = false;
    std::string m_name;
};

// An empty reference was used: none was set, or its target is destroyed.
class EmptyReference final : public std::logic_error {
public:
    using std::logic_error::logic_error;
};
[[noreturn]] void throwEmpty(const std::type_info& inType, bool inWasSet);

// Points at an object and reads as none once that object is destroyed. Costs no counting.
template<class T>
class Ref {
public:
    using Target = T;

    Ref() = default;
    Ref(std::nullptr_t) { }
    Ref(T* inTarget) : m_target(inTarget)
    {
        if (inTarget)
            m_id = idOf(inTarget);
    }
    template<class U>
        requires std::convertible_to<U*, T*>
    Ref(const Ref<U>& inOther) : Ref(static_cast<T*>(inOther.Get()))
    {
    }

    // None when the target is gone.
    T* Get() const { return Object::IsAlive(m_id) ? m_target : nullptr; }
    T* operator->() const { return &**this; }
    T& operator*() const
    {
        if (!Object::IsAlive(m_id))
            throwEmpty(typeid(T), m_target);
        return *m_target;
    }
    explicit operator bool() const { return Object::IsAlive(m_id); }
    template<class U>
    bool operator==(const Ref<U>& inOther) const
    {
        return static_cast<const void*>(Get()) == static_cast<const void*>(inOther.Get());
    }
    bool operator==(const T* inOther) const { return Get() == inOther; }
    bool operator==(std::nullptr_t) const { return !*this; }
    ObjectId Id() const { return m_id; }

private:
    static ObjectId idOf(T* inTarget)
    {
        if constexpr (requires { inTarget->Id(); })
            return inTarget->Id();
        else
            return dynamic_cast<Object&>(*inTarget).Id();
    }

    T* m_target = nullptr;
    ObjectId m_id;
};

// The same, for a part that a view may leave out.
template<class T>
class OptionalRef : public Ref<T> {
public:
    using Ref<T>::Ref;
    OptionalRef(const Ref<T>& inOther) : Ref<T>(inOther) { }
};

// After the late update, before the frame is drawn; or at once. Destroying what is destroyed does nothing.
void Destroy(Object* inObject);
void DestroyNow(Object* inObject);
template<class T>
void Destroy(const Ref<T>& inObject)
{
    Destroy(inObject.Get());
}
template<class T>
void DestroyNow(const Ref<T>& inObject)
{
    DestroyNow(inObject.Get());
}

// Carries out what Destroy has collected.
void DestroyCollected();

}

template<class T>
struct std::hash<Engine::Ref<T>> {
    size_t operator()(const Engine::Ref<T>& inRef) const
    {
        return std::hash<uint64_t>()(uint64_t(inRef.Id().generation) << 32 | inRef.Id().index);
    }
};
