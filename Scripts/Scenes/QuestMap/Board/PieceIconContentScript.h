#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Text/FontMaterial.h"
#include "Scripts/Records/Sorties/ControllerSally.h"
#include "Scripts/System/CacheManager/KeptSprites.h"

namespace Engine {
class AudioClip;
class CanvasGroup;
class Image;
class Text;
}

namespace Morvek {

class Asset;

// The party's piece, and what shows above it when it arrives: the square's icon with a caption, or the enemy's mark.
class PieceIconContentScript final : public Component {
    COMPONENT(PieceIconContentScript, Component)
public:
    enum class TextColorType { BLACK, BLACK_SMALL, BLACK_GREEN, BLACK_ORENGE, BLACK_PALE_GREEN };

    struct IconTextData {
        Ref<FontMaterial> IconTextMaterial;
        float IconTextFontSize = 24;
        float IconTextLineSpacing = 0;

        RECORD(IconTextData, IconTextMaterial, IconTextFontSize, IconTextLineSpacing)
    };

    Ref<GameObject> PieceEventContent;    // what turns with the piece
    Ref<GameObject> EventTargetContentGO; // for the figures of events
    void ShowHorseGO() { m_horseGO->SetActive(true); }
    void HideHorseGO() { m_horseGO->SetActive(false); }

    // ---- The square's icon. Each picture is loaded once.
    static std::string GetIconBackgroundSpritePath(int inCategory);
    void SetForwardAssetLoad(std::vector<Asset>& ioAssetList, int inCategory);
    void AddLoadedIconSprites(const std::string& inPath, Object* inSprite); // which is the piece's from then on
    void SetIconSprite(const std::string& inPath);                          // throws for one that isn't loaded
    // A category without a caption leaves the last one.
    void SettingIconText(int inCategory, const std::vector<ControllerSally::RReward>& inRewards);
    Task<> StartIconEffect(bool inIsShowIcon, bool inPlaySE, CancellationToken inToken);
    void PlaySE();

    // ---- The enemy's mark. Without one, only its sound is heard.
    void SetEnemyIconAssetLoad(std::vector<Asset>& ioAssetList, int inCategory);
    Task<> StartEnemyIconEffect(CancellationToken inToken);
    void PlayEnemyIconSE();
    void ShowBossIcon() { m_isShowBossIcon = true; }
    void HideBossIcon() { m_isShowBossIcon = false; }
    void ChangeEnemyIconActive(bool inIsActive) { m_isShowEnemyIcon = inIsActive; }
    void SetShortcutEnemyIconEffect(bool inIsShortcut) { m_isShortcutEnemyIconEffect = inIsShortcut; }

private:
    void setIconText(const std::string& inText, TextColorType inStyle);
    std::string_view enemyIconOf(int inCategory) const;

    Ref<GameObject> m_horseGO;
    Ref<CanvasGroup> m_iconCG;
    Ref<Image> m_iconBackgroundImage;
    Ref<Text> m_iconText;
    std::vector<IconTextData> m_ja_IconTextData, m_zhtw_IconTextData; // by TextColorType; the first also for English
    Ref<AudioClip> m_iconSE;
    Ref<GameObject> m_enemyIconParentGO;
    Ref<AudioClip> m_enemyIconSE;

    std::map<std::string, Ref<Sprite>> m_loadedIconSprites;
    KeptSprites m_keptSprites;
    Ref<GameObject> m_enemyIconGO;
    bool m_isShowEnemyIcon = true;
    bool m_isShowBossIcon = true;
    bool m_isShortcutEnemyIconEffect = false;
};

}
