/*
 * Fills the event's top screen for a free search: the field list with a panel of conditions, the
 * number of keys held, and a button that leads to the trade scene. Selecting a field drives the
 * panel through a subscription, while the key count is read from the player's items during
 * initialization. Both Initialize methods prepare their own parts first and then hand the event to
 * their base class.
 */
#include "Scripts/Events/Edo/QuestTopEventEdo.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Events/Edo/EdoData.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/Events/QuestTop/EventItemContent.h"
#include "Scripts/Scenes/Events/QuestTop/EventPointItem.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/FieldConditionContent.h"
#include "Scripts/Scenes/Trade/TradeSceneArguments.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(QuestTopEventEdoField, m_fieldConditionContent)
VIEW(QuestTopEventEdo, m_openTreasureBoxButton)

void QuestTopEventEdoField::Initialize(const SallyApi::REvent& inEvent)
{
    m_fieldConditionContent->Initialize(EventConst::EDO_TYPE, 0);
    // Subscribed before the base call, so a field selected during that call reaches the panel as
    // well. The panel is initialized earlier still, since each selection updates it.
    answer(OnSelectFieldObservable(),
           [this](const Field& field) { m_fieldConditionContent->UpdateFieldCondition(field->FieldId, 1); });
    QuestTopEventCommonField::Initialize(inEvent);
}

std::string QuestTopEventEdo::orientationLink() const { return EdoData().OrientationLink(); }

std::vector<int> QuestTopEventEdo::usefulItems() const
{
    // The list is a local copy, so the salted plum is added for this screen alone.
    std::vector<int> items = EventItemContent::ItemsOfEvent();
    items.push_back(ItemData::ID_SALTED_PLUM);
    return items;
}

void QuestTopEventEdo::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    AbstractQuestTopEventTegata::SetAssetLoad(ioAssetList, inEvent);
    loadPointIcon(
        ioAssetList,
        AssetPathUtil::GetAssetbundleEventCommonPath("Edo/TextureSprite/PointItem", AssetPathUtil::TypeEnum::png));
}

void QuestTopEventEdo::Initialize(const SallyApi::REvent& inEvent)
{
    m_pointItem->SetPoints(EdoData::KeyItemName(), UserItemDataManager::GetItemNum(EdoData::KeyItemId),
                           m_pointItemSprite);
    AbstractQuestTopEventTegata::Initialize(inEvent);
    answer(m_openTreasureBoxButton, openTreasureBox);
}

Task<> QuestTopEventEdo::openTreasureBox(CancellationToken inToken)
{
    namespace Terms = LocalizationKeys::POPUP::GLOBALMENU;
    // While trade is closed, the player gets a popup instead of the scene. This is no coroutine:
    // it returns the popup's own task, or an empty one once the scene change has been requested.
    if (PlayerData::Current().IsTradeOpen) {
        MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Trade,
                                                             Make<TradeSceneArguments>(TradeTabType::Event), true);
        return {};
    }
    return CommonPopupManager::Instance()->Tell(Terms::POPUP_TRADE_TITLE, Terms::POPUP_TRADE_TEXT, std::move(inToken));
}

}
