#pragma once

#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"

namespace Engine {
class CanvasGroup;
class Image;
class Sprite;
}

namespace Morvek {

class RentaisenData;
class RentaisenResultExperience;
class ResultScreenButton;
class VisibleAnimator;

struct RentaisenQuestResultPopupArguments final : AbstractPopupArguments {
    RentaisenQuestResultPopupArguments(Shared<RentaisenData> inData, Maybe<BattleBattleApi::RResult> inResult)
        : Data(std::move(inData)), Result(std::move(inResult))
    {
    }

    const Shared<RentaisenData> Data;             // with its settlement
    const Maybe<BattleBattleApi::RResult> Result; // of the last battle
};

// What the parties of a series have learnt, one after another. Its opener lets it play, which ends by closing it.
class RentaisenQuestResultPopup final : public AbstractPopupWith<RentaisenQuestResultPopupArguments> {
    COMPONENT(RentaisenQuestResultPopup, AbstractPopup)
public:
    Task<> PlayResultProcess(CancellationToken inToken);

private:
    Task<> onInitialize(Shared<RentaisenQuestResultPopupArguments> inArguments, CancellationToken inToken) override;
    void queueRewards() const;
    Task<> playExperienceProcess(CancellationToken inToken);

    Ref<RentaisenResultExperience> m_experience;
    Ref<ResultScreenButton> m_screenButton;
    Ref<VisibleAnimator> m_topVisibleAnimator, m_experienceVisibleAnimator;
    Ref<CanvasGroup> m_mainCanvasGroup;
};

// The place of the last battle behind the popups, where there is no map.
class RentaisenResultBackground final : public Component {
    COMPONENT(RentaisenResultBackground, Component)
public:
    void SetBackgroundSprite(Ref<Sprite> inSprite);

private:
    Ref<Image> m_backgroundImage;
};

}
