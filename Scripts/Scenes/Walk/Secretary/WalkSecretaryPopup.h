/*
 * Declares the popup for the walk's secretary, whose Open does the fetching, loading and filling
 * in one go. Initialize has to come first, since it passes on the services that Open asks for the
 * model and connects the medal icons.
 */
#pragma once

#include "Scripts/Records/Sorties/WalkApi.h"
#include "Scripts/Scenes/Walk/Common/AbstractWalkPicturePopup.h"

namespace Engine {
class Image;
}

namespace Morvek {

class MorvekText;
class TitleMedalIcon;
struct SecretaryData;
struct WalkTitleMaster;

// Who walks along: his record, and the medals that he has earned.
class WalkSecretaryPopup final : public AbstractWalkPicturePopup, public IWalkServicePopup {
    COMPONENT(WalkSecretaryPopup, AbstractWalkPicturePopup)
public:
    void Initialize(Shared<IServiceLocator> inServiceLocator) override;
    Task<> Open(CancellationToken inToken) override;

protected:
    bool hasJingle() const override { return false; }

private:
    Task<> loadAssets(int inSwordId, int inBaseId, CancellationToken inToken);
    void showSecretary(const SecretaryData& inSecretary);
    void showMedals();
    void onSelectedMedal(size_t inIndex);

    Ref<Image> m_swordImage;
    Ref<MorvekText> m_nameText;
    Ref<MorvekText> m_aliasText;
    Ref<MorvekText> m_levelText;
    Ref<MorvekText> m_falroLevelText;
    Ref<MorvekText> m_typeText;
    Ref<MorvekText> m_styleText;
    Ref<MorvekText> m_firstWalkAtText;
    // Its size is the greatest number of medals that can be seen.
    std::vector<Ref<TitleMedalIcon>> m_titleMedalIconArray;

    WalkSecretaryApi m_response;
    // Rows of the master table, not owned here. A position in this list is also the position of
    // its icon.
    std::vector<const WalkTitleMaster*> m_medals;
};

}
