#pragma once

#include "Scripts/Records/Sorties/ControllerSally.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class CanvasGroup;
class Image;
class Text;
}

namespace Morvek {

class GetSwordBeltEffect;
class RentaisenData;
class ResultScreenButton;

// The points of the sortie with their bonuses, and how they are added to the player's.
class RentaisenQuestRewardPointContent final : public Component {
    COMPONENT(RentaisenQuestRewardPointContent, Component)
public:
    void Initialize(Shared<RentaisenData> inRentaisenData);
    Task<> StartEffect(CancellationToken inToken); // ends with a tap

private:
    Task<> startBonusPointCountUpEffect(Ref<CanvasGroup> inBonus, int inFrom, int inTo, CancellationToken inToken);

    Ref<CanvasGroup> m_pointContentCG;
    Ref<Text> m_getPointTitleText, m_getPointText, m_getPointUnitText;
    Ref<Text> m_totalPointTitleText, m_totalPointText, m_totalPointUnitText;
    Ref<CanvasGroup> m_pointUpCG, m_clearBonusCG;
    Ref<Text> m_pointUpItemNameText, m_pointUpUsePointText, m_clearBonusPointText;
    Ref<ResultScreenButton> m_getPointFinishButton;

    Shared<RentaisenData> m_rentaisenData;
};

// What the player's points have brought, one thing after another, each with a tap. Swords are introduced at the end.
class RentaisenQuestRewardAchievementRewardContent final : public Component {
    COMPONENT(RentaisenQuestRewardAchievementRewardContent, Component)
public:
    void Initialize(Shared<RentaisenData> inRentaisenData);
    void SetLoadBundles(std::vector<Asset>& ioAssetList);
    Task<> StartEffect(CancellationToken inToken);

private:
    using RReward = ControllerSally::RPointRewardInSword;

    Task<> present(RReward inReward, CancellationToken inToken);
    Task<> startGetSwordEffect(CancellationToken inToken);

    Ref<CanvasGroup> m_rewardContentCG, m_rewardIconAreaCG;
    Ref<Image> m_rewardTitleEffectImage, m_rewardIconImage, m_rewardIconMaskImage, m_achievementPointBackgroundImage;
    Ref<Text> m_rewardItemText, m_achievementPointNameText, m_achievementPointText, m_achievementPointUnitText;
    Ref<ResultScreenButton> m_rewardFinishButton;

    Shared<RentaisenData> m_rentaisenData;
    Ref<GetSwordBeltEffect> m_getSwordEffect; // none without a sword
};

// First the one, then the other, if there is any.
class RentaisenQuestRewardWindow final : public Component {
    COMPONENT(RentaisenQuestRewardWindow, Component)
public:
    void Initialize(Shared<RentaisenData> inRentaisenData);
    void SetLoadAssets(std::vector<Asset>& ioAssetList) { m_achievementRewardContent->SetLoadBundles(ioAssetList); }
    Task<> StartEffect(CancellationToken inToken);

private:
    Ref<CanvasGroup> m_resultBoxWindowImage;
    Ref<Image> m_whiteImage;
    Ref<RentaisenQuestRewardPointContent> m_pointContent;
    Ref<RentaisenQuestRewardAchievementRewardContent> m_achievementRewardContent;

    Shared<RentaisenData> m_rentaisenData;
};

}
