/*
 * Offers four field thumbnails to choose from, some with a special field or bonus stage on the
 * other side. SetAssetLoad must come first, since it stores the event reply and settings that the
 * rest reads. Initialize then builds a record for each field, fills the faces, and either starts
 * the animated reveal or turns special thumbnails at once. From then on the thumbnails drive it:
 * choices pass through select and selectStage into SelectFieldId and SelectEventLayerId, while
 * repeated taps lead through onRattle to a turn. Records and thumbnails share one index, the field
 * id minus one.
 */
#include "Scripts/Events/Rentaisen/QuestTop/QuestTopEventRentaisenField.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Time.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Earlier/EventTop/EventFieldContent.h"
#include "Scripts/Events/Rentaisen/Map/RentaisenBonusStageGauge.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/TextInfoData.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/FieldConditionContent.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(QuestTopEventRentaisenField, m_fieldItemArray, m_bonusStageGaugeGO, m_fieldConditionContent, m_isOnEarlierTop)

namespace {

using AssetType = AssetPathUtil::TypeEnum;
using FieldType = QuestTopEventRentaisenConstants::FieldType;

constexpr int BONUS_LAYER = int(QuestTopEventRentaisenConstants::EventLayerId::BonusStage);

std::string seasonPicture(std::string_view inName)
{
    return RentaisenData::GetSeasonTypeAssetbundlePath(inName, AssetType::png);
}

std::string soundPath(std::string_view inName)
{
    return AssetPathUtil::GetSEPathName(Format("Event/Rentaisen/{}", inName), AssetType::mp3);
}

}

bool QuestTopEventRentaisenField::IsSelectBonusStage() const
{
    // The layer id alone does not suffice: a stage on layer 2 counts as the bonus stage only while
    // the gauge has opened it.
    return m_isOpenBonusStage && SelectEventLayerId == BONUS_LAYER;
}

// ---- Loading.

void QuestTopEventRentaisenField::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    m_eventData = inEvent;
    m_settings = RentaisenData::Settings();
    // HasBonusStage reads m_settings, so the settings are stored first, and it also guards the
    // access to bonus_stage. The gauge has to reach the maximum, not pass it: with a gauge_max of
    // 100, 100 opens the stage and 99 does not.
    m_isOpenBonusStage = HasBonusStage() && inEvent.allout->gauge >= m_settings.bonus_stage->gauge_max;
    addItemIcons(ioAssetList);
    ioAssetList.emplace_back(HasBonusStage() ? seasonPicture("Area/EventFieldThumbnail")
                                             : EventFieldContent::PicturePath("Area/EventFieldThumbnail"),
                             m_thumbnailSprite);
    loadSpecialPictures(ioAssetList);
}

void QuestTopEventRentaisenField::loadSpecialPictures(std::vector<Asset>& ioAssetList)
{
    // The field played last is added to the open ones because a DoubleRan thumbnail shows it on
    // the normal side, even when it is no longer among the open fields.
    std::vector<int> specialFields {PlayerData::Current().SelectEventFieldId};
    for (const auto& [fieldId, change] : m_eventData.allout->mode_change_field)
        specialFields.push_back(change.ran_field_id);
    const bool hasRan = std::ranges::any_of(m_eventData.allout->mode_change_field,
                                            [](const auto& entry) { return entry.second.ran_field_id != 0; });
    for (const int fieldId : specialFields) {
        const auto* const info = m_settings.rentaisen_field_infos.Find(fieldId);
        // The limit is applied to image_id, not to the field id. Indexing m_pictures below creates
        // the entry at once, so an id that is both open and last played is queued a single time.
        if (!info || info->image_id < Constants::RAN_MODE_START_ID || m_pictures.contains(fieldId))
            continue;
        ioAssetList.emplace_back(EventFieldContent::PicturePath(Format("Area/EventFieldThumbnail{}", info->image_id)),
                                 m_pictures[fieldId]);
    }
    if (m_isOpenBonusStage)
        ioAssetList.emplace_back(seasonPicture("SpecialArea/EventFieldThumbnail"), m_bonusThumbnailSprite);
    // A thumbnail gets a special side only from an open special field or an open bonus stage. With
    // neither, nothing can turn over, and the shared background and the two sounds are not needed.
    if (!m_isOpenBonusStage && !hasRan)
        return;
    ioAssetList.emplace_back(seasonPicture("SpecialArea/EventFieldBackground"), m_bonusThumbnailBackgroundSprite);
    ioAssetList.emplace_back(soundPath("swr_ev_shake_se"), m_shakeSE);
    ioAssetList.emplace_back(soundPath("swr_ev_change_se"), m_changeSE);
}

// ---- The thumbnails.

void QuestTopEventRentaisenField::createFieldData()
{
    const int selected = PlayerData::Current().SelectEventFieldId;
    for (int fieldId = 1; fieldId <= Constants::NORMAL_FIELD_COUNT; ++fieldId) {
        const auto data = Make<RentaisenFieldItemData>();
        // Fields open in order: with now_field 2, fields 1 and 2 get true here, and 3 and 4 get
        // false.
        data->Field = Make<QuestTopEventFieldItemData>(fieldId, fieldId, m_eventData.now_field >= fieldId, true,
                                                       m_thumbnailSprite);
        data->Field->TakeCondition();
        if (const auto* const change = m_eventData.allout->mode_change_field.Find(fieldId)) {
            // Stays 0 when the reply has no entry for this field, which TypeOf then reads as
            // Normal.
            data->CurId = change->ran_field_id;
            const bool isUnplayed = data->CurId != 0 && data->CurId != selected;
            // On the earlier top, an open field 6 is new if 2 or 5 was played last, but not if 6
            // itself was. The list takes thumbnail indices, so field 3 is noted as 2.
            if (m_isOnEarlierTop ? isUnplayed : change->is_appear)
                m_ranAppearIndexList.push_back(fieldId - 1);
        }
        data->Type = RentaisenFieldItemData::TypeOf(data->CurId, selected);
        // A normal field played last leaves 0 here; ids from 5 up are kept, for the normal side of
        // a DoubleRan thumbnail.
        data->PreId = selected >= Constants::RAN_MODE_START_ID ? selected : 0;
        m_fieldData.push_back(data);
    }
}

bool QuestTopEventRentaisenField::isFinished(int inFieldId) const
{
    // A field that the reply does not mention counts as unfinished.
    const auto* const field = m_eventData.field.Find(inFieldId);
    return field && field->is_finish;
}

void QuestTopEventRentaisenField::Initialize(const SallyApi::REvent&)
{
    // The records have to exist before fieldOf and showFaces index them. The view must supply four
    // thumbnails to match: showFaces looks up a record for each thumbnail, and select a thumbnail
    // for each record.
    createFieldData();
    if (m_fieldConditionContent)
        m_fieldConditionContent->Initialize(EventConst::RENTAISEN_TYPE, m_settings.season_type);
    // The stored base field may be out of range, so 0 becomes 1 and 7 becomes 4. A base field that
    // is still locked falls back to field 1. The mark is set before the loop because showFaces
    // selects the thumbnail whose record carries it.
    const int base = std::clamp(PlayerData::Current().SelectEventBaseFieldId, 1, Constants::NORMAL_FIELD_COUNT);
    fieldOf(fieldOf(base)->IsUnlocked ? base : 1)->IsSelected = true;
    for (size_t index = 0; index < m_fieldItemArray.size(); ++index)
        showFaces(index);

    // On the earlier top the flag holds the reveal back until another sortie has started.
    // Elsewhere it is ignored, and the reveal depends only on there being something to show.
    const bool isRevealDue = !(m_isOnEarlierTop && RentaisenData::IsRentaisenReturnHome());
    if (isRevealDue && (!m_ranAppearIndexList.empty() || m_isOpenBonusStage)) {
        reveal(DestroyToken()).Forget();
        // The reveal turns the thumbnails itself. Going on to the loop below would turn them once
        // more and bring the normal side back.
        return;
    }
    for (const Ref<QuestTopFieldItemRentaisen>& thumbnail : m_fieldItemArray) {
        if (!thumbnail->IsSpecialThumbnail())
            continue;
        thumbnail->SetThumbnailDisplay();
        setPreReturnNormal(*thumbnail);
    }
}

void QuestTopEventRentaisenField::showFaces(size_t inIndex)
{
    QuestTopFieldItemRentaisen& thumbnail = *m_fieldItemArray[inIndex];
    const RentaisenFieldItemData& data = *m_fieldData[inIndex];
    const int fieldId = data.Field->FieldId;
    thumbnail.UpdateData(data.Field);
    // A DoubleRan thumbnail carries two special fields: the one played last takes the normal side
    // and the new one the special side. With PreId 5 and CurId 6, 5 is seen first and 6 after the
    // turn.
    showNormalFace(thumbnail, data.Type == FieldType::DoubleRan ? data.PreId : fieldId,
                   isFinished(data.Type == FieldType::DoubleRan ? data.PreId : fieldId));
    if (data.Type != FieldType::Normal)
        thumbnail.SetSpecial({data.CurId},
                             {.Picture = m_pictures[data.CurId],
                              .Background = m_bonusThumbnailBackgroundSprite,
                              .IsFinish = isFinished(data.CurId)});
    // Comes after the special field on purpose: both use the same side, so on an unlocked field an
    // open bonus stage replaces it.
    if (m_isOpenBonusStage && data.Field->IsUnlocked)
        thumbnail.SetSpecial({fieldId, BONUS_LAYER},
                             {.Picture = m_bonusThumbnailSprite,
                              .Background = m_bonusThumbnailBackgroundSprite,
                              .SubName = m_settings.bonus_stage->name});
    listen(thumbnail);
    // Has to follow the faces, since select takes the stage from the visible one. Before SetNormal
    // that stage would still have field id 0.
    if (data.Field->IsSelected)
        select(thumbnail, data.Field);
}

void QuestTopEventRentaisenField::showNormalFace(QuestTopFieldItemRentaisen& ioThumbnail, int inFieldId,
                                                 bool inIsFinish)
{
    // Only special pictures get the shared background. The stage is given by field id alone, so
    // its layer stays at the default of 1.
    const bool isSpecial = inFieldId >= Constants::RAN_MODE_START_ID;
    ioThumbnail.SetNormal({inFieldId},
                          {.Picture = isSpecial ? m_pictures[inFieldId] : m_thumbnailSprite,
                           .Background = isSpecial ? m_bonusThumbnailBackgroundSprite : nullptr,
                           .IsFinish = inIsFinish});
}

// Once a new special field has been revealed before the one that was played last, its own field comes back behind it.
void QuestTopEventRentaisenField::setPreReturnNormal(QuestTopFieldItemRentaisen& ioThumbnail)
{
    const auto* const info = m_settings.rentaisen_field_infos.Find(PlayerData::Current().SelectEventFieldId);
    // An unknown field falls back to index 0, and the type check then decides. For thumbnail_index
    // 2 with a DoubleRan record, the normal side becomes field 3, marked as finished.
    const size_t index = info ? size_t(info->thumbnail_index) : 0;
    if (index < m_fieldData.size() && m_fieldData[index]->Type == FieldType::DoubleRan)
        showNormalFace(ioThumbnail, int(index) + 1, true);
}

void QuestTopEventRentaisenField::selectStage(const RentaisenFieldFace::Stage& inStage)
{
    // Both ids are written before the signal goes out, so whoever listens can read the new sortie
    // target from them.
    SelectFieldId = inStage.FieldId;
    SelectEventLayerId = inStage.LayerId;
    if (m_fieldConditionContent)
        m_fieldConditionContent->UpdateFieldCondition(SelectFieldId, SelectEventLayerId);
    m_onSelectStageSubject.Send();
}

void QuestTopEventRentaisenField::listen(QuestTopFieldItemRentaisen& ioThumbnail)
{
    answer(ioThumbnail.OnSelectFieldObservable(),
           [this, thumbnail = Ref(&ioThumbnail)](const Field& field) { select(*thumbnail, field); });
    // Fires on a press of the field button and also when a chosen thumbnail turns over, so the
    // sortie target follows the visible side without a new choice.
    answer(ioThumbnail.UpdateFieldObservable(), [this](const RentaisenFieldFace::Stage& stage) { selectStage(stage); });
    answer(ioThumbnail.OnSelectEffectObservable(),
           [this, thumbnail = Ref(&ioThumbnail)](CancellationToken token) { return onRattle(thumbnail, token); });
}

void QuestTopEventRentaisenField::select(QuestTopFieldItemRentaisen& ioThumbnail, const Field& inField)
{
    // Goes over all four records and thumbnails, so that choosing one clears the mark on the
    // others. The stage is sent before the field, and listeners of the second signal find
    // SelectFieldId up to date.
    for (size_t index = 0; index < m_fieldData.size(); ++index) {
        m_fieldData[index]->Field->IsSelected = m_fieldData[index]->Field == inField;
        m_fieldItemArray[index]->SetSelect(m_fieldItemArray[index] == &ioThumbnail);
    }
    selectStage(ioThumbnail.SelectedStage());
    m_onSelectFieldSubject.Send(inField);
}

// ---- Turning them over.

// The first tap only aims.
Task<> QuestTopEventRentaisenField::onRattle(Ref<QuestTopFieldItemRentaisen> inThumbnail, CancellationToken inToken)
{
    // Measures the time since the previous tap and stores the present one in the same step, so
    // taps that end early below count for the next pause too.
    const double pause = Time::Now() - std::exchange(m_lastRattleTime, Time::Now());
    // Another thumbnail, or a pause of 2 seconds or more, starts over. A full run is five taps:
    // the first aims, the next four shake with 5, 10, 20 and 35, and the last of them also turns
    // the thumbnail.
    if (m_effectTargetThumbnail != inThumbnail || pause >= Constants::RESET_TIME) {
        m_effectTargetThumbnail = inThumbnail;
        m_shakeCount = 0;
        co_return;
    }
    if (!inThumbnail->IsSpecialThumbnail())
        co_return;
    // Lives in the coroutine until it ends, so input stays locked through the shake and, on the
    // last tap, through the turn.
    const InputLock lock;
    MorvekSoundManager::PlaySe(m_shakeSE);
    co_await inThumbnail->ShakeEffect(Constants::SHAKE_DURATION, Constants::SHAKE_AMOUNT_ARRAY[m_shakeCount], inToken);
    // Counted after the shake, so the index used above stays within 0 to 3. At 4 the count returns
    // to 0 and the turn follows.
    if (++m_shakeCount < std::size(Constants::SHAKE_AMOUNT_ARRAY))
        co_return;
    m_shakeCount = 0;
    co_await startFadeEffect({inThumbnail}, inToken);
}

// Plays the sound once for the whole group and makes every fade as long as that sound. The list is
// taken by value and so lives in the coroutine for the whole wait.
Task<> QuestTopEventRentaisenField::startFadeEffect(Thumbnails inThumbnails, CancellationToken inToken)
{
    const InputLock lock;
    MorvekSoundManager::PlaySe(m_changeSE);
    std::vector<Task<>> effects;
    for (const Ref<QuestTopFieldItemRentaisen>& thumbnail : inThumbnails)
        effects.push_back(thumbnail->FadeEffect(m_changeSE->Length(), inToken));
    co_await WhenAll(std::move(effects));
}

// What is new turns over by itself when the tab is first seen.
Task<> QuestTopEventRentaisenField::reveal(CancellationToken inToken)
{
    co_await WaitUntil(
        [this] {
            // The tab may be set up while hidden, and on the earlier top during a scene fade;
            // turning then would go unseen.
            return GetGameObject().IsActive() && !(m_isOnEarlierTop && MorvekSceneManager::Instance()->IsFading());
        },
        inToken);
    Thumbnails turning;
    for (size_t index = 0; index < m_fieldItemArray.size(); ++index) {
        const Ref<QuestTopFieldItemRentaisen>& thumbnail = m_fieldItemArray[index];
        // An empty list means that the open bonus stage alone brought us here, and then every
        // thumbnail with a special side turns. Otherwise only the new special fields do.
        if (m_ranAppearIndexList.empty() ? thumbnail->IsSpecialThumbnail() : Contains(m_ranAppearIndexList, int(index)))
            turning.push_back(thumbnail);
    }
    co_await startFadeEffect(turning, inToken);
    // Done after the fade, when the normal side is hidden, so the change of its field is not seen.
    if (!m_ranAppearIndexList.empty()) {
        for (const Ref<QuestTopFieldItemRentaisen>& thumbnail : turning)
            setPreReturnNormal(*thumbnail);
    }
    // Set after the turn rather than before it. From here on, Initialize on the earlier top shows
    // the special sides at once, until SetEventStartParameter clears the flag.
    RentaisenData::IsRentaisenReturnHome() = true;
    co_await playMessageFox(inToken);
}

Task<> QuestTopEventRentaisenField::playMessageFox(CancellationToken inToken)
{
    constexpr int SITUATION = int(TextInfoData::FoxGuideSituation::AlloutSpecialStage);
    // Without an entry for this situation in the reply, no guide is played.
    if (const auto info = Find(m_eventData.info, SITUATION, &RInfoForGuide::situation))
        co_await MessageFoxManager::Instance()->PlayEventGuide(*info, inToken);
}

void QuestTopEventRentaisenField::SetBonusStageGauge(Ref<GameObject> inPrefab)
{
    // Reads m_settings through HasBonusStage, so it has to come after SetAssetLoad; before that
    // there is no bonus stage and the gauge stays hidden.
    m_bonusStageGaugeGO->SetActive(HasBonusStage() && inPrefab);
    if (HasBonusStage() && inPrefab)
        Clone(*inPrefab, m_bonusStageGaugeGO.Get())
            .GetComponent<RentaisenBonusStageGauge>()
            ->Initialize({.InitGauge = m_eventData.allout->gauge,
                          .MaxGauge = m_settings.bonus_stage->gauge_max,
                          .IsShowMaxTelop = true,
                          .IsShowInit = true,
                          .IsOverIconOnGauge = true});
}

}
