/*
 * Loads the shop scene on a click, with arguments that say which part of it to open. The setters
 * only store the choice; the arguments are made at the click, so the last choice before it counts.
 */
#include "Scripts/Widgets/Buttons/MorvekShopButton.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(MorvekShopButton, m_transitionButton, m_shopCategoryType, m_normalShopCategoryType)

void MorvekShopButton::awake()
{
    // Read once, so a change of event after waking doesn't reach this button.
    m_eventId = PlayerData::Current().EventId;
    answer(m_transitionButton, [this] {
        MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Shop, createArguments(), true);
    });
}

// This is the same click that loads the shop, so observers need not load it themselves.
const Observable<Unit>& MorvekShopButton::OnTransitionButtonObservable() const { return m_transitionButton->Clicked(); }

void MorvekShopButton::SetShopArguments(ShopCategoryType inShopCategoryType,
                                        NormalShopCategoryType inNormalShopCategoryType)
{
    m_shopCategoryType = inShopCategoryType;
    m_normalShopCategoryType = inNormalShopCategoryType;
}

void MorvekShopButton::SetEventShopArguments(Shared<ShopSceneArguments> inArgs)
{
    m_shopCategoryType = ShopCategoryType::Event;
    m_overrideEventArgs = std::move(inArgs);
}

Shared<ShopSceneArguments> MorvekShopButton::createArguments() const
{
    // Arguments given for an event come before the stored id, and stay in use if SetShopArguments
    // picks Event again. Null ones fall back to the id.
    if (m_shopCategoryType == ShopCategoryType::Event)
        return m_overrideEventArgs ? m_overrideEventArgs : Make<ShopSceneArguments>(m_eventId);
    if (m_shopCategoryType == ShopCategoryType::Normal)
        return Make<ShopSceneArguments>(m_normalShopCategoryType);
    // Other categories, such as the default Special, carry no details.
    return Make<ShopSceneArguments>();
}

}
