/*
 * Places both parties on the battle panel, shows their wounds and losses, and later redraws the
 * faces of the experience panel. SetPartyInfo fills the rows and keeps each member's slot with the
 * place for its text; ShowPartyStatus walks those lists, so it has to come afterwards. ShowMember
 * separately gathers faces by serial id, and the later updates find them there. Initialize must
 * come before the methods that ask the result for its data.
 */
#include "Scripts/Earlier/QuestMap/Result/Panels/ResultPartyStatus.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Ranges.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Battle/Driver/SpeedStream.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/QuestResultBattle.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/StatusInParam.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultBase.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Morvek {

VIEW(ResultPartyStatus, statusPrefab, m_countUpActionTime)

namespace {

bool isGuest(const RPlayerResultSlot& inSlot) { return inSlot.is_temporary; }
bool isGuest(const REnemyResultSlot&) { return false; }

// Members keep their places in the line by their order in it, and the result has closed up behind the broken.
template<class Fighters>
int orderOf(const Fighters& inFighters, int inSerialId)
{
    for (const auto& [number, fighter] : inFighters) {
        if (fighter.serial_id == inSerialId)
            return fighter.party_order;
    }
    // No fighter has this serial id. isPushedOut uses the 0 as a key like any other order.
    return 0;
}

}

void ResultPartyStatus::SetAssetLoad(std::vector<Asset>& ioAssetList, const QuestResultData& inData)
{
    std::vector<int> faces;
    for (const auto& [number, slot] : inData.Slots())
        faces.push_back(slot.sword_id);
    if (inData.HasEnemy()) {
        for (const auto& [number, slot] : inData.Enemy->party->slot) {
            // An enemy without master data is left out, since its picture can't be named.
            if (const SwordMaster* const master = SwordMasterTable::GetData(slot.sword_id))
                faces.push_back(master->ImageId);
        }
    }
    SwordInfoSprite::Current().SetSwordThumbnailAssetLoad(ioAssetList);
    SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(ioAssetList, faces, false);
}

void ResultPartyStatus::Initialize(QuestResultBase& inResult) { m_questResultClass = &inResult; }

// ---- The battle panel.

void ResultPartyStatus::SetPartyInfo(QuestResultSide& ioSide, const OrderedMap<int, RPlayerResultSlot>& inSlots,
                                     bool inWithGuests)
{
    // The new places replace the earlier list, so a second call doesn't add to the first.
    playerSwordStatusContent = placeMembers(ioSide, inSlots, inWithGuests);
}

void ResultPartyStatus::SetPartyInfo(QuestResultSide& ioSide, const OrderedMap<int, REnemyResultSlot>& inSlots)
{
    // isGuest is false for every enemy slot, so the flag leaves nobody out here.
    enemySwordStatusContent = placeMembers(ioSide, inSlots, true);
}

template<class Slot>
std::vector<ResultPartyStatus::StatusPlace>
ResultPartyStatus::placeMembers(QuestResultSide& ioSide, const OrderedMap<int, Slot>& inSlots, bool inWithGuests)
{
    // All rows are hidden first, because the loop below shows only those it fills. Rows left over,
    // or covered by a large enemy, stay hidden.
    for (const Ref<QuestResultMember>& row : ioSide.Members)
        row->GetGameObject().SetActive(false);

    std::vector<StatusPlace> places;
    size_t index = 0;
    for (const auto& [number, slot] : inSlots) {
        // index counts rows, not slots: a guest who is left out takes no row, and the next member
        // moves up into it.
        if (index >= ioSide.Members.size() || (isGuest(slot) && !inWithGuests))
            continue;
        QuestResultMember& row = *ioSide.Members[index];
        // A size of 0 counts as 1; otherwise the height would become 0 and the next member would
        // land on the same row.
        const int size = std::max(slot.size, 1);
        const SwordMaster* const master = SwordMasterTable::GetData(slot.sword_id);
        row.GetGameObject().SetActive(true);
        row.MemberNameText->SetText(master ? master->Name : "");
        // This depends on the numeric order of the states: DEFEATED itself doesn't light the mark,
        // only a value above it does.
        row.PartyDefeatedGO->SetActive(slot.status > BattleData::DEFEATED);
        RectTransform& place = row.GetRectTransform();
        place.SetSize(place.Size() * Vec2 {1, float(size)}); // an enemy of size 3 stands in three rows
        showFace(*row.Thumbnail, slot);
        places.push_back({slot, row.StatusParent});
        // The next member goes below all the rows this one covers: a size of 3 at index 0 puts the
        // next at index 3, and rows 1 and 2 stay hidden.
        index += size_t(size);
    }
    return places;
}

void ResultPartyStatus::showFace(ThumContentController& ioThumbnail, const RPlayerResultSlot& inSlot)
{
    const SwordBaseData sword(inSlot);
    ioThumbnail.SetResultSwordInfo(sword, sword.IsInjured(), inSlot.is_serious);
}

void ResultPartyStatus::showFace(ThumContentController& ioThumbnail, const REnemyResultSlot& inSlot)
{
    const SwordBaseData enemy(inSlot);
    ioThumbnail.SetEnemyInfo(enemy);
    const auto& backgrounds = SwordInfoSprite::Current().SwordThumbBackgroundSpriteDic();
    const auto background = Find(backgrounds, SwordInfoSprite::ThumbBackgroundKey(inSlot.size, enemy.Rarity));
    // An enemy of a single row keeps the background it has, and so does a larger one with no entry
    // for its size and rarity.
    if (inSlot.size > 1 && background)
        ioThumbnail.UpdateCharaBackImage(*background);
}

void ResultPartyStatus::ShowPartyStatus() { showPartyStatus(DestroyToken()).Forget(); }

Task<> ResultPartyStatus::showPartyStatus(CancellationToken inToken)
{
    const QuestResultData& data = m_questResultClass->ResultData();
    const QuestResultBattle& panel = *m_questResultClass->BattlePanel();
    placeStatusTexts(playerSwordStatusContent, true, true);
    // countUp is a plain function, not a coroutine, so the retired number is written and the tween
    // set up right here. The enemy's count joins it below, and the two run side by side.
    std::vector<Task<>> counts {countUp(data.Player, *panel.Player, inToken)};
    if (data.HasEnemy()) {
        placeStatusTexts(enemySwordStatusContent, false, true);
        counts.push_back(countUp(*data.Enemy, *panel.Enemy, inToken));
    }
    // The banner waits for the longer of the counts. Without an enemy the list holds just the
    // player's.
    co_await WhenAll(std::move(counts));
    m_questResultClass->StartResultRankEffect();
}

// With false as the last argument isPushedOut isn't asked, so a member who has left the line shows
// plain wounds here.
void ResultPartyStatus::ShowPlayerPartyStatus() { placeStatusTexts(playerSwordStatusContent, true, false); }

void ResultPartyStatus::placeStatusTexts(const std::vector<StatusPlace>& inPlaces, bool inIsPlayer,
                                         bool inKnowsPushedOut)
{
    for (const auto& [slot, parent] : inPlaces) {
        StatusInParam& text = ObjectUtil::InstantiatePrefabToObject(*statusPrefab, parent->GetGameObject());
        // A player's member who was pushed out shows his wounds as well, an enemy just the word
        // for it.
        if (!inKnowsPushedOut || !isPushedOut(slot, inIsPlayer))
            text.ShowWounds(slot.status);
        else if (inIsPlayer)
            text.ShowPushedOut(slot.status);
        else
            text.ShowPushedOut();
    }
}

bool ResultPartyStatus::isPushedOut(const RResultSlot& inSlot, bool inIsPlayer) const
{
    const auto& battle = m_questResultClass->BattleApi;
    // The dead don't count as pushed out, so their text tells of the death. Without the records of
    // both sides nobody counts as pushed out.
    if (inSlot.status == BattleData::DEATH || !battle || !battle->player || !battle->enemy)
        return false;
    // Both sources below are keyed by the place in the line, so the serial id has to be turned
    // into it first.
    const int order =
        inIsPlayer ? orderOf(battle->player->party, inSlot.serial_id) : orderOf(battle->enemy->party, inSlot.serial_id);
    if (battle->battle.empty()) { // it was over after the volleys
        // The keys are strings: a player's member of order 2 is read from "party", then "2".
        const JsonValue& member =
            m_questResultClass->JsonFirstAtk[inIsPlayer ? "party" : "enemy"][std::to_string(order)];
        return member["battle_status"].Int() == BattleData::DEFEATED;
    }
    // Otherwise the last attack of the last entry decides, as it holds the places at the end of
    // the fight.
    const auto& attacks = battle->battle.back().attacks;
    if (attacks.empty())
        return false;
    const int* const place = (inIsPlayer ? attacks.back().player : attacks.back().enemy).Find(order);
    // A member without a place in that attack counts as still in the line.
    return place && *place == BattleData::THUMBNAIL_POS_DEATH;
}

// Both numbers run towards their most at one pace, and stop where they are true.
template<class Side>
Task<> ResultPartyStatus::countUp(const Side& inSide, QuestResultSide& inPanel, CancellationToken inToken)
{
    // The retired are written at once; only life and soldiers are counted up.
    inPanel.Death->AmountLabel->SetText(std::to_string(inSide.retire));
    // The lambda holds copies of the labels and the four numbers, because the tween goes on
    // calling it after countUp has returned.
    const auto show = [life = inPanel.Survival->AmountLabel, soldiers = inPanel.DefeatedSoldiers->AmountLabel,
                       side =
                           std::array {inSide.life, inSide.life_max, inSide.soldier, inSide.soldier_max}](float part) {
        // The pace follows the most, not the value: for 300 of 1000 a part of 0.25 shows 250, and
        // from 0.3 on it stands at 300. At 1 the value is written as it is, so neither rounding
        // nor the limit can change the end.
        const auto at = [part](int value, int most) {
            return std::to_string(part >= 1 ? value : std::min(value, int(part * float(most))));
        };
        life->SetText(at(side[0], side[1]));
        soldiers->SetText(at(side[2], side[3]));
    };
    return SpeedStream::OfPlayerSetting()
        .Drive(
            Tweens::To<float>([] { return 0.f; }, show, 1, m_countUpActionTime)->SetEase(Ease::Linear)->SetTarget(this))
        ->Wait(std::move(inToken));
}

// ---- The faces of the experience panel.

void ResultPartyStatus::ShowMember(const RPlayerResultSlot& inSlot, ThumContentController& ioThumbnail)
{
    showFace(ioThumbnail, inSlot);
    if (inSlot.is_serious)
        m_expPartyIsSeriousList.push_back(inSlot.serial_id);
    // The dead aren't entered, so redraw and the rank-up find no face for them and leave it as
    // drawn here.
    if (inSlot.status != BattleData::DEATH)
        m_expPartyThumContentDict.Set(inSlot.serial_id, &ioThumbnail);
}

void ResultPartyStatus::redraw(int inSerialId)
{
    const Ref<ThumContentController>* const face = m_expPartyThumContentDict.Find(inSerialId);
    const Shared<SwordBaseData> sword = CurrentSortie::Store().GetSwordBySerialId(inSerialId);
    // A member without a face here, or no longer in the store, is passed over.
    if (!face || !sword)
        return;
    // The status is set on a local record filled from the store's, so the store's own status isn't
    // touched.
    SwordBaseData member;
    member.UpdateData(*sword);
    member.setSwordStatus(SwordData::SwordStatusEnum::Normal); // only wounds are marked
    (*face)->SetResultSwordInfo(member, member.IsInjured(), Contains(m_expPartyIsSeriousList, inSerialId));
}

void ResultPartyStatus::UpdateExpPartyStatusFromSwordRecoverPopup()
{
    // redraw reads the wounds from the sortie store, so the store must hold the recovered values
    // before this is called.
    for (const auto& [serialId, face] : m_expPartyThumContentDict)
        redraw(serialId);
}

void ResultPartyStatus::UpdateResultThumbnail(const std::vector<RParameterUp>& inGains)
{
    // A member listed here isn't redrawn by this method; UpdateExpPartyStatusByRankUp brings its
    // face up to date.
    const std::vector<REvolution>& newForms = m_questResultClass->ResultData().Player.evolution;
    for (const RParameterUp& gain : inGains) {
        if (!Contains(newForms, gain.serial_id, &REvolution::serial_id)) // the others wait for their stories
            redraw(gain.serial_id);
        // This runs for every gain, new form or not, and after redraw has looked the sword up in
        // the same sortie.
        CurrentSortie::RemoveDefeated(gain.serial_id);
    }
}

// Works on the face already shown instead of filling it anew: the injury is worked out from the
// store's current Hp, then the thumbnail is updated by serial id. The serious mark still comes
// from the list made in ShowMember.
void ResultPartyStatus::UpdateExpPartyStatusByRankUp(const REvolution& inEvolution)
{
    const int serialId = inEvolution.serial_id;
    const Ref<ThumContentController>* const face = m_expPartyThumContentDict.Find(serialId);
    const Shared<SwordBaseData> sword = CurrentSortie::Store().GetSwordBySerialId(serialId);
    if (!face || !sword)
        return;
    (*face)->SetBattleDamageState(SwordData::GetInjury(sword->Hp, sword->HpMax));
    (*face)->UpdateSwordInfoByRankUp(serialId, Contains(m_expPartyIsSeriousList, serialId), true);
}

}
