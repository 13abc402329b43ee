#pragma once

#include "Scripts/Records/Castle/ControllerHome.h"
#include "Scripts/Scenes/Home/Gimmicks/AbstractHomeFurnitureWithState.h"
#include "Scripts/Scenes/Home/Gimmicks/SelectTanzakuPopup.h"

namespace Morvek {

class OneShotAnimator;

// A strip of paper with a wish on it.
class TanabataAnimationContent final : public Component {
    COMPONENT(TanabataAnimationContent, Component)
public:
    void SetTanzakuBg(Ref<Sprite> inSprite);
    void SetTanzakuText(Ref<Sprite> inSprite);
    void SetTanzakuActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }
    Task<> PlayAnimation(CancellationToken inToken); // it flies to its branch
    void SetStayTanzaku();                           // it hangs there

private:
    Ref<OneShotAnimator> m_setTanzakuAnimator;
    Ref<Image> m_tanzakuBgImage;
    Ref<Image> m_tanzakuTextImage;
};

// The bamboo of the star festival: a sword asks for the player's wish, which then hangs there until the next one.
// Without the server's word on it there is neither a strip nor a button.
class FurnitureTanabata final : public AbstractHomeFurnitureWithState {
    COMPONENT(FurnitureTanabata, AbstractHomeFurnitureWithState)
public:
    void Initialize(HomeSecretary& inHomeSecretary, RectTransform& inBackground, RectTransform& inForeground) override;
    std::vector<Asset> GetAssetList() override;

private:
    Task<> onStateChanged(CancellationToken inToken) override;
    Task<std::optional<int>> askForWish(CancellationToken inToken);
    Task<> hang(int inTanzakuId, CancellationToken inToken);
    void addStripLoads(std::vector<Asset>& ioAssets, int inTanzakuId);
    void showHanging();

    Ref<Button> m_selectTanabataButton;
    Ref<TanabataAnimationContent> m_tanzakuAnimationContent;
    Maybe<ControllerHome::RTanabata> m_tanabataData;
    std::vector<ScrollViewPopupTanzakuItemData> m_tanzakuItemDataList;
};

}
