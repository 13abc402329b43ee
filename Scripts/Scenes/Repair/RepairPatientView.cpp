/*
 * Shows one sword's icon and details and keeps its fatigue up to date; Initialize must have set up
 * the icon before Show fills it.
 */
#include "Scripts/Scenes/Repair/RepairPatientView.h"

#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"

namespace Morvek {

VIEW(RepairPatientView, m_swordHelper, m_iconView)

void RepairPatientView::Initialize(ThumContentController& inThumbnailPrefab)
{
    m_swordHelper->SetupBasicIconStatusPrefab(*m_iconView);
    m_iconView->InitializeThumbnail(*m_swordHelper, inThumbnailPrefab);
}

void RepairPatientView::Show(Shared<SwordBaseData> inSword)
{
    // The record is shared and kept, because update goes on reading it after Show has returned.
    m_sword = std::move(inSword);
    SwordInfoSprite::Current().SetNewSwordInfo(m_sword->PartyStatus, *m_swordHelper, *m_sword, nullptr, nullptr);
}

void RepairPatientView::update()
{
    if (m_sword)
        m_swordHelper->RefreshFatigue(*m_sword);
}

}
