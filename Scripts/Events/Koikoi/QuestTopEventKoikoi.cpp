/*
 * Fills the event's entry screen. The field part follows the selected field with its item picture
 * and its condition; the screen part adds the points, the list of instruments and a button to the
 * collection. Both build on the base class, and the pictures requested in SetAssetLoad are meant
 * for what Initialize shows.
 */
#include "Scripts/Events/Koikoi/QuestTopEventKoikoi.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Scenes/Collection/CollectionSceneArguments.h"
#include "Scripts/Scenes/Events/QuestTop/EventItemContent.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/FieldConditionContent.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/StatusCells/FieldItemView.h"

namespace Morvek {

VIEW(QuestTopEventKoikoiField, m_fieldItemView, m_fieldConditionContent)
VIEW(QuestTopEventKoikoi, m_instrumentContent, m_collectionButton)

void QuestTopEventKoikoiField::Initialize(const SallyApi::REvent& inEvent)
{
    m_fieldConditionContent->Initialize(EventConst::KOIKOI_TYPE, 0);
    // Subscribed before the base class initializes, so that a field selected during that call is
    // answered too.
    answer(OnSelectFieldObservable(), [this](const Field& field) {
        m_fieldItemView->SetSprite(field->ItemNormalSpriteList);
        m_fieldConditionContent->UpdateFieldCondition(field->FieldId, 1);
    });
    QuestTopEventCommonField::Initialize(inEvent);
}

std::string QuestTopEventKoikoi::orientationLink() const { return std::string(LinkParams::Events::KoiKoi); }

void QuestTopEventKoikoi::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    AbstractQuestTopEventTegata::SetAssetLoad(ioAssetList, inEvent);
    loadPointIcon(ioAssetList);
    // Only the ids matter here; pictures are loaded whatever the count is.
    for (const auto& [itemId, count] : inEvent.instrument)
        CommonItemManager::Instance()->AddCommonItemBundles(ioAssetList, itemId, ItemType::CONSUMABLES,
                                                            SizeCategory::L);
}

void QuestTopEventKoikoi::Initialize(const SallyApi::REvent& inEvent)
{
    AbstractQuestTopEventTegata::Initialize(inEvent);
    showPoints(inEvent);

    std::vector<int> instruments;
    for (const auto& [itemId, held] : inEvent.instrument)
        instruments.push_back(itemId);
    // Sorted, so the order shown does not hang on that of the record. The count is not looked at:
    // {12: 0, 7: 3} gives 7, 12.
    std::ranges::sort(instruments);
    m_instrumentContent->Initialize(instruments);
    // The list is filled in either case and only hidden where the music is not available.
    m_instrumentContent->GetGameObject().SetActive(MorvekSpecifics::IsSecretaryMusicAvailable());
    answer(m_collectionButton, [] {
        MorvekSceneManager::Instance()->LoadSceneAssetbundle(
            MorvekScene::Collection, Make<CollectionSceneArguments>(CollectionTabType::SecretaryBgm), true);
    });
}

}
