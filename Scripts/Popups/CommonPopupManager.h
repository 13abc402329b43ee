#pragma once

#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/Popups/CommonPopupController.h"

namespace Engine {
class Font;
}

namespace Morvek {

class Asset;

// Opens the game's one text dialog: every question, notice and warning.
class CommonPopupManager final : public SingletonMonoBehaviour<CommonPopupManager> {
    COMPONENT(CommonPopupManager, Component)
public:
    // Done when the dialog is there and can be answered.
    Task<Shared<CommonPopupController>> Create(const CommonPopupData& inPopupData, CancellationToken inToken);
    Task<Shared<CommonPopupController>> Create(std::string inTitle, std::string inMainText, CommonPopupType inType,
                                               CancellationToken inToken);
    // Done when it has closed: true when the player agreed.
    Task<bool> Ask(CommonPopupData inPopupData, CancellationToken inToken);
    // One after another, until the player says no: true when he has agreed to all, also to none.
    Task<bool> AskAll(std::vector<CommonPopupData> inQuestions, CancellationToken inToken);
    // A notice. Done when it has closed.
    Task<> Tell(std::string inTitle, std::string inMainText, CancellationToken inToken);
    // Its only button starts the game anew. Done when it has closed.
    Task<> ShowReturnToTitlePopup(std::string inTitle, std::string inMainText, CancellationToken inToken);
    bool IsPopupActive() const { return m_popupCounter > 0; }

    // The fonts that were downloaded take the place of those built in.
    Task<> LoadFont(CancellationToken inToken);

    // Dialogs of the portrait mode and of some events look different. Each adds its template to what the scene loads.
    void SetAssetLoadForPortraitMode(std::vector<Asset>& ioAssetList);
    void UnloadAssetForPortraitMode();
    void SetAssetLoadForEvent(std::vector<Asset>& ioAssetList, std::string inPrefabPath);
    void UnloadAssetForEvent();

protected:
    void awake() override;

private:
    Task<Shared<CommonPopupController>> open(CommonPopupData inPopupData, CancellationToken inToken);
    GameObject& getPopupPrefab() const;

    OptionalRef<Font> m_systemFont;
    OptionalRef<Font> m_kaishoFont;
    OptionalRef<GameObject> m_commonPopupPrefab; // the program's own, unless the view gives another
    Ref<GameObject> m_portraitCommonPopupPrefab;
    Ref<GameObject> m_eventCommonPopupPrefab;
    std::string m_eventCommonPopupPath;
    Ref<Font> m_tmpSystemFont;
    Ref<Font> m_tmpKaishoFont;
    int m_popupCounter = 0;
};

}
