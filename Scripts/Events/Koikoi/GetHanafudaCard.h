#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
class Image;
class Sprite;
class Text;
class Tween;
}

namespace Morvek {

class KoikoiCards;
class MorvekButton;

// A card that turns white, and then shows its face.
class HanafudaResultBonusCard final : public Component {
    COMPONENT(HanafudaResultBonusCard, Component)
public:
    Task<> HideCard(CancellationToken inToken);
    Task<> OpenCard(Ref<Sprite> inFace, CancellationToken inToken);

private:
    Ref<Image> m_cardImage, m_whiteCardImage;
};

// Cards that the player receives, shown large. Lights shine in gold, seeds in silver. View: MapUI/GetHanafudaCard.
class GetHanafudaCard final : public Component {
    COMPONENT(GetHanafudaCard, Component)
public:
    using Places = std::vector<Ref<RectTransform>>; // in the result, one for each card

    // On the map, with a button to skip it. The object goes at the end of this and of the two last.
    Task<> StartEffect(Ref<Sprite> inCard, std::string inMessage, CancellationToken inToken);
    // In a result: the card of the battle, then the others. There is at least one of them.
    Task<> StartResultEffect(int inCardId, Shared<KoikoiCards> inCards, Ref<RectTransform> inPlace,
                             std::function<void()> inOnOpen, CancellationToken inToken);
    Task<> StartResultBonusEffect(std::vector<int> inCardIds, Shared<KoikoiCards> inCards, Places inPlaces,
                                  Ref<AudioClip> inDrawSE, CancellationToken inToken);
    Task<> StartBossResultBonusEffect(std::vector<int> inCardIds, Shared<KoikoiCards> inCards, Places inPlaces,
                                      CancellationToken inToken);

private:
    Task<> finish(CancellationToken inToken);
    void skip(Ref<Sprite> inCard, const std::string& inMessage, Tween& inTimeline);
    Task<> drawCards(int inCount, Ref<AudioClip> inDrawSE, CancellationToken inToken);
    Places setMovePosition(size_t inCount); // makes the places
    Task<> openCards(Ref<HanafudaResultBonusCard> inTemplate, Ref<GameObject> inParent, std::vector<int> inCardIds,
                     Shared<KoikoiCards> inCards, Places inSlots, Places inPlaces, CancellationToken inToken);
    static Task<> moveCard(Ref<RectTransform> inCard, Ref<RectTransform> inPlace, Vec2 inSize,
                           CancellationToken inToken);
    void shine(int inCardId, GameObject& inCard); // nothing for plain cards

    Ref<Image> m_backgroundImage;
    Ref<CanvasGroup> m_blackCardsCG; // the pile
    // ---- On the map.
    Ref<Image> m_cardImage, m_cardWhiteImage, m_cardEffectImage1, m_cardEffectImage2;
    Ref<CanvasGroup> m_messageWindowCG;
    Ref<Text> m_messageText;
    Ref<MorvekButton> m_skipButton;
    Ref<AudioClip> m_se1, m_se2; // its flight, and its turn
    // ---- In a result.
    Ref<Image> m_resultCardImage, m_resultCardWhiteImage;
    Ref<HanafudaResultBonusCard> m_resultBonusCard, m_resultBossBonusCard;
    Ref<GameObject> m_resultCardAlignParentGO;
    Ref<RectTransform> m_resultCardAlignTransform; // its first slot
    Ref<AudioClip> m_cardOpenSE;
    Ref<GameObject> m_effectShineGoldPrefab, m_effectShineSilverPrefab;
};

}
