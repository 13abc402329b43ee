/*
 * Runs a floor on the earlier map by overriding single steps of the base's menu event. KobanData
 * holds the floor's state, and its IsBossDefeat decides whether the menu is due, whether a battle
 * may lead home and what the menu holds: the board before the leader's defeat, the item choice
 * after it. Going on from the menu then either starts the next floor or follows the base.
 */
#include "Scripts/Events/Koban/Earlier/QuestMapKoban.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Events/Koban/KobanData.h"
#include "Scripts/Events/Koban/QuestMapKobanNew.h"
#include "Scripts/Events/Koban/SallyItemScript.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapEncountEffect.h"
#include "Scripts/Scenes/QuestMap/ForwardMenu.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(QuestMapKoban)

Shared<KobanData> QuestMapKoban::koban() const { return GetEventData<KobanData>(); }

// A cast to a reference throws std::bad_cast on a mismatch instead of giving null, so this class
// works only on a map that is a QuestMapKobanNew.
Shared<QuestMapKobanNew> QuestMapKoban::floor() const { return &dynamic_cast<QuestMapKobanNew&>(*QuestMapCommon); }

void QuestMapKoban::initializeEvent()
{
    QuestMapMenuEvent::initializeEvent();
    floor()->BonusSwordBaseId = KOBAN_BONUS_CHARA_BASE_ID;
}

// ---- A step.

void QuestMapKoban::setTapToNextActivity(bool) { QuestMapMenuEvent::setTapToNextActivity(false); }

// The steps wait for each other: the treasure box goes once the encounter effect is over, and
// startBattle needs the formation that startPreBattle yields.
Task<> QuestMapKoban::battleProcess(CancellationToken inToken)
{
    co_await m_mapcommon->Encount->StartEncountEffect(false, inToken);
    floor()->HideTreasureBox();
    const int formationId = co_await startPreBattle(inToken);
    co_await startBattle(formationId, inToken);
}

// The leader's square ends the floor, but not the way down. A result may still lead home.
bool QuestMapKoban::isReturnAfterBattle() const
{
    // Once the leader is beaten and IsRewardReturn is false, the answer is false without asking
    // the base. In the other cases the base decides.
    return (IsRewardReturn || !koban()->IsBossDefeat) && QuestMapMenuEvent::isReturnAfterBattle();
}

// ---- The menu.

bool QuestMapKoban::isMenuDue() const { return koban()->IsBossDefeat; }

void QuestMapKoban::returnForwardMenuSetup()
{
    // Skipped in one case only: a transfer effect is set and the leader still stands.
    if (!koban()->IsTransferEffect || koban()->IsBossDefeat)
        QuestMapMenuEvent::returnForwardMenuSetup();
}

// A battle unloads what lies beside the parts of its result.
Task<> QuestMapKoban::showForwardMenu(CancellationToken inToken)
{
    std::vector<Asset> assets;
    SallyItemScript::SetAssetLoad(assets);
    assets.emplace_back(AssetPathUtil::EventView("Result/SallyItem"), m_sallyItemPrefab);
    assets.emplace_back(AssetPathUtil::GetAssetbundleBattleEffectsQuestResultPath(
                            "TextureSprite/QuestRestartBg_RedRight", AssetPathUtil::TypeEnum::png),
                        m_menuBackground);
    // Awaited before the base shows the menu, because prepareMenu dereferences the prefab and
    // hands over the background.
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    co_await QuestMapMenuEvent::showForwardMenu(inToken);
}

// Gives no position while the leader stands, and the centre for the item choice.
std::optional<float> QuestMapKoban::prepareMenu(ForwardMenu& ioMenu)
{
    ioMenu.SetMenuBG(m_menuBackground);
    if (!koban()->IsBossDefeat) {
        showBoard(ioMenu);
        return {};
    }
    // This also marks the way for forwardFromForwardMenu, which starts the next floor once the
    // pointer is set.
    m_sallyItemClass = ioMenu.InstantiateMenuContentGo(*m_sallyItemPrefab).GetComponent<SallyItemScript>();
    m_sallyItemClass->Setup();
    if (koban()->IsLayerLoop)
        ioMenu.SetOsakaContinueButtonText();
    return ForwardMenu::CENTER_POSITION;
}

void QuestMapKoban::forwardFromForwardMenu()
{
    // The next floor is started without being awaited, as this method is no coroutine.
    // DestroyToken is what can still cancel it.
    if (m_sallyItemClass)
        floor()->BeginNextFloor(m_sallyItemClass->UseItemId(), DestroyToken()).Forget();
    else
        QuestMapMenuEvent::forwardFromForwardMenu();
}

}
