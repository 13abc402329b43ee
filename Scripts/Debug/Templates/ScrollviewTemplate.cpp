/*
 * Shows four lists behind tabs, one at a time. At the start it fetches the player's swords, has
 * the tile prefabs loaded, builds all four lists and only then fades in and wires the tabs. The
 * table from pages() ties a list to its tab and its area, and loading, building, wiring and
 * switching all walk that table.
 */
#include "Scripts/Debug/Templates/ScrollviewTemplate.h"

#include "Engine/Assets/AssetBundle.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Api/ServerApiParam.h"
#include "Scripts/Common/SwordLists/VerticalScrollview.h"
#include "Scripts/Debug/Templates/SampleScrollviews.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Swords/CompositionApi.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestManager.h"

namespace Morvek {

VIEW(ScrollviewTemplate, m_verticalScrollview, m_horizontalScrollview, m_gridVerticalScrollview,
     m_gridhorizontalScrollview, m_verticalButton, m_horizontalButton, m_gridVerticalButton, m_gridHorizontalButton,
     m_verticalGO, m_horizontalGO, m_gridVerticalGO, m_gridHorizontalGO, m_verticalUpdateButton)

Task<> ScrollviewTemplate::MorvekSceneStart(Shared<SceneArguments>)
{
    const CancellationToken token = DestroyToken();
    const auto reply =
        co_await RequestManager::Instance()->PostRequestAsync<CompositionIndexApi>(ServerApiParam::COMPOSITION, token);
    m_verticalScrollview->InitializeData();
    PlayerData::Current().SwordPartyData->UpdateData(reply.composition->party, reply.composition->sword,
                                                     reply.composition->equip);
    // SetItemPrefab() is reached through the callbacks of this load, so it has to be finished
    // before InitializeScrollview() makes tiles below.
    co_await bundleLoad(token);
    for (const Page& page : pages())
        page.list->InitializeScrollview();
    // Comes before the fade, so that the scene appears with one area open instead of whatever the
    // layout had active.
    show(m_verticalGO);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, token);
    // The area is copied into the handler, because the page belongs to a temporary array that is
    // gone after the loop.
    for (const Page& page : pages())
        answer(page.tab, [this, area = page.area] { show(area); });
    answer(m_verticalUpdateButton, [this] { m_verticalScrollview->UpdateScrollview(); });
}

Task<> ScrollviewTemplate::bundleLoad(CancellationToken inToken)
{
    std::vector<Asset> wanted, ofGame;
    for (const Page& page : pages())
        page.list->SetAssetLoad(wanted);
    for (const Asset& asset : wanted) {
        // The callback of such an asset runs at once, within this call; the grid tile takes this
        // way. The others are gathered for the manager, whose task the caller awaits.
        if (asset.AssetPath.starts_with("Morvek/Debug/")) // packed with the tools, of which the manager knows nothing
            asset.AssetCallback(Assets::Find(asset.FullAssetPath()));
        else
            ofGame.push_back(asset);
    }
    return AssetBundleManager::Instance()->LoadAssetsAsync(std::move(ofGame), std::move(inToken));
}

std::array<ScrollviewTemplate::Page, 4> ScrollviewTemplate::pages() const
{
    return {{{m_verticalScrollview, m_verticalButton, m_verticalGO},
             {m_horizontalScrollview, m_horizontalButton, m_horizontalGO},
             {m_gridVerticalScrollview, m_gridVerticalButton, m_gridVerticalGO},
             {m_gridhorizontalScrollview, m_gridHorizontalButton, m_gridHorizontalGO}}};
}

void ScrollviewTemplate::show(const Ref<GameObject>& inArea) const
{
    for (const Page& page : pages()) {
        // The tab of the open area can't be pressed again until another one is opened.
        page.tab->SetInteractable(page.area != inArea);
        page.area->SetActive(page.area == inArea);
    }
}

}
