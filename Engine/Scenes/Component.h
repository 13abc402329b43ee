#pragma once

#include "Engine/Scenes/ComponentType.h"
#include "Engine/Streams/Answer.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Routine.h"

namespace Engine {

class GameObject;
class RectTransform;
class Transform;

// A part of a game object. Its hooks run in this order: awake, when it is first active; onEnable; start, before
// the first update; update and lateUpdate once a frame; onDisable; onDestroy, if it ever woke.
class Component : public Object {
public:
    static const ComponentType& StaticType();
    virtual const ComponentType& GetType() const { return StaticType(); }

    GameObject& GetGameObject() const { return *m_gameObject; }
    Transform& GetTransform() const;
    RectTransform& GetRectTransform() const; // throws on an object that isn't part of an interface
    // Another part of the same object, or an interface that one has.
    template<class T>
    Ref<T> GetComponent() const
    {
        for (Component* component : neighbours()) {
            if (T* found = dynamic_cast<T*>(component))
                return found;
        }
        return {};
    }

    bool IsEnabled() const { return m_isEnabled; }
    void SetEnabled(bool inIsEnabled);
    bool IsActiveAndEnabled() const { return m_isOn; }

    // Cancelled when this component is destroyed. Every wait of a component takes it.
    CancellationToken DestroyToken() const;
    // Stepped once a frame after update, until the object is deactivated.
    void StartRoutine(Routine inRoutine);
    void StopRoutines();

protected:
    friend class GameObject;
    friend class ComponentRunner;

    Component() = default;
    ~Component() override;

    virtual void awake() { }
    virtual void onEnable() { }
    virtual void start() { }
    virtual void update() { }
    virtual void lateUpdate() { }
    virtual void onDisable() { }
    virtual void onDestroy() { }
    // Something that a layout goes by has changed: the object's size, its children, or what they ask for.
    virtual void onLayoutChanged() { }

    // The way to answer a button or a stream, for as long as this component lives:
    //     answer(m_buyButton, &ShopScene::buy);                  Task<> buy(CancellationToken)
    //     answer(m_list->Chosen(), &ShopScene::showDetail);      void showDetail(const Goods&)
    // The handler, a member or a lambda, takes the value, the token, both or neither. While a task that it returned is
    // at work, further taps and values are ignored.
    template<class Self, class Source, class Handler>
    Subscription answer(this Self& inSelf, const Source& inSource, Handler inHandler)
    {
        return Answering::subscribe(Answering::streamOf(inSource), inSelf, inSelf.DestroyToken(),
                                    Answering::bound(inSelf, std::move(inHandler)));
    }

private:
    const std::vector<Component*>& neighbours() const;
    void onDestroyed() final;
    void wake();
    void turnOn();
    void turnOff();
    void stepRoutines();

    GameObject* m_gameObject = nullptr; // set once, before anything else is called, and held as long as this
    bool m_isEnabled = true;
    bool m_isAwake = false;
    bool m_isOn = false;
    bool m_isEnrolled = false;
    bool m_isStarted = false;
    mutable std::optional<CancellationSource> m_destroySource;
    std::vector<Routine> m_routines;
    int m_routineStops = 0;
};

}
