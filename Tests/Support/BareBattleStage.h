/*
 * Puts a battle screen into a running game without a sortie: it loads the view and background,
 * clears the old scene, builds a bare one with a camera and a canvas, and brings the battle's
 * driver up in it. The steps depend on each other, since each load is awaited before its result is
 * used.
 */
#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Stage.h"
#include "Engine/UI/Image.h"
#include "Engine/Views/Views.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Views/BattleHosts.h"
#include "Scripts/Battle/Views/BattleSettingButtonContent.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Scenes/QuestMap/Result/ResultPopup.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

// Empties the scene of a game that is logged in, and sets up a battle's stage in it, ready as on a map.
inline BattleBase& OpenBareBattleStage(Stage& ioStage)
{
    ioStage.Await(PartyApiRepository::PartyList({}));
    Ref<GameObject> view;
    Ref<Sprite> background;
    ioStage.Await(AssetBundleManager::Instance()->LoadAssetsAsync(
        {Asset(AssetPathUtil::GetAssetbundleBattleEffectsBattlePath("UI/MainBattle/Battle",
                                                                    AssetPathUtil::TypeEnum::prefab),
               view),
         Asset(AssetPathUtil::GetAssetbundleBattleBackgroundPath(1), background)},
        {}));

    // Roots that are kept across scenes stay, as they would at a change of scene.
    for (GameObject* const root : Scenes::Roots()) {
        if (!root->IsKeptAcrossScenes())
            DestroyNow(root);
    }
    GameObject& screen = Views::Read("Object  BareStage\n  Camera  Camera\n  Canvas  Canvas  camera=Camera",
                                     "BareStage.view", AssetReferences([](auto, const auto&) { return nullptr; }));
    // What was read is only a template: its clone stays, with the battle view under its canvas,
    // and the template goes.
    Clone(*view, Clone(screen).Find("Canvas"));
    DestroyNow(&screen);

    BattleBase& driver = *BattleBase::Instance();
    driver.BattleBackground()->SetSprite(background);
    driver.BattleBackground()->GetGameObject().SetActive(true);
    std::vector<Asset> hosts;
    // This only lists what the hosts of background 1 need. The list is loaded next, before the
    // battle is initialized.
    driver.Hosts()->SetAssetLoad(hosts, 1);
    ioStage.Await(AssetBundleManager::Instance()->LoadAssetsAsync(std::move(hosts), {}));
    ioStage.Await(driver.InitializeBattleClass({}));
    driver.BattleType = BattleBase::BattleTypeEnum::QuestMap;
    driver.ShowResult = ResultPopup::Show;
    // Nobody awaits the animation, so Pass gives it 0.3 seconds to run before the caller gets the
    // stage.
    driver.BattleSettingButtonContent->ShowAnimation({}).Forget();
    ioStage.Pass(0.3);
    return driver;
}

}
