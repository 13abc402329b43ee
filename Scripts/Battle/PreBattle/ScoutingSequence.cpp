/*
 * Plays the scouting: the leader slides in and speaks, an order crosses the screen, the search
 * light flies and lettering tells the result. SetAssetLoad has to come first, and its assets must
 * be loaded before Play. It also notes in m_isSearchSuccess whether the enemy's formation is
 * known, which decides both the lettering and how the light ends. Play waits for one stage after
 * another, except for the order, which runs beside the leader.
 */
#include "Scripts/Battle/PreBattle/ScoutingSequence.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Battle/Effects/EffectParts.h"
#include "Scripts/Battle/PreBattle/MathSinScript.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(ScoutingSequence, m_leaderContentParentCG, m_cutInBackgroundImage, m_cutInTextCG, m_searchLight, m_searchResultGO,
     m_searchResultBackgroundImage, m_resultTextAreaCG, m_resultTextAreaRT, m_resultTextImage, m_formationNameImage)

namespace {

// Moves something as wide as the screen until its left edge is at that part of the screen.
Shared<Tween> slide(const Component& inPart, float inLeft, float inSeconds)
{
    // Both anchors move at once and stay one width apart, so the size holds. At 0 the part fills
    // its parent, at 1 it is just off to the right, and at -0.25 a quarter of it sticks out on the
    // left.
    return Tweens::MakeSequence()
        ->Append(Tweens::MoveAnchorMin(inPart.GetRectTransform(), {inLeft, 0}, inSeconds))
        ->Join(Tweens::MoveAnchorMax(inPart.GetRectTransform(), {inLeft + 1, 1}, inSeconds));
}

// Off the screen, to the left.
void park(const Component& inPart)
{
    inPart.GetRectTransform().SetAnchors({-1, 0}, {0, 1});
    inPart.GetGameObject().SetActive(true);
}

float showAtNativeSize(Image& ioImage, const Ref<Sprite>& inSprite, float inX)
{
    ioImage.GetGameObject().SetActive(bool(inSprite));
    // A missing picture is hidden and counts as 0 wide, so whatever follows it moves up to its
    // place.
    if (!inSprite)
        return 0;
    ioImage.SetSprite(inSprite);
    ioImage.SetNativeSize();
    ioImage.GetRectTransform().SetAnchoredPosition({inX, 0});
    return ioImage.GetRectTransform().Size().x;
}

}

std::string ScoutingSequence::LetteringPath(std::string_view inName)
{
    // The ## stands for the current language's folder, so one name serves for all languages.
    return LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(AssetPathUtil::GetAssetbundleBattleEffectsPath(
        Format("PreBattle/FontSprite/##/{}", inName), AssetPathUtil::TypeEnum::png));
}

void ScoutingSequence::SetAssetLoad(std::vector<Asset>& ioAssetList, int inLeaderSerialId,
                                    BattleData::FormationIdEnum inEnemyFormation)
{
    const auto leader = PlayerData::Current().SwordPartyData->GetSwordBySerialId(inLeaderSerialId);
    // Checked before anything is added, so a throw leaves the caller's list untouched.
    if (!leader)
        throw std::out_of_range(Format("The player has no sword {} to lead", inLeaderSerialId));
    // Prefab and sprite must show the same pose, so both paths below use this one choice.
    const char* const pose = leader->IsInjured() ? SwordData::PREFAB_COMMON_INJURY : SwordData::PREFAB_COMMON_BATTLE;
    ioAssetList.emplace_back(SwordData::GetPrefabPath(leader->SwordId, pose), m_characterPrefab);
    ioAssetList.emplace_back(SwordData::GetSpritePath(leader->SwordId, pose), m_characterSprite);
    const std::string voice =
        BattleData::GetSwordVoicePath(VoicePathUtil::QUESTMAP, leader->SwordId, VoiceCategory::BATTLE_SCOUT);
    // Without a path m_scoutVoice stays as it is, and Play goes on silently if it is empty.
    if (!voice.empty())
        ioAssetList.emplace_back(voice, m_scoutVoice);

    m_isSearchSuccess = int(inEnemyFormation) > 0;
    ioAssetList.emplace_back(LetteringPath(m_isSearchSuccess ? "EnemySearchSuccess" : "EnemySearchLose"),
                             m_resultSprite);
    // An empty name means no picture; layOutResult then shows the result text alone.
    if (const std::string_view name = BattleData::GetFormationNameImageFileName(inEnemyFormation); !name.empty())
        ioAssetList.emplace_back(LetteringPath(name), m_formationNameSprite);
}

Task<> ScoutingSequence::Play(SpeedStream inSpeed, CancellationToken inToken)
{
    GameObject& leader = Clone(*m_characterPrefab, &m_leaderContentParentCG->GetGameObject());
    leader.GetComponentInChildren<Image>(true)->SetSprite(m_characterSprite);
    Mirror(leader.GetTransform()); // towards the enemy, as he attacks
    if (m_scoutVoice)
        MorvekSoundManager::PlayVoice(m_scoutVoice, {}, true);
    // Not waited for. It takes 3.35 seconds against the leader's 3.2 at the same speed, so its end
    // reaches slightly into the search and it has to hide itself.
    playOrder(inSpeed);
    co_await playLeader(inSpeed)->Wait(inToken);
    m_leaderContentParentCG->GetGameObject().SetActive(false);
    // Gets no speed, since the light takes the player's setting by itself.
    co_await search(inToken);
    co_await playResult(inSpeed)->Wait(inToken);
    m_searchResultGO->SetActive(false);
}

GameObject& ScoutingSequence::SearchLightGO() const { return m_searchLight->GetGameObject(); }

Shared<Sequence> ScoutingSequence::playLeader(SpeedStream inSpeed)
{
    CanvasGroup& leader = *m_leaderContentParentCG;
    park(leader);
    // Fast in, then a slow drift by a fiftieth of the width over 2.8 seconds; at the end he
    // slides, grows and fades at the same time.
    return inSpeed.MakeSequence(*this)
        ->Append(slide(leader, -0.25f, 0.15f))
        ->Append(slide(leader, -0.23f, 2.8f))
        ->Append(slide(leader, -0.21f, 0.25f))
        ->Join(Tweens::Scale(leader.GetTransform(), Vec3::ONE * 2.5f, 0.25f))
        ->Join(Tweens::Fade(leader, 0, 0.25f));
}

void ScoutingSequence::playOrder(SpeedStream inSpeed)
{
    park(*m_cutInTextCG);
    // The wait lets the leader be seen first. The text slides in from the left, drifts 24 units
    // and leaves to the right along with its background.
    inSpeed.MakeSequence(*this)
        ->AppendInterval(1.75f)
        ->Append(Tweens::Fade(*m_cutInBackgroundImage, 1, 0.3f))
        ->Append(slide(*m_cutInTextCG, 0, 0.3f))
        ->Append(Tweens::MoveAnchoredX(m_cutInTextCG->GetRectTransform(), 24, 0.8f))
        ->Append(Tweens::Fade(*m_cutInBackgroundImage, 0, 0.2f))
        ->Join(slide(*m_cutInTextCG, 1, 0.2f))
        ->AppendCallback([this] { m_cutInTextCG->GetGameObject().SetActive(false); });
}

Task<> ScoutingSequence::search(CancellationToken inToken)
{
    const TaskSource<> found;
    m_searchLight->ScoutScuccessFlag = m_isSearchSuccess;
    // The callback keeps its own copy of found, because this method returns before the flight
    // ends. Outcome and callback are set before the light starts.
    m_searchLight->SetCallback([found] { found.Set(); });
    SearchLightGO().SetActive(true);
    m_searchLight->SetCanCalculateFlagOn();
    // Done when the flight is over, not when the light is gone: the hole goes on opening or
    // closing while playResult starts.
    return OrCancelled(found.Get(), std::move(inToken));
}

void ScoutingSequence::layOutResult()
{
    // The name goes right behind the text: with widths of 300 and 120 it starts at 300 and the
    // area becomes 420 wide. The area's height is kept.
    const float textWidth = showAtNativeSize(*m_resultTextImage, m_resultSprite, 0);
    const float nameWidth = showAtNativeSize(*m_formationNameImage, m_formationNameSprite, textWidth);
    m_resultTextAreaRT->SetSize({textWidth + nameWidth, m_resultTextAreaRT->Size().y});
}

Shared<Sequence> ScoutingSequence::playResult(SpeedStream inSpeed)
{
    CanvasGroup& text = *m_resultTextAreaCG;
    m_searchResultGO->SetActive(true);
    layOutResult();
    park(text);
    // The text arrives 24 units left of its place, drifts there in 0.8 seconds, then leaves to the
    // right as it fades: 1.6 seconds in all at normal speed. Play hides the whole result
    // afterwards.
    return inSpeed.MakeSequence(*this)
        ->Append(Tweens::Fade(*m_searchResultBackgroundImage, 1, 0.3f))
        ->Append(Tweens::MoveAnchoredX(text.GetRectTransform(), -24, 0.3f))
        ->Join(slide(text, 0, 0.3f))
        ->Append(Tweens::MoveAnchoredX(text.GetRectTransform(), 0, 0.8f))
        ->Append(Tweens::Fade(*m_searchResultBackgroundImage, 0, 0.2f))
        ->Join(slide(text, 1, 0.2f))
        ->Join(Tweens::Fade(text, 0, 0.2f));
}

}
