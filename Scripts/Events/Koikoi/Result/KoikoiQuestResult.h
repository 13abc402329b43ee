#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Records/Sorties/ControllerKoikoi.h"

namespace Engine {
class CanvasGroup;
class Image;
class Text;
}

namespace Morvek {

class KoikoiCards;
class KoikoiCompleteHandInfo;
class KoikoiData;
class MorvekButton;

// A reward that the sortie has reached. Its medium icon must be loaded.
class KoikoiQuestResultRewardItem final : public Component {
    COMPONENT(KoikoiQuestResultRewardItem, Component)
public:
    void Initialize(const ControllerSally::RPointRewardInSword& inReward);
    void FadeInItem();
    void FadeOutItem(); // makes room, and goes

private:
    Ref<CanvasGroup> m_rootCG;
    Ref<Image> m_itemImage;
    Ref<Text> m_itemNameText, m_itemCountText, m_rewardPointValueText;
    Ref<GameObject> m_rewardPointSuffixTextGO;
};

// What a sortie for flower cards brings home, and on a second page the hands that it had. It ends with the way that the
// player chooses.
class KoikoiQuestResult final : public Component {
    COMPONENT(KoikoiQuestResult, Component)
public:
    static constexpr const char* NAME = "Result/KoikoiQuestResult"; // among the overlays below the fade

    enum class CloseButtonType { GoToHome, ContinueQuest };

    // Loads it and plays it. It stays, for the caller to cover and remove.
    static Task<CloseButtonType> Play(Shared<const KoikoiData> inData, bool inIsContinueQuestEnable,
                                      CancellationToken inToken);

private:
    void awake() override;
    void initialize(Shared<const KoikoiData> inData, KoikoiCompleteHandInfo& inHandTemplate,
                    const KoikoiCards& inCards);
    void setHands(KoikoiCompleteHandInfo& inTemplate, const KoikoiCards& inCards);
    std::string notice() const;
    Task<CloseButtonType> playResult(bool inIsContinueQuestEnable, CancellationToken inToken);
    Task<> countUp(CancellationToken inToken);
    Task<> playRewards(CancellationToken inToken);
    void showHands(bool inIsShown);
    const ControllerKoikoi::RSettleUp::RTakeOut& takeOut() const;

    Ref<RectTransform> m_telopRootRT;
    Ref<CanvasGroup> m_rewardContentCG;
    Ref<Text> m_battleRewardPointText, m_handRewardPointText, m_totalRewardPointText;
    Ref<Text> m_cumulativeTotalRewardPointText;
    Ref<CanvasGroup> m_specialSallyCG;
    Ref<Text> m_specialSallyText, m_specialSallyRateText;
    Ref<GameObject> m_rewardItemParentGO;
    Ref<KoikoiQuestResultRewardItem> m_rewardItemPrefab;
    int m_itemDisplayCount = 3;
    Ref<MorvekButton> m_completeHandsButton, m_goToHomeButton, m_continueQuestButton;

    Ref<GameObject> m_completeHandsContentGO, m_completeHandInfoParentGO;
    Ref<Text> m_effectText, m_completePointText;
    Ref<MorvekButton> m_backButton;

    Shared<const KoikoiData> m_koikoiData;
};

}
