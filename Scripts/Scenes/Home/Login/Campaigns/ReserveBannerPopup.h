#pragma once

#include "Scripts/Scenes/Home/Banners/CampaignBannerArguments.h"

namespace Engine {
class AudioClip;
class Image;
class Text;
}

namespace Morvek {

class CommonPopupController;

// A campaign's card of stamps. At login the new ones are pressed onto it; with all of them, the player can apply on
// the game's web site.
class ReserveBannerPopup final : public AbstractPopupWith<ReserveBannerPopupArguments> {
    COMPONENT(ReserveBannerPopup, AbstractPopup)
protected:
    Task<> onInitialize(Shared<ReserveBannerPopupArguments> inArguments, CancellationToken inToken) override;
    Task<> onReady(CancellationToken inToken) override;

private:
    const HomeIndexApi::REventReserve& entry() const { return m_arguments->Entry; }
    void showStamps();
    Task<> playLoginBonusEffect(CancellationToken inToken);
    Task<> openPopup(CancellationToken inToken);
    Task<> apply(Shared<CommonPopupController> inDialog, CancellationToken inToken);
    Task<> openUrl(CancellationToken inToken);
    Task<> neverShowAgain(CancellationToken inToken);

    Ref<Image> m_bannerImage;
    Ref<Button> m_type1Button;
    Ref<Button> m_type2Button;
    Ref<Text> m_type1ButtonText;
    Ref<Text> m_type2ButtonText;
    Ref<Button> m_neverShowAgainButton;
    Ref<AudioClip> m_stampSe;
    Ref<GameObject> m_achievementStampPrefab;
    std::vector<Ref<Image>> m_stampImageArray; // stamps beyond these count, but aren't seen

    Ref<Button> m_applyButton;
    std::vector<Ref<Image>> m_newStamps; // still to be pressed
    bool m_isAllCleared = true;
};

}
