#pragma once

#include "Engine/Tasks/Task.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/EdoOpenTreasureBoxEffect.h"

namespace Engine {
class AudioClip;
class SimpleAnimation;
}

namespace Morvek {

struct EdoTreasureBoxEffects {
    Ref<GameObject> itemPrefab, swordPrefab;
    Ref<AudioClip> itemSound, keySound;
};

// One treasure box; a tap selects it. View: Edo/Box/ViewPager/EdoTreasureBox.
class EdoTreasureBoxScrollItem final : public Component {
    COMPONENT(EdoTreasureBoxScrollItem, Component)
public:
    // The fewer keys it takes, the finer it looks.
    void Initialize(int inBoxIndex, bool inIsOpened, int inKeyCost);
    int BoxIndex() const { return m_boxIndex; }
    bool IsOpened() const { return m_isOpened; }
    void SetOpened(bool inIsOpened); // also takes away what OpenAnimation has left

    void ReleaseToggleIsOn() { m_boxToggle->SetOn(false); }
    void SetToggleInteractable(bool inIsInteractable) { m_boxToggle->SetInteractable(inIsInteractable); }
    const Observable<bool>& OnBoxToggleClickedObservable() const { return m_boxToggle->Changed(); }

    // Nothing can be touched meanwhile, but for a sword's story. The reward stays in sight afterwards.
    Task<> OpenAnimation(EdoTreasureBoxOpenArgs inArgs, EdoTreasureBoxEffects inEffects, CancellationToken inToken);

private:
    Task<> liftLid(EdoTreasureBoxOpenArgs inArgs, EdoTreasureBoxEffects inEffects, CancellationToken inToken);
    Task<> introduceSword(EdoTreasureBoxOpenArgs inArgs, CancellationToken inToken);

    Ref<SimpleAnimation> m_closedState;
    Ref<GameObject> m_openedStateGO;
    Ref<Image> m_boxClosedImage;
    Ref<Toggle> m_boxToggle;
    std::vector<Ref<Sprite>> m_boxClosedSpriteArray; // by the keys that it takes, from 1
    Ref<Sprite> m_openBoxSprite;
    Ref<AbstractEdoOpenTreasureBoxEffect> m_openBox;
    int m_boxIndex = 0;
    bool m_isOpened = false;
};

}
