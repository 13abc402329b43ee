#pragma once

#include "Scripts/Scenes/Home/HomeSceneArguments.h"
#include "Scripts/Scenes/Home/Secretary/CostumeChangeEffectController.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

class AbstractHomeFurniture;
class AnniversaryCalendar;
class HomeLoginProcessList;
class HomeSceneUi;
class HomeSecretary;
class MorvekHeader;
class ShortcutManager;

// The player's room, where every way back ends. It asks the server what has happened, builds the room, runs the login
// steps, and only then opens. While it is open, it brings home the parties and duties whose time is up.
class HomeScene final : public AbstractScene {
    COMPONENT(HomeScene, AbstractScene)
public:
    using Arguments = HomeSceneArguments;

    HomeScene();
    ~HomeScene() override;

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;
    Task<> MorvekSceneExit(CancellationToken inToken) override;

    // Secretary, gimmick and shortcut menu rest in between, and nothing at home can be touched.
    static void DisableAllBehaviour() { setDisabledAllBehaviour(true); }
    static void EnableAllBehaviour() { setDisabledAllBehaviour(false); }

private:
    static void setDisabledAllBehaviour(bool inIsDisabled);

    void awake() override;
    void lateUpdate() override { validateState(); }

    void placeOuterWall();
    Task<> requestApi(Shared<Arguments> inArguments, CancellationToken inToken);
    Task<> showNoticeMark(CancellationToken inToken);
    Task<> showForTutorial(CancellationToken inToken);
    Task<> bundleLoad(CancellationToken inToken) override;
    Task<> setUpGimmick(CancellationToken inToken);
    Task<> initialize(bool inNeedReleasePortraitTransitionEffect, CancellationToken inToken);
    Task<> finalizeInitialProcess(CancellationToken inToken);
    void openFirstTab();

    void validateState();
    void validateGimmick(bool inIsDisabled);
    void setPerforming(bool inIsPerforming);
    bool canPresentCompletion() const;
    Task<> checkCompleteConquestAndDuty(CancellationToken inToken);
    Task<> watchCompletion(CancellationToken inToken);
    Task<> changeCostume(CancellationToken inToken);

    Ref<GameObject> m_anniversaryCalendarContainerGO;
    Ref<ShortcutManager> m_shortcutManager;
    Ref<MorvekHeader> m_morvekHeader;
    Ref<HomeSecretary> m_homeSecretary;
    Ref<RectTransform> m_backgroundSecretaryRT; // a gimmick's buttons behind the secretary,
    Ref<RectTransform> m_foregroundSecretaryRT; // and those before him
    Ref<GameObject> m_furnitureContainerGO;
    Ref<HomeSceneUi> m_homeSceneUi;
    Ref<GameObject> m_inputBlockerGO;

    Shared<HomeLoginProcessList> m_loginProcessList;
    Ref<AnniversaryCalendar> m_anniversaryCalendar; // only around the player's anniversary
    Shared<CostumeChangeEffectController> m_costumeChangeEffectController;
    Ref<AbstractHomeFurniture> m_furnitureBehaviour; // none in a room without a gimmick
    std::optional<CancellationSource> m_watcherSource;
    ObservableValue<bool> m_isDisabledAllBehaviour {true};
    bool m_isInitialized = false;
    bool m_isExiting = false;
};

}
