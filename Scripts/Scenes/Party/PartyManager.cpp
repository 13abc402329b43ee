/*
 * Adds the secretary to the common party editor. Its assets join the list that the base has begun,
 * and the secretary is shown once the base is initialised. After that, choosing a secretary in the
 * selection list goes through the secretary view, and the other views are refreshed. Opening the
 * secretary list or the equipment also updates the link of the orientation button.
 */
#include "Scripts/Scenes/Party/PartyManager.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Party/Equipment/ChangeEquipmentContent.h"
#include "Scripts/Common/Party/Pages/ViewpagerParty.h"
#include "Scripts/Common/Party/PartySecretaryView.h"
#include "Scripts/Common/Party/Selection/ScrollviewSelectSword.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Morvek {

VIEW(PartyManager, m_secretaryView)

void PartyManager::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    AbstractParty::SetAssetLoad(ioAssetList);
    m_secretaryView->SetAssetLoad(ioAssetList);
}

Task<> PartyManager::InitializeParty(PartyPlace inStartParty, CancellationToken inToken)
{
    co_await AbstractParty::InitializeParty(inStartParty, inToken);
    // If no sword has the stored id, the view is left unset and the initialisation goes on.
    if (const auto secretary = m_swordPartyData->GetSwordBySerialId(PlayerData::Current().secretary_serial_id))
        co_await m_secretaryView->SetSecretary(secretary, inToken);

    // Connected after the waits, so no press reaches these handlers while the party is still being
    // set up.
    answer(m_scrollviewSelectSword->OnPressOpenSecretaryButtonObservable(), &PartyManager::onPressOpenSecretary);
    answer(m_scrollviewSelectSword->OnPressSecretaryButtonObservable(), &PartyManager::changeSecretary);
    answer(m_changeEquipmentContent->OnChangeEquipmentVisibleChangedObservable(), [this](bool isVisible) {
        // Only opening sends a link from here; closing sends nothing.
        if (isVisible)
            m_onOrientationLinkUpdate.Send(LinkParams::Party::Equipment);
    });
}

void PartyManager::onPressOpenSecretary()
{
    showSwordList(LocalizationKeys::COMMON::PARTY::TITLE_SECRETARY);
    m_onOrientationLinkUpdate.Send(LinkParams::Party::Secretary);
}

Task<> PartyManager::changeSecretary(Shared<SwordBaseData> inSword, CancellationToken inToken)
{
    // The wait comes first: refreshed earlier, the pager and the list could still show the former
    // secretary.
    co_await m_secretaryView->OnPressSecretaryButton(inSword, inToken);
    m_viewpagerParty->UpdatePage(-1);
    m_scrollviewSelectSword->UpdateScrollview();
}

}
