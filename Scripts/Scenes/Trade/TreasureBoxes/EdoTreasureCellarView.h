#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/TreasureRoomData.h"

namespace Engine {
class Animator;
class Button;
class Image;
class Sprite;
class Text;
}

namespace Morvek {

// The pictures of one room: whole in its three states, and in the pieces that move when it is unlocked.
struct EdoTreasureCellarSprite {
    Ref<Sprite> closed, open, finished, background;
    Ref<Sprite> cellar, closedDoor, openDoor, rock1, rock2;

    RECORD(EdoTreasureCellarSprite, closed, open, finished, background, cellar, closedDoor, openDoor, rock1, rock2)
};

// One room of treasure boxes, seen from outside. View: Edo/Box/Cellar.
class EdoTreasureCellarView final : public Component {
    COMPONENT(EdoTreasureCellarView, Component)
public:
    void Initialize(const TreasureRoomData& inRoom); // once
    // Only an open room with boxes left takes taps.
    void UpdateView(const TreasureRoomData& inRoom) const;
    // The rocks roll away and the door opens. Nothing can be touched meanwhile.
    Task<> PlayOpenEffect(CancellationToken inToken);

    const Observable<int>& OnClickedObservable() const { return m_onClickedSubject; } // the room's id
    const Observable<Unit>& OnRewardButtonObservable() const;

private:
    const EdoTreasureCellarSprite& spritesOf(const TreasureRoomData& inRoom) const;

    std::vector<EdoTreasureCellarSprite> m_rooms; // further rooms look like the first ones again
    Ref<Text> m_titleText, m_remainingBoxesText, m_totalRemainingBoxesText, m_cellarNameplateText;
    Ref<Button> m_cellarButton, m_rewardButton;
    Ref<Image> m_cellarImage, m_backgroundImage;
    Ref<GameObject> m_lockedGO; // tells where its key is
    Ref<Animator> m_cellarAnimator;
    Ref<Image> m_cellarAnimationImage, m_openDoorAnimationImage, m_closeDoorAnimationImage;
    Ref<Image> m_rock1AnimationImage, m_rock2AnimationImage;
    Subject<int> m_onClickedSubject;
};

}
