#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class RectTransform;
}

// Testers that each play one gimmick of a room, without home and without the server.
namespace Morvek {

class FurnitureHanabi;
class FurnitureSetsubunContent;

enum class FurnitureDebugType { Setsubun, Hanabi };

class AbstractFurnitureDebugTool : public Component {
    COMPONENT(AbstractFurnitureDebugTool, Component)
public:
    // It is shown if that is its own type.
    virtual void Initialize(FurnitureDebugType inType) { Show(inType == m_type); }
    // Does nothing when the view has given it no gimmick.
    virtual Task<> Play(CancellationToken inToken) = 0;
    void Show(bool inIsActive) { GetGameObject().SetActive(inIsActive); }

    // False when a play begins, and true however it ends.
    const Observable<bool>& OnShowButtonObservable() const { return m_onShowButtonSubject; }

protected:
    Finally hideButton();

private:
    void Finished() { m_onShowButtonSubject.Send(true); }

    FurnitureDebugType m_type = FurnitureDebugType::Setsubun;
    Subject<bool> m_onShowButtonSubject;
};

// The secretary steps out, the beans fly, and he comes back.
class FurnitureDebugToolSetsubun final : public AbstractFurnitureDebugTool {
    COMPONENT(FurnitureDebugToolSetsubun, AbstractFurnitureDebugTool)
public:
    Task<> Play(CancellationToken inToken) override;

private:
    void moveCharacter(float inX, float inAlpha) const;

    OptionalRef<FurnitureSetsubunContent> m_setsubunContent;
    Ref<RectTransform> m_characterRT; // with a CanvasGroup
};

// Finds its room among its children, anew for each play.
class FurnitureDebugToolHanabi final : public AbstractFurnitureDebugTool {
    COMPONENT(FurnitureDebugToolHanabi, AbstractFurnitureDebugTool)
public:
    static constexpr const char* PREFAB_NAME = "Furnitures"; // a part of the room's name
    static constexpr const char* TAG_NAME = "Tag";           // a label that is hidden during the show

    Task<> Play(CancellationToken inToken) override;

private:
    void searchChildren();

    Ref<FurnitureHanabi> m_hanabi;
    Ref<GameObject> m_tagGO;
};

}
