/*
 * Prepares and plays what appears above the piece on a square: a background picture with a
 * caption, or an enemy mark. The two methods that prepare pictures only add load requests, and
 * their callbacks store what was loaded, so the list has to be loaded before the matching effect
 * starts. Square pictures stay cached by path for later squares. An enemy mark belongs to one
 * square and is destroyed when its effect has run.
 */
#include "Scripts/Scenes/QuestMap/Board/PieceIconContentScript.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(PieceIconContentScript, PieceEventContent, EventTargetContentGO, m_horseGO, m_iconCG, m_iconBackgroundImage,
     m_iconText, m_ja_IconTextData, m_zhtw_IconTextData, m_iconSE, m_enemyIconParentGO, m_enemyIconSE)

namespace {

namespace Terms = LocalizationKeys::SCENE::QUESTMAP;

bool isPowerfulAppear() { return IQuestMap::Instance()->IsPowerfulAppear(); }

// Anything but the four materials.
bool isSupply(const std::vector<ControllerSally::RReward>& inRewards)
{
    // Only the first reward decides. A RESOURCE with item_id 1 is a supply, one with item_id 3 is
    // not, and an empty list counts as no supply, so its tile gets the resource caption.
    return !inRewards.empty() && (inRewards[0].item_type != ItemType::RESOURCE || inRewards[0].item_id == 1);
}

// In, a second's rest, and out.
template<class T>
Task<> showAWhile(T& inShown, float inFadeSeconds, CancellationToken inToken)
{
    // Takes twice the fade plus one second: 1.5 seconds for a fade of 0.25, and 3 seconds for a
    // fade of 1.
    return Tweens::MakeSequence()
        ->Append(Tweens::Fade(inShown, 1, inFadeSeconds))
        ->AppendInterval(1)
        ->Append(Tweens::Fade(inShown, 0, inFadeSeconds))
        ->Wait(inToken);
}

}

std::string PieceIconContentScript::GetIconBackgroundSpritePath(int inCategory)
{
    // The category is padded to two digits, so 7 becomes "07". The path is also the key of the
    // sprite cache.
    return AssetPathUtil::GetAssetbundleScenePath(Format("MapParts/SquareEventIcon/{:02}", inCategory),
                                                  AssetPathUtil::TypeEnum::png);
}

void PieceIconContentScript::SetForwardAssetLoad(std::vector<Asset>& ioAssetList, int inCategory)
{
    const std::string path = GetIconBackgroundSpritePath(inCategory);
    // A cached picture is set at once and adds nothing to the list, so the caller may find the
    // list unchanged.
    if (m_loadedIconSprites.contains(path))
        return SetIconSprite(path);
    // The sprite must be stored before it is set, because SetIconSprite looks it up with at(),
    // which throws for a missing key.
    ioAssetList.emplace_back(path, [this, path](Object* sprite) {
        AddLoadedIconSprites(path, sprite);
        SetIconSprite(path);
    });
}

void PieceIconContentScript::AddLoadedIconSprites(const std::string& inPath, Object* inSprite)
{
    // The same path can be requested twice before the first load ends. The second callback then
    // finds an entry and leaves the first sprite in place.
    if (!m_loadedIconSprites.contains(inPath))
        m_loadedIconSprites[inPath] = m_keptSprites.Keep(inSprite);
}

void PieceIconContentScript::SetIconSprite(const std::string& inPath)
{
    m_iconBackgroundImage->SetSprite(m_loadedIconSprites.at(inPath));
}

void PieceIconContentScript::SettingIconText(int inCategory, const std::vector<ControllerSally::RReward>& inRewards)
{
    using enum TextColorType;
    switch (inCategory) {
    case BattleData::TILE_ITEM:
        return setIconText(isSupply(inRewards) ? Terms::SUPPLY_TEXT : Terms::RESOURCE_TEXT, BLACK_GREEN);
    case BattleData::TILE_KEY:
        return setIconText(Terms::KEY_TEXT, BLACK);
    case BattleData::TILE_HP_RESTORATION:
        return setIconText(Terms::HEALING_TEXT, BLACK);
    case BattleData::TILE_EXP_UP:
        return setIconText(Terms::EXP_TEXT, BLACK_SMALL);
    case BattleData::TILE_ACTION_RESTORATION:
        return setIconText(Terms::MOVE_TEXT, BLACK_SMALL);
    case BattleData::TILE_INTERRUPT:
        return setIconText(Terms::RETURN_TEXT, BLACK_PALE_GREEN);
    case BattleData::TILE_TRAP:
        return setIconText(Terms::TRAP_TEXT, BLACK_ORENGE);
    }
}

void PieceIconContentScript::setIconText(const std::string& inText, TextColorType inStyle)
{
    const auto& styles =
        MorvekSpecifics::IsQuestmapResourceIconJapaneseStyle() ? m_ja_IconTextData : m_zhtw_IconTextData;
    // Each list is indexed by the order of TextColorType and needs an entry for each value used.
    // BLACK_PALE_GREEN is index 4, so the caption of TILE_INTERRUPT needs five entries; at()
    // throws if the list is shorter.
    const IconTextData& style = styles.at(size_t(inStyle));
    m_iconText->SetText(inText);
    m_iconText->SetFontSize(style.IconTextFontSize);
    m_iconText->SetFontMaterial(style.IconTextMaterial);
    m_iconText->SetLineSpacing(style.IconTextLineSpacing);
}

Task<> PieceIconContentScript::StartIconEffect(bool inIsShowIcon, bool inPlaySE, CancellationToken inToken)
{
    if (inPlaySE)
        PlaySE();
    // Sound and picture are independent: with inIsShowIcon false no fade is started, but the sound
    // has still been played if asked for.
    return inIsShowIcon ? showAWhile(*m_iconCG, 0.25f, inToken) : Task<>();
}

void PieceIconContentScript::PlaySE() { MorvekSoundManager::PlaySe(m_iconSE); }

void PieceIconContentScript::PlayEnemyIconSE() { MorvekSoundManager::PlaySe(m_enemyIconSE); }

std::string_view PieceIconContentScript::enemyIconOf(int inCategory) const
{
    // With m_isShowEnemyIcon off, an enemy tile goes on to the boss test, fails it and gets the
    // empty name. The views returned here point to string literals, so they stay valid after the
    // call.
    if (inCategory == BattleData::TILE_ENEMY && m_isShowEnemyIcon)
        return isPowerfulAppear() ? "Encount/MagatsuIconEffect" : "Encount/EnemyIcon";
    const bool isBoss = inCategory == BattleData::TILE_BOSS || inCategory == BattleData::TILE_PARALLEL_PAST_BOSS;
    return isBoss && m_isShowBossIcon ? "Encount/BossIcon" : "";
}

void PieceIconContentScript::SetEnemyIconAssetLoad(std::vector<Asset>& ioAssetList, int inCategory)
{
    // The old mark goes even if the new category has none; otherwise StartEnemyIconEffect could
    // show the mark of an earlier square.
    ObjectUtil::DestroySafe(m_enemyIconGO);
    const std::string_view icon = enemyIconOf(inCategory);
    if (icon.empty())
        return;
    // If the prefab is null, no mark is made, and StartEnemyIconEffect takes its branch with the
    // sound alone.
    ioAssetList.emplace_back(QuestMapAssets::Prefab(icon), [this](GameObject* prefab) {
        if (prefab)
            m_enemyIconGO = &ObjectUtil::InstantiatePrefabToObject(*prefab, *m_enemyIconParentGO);
    });
}

Task<> PieceIconContentScript::StartEnemyIconEffect(CancellationToken inToken)
{
    // The shortcut discards a mark that is ready without showing it. In both cases the sound plays
    // and one frame passes before the task ends.
    if (!m_enemyIconGO || m_isShortcutEnemyIconEffect) {
        ObjectUtil::DestroySafe(m_enemyIconGO);
        PlayEnemyIconSE();
        co_await NextFrame(inToken);
        co_return;
    }
    m_enemyIconGO->SetActive(true);
    // A powerful enemy with a SimpleAnimation plays its clip, and PlayEnemyIconSE isn't called.
    // Any other mark gets the sound and a three-second fade, for which its root object needs an
    // Image.
    if (isPowerfulAppear() && m_enemyIconGO->GetComponent<SimpleAnimation>()) {
        co_await SimpleAnimationExtension::PlayClip(m_enemyIconGO->GetComponent<SimpleAnimation>(), "Default", inToken);
    } else {
        PlayEnemyIconSE();
        co_await showAWhile(*m_enemyIconGO->GetComponent<Image>(), 1, inToken);
    }
    // A mark serves for one effect. Without another SetEnemyIconAssetLoad, the next call plays
    // only the sound.
    ObjectUtil::DestroySafe(m_enemyIconGO);
}

}
