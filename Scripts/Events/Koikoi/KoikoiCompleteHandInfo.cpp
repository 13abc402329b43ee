#include "Scripts/Events/Koikoi/KoikoiCompleteHandInfo.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Ranges.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Events/Koikoi/KoikoiCards.h"
#include "Scripts/Events/Koikoi/KoikoiData.h"
#include "Scripts/MasterData/MasterTable/Events/EventKoikoiHandMasterTable.h"

namespace Morvek {

VIEW(KoikoiCompleteHandInfo, m_openCardDuration, m_nameText, m_pointValueText, m_pointUnitGO, m_cardImageParent1stGO,
     m_cardImageParent2ndGO, m_cardImagePrefab, m_backCardColor, m_extraGO, m_extraText, m_extra2ndPosRT)

namespace {

constexpr size_t LINE_CARDS_MAX = 5;

std::string bracketed(std::string_view inName)
{
    return inName.empty() ? "" : Format(LocalizationKeys::COMMON::TEXT::LENTICULAR_BRACKETS, inName);
}

}

const EventKoikoiHandMaster& KoikoiCompleteHandInfo::name(int inHandType)
{
    const EventKoikoiHandMaster* const row = EventKoikoiHandMasterTable::GetData(inHandType);
    if (!row)
        throw Cancelled();
    m_nameText->SetText(bracketed(row->Name));
    return *row;
}

void KoikoiCompleteHandInfo::setPoints(std::string inPoints, int inAdditions)
{
    m_pointValueText->SetText(std::move(inPoints));
    m_isOpenAdditionalCard = inAdditions > 0;
    m_extraText->SetText(Format("+{}", inAdditions));
    for (GameObject* const hidden :
         {&m_nameText->GetGameObject(), &m_pointValueText->GetGameObject(), m_pointUnitGO.Get(), m_extraGO.Get()})
        hidden->SetActive(false);
}

void KoikoiCompleteHandInfo::SetCompleteHand(int inHandType, const ControllerKoikoi::RCompleteHand& inHand,
                                             const KoikoiCards& inCards, const std::vector<int>& inNewCardIds,
                                             std::vector<Ref<GameObject>>& ioNewCards)
{
    const EventKoikoiHandMaster& row = name(inHandType);
    setPoints(Format(inHand.base_point == inHand.hand_point ? "{}" : "+{}", inHand.hand_point),
              int(inHand.addition.size()));
    if (std::ranges::any_of(inHand.addition, [&](int cardId) { return Contains(inNewCardIds, cardId); }))
        ioNewCards.push_back(m_extraGO);
    for (const auto& [cardId, image] : layOut(row, inHand.card_ids, inCards)) {
        if (Contains(inNewCardIds, cardId))
            ioNewCards.emplace_back(&image->GetGameObject());
    }
}

void KoikoiCompleteHandInfo::SetCompleteHand(int inHandType, const ControllerKoikoi::RHands& inHand,
                                             const KoikoiCards& inCards)
{
    const EventKoikoiHandMaster& row = name(inHandType);
    setPoints(std::to_string(row.Point + row.AdditionalPoint * inHand.addition), inHand.addition);
    layOut(row, inHand.card_ids, inCards);
}

void KoikoiCompleteHandInfo::SetCompleteNoHand()
{
    m_nameText->SetText(bracketed(LocalizationKeys::EVENT::KOIKOI::RESULT_TEXT_HAND_NONE.Text()));
    setPoints("", 0);
}

std::vector<std::pair<int, Ref<Image>>> KoikoiCompleteHandInfo::layOut(const EventKoikoiHandMaster& inRow,
                                                                       std::vector<int> inCardIds,
                                                                       const KoikoiCards& inCards)
{
    if (inRow.HandId == KoikoiData::INOSHIKACHO)
        inCardIds.assign(inRow.CardIds.begin(), inRow.CardIds.end()); // as its name tells them
    else
        std::ranges::sort(inCardIds);
    const bool hasTwoLines = inCardIds.size() > LINE_CARDS_MAX;
    m_cardImageParent2ndGO->SetActive(hasTwoLines);
    if (hasTwoLines)
        m_extraGO->GetRectTransform().SetAnchoredPosition(m_extra2ndPosRT->AnchoredPosition());

    std::vector<std::pair<int, Ref<Image>>> cards;
    for (const int cardId : inCardIds) {
        const bool isBehind = hasTwoLines && cards.size() < LINE_CARDS_MAX;
        GameObject& line = isBehind || !hasTwoLines ? *m_cardImageParent1stGO : *m_cardImageParent2ndGO;
        Image& image = ObjectUtil::InstantiatePrefabToObject(*m_cardImagePrefab, line);
        image.GetGameObject().SetActive(true);
        image.SetSprite(inCards.Get(cardId, SizeCategory::M));
        image.SetColor(isBehind ? m_backCardColor : Color::WHITE);
        image.SetAlpha(0);
        m_cardImageList.emplace_back(&image);
        cards.emplace_back(cardId, &image);
    }
    return cards;
}

void KoikoiCompleteHandInfo::FitRows(GameObject& ioList, const std::vector<Ref<KoikoiCompleteHandInfo>>& inRows)
{
    RectTransform& list = ioList.GetRectTransform();
    const Vec2 room = list.Size();
    const float height = float(inRows.size()) * inRows.front()->GetRectTransform().Size().y;
    const float scale = std::min(1.f, room.y / height);
    list.SetSizeDelta({room.x, room.y / scale});
    list.SetLocalScale(Vec3::ONE * scale);
}

Task<> KoikoiCompleteHandInfo::OpenCards(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    std::vector<Task<>> turns;
    for (const Ref<Image>& card : m_cardImageList) {
        card->GetTransform().SetLocalScale({0, 1, 1});
        card->SetAlpha(1);
        turns.push_back(Tweens::Scale(card->GetTransform(), Vec3::ONE, m_openCardDuration)->Wait(linked.Token()));
    }
    co_await WhenAll(std::move(turns));
    m_nameText->GetGameObject().SetActive(true);
    m_pointValueText->GetGameObject().SetActive(true);
    m_pointUnitGO->SetActive(!m_pointValueText->GetText().empty());
    m_extraGO->SetActive(m_isOpenAdditionalCard);
}

}
