#pragma once

#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Morvek {

class RentaisenData;
class RentaisenQuestRewardWindow;
class ResultSpecialRewardGetTelop;

struct RentaisenQuestRewardPopupArguments final : AbstractPopupArguments {
    RentaisenQuestRewardPopupArguments(Shared<RentaisenData> inData, int inDifficulty, int inImageId,
                                       bool inIsBattleWin)
        : Data(std::move(inData)), Difficulty(inDifficulty), ImageId(inImageId), IsBattleWin(inIsBattleWin)
    {
    }

    const Shared<RentaisenData> Data;
    const int Difficulty, ImageId; // of the field
    const bool IsBattleWin;        // to the end
};

// A band with the word for results.
class RentaisenQuestRewardTitle final : public Component {
    COMPONENT(RentaisenQuestRewardTitle, Component)
public:
    void Initialize();
    Task<> StartEffect(CancellationToken inToken);

private:
    Ref<Image> m_backgroundImage, m_titleTextImage, m_titleTextEffectImage;
};

// Won or lost, in large letters that name the field's difficulty.
class RentaisenQuestRewardDifficultyResult final : public Component {
    COMPONENT(RentaisenQuestRewardDifficultyResult, Component)
public:
    void SetLoadAssets(std::vector<Asset>& ioAssetList, const RentaisenQuestRewardPopupArguments& inArguments);
    Task<> StartEffect(CancellationToken inToken);

private:
    void startRays();
    void playWhiteFlash();
    Task<> showWon(CancellationToken inToken);
    Task<> showLost(CancellationToken inToken);

    Ref<Image> m_textImage, m_textEffectImage, m_saturatedLineworkImage, m_whiteImage;

    Ref<Sprite> m_title;
    bool m_isBattleWin = false;
};

// What a series has earned: how it went, its points, and what they bring. It never closes: the sortie is left from
// here.
class RentaisenQuestRewardPopup final : public AbstractPopupWith<RentaisenQuestRewardPopupArguments> {
    COMPONENT(RentaisenQuestRewardPopup, AbstractPopup)
public:
    void SetLoadAssets(std::vector<Asset>& ioAssetList); // before it starts
    Task<> StartEffect(CancellationToken inToken);

private:
    Task<> onInitialize(Shared<RentaisenQuestRewardPopupArguments> inArguments, CancellationToken inToken) override;

    Ref<RentaisenQuestRewardTitle> m_rewardTitle;
    Ref<RentaisenQuestRewardDifficultyResult> m_rewardDifficultyResult;
    Ref<RentaisenQuestRewardWindow> m_rewardWindow;
    Ref<GameObject> m_backgroundGO;

    Ref<ResultSpecialRewardGetTelop> m_resultSpecialRewardGetTelop;
};

}
