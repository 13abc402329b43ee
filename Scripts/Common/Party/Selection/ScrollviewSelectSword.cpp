/*
 * Lists the player's swords in rows whose buttons depend on what is being chosen, a party member
 * or the secretary. The caller sets the party, then the slot to fill; rows are checked against
 * that choice as they are filled, and a press is passed on as an event with the row's sword. The
 * style is stored beside the rows, so both existing and newly made rows follow it.
 */
#include "Scripts/Common/Party/Selection/ScrollviewSelectSword.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(ScrollviewSelectSwordItem, SelectButton, EquipmentButton, SecretaryButton)
VIEW(ScrollviewSelectSword, m_secretaryButton)

void ScrollviewSelectSword::InitializeScrollview()
{
    ScrollviewSwordSort::InitializeScrollview();
    createPoolingObjects<ScrollviewSelectSwordItem>();
    setupSort();
    initializeSort();
    postInitializeSwordScrollview();
    if (m_secretaryButton) {
        answer(m_secretaryButton, [this] {
            // The style changes before the event goes out, so a listener that asks for StyleType
            // already gets Secretary.
            setStyleType(StyleTypeEnum::Secretary);
            m_onPressOpenSecretaryButtonSubject.Send();
        });
    }
}

void ScrollviewSelectSword::SetCurrentSelected(int inSlot, const SwordBaseData* inSword)
{
    // The party is read at this moment, so UpdatePartyId must come first; a later call leaves this
    // choice on the earlier party. Without a sword, NONE marks the slot as empty.
    m_choice = {
        .PartyId = m_currentPartyId, .Slot = inSlot, .SerialId = inSword ? inSword->SerialId : SwordChoice::NONE};
    setStyleType(StyleTypeEnum::PartySword);
}

void ScrollviewSelectSword::setStyleType(StyleTypeEnum inStyle)
{
    // Stored as well as applied, because rows made later take their style from it in
    // onItemInitialized.
    m_styleType = inStyle;
    for (const Ref<ScrollviewSelectSwordItem>& item : m_itemList)
        applyStyle(*item);
}

void ScrollviewSelectSword::applyStyle(ScrollviewSelectSwordItem& ioItem) const
{
    CellParts::Show(ioItem.SelectButton, m_styleType == StyleTypeEnum::PartySword);
    CellParts::Show(ioItem.SecretaryButton, m_styleType == StyleTypeEnum::Secretary);
}

void ScrollviewSelectSword::onItemInitialized(AbstractScrollviewItem& inItem)
{
    ScrollviewSwordSort::onItemInitialized(inItem);
    const Ref item = &dynamic_cast<ScrollviewSelectSwordItem&>(inItem);
    m_itemList.push_back(item);
    // Rows are pooled and filled with different swords, so the sword and the chosen slot are read
    // at the press, not when the handler is attached.
    answer(item->SelectButton,
           [this, item] { m_onPressSelectButtonSubject.Send({m_choice.Slot, item->SwordDataRef()}); });
    answer(item->EquipmentButton, [this, item] { m_onPressEquipmentButtonSubject.Send(item->SwordDataRef()); });
    if (item->SecretaryButton)
        answer(item->SecretaryButton, [this, item] { m_onPressSecretaryButtonSubject.Send(item->SwordDataRef()); });
    applyStyle(*item);
}

void ScrollviewSelectSword::onItemUpdated(AbstractScrollviewItem& inItem, int inSlot)
{
    // Here inSlot is a position in the sorted list, not a slot of the party.
    const SwordPtr& sword = m_swordSortedList.at(size_t(inSlot));
    showSword(inItem, sword);
    auto& item = dynamic_cast<ScrollviewSelectSwordItem&>(inItem);
    item.SelectButton->SetInteractable(m_choice.Allows(*sword, swordPartyData()));
    if (item.SecretaryButton)
        item.SecretaryButton->SetInteractable(SwordChoice::AllowsAsSecretary(*sword));
}

// The tutorial points at the first row, and means the sword that was just forged.
DisplayOrderEnum ScrollviewSelectSword::startDisplayOrder() const
{
    // Both must hold: the party scene is showing and its tutorial step isn't completed. Otherwise
    // the list starts ordered by level.
    const bool isTutorial = MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::Party)
        && !Tutorial::IsCompletedTo(Tutorial::Step::Party);
    return isTutorial ? DisplayOrderEnum::GetDate : DisplayOrderEnum::NormalLevel;
}

void ScrollviewSelectSword::sortData()
{
    // Taken afresh from the store at each sort, and done before the base class sorts;
    // onItemUpdated reads its swords from this list.
    m_swordSortedList = sortedSwords(swordPartyData().SwordList);
    ScrollviewSwordSort::sortData();
}

}
