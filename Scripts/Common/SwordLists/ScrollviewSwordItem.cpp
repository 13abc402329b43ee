/*
 * Fills one recycled cell from a sword and the lists of what it wears. InitializeSwords has to run
 * first, because UpdateData reads the settings it keeps; after that UpdateData may run any number
 * of times, with or without a sword. The status panel arrives separately through the subject, and
 * the cell remembers it so that a later sword appears with the same panel.
 */
#include "Scripts/Common/SwordLists/ScrollviewSwordItem.h"

#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/ScrollviewSpeechBubble.h"
#include "Scripts/Common/SwordCells/ScrollviewSwordSettings.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/PartyStatusType.h"

namespace Morvek {

VIEW(ScrollviewSwordItem, m_swordHelper)
VIEW(ScrollviewSwordItemTemplate)

ScrollviewSwordItem::ScrollviewSwordItem() = default;
ScrollviewSwordItem::~ScrollviewSwordItem() = default;

SwordHelper& ScrollviewSwordItem::GetSwordHelper() const { return *m_swordHelper; }

void ScrollviewSwordItem::InitializeSwords(const ScrollviewSwordSettings& inSettings, SwordPartyData& inSwordPartyData)
{
    m_scrollviewSwordSettings = &inSettings;
    m_swordHelper->Build(inSettings);
    if (inSettings.StatusUpdateSubject) {
        // The status is stored even while the cell is empty, so that UpdateData can apply it
        // later.
        answer(*inSettings.StatusUpdateSubject, [this](StatusEnum status) {
            m_status = status;
            showStatus();
        });
    }

    const Ref<ScrollviewIconView> icon = m_swordHelper->IconView;
    // Reads the sword at the time of the call, because a recycled cell changes its sword while
    // these callbacks stay. It gives null once the cell is gone or while it is empty.
    const auto presentSword = [self = Ref(this)] { return self ? self->m_swordData : nullptr; };
    if (icon && inSettings.IsIconLockAvailable)
        icon->SetLockButton(inSettings.LockAction, presentSword);
    if (icon && inSettings.SpeechBubblePrefabComponent)
        icon->SetSpeechBubble(*inSettings.SpeechBubblePrefabComponent, nullptr, inSwordPartyData, presentSword);
}

void ScrollviewSwordItem::UpdateData(Shared<SwordBaseData> inSword, EquipBaseList inEquipList,
                                     ArtifactList inArtifactList)
{
    // The members are set before anything is drawn, since the helpers below read them and not the
    // arguments.
    m_swordData = std::move(inSword);
    m_equipList = std::move(inEquipList);
    m_artifactList = std::move(inArtifactList);
    const ScrollviewSwordSettings& settings = *m_scrollviewSwordSettings;

    m_swordHelper->ShowSecretaryMark(m_swordData.Get());
    if (settings.IsIconPartyIdAvailable)
        setPartyId();
    if (const Ref<ScrollviewIconView> icon = m_swordHelper->IconView) {
        icon->InitializeMeter(m_swordData && settings.IsIconMeterAvailable);
        icon->InitializeStats(bool(m_swordData));
        // A recycled cell may still show the lock of its previous sword, so an empty one hides it
        // whatever the settings say.
        if (!m_swordData)
            icon->HideLock();
        else if (settings.IsIconLockAvailable)
            icon->SetCanShowLock(*m_swordData);
    }
    if (m_swordData)
        showSword();
    else
        SwordInfoSprite::Current().ClearUi(*m_swordHelper);
    showStatus(); // it may have been empty when the list sent that
}

void ScrollviewSwordItem::showSword()
{
    const SwordInfoSprite& sprites = SwordInfoSprite::Current();
    if (m_swordHelper->BattleEquipView)
        sprites.SetBattleEquip(*m_swordHelper, *m_swordData, &m_equipList, true);
    const int partyStatus = canUsePartyStatus() ? m_swordData->PartyStatus : int(PartyStatusType::Waiting);
    // This one setting decides on both lists: without it, neither equipment nor artifacts are
    // passed on. The battle equipment above gets its list regardless.
    const bool showsEquipment = m_scrollviewSwordSettings->IsStatusEquipmentAvailable;
    sprites.SetNewSwordInfo(partyStatus, *m_swordHelper, *m_swordData, showsEquipment ? &m_equipList : nullptr,
                            showsEquipment ? &m_artifactList : nullptr);
}

void ScrollviewSwordItem::showStatus()
{
    if (m_status)
        m_swordHelper->ShowStatus(*m_status, bool(m_swordData));
}

// Also runs for an empty cell, with a null sword, so an override has to expect that.
void ScrollviewSwordItem::setPartyId() { m_swordHelper->ShowPartyLabel(m_swordData.Get()); }

void ScrollviewSwordItem::update()
{
    // An override of canFatigueRecover must still return false for an empty cell, as the sword is
    // dereferenced next.
    if (canFatigueRecover())
        m_swordHelper->RefreshFatigue(*m_swordData);
}

}
