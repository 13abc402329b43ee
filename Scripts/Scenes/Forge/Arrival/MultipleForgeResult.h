#pragma once

#include "Scripts/Scenes/Forge/ForgeData.h"

namespace Engine {
class Button;
class CanvasGroup;
class Sprite;
}

namespace Morvek {

class Asset;
class CardSetupHelper;
class HeaderMileagePoint;

// The cards of ten swords that were forged at once.
class MultipleForgeResult final : public Component {
    COMPONENT(MultipleForgeResult, Component)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, std::span<const RForgeSword> inSwords);
    // With the mileage of the request that made them, if that was just now.
    void Initialize(const ForgeData& inForgeData, const Maybe<RMileage>& inMileage);

    Task<> AskToClose(CancellationToken inToken) const;
    Task<> ResultFadeOutEffect(CancellationToken inToken) const;

private:
    struct ForgeResultSwordData {
        int SwordId = 0;
        bool IsNewSword = false;
        Ref<Sprite> CardSprite, NameSprite;
    };

    Ref<CanvasGroup> m_canvasGroup;
    std::vector<Ref<GameObject>> m_swordGOArray, m_swordNewGOArray; // the places of the cards, and their badges
    Ref<CardSetupHelper> m_cardTemplate;
    Ref<HeaderMileagePoint> m_mileagePoint;
    float m_fadeTime = 0.25f;
    Ref<Button> m_closeButton;

    std::deque<ForgeResultSwordData> m_forgeResultSwordDataList; // none moves: pictures are loaded into them
};

}
