#pragma once

#include "Engine/Stage.h"
#include "Scripts/System/AbstractScene.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

// A game whose scene manager stands, with scenes written by the test. Whatever they name comes from the packed content.
class GameStage : public Stage {
public:
    GameStage();
    ~GameStage();

    MorvekSceneManager& Manager() { return *MorvekSceneManager::Instance(); }
    // Children of the view's first line are the scene's objects.
    void AddScene(const std::string& inName, const std::string& inView);
    // Changes the scene, and waits until it can be seen and touched.
    void GoTo(MorvekScene inScene);
    bool Arrives(MorvekScene inScene);

    GameObject& ReadView(const std::string& inText, const std::string& inName);

    // Writes what is seen to the folder that $PICTURES names, if any.
    void Picture(const std::string& inName);

private:
    Object* find(std::string_view inName, const std::type_info& inWanted);

    std::map<std::string, Ref<GameObject>> m_scenes;
    std::vector<Ref<Object>> m_made;
};

// A scene that tells what becomes of it.
class PlainScene final : public AbstractScene {
    COMPONENT(PlainScene, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;
    Task<> MorvekSceneExit(CancellationToken inToken) override;

    static std::vector<std::string> TakeEvents();
    Shared<SceneArguments> Arguments;
};

}
