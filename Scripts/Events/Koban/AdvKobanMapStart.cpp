/*
 * Opens a map of this event: a sword's figure slides in and speaks, the telop plays, and the
 * figure leaves. SetAssetLoad prepares the pieces and puts them into members as they arrive, and
 * PlayAdv then plays them in order. Figure and voice are optional and are checked before use,
 * while the telop is required, so PlayAdv may run only after loading.
 */
#include "Scripts/Events/Koban/AdvKobanMapStart.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/Room/SwordFigure.h"
#include "Scripts/Events/Koban/KobanSallyTelop.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(AdvKobanMapStart)

namespace {

// The fade is much shorter than the way out: the figure is gone after 0.4 of the 1.5 seconds.
constexpr float SWORD_MOVE_DURATION = 0.4f, SWORD_MOVE_OUT_DURATION = 1.5f, SWORD_FADEOUT_DURATION = 0.4f;
// Where side() is 1, the figure starts at x 1084, and a move of -800 brings it to 284.
constexpr float SWORD_START_X = 1084, SWORD_MOVE_DISTANCE = 800;

}

// The injury is read now, so a later change to the sword doesn't alter the figure that is chosen.
AdvKobanMapStartData::AdvKobanMapStartData(const SwordBaseData& inSword, int inVoiceCategory, int inVoiceType,
                                           SlideInDirectionType inSlideInDirection)
    : SwordId(inSword.SwordId), IsInjured(inSword.IsInjured()), VoiceCategory(inVoiceCategory), VoiceType(inVoiceType),
      IsSlideRight(inSlideInDirection == SlideInDirectionType::Right)
{
}

const ComponentType& AdvKobanMapStartData::SceneType() const { return AdvKobanMapStart::StaticType(); }

void AdvKobanMapStart::SetAssetLoad(AssetList& ioAssetList)
{
    using Kind = AssetPathUtil::TypeEnum;
    const auto& start = data<AdvKobanMapStartData>();
    ioAssetList.emplace_back(
        LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(
            AssetPathUtil::GetAssetbundleEventMajorPath("Telop/##-atlas-Koban-Telop", Kind::spriteatlas)),
        m_telopAtlas);
    // With the setting off, neither figure nor voice is requested. Both members stay null and
    // PlayAdv goes straight to the telop.
    if (SaveUtill::GetBoolean(PlayerPrefsKeyData::KOBAN_START_QUEST_VOICE, true)) {
        SwordFigure::AddAssetLoad(ioAssetList, start.SwordId, start.IsInjured ? "Injury" : "Normal",
                                  parentOn(&AdvHandler::CharactersGO), [this](Image& figure) {
                                      m_swordImage = &figure;
                                      RectTransform& place = figure.GetRectTransform();
                                      // Puts the figure at its starting place as soon as it is
                                      // loaded, before PlayAdv moves it. The height stays as it
                                      // was.
                                      place.SetAnchoredPosition({side() * SWORD_START_X, place.AnchoredPosition().y});
                                  });
        const std::string voice =
            VoicePathUtil::GetVoicePath(VoicePathUtil::KOBAN, start.SwordId, start.VoiceCategory, start.VoiceType);
        // An empty path means no voice for this case; the figure still slides in, silently.
        if (!voice.empty())
            ioAssetList.emplace_back(voice, m_swordVoice);
    }
    // The callback refers to start and reads m_telopAtlas when it runs, not now. The scene's data
    // must therefore stay alive until then, and the atlas must have arrived; it is queued ahead of
    // this piece.
    addPiece(ioAssetList, AssetPathUtil::EventView("KobanSallyTelop"), &AdvHandler::PostMessageContentGO,
             [this, &start](GameObject& telop) {
                 m_telopScript = telop.GetComponent<KobanSallyTelop>();
                 m_telopScript->Initialize({start.VoiceCategory, start.VoiceType, m_telopAtlas});
             });
}

Task<> AdvKobanMapStart::PlayAdv(CancellationToken inToken)
{
    // The way in runs against the side on which the figure stands, and the way out uses the same
    // distance with the opposite sign.
    const float wayIn = -side() * SWORD_MOVE_DISTANCE;
    if (m_swordImage)
        co_await slide(*m_swordImage, wayIn, SWORD_MOVE_DURATION, Ease::OutQuad, inToken);
    if (m_swordVoice)
        co_await waitForPlayingVoice(m_swordVoice, inToken);
    // Any voice that is still sounding is cut off before the telop begins.
    MorvekSoundManager::StopAllVoices();
    co_await m_telopScript->StartEffects(inToken);
    // Moving and fading run together, and the scene ends when the longer one, the move, is done.
    if (m_swordImage)
        co_await WhenAll({slide(*m_swordImage, -wayIn, SWORD_MOVE_OUT_DURATION, Ease::OutQuad, inToken),
                          Tweens::Fade(*m_swordImage, 0, SWORD_FADEOUT_DURATION)->Wait(inToken)});
}

}
