#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Records/Sorties/ControllerKoikoi.h"

namespace Engine {
class Image;
class Sprite;
class ToggleGroup;
}

namespace Morvek {

class KoikoiCards;
class KoikoiData;
class KoikoiHand;
class MorvekButton;
class MorvekToggle;

// The glint of a rare card, over whatever it is put on. View: MapUI/ShineCard.
class ShineCard final : public Component {
    COMPONENT(ShineCard, Component)
public:
    void PlayEffect();
    void StopEffect();

private:
    Ref<RectTransform> m_rareCardAnimRT;
};

// A card above its square. View: MapUI/NextCard.
class NextCardSquare final : public Component {
    COMPONENT(NextCardSquare, Component)
public:
    void Initialize(Ref<Sprite> inCard);
    MorvekToggle& SelectToggle() const;
    GameObject& CardGO() const;

private:
    Ref<MorvekToggle> m_selectToggle;
    Ref<Image> m_cardImage;
};

// Lays a card on each square that may come next, and lets the player choose one. It lies on the board and moves with
// it. The chosen card lights the places that it would take in the hands.
class NextCardSelect final : public Component {
    COMPONENT(NextCardSelect, Component)
public:
    using Hands = std::vector<Ref<KoikoiHand>>;

    void Initialize(const KoikoiData& inData) { m_koikoiData = &inData; }
    // In place of those that lie there. On the first square the only card chooses itself.
    void SetNextSquareCard(const KoikoiCards& inCards, const Hands& inHands);
    void SetHighlightActive(const std::vector<int>& inHandTypes, const Hands& inHands);
    void DestroyNextCard(const Hands& inHands);
    void SetMask(bool inIsMasked);

    const Observable<Unit>& DecisionButtonObservable() const;
    const Observable<int>& OnPressCardSquareIdObservable() const { return m_onPressCardSquareIdSubject; }

private:
    void listen(NextCardSquare& inCard, int inSquareId, std::vector<int> inHandTypes, const Hands& inHands);
    void select(GameObject& inCardGO, int inSquareId, const std::vector<int>& inHandTypes, const Hands& inHands);
    void cancel(const Hands& inHands);
    void setRare(NextCardSquare& inCard);
    void putOn(GameObject& ioPart, GameObject& inPlace, float inMargin);

    Ref<ToggleGroup> m_nextCardSquareTG;
    Ref<NextCardSquare> m_nextCardSquarePrefab;
    Ref<MorvekButton> m_selectAreaButton; // takes the chosen card
    Ref<Image> m_selectFrameImage;
    Ref<Image> m_rareEffectBackgroundImage, m_rareEffectFrameImage;
    Ref<ShineCard> m_shineCard;
    Ref<Image> m_maskImage;

    std::vector<Ref<GameObject>> m_nextCardGoList;
    Shared<const KoikoiData> m_koikoiData;
    Subject<int> m_onPressCardSquareIdSubject;
};

}
