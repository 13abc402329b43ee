/*
 * Declares the panel that shows the outcome of a battle for flower cards. Callers use the static
 * Play, which creates the panel, fills it and awaits the whole show; the private steps depend on
 * initialize having run first. The engine and widget types are only declared here, and the source
 * file includes what it needs of them.
 */
#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class CanvasGroup;
class Image;
class Text;
}

namespace Morvek {

class GetHanafudaCard;
class KoikoiBattleResultCardSelect;
class KoikoiCards;
class KoikoiCompleteHandInfo;
class KoikoiData;
class OneShotAnimator;
class QuestMapKoikoiNew;
class ResultScreenButton;
class ShineCard;

// What a battle for flower cards has brought: its cards, the hands that they complete, and what those are worth.
class KoikoiBattleResult final : public Component {
    COMPONENT(KoikoiBattleResult, Component)
public:
    KoikoiBattleResult();
    // Defined in the source file, where the types that are only declared above are complete.
    ~KoikoiBattleResult() override;

    // Finishes after the player's tap and the closing fade, and removes the panel itself.
    static Task<> Play(Shared<QuestMapKoikoiNew> inMap, bool inIsBossEffect, CancellationToken inToken);

private:
    void initialize(Shared<QuestMapKoikoiNew> inMap, Shared<KoikoiCards> inCards);
    void instantiateCompleteHands(const std::vector<int>& inShiningCards);
    std::vector<int> shiningCards() const; // the new ones that belong to a complete hand
    Task<> playResult(bool inIsBossEffect, CancellationToken inToken);
    Task<> playShowTelop(CancellationToken inToken);
    Task<> playCardSelect(CancellationToken inToken);
    Task<> playCards(bool inIsSelected, CancellationToken inToken);
    Task<> getCardEffect(Ref<GetHanafudaCard> inEffect, bool inIsSelected, CancellationToken inToken);
    Task<> playHands(CancellationToken inToken);
    // Called at different moments of the card effects, and once more after a skip; repeating it
    // does no harm.
    void showTitle();

    // ---- The band with the title.
    Ref<CanvasGroup> m_telopRootCG, m_telopContentCG;
    Ref<OneShotAnimator> m_telopAnimator;
    Ref<Text> m_titleText;
    // ---- The cards.
    Ref<CanvasGroup> m_battleRewardCardCG, m_bonusRewardCardCG;
    Ref<Image> m_battleRewardCardCardImage;
    Ref<GameObject> m_bonusRewardCardTitleDefaultGO, m_bonusRewardCardTitleBossGO;
    Ref<GameObject> m_bonusRewardCardCardParentGO;
    // A template: initialize makes one copy for each bonus card.
    Ref<Image> m_bonusRewardCardCardImagePrefab;
    Ref<KoikoiBattleResultCardSelect> m_cardSelectPrefab;
    // ---- What follows from them.
    Ref<GameObject> m_battleRewardPointGO;
    Ref<Text> m_battleRewardPointTitleText, m_battleRewardPointValueText;
    Ref<RectTransform> m_splitLineRT;
    Ref<GameObject> m_completeHandsTitleTextGO, m_completeHandInfoParentGO;
    Ref<KoikoiCompleteHandInfo> m_completeHandInfoPrefab;
    Ref<ShineCard> m_shineCardPrefab;
    Ref<GameObject> m_recoverEffectGO, m_handRewardPointGO;
    Ref<Text> m_recoverEffectText, m_handRewardPointValueText;

    Ref<ResultScreenButton> m_tapWaitButton;
    Ref<Button> m_effectSkipButton;
    Ref<AudioClip> m_completeStartSE, m_cardDrawSE;

    Shared<QuestMapKoikoiNew> m_questMapKoikoi;
    // Read only here; it comes from the map's event data.
    Shared<const KoikoiData> m_koikoiData;
    Shared<KoikoiCards> m_cards;
    // One place for each bonus card, in the order of their ids.
    std::vector<Ref<RectTransform>> m_bonusRewardCardMovePointList;
    // Gathered while the panel is filled, then used by playHands to attach the shining.
    std::vector<Ref<GameObject>> m_shineCardGOList;
    // Holds at least one row after initialize, if only the one for no hand.
    std::vector<Ref<KoikoiCompleteHandInfo>> m_koikoiCompleteHandInfoList;
};

}
