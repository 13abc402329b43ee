/*
 * Shows one hand of cards beside the map and marks the place that the next card would fill.
 * Initialize has to come first, since UpdateData and the highlight methods read the data it keeps.
 * UpdateData colours the texts, fills in the cards and works out m_possessionCardCount, on which
 * the place of the highlight rests. SetHighlight moves the frame there but leaves it off;
 * SetHighlightActive and HideHighlight then switch it.
 */
#include "Scripts/Events/Koikoi/KoikoiHand.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Koikoi/KoikoiCards.h"
#include "Scripts/Events/Koikoi/KoikoiData.h"
#include "Scripts/MasterData/MasterTable/Events/EventKoikoiHandMasterTable.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

VIEW(KoikoiHand, m_handType, m_handNameText, m_pointText, m_pointUnitText, m_handCardList, m_additionalPointGO,
     m_additionalPointText, m_highlightFrameGo)

namespace {

namespace Common = LocalizationKeys::COMMON::TEXT;

}

void KoikoiHand::Initialize(const KoikoiData& inData)
{
    m_koikoiData = &inData;
    m_handMasterData = EventKoikoiHandMasterTable::GetData(m_handType);
    // A type the master table does not know ends the set-up here, so the code below and
    // hasAdditionalPlace can read the record without a check.
    if (!m_handMasterData)
        throw Cancelled();
    m_handNameText->SetText(Format(Common::LENTICULAR_BRACKETS, m_handMasterData->Name));
    m_pointText->SetText(std::to_string(m_handMasterData->Point));
    m_pointUnitText->SetText(Common::UNIT);
    for (const Ref<Text>& text : {m_handNameText, m_pointText, m_pointUnitText})
        text->SetColor(ColorManager::Instance()->ColorFor(*text, MorvekColorTextEnum::AutoWhite));
    m_additionalPointGO->SetActive(false);
    for (size_t slot = 0; slot < m_handCardList.size(); ++slot)
        m_handCardList[slot]->GetGameObject().SetActive(int(slot) < m_handMasterData->CardNum);
}

void KoikoiHand::UpdateData(const ControllerKoikoi::RHands& inHand, const KoikoiCards& inCards)
{
    const MorvekColorTextEnum color = !inHand.is_active ? MorvekColorTextEnum::AutoGray
        : m_koikoiData->IsJustCompletedHand(m_handType) ? MorvekColorTextEnum::KoikoiHand
                                                        : MorvekColorTextEnum::AutoWhite;
    for (const Ref<Text>& text : {m_handNameText, m_pointText, m_pointUnitText})
        text->SetColor(ColorManager::Instance()->ColorFor(*text, color));
    if (!inHand.is_active && inHand.is_complete) {
        m_pointText->SetText(Common::HYPHEN);
        m_pointUnitText->SetText("");
    }

    // The cards stay white or gray: the colour of a just completed hand is for the texts alone.
    const Color tint = ColorManager::Instance()->ColorFor(
        *m_handNameText, inHand.is_active ? MorvekColorTextEnum::AutoWhite : MorvekColorTextEnum::AutoGray);
    for (size_t slot = 0; slot < inHand.card_ids.size(); ++slot) {
        m_handCardList.at(slot)->SetSprite(inCards.Get(inHand.card_ids[slot], SizeCategory::M));
        m_handCardList[slot]->SetColor(tint);
    }
    // Further cards have no image of their own but count as held: 5 card ids and an addition of 2
    // make 7.
    m_possessionCardCount = int(inHand.card_ids.size()) + inHand.addition;
    m_additionalPointGO->SetActive(inHand.addition > 0 && inHand.is_active);
    // The text gets at least 1, because SetHighlightActive can show the mark before the first
    // further card is held.
    m_additionalPointText->SetText(
        Format(LocalizationKeys::SCENE::COMPOSITION::REFINE_STATS_TEXT, std::max(inHand.addition, 1)));
}

void KoikoiHand::SwitchNameOrPoint(bool inIsName)
{
    m_handNameText->GetGameObject().SetActive(inIsName);
    m_pointText->GetGameObject().SetActive(!inIsName);
    m_pointUnitText->GetGameObject().SetActive(!inIsName);
}

bool KoikoiHand::hasAdditionalPlace(int inCardCount) const
{
    return inCardCount >= m_handMasterData->CardNum && m_handMasterData->AdditionalPoint > 0;
}

void KoikoiHand::SetHighlight()
{
    // The count of cards held is also the index of the next free image: with 3 held, index 3 is
    // the fourth. Once the hand is complete and pays for further cards, their mark is the place
    // instead.
    GameObject& place = hasAdditionalPlace(m_possessionCardCount)
        ? *m_additionalPointGO
        : m_handCardList.at(size_t(m_possessionCardCount))->GetGameObject();
    m_highlightFrameGo->SetParent(&place);
    m_highlightFrameGo->GetRectTransform().Fill();
    m_highlightFrameGo->SetActive(false);
}

void KoikoiHand::SetHighlightActive()
{
    m_highlightFrameGo->SetActive(true);
    m_additionalPointGO->SetActive(hasAdditionalPlace(m_possessionCardCount));
}

void KoikoiHand::HideHighlight()
{
    m_highlightFrameGo->SetActive(false);
    // One less asks whether a further card is held already. With CardNum 5, a count of 5 hides the
    // mark that was shown as a preview, and a count of 6 keeps it.
    m_additionalPointGO->SetActive(hasAdditionalPlace(m_possessionCardCount - 1));
}

}
