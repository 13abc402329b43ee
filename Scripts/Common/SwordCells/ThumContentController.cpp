/*
 * Draws a sword's thumbnail from a record or from a server's member. The methods for the whole
 * thumbnail combine the small ones, each of which repaints its own images. The face takes a longer
 * way: InitSetSwordImage remembers the request in m_face, showFace paints what the pool has, and
 * loadFace fetches a missing face and calls showFace again. The sprites of the marks come through
 * sprites(), which settles on one SwordInfoSprite at its first use.
 */
#include "Scripts/Common/SwordCells/ThumContentController.h"

#include "Engine/Core/Finally.h"
#include "Engine/Graphics/Material.h"
#include "Engine/UI/ClipRect.h"
#include "Scripts/Base/Utility/JsonUtil.h"
#include "Scripts/Common/SwordCells/SwordGauges.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/FightingSwordData.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/Icons/SwordPoolingManager.h"

namespace Morvek {

VIEW(ThumContentController, m_charaFaceImage, m_charaBackImage, m_damageStateImage, m_swordTypeBackImage,
     m_swordTypeNameImage, m_rankUpImage, m_symbolImage, m_battleLeaderIconImage, m_fatigueImage, m_fatigueIconImage,
     m_fatigueAnimImage, m_sakuraAnimGO, m_sakuraGreatAnimGO, m_petalOneImageArray, m_petalTwoImageArray, m_grayOutGO,
     m_bgMask, m_recoverEffectAnimator)

using namespace CellParts;
using Status = SwordData::SwordStatusEnum;

namespace {

constexpr int WAITING = int(PartyStatusType::Waiting);

int numberOf(const JsonValue& inMember, const char* inKey) { return JsonUtil::toInt(inMember[inKey]); }
int injuryOf(const JsonValue& inMember)
{
    return SwordData::GetInjury(numberOf(inMember, "hp"), numberOf(inMember, "hp_max"));
}

// Decides on the grey cover, for records and server members alike.
bool isAway(Status inStatus)
{
    return inStatus == Status::Leave || inStatus == Status::Unknown || inStatus == Status::NotSally;
}

// A sword that is shown without its party still tells where that has gone.
SwordMarks::State partyMarkOf(int inPartyStatus, Status inStatus)
{
    // A given party status decides alone: even if it has no mark, the sword's own status isn't
    // asked.
    if (inPartyStatus != SwordMarks::PARTY_STATUS_NOT)
        return SwordMarks::OfParty(inPartyStatus);
    if (inStatus == Status::Conquest)
        return SwordMarks::ICON_STATE_EXPEDITION;
    return inStatus == Status::Quest ? SwordMarks::State(SwordMarks::ICON_STATE_QUEST) : std::nullopt;
}

}

// Both are defined here, where classes that the header only declares, such as SwordInfoSprite, are
// complete.
ThumContentController::ThumContentController() = default;
ThumContentController::~ThumContentController() = default;

void ThumContentController::SetSwordInfo(Shared<SwordInfoSprite> inSwordInfo)
{
    // A screen with its own marks must pass them before the first call that paints, because
    // sprites() calls this with null and so fixes the current set for good.
    if (!m_swordInfo)
        m_swordInfo = inSwordInfo ? inSwordInfo : &SwordInfoSprite::Current();
}

void ThumContentController::SetNewSwordInfo(int inPartyStatus, const SwordBaseData& inSword, bool inIsDamageSetting,
                                            bool inIsShown, bool inIsBreak, bool inIsBattle)
{
    SetRankUp(inSword.Symbol);
    // This comes before the face because its result chooses the hurt look. It is false for a
    // status below Normal, so such a sword looks unhurt whatever its hit points.
    const bool isInjured = SetDamageState(inPartyStatus, inSword);
    InitSetSwordImage(inSword.SwordId, inIsDamageSetting && isInjured, inIsBreak, inIsBattle);
    SetFatigue(inSword.GetFatigue(inPartyStatus));
    SetIconImages(inSword);
    UpdateStillImages();
    // While the object is inactive, showFace starts no load. Switching it on here runs onEnable,
    // which calls showFace once more and makes up for that.
    SetDisp(inIsShown);
}

void ThumContentController::SetResultSwordInfo(const SwordBaseData& inSword, bool inIsDamageSetting, bool inIsBreak)
{
    // The battle face is the reverse of the damage setting: a result that doesn't show damage uses
    // it.
    SetNewSwordInfo(WAITING, inSword, inIsDamageSetting, true, inIsBreak, !inIsDamageSetting);
}

void ThumContentController::SetFighter(int inPartyStatus, const FightingSwordData& inSword)
{
    // Judged by the hit points at the start of the battle, InitHP, and not by the current ones.
    const int injury = SwordData::GetInjury(inSword.InitHP, inSword.HpMax);
    SetRankUp(inSword.Symbol);
    SetBattleDamageState(injury);
    InitSetSwordImage(inSword.PictureId(), injury >= SwordData::MEDIUM_INJURY, false, true);
    SetBattleLeader(inSword.IsLeader);
    SetFatigue(inSword.GetFatigue(inPartyStatus));
    SetIconImages(inSword);
    UpdateStillImages();
    SetDisp(true);
}

void ThumContentController::SetEnemyInfo(const SwordBaseData& inEnemy)
{
    const SwordMaster* const master = SwordMasterTable::GetData(inEnemy.SwordId);
    if (!master)
        return;
    // The picture goes by the master's ImageId, not by the sword's id. It is the unhurt one in
    // every case, so the result of SetDamageState below isn't used; an injury can show only as a
    // mark.
    InitSetSwordImage(master->ImageId, false, false, false);
    SetFatigue({.fatigue = inEnemy.Fatigue, .partyStatus = WAITING});
    SetRankUp(master->Symbol);
    SetDamageState(int(PartyStatusType::Unreleased), inEnemy);
    SetSubIcons(master->Type, master->Rarity);
    UpdateStillImages();
}

void ThumContentController::UpdateSwordInfoByRankUp(int inSerialId, bool inIsSerious, bool inIsBattle)
{
    // The sword is read from the player's data, so the new rank must be stored there before this
    // call. The state mark and the grey cover aren't touched.
    const Shared<SwordBaseData> sword = PlayerData::Current().SwordPartyData->GetSwordBySerialId(inSerialId);
    if (!sword)
        return;
    // An injury outweighs the battle face: an injured sword gets its damaged look even if
    // inIsBattle is set.
    InitSetSwordImage(sword->SwordId, sword->IsInjured(), inIsSerious, inIsBattle && !sword->IsInjured());
    SetRankUp(sword->Symbol);
    SetIconImages(*sword);
    SetFatigue(sword->GetFatigue(WAITING));
    UpdateStillImages();
}

void ThumContentController::SetSwordInfo(int inPartyStatus, const JsonValue& inMember, MemberLook inLook)
{
    setMemberState(inPartyStatus, inMember, inLook, Status(numberOf(inMember, "status")));
    setMemberMarks(inPartyStatus, inMember);
}

Task<> ThumContentController::SetSword(int inPartyStatus, JsonValue inMember, MemberLook inLook,
                                       CancellationToken inToken)
{
    const Status status = Status(numberOf(inMember, "status"));
    // Other statuses are passed on as Normal, so they bring neither their own mark nor the grey
    // cover; the mark of the party can still show.
    setMemberState(inPartyStatus, inMember, inLook,
                   status == Status::Repair || status == Status::Leave ? status : Status::Normal);
    setMemberMarks(inPartyStatus, inMember);
    // setMemberState has started the load by now if one was needed. With the face in the pool, or
    // with an inactive thumbnail, there is nothing to wait for. The id is copied because m_face
    // may change during the wait.
    if (const int swordId = m_face.swordId; m_loadingIds.contains(swordId)) {
        // The wait ends with the caller's token or with the thumbnail, whose m_loadingIds the
        // condition reads.
        const CancellationSource linked {inToken, DestroyToken()};
        co_await WaitUntil([=, this] { return !m_loadingIds.contains(swordId); }, linked.Token());
    }
}

void ThumContentController::SetEnemyInfo(const JsonValue& inEnemy)
{
    const SwordMaster* const master = SwordMasterTable::GetData(numberOf(inEnemy, "sword_id"));
    if (!master)
        return;
    const int injury = injuryOf(inEnemy);
    showState(true, SwordMarks::OfInjury(injury));
    // Unlike the overload for records, this one shows the hurt look from a medium injury on, and
    // the battle face.
    InitSetSwordImage(master->ImageId, injury >= SwordData::MEDIUM_INJURY, false, true);
    SetFatigue({.fatigue = numberOf(inEnemy, "fatigue"), .partyStatus = WAITING});
    SetRankUp(master->Symbol);
    setMemberKind(inEnemy);
}

void ThumContentController::SetDisp(bool inIsShown) { GetGameObject().SetActive(inIsShown); }

void ThumContentController::SetRankUp(int inSymbol)
{
    Show(m_rankUpImage, inSymbol > int(SwordSymbolEnum::None));
    Show(m_symbolImage, inSymbol == int(SwordSymbolEnum::Kiwame));
}

bool ThumContentController::SetDamageState(int inPartyStatus, const SwordBaseData& inSword)
{
    const Status status = inSword.SwordStatus;
    // Set before the early return below, so that a cover left by the former sword is also updated
    // for a status under Normal.
    Show(m_grayOutGO, isAway(status));
    if (status < Status::Normal) {
        showState(false, {});
        return false;
    }
    const int injury = SwordData::GetInjury(inSword.Hp, inSword.HpMax);
    // The order is the precedence: the sword's own status, then its party, then the injury. The
    // return value still tells of the injury when another mark hides it.
    showState(true,
              SwordMarks::FirstOf(
                  {SwordMarks::OfSword(status), partyMarkOf(inPartyStatus, status), SwordMarks::OfInjury(injury)}));
    return injury >= SwordData::MEDIUM_INJURY;
}

void ThumContentController::InitSetSwordImage(int inSwordId, bool inIsDamaged, bool inIsSerious, bool inIsBattle)
{
    // Kept because the face is painted again later, after a load, on enabling or when its sprite
    // is gone.
    m_face = {inSwordId, inIsDamaged, inIsSerious, inIsBattle};
    showFace();
}

void ThumContentController::SetFatigue(const SwordData::Fatigue& inFatigue)
{
    using enum SwordData::FatigueType;
    const SwordData::FatigueType type = SwordData::GetFatigueType(inFatigue);
    const auto marks = SwordMarks::OfFatigue(inFatigue);
    // Without marks the images keep their old sprites, which does no harm to the display since
    // they are hidden below.
    if (marks) {
        Paint(m_fatigueImage, sprites().FatigueList.at(marks->area));
        Paint(m_fatigueIconImage, sprites().FatigueIconList.at(marks->icon));
    }
    SetFatigueIconActive(marks.has_value(), type == High, type == Great);
}

void ThumContentController::SetFatigueIconActive(bool inIsTired, bool inIsHigh, bool inIsGreat)
{
    Show(m_fatigueImage, inIsTired);
    Show(m_fatigueIconImage, inIsTired);
    Show(m_sakuraAnimGO, inIsHigh);
    Show(m_sakuraGreatAnimGO, inIsGreat);
}

void ThumContentController::SetIconImages(const SwordBaseData& inSword)
{
    // A record without a type of its own takes it from the master, but the rarity is the record's
    // in both cases. With neither, the icons stay unchanged.
    if (inSword.MasterType != SwordBaseData::EMPTY_INT)
        SetSubIcons(inSword.MasterType, inSword.Rarity);
    else if (const SwordMaster* const master = SwordMasterTable::GetData(inSword.SwordId))
        SetSubIcons(master->Type, inSword.Rarity);
}

void ThumContentController::SetSubIcons(int inSwordType, int inRarity)
{
    // Rarities and types count from 1 and the lists from 0, so rarity 3 takes entry 2. Without a
    // rarity all three images keep what they had; the type must be at least 1.
    if (inRarity < 1)
        return;
    Paint(m_swordTypeBackImage, sprites().SwordTypeBgList.at(size_t(inRarity - 1)));
    Paint(m_swordTypeNameImage, sprites().SwordTypeNameList.at(size_t(inSwordType - 1)));
    Paint(m_charaBackImage, sprites().CharaBackList.at(size_t(inRarity - 1)));
}

void ThumContentController::UpdateStillImages()
{
    // These sprites are the same for every sword. Whether the first three are seen is up to
    // SetRankUp and SetBattleLeader.
    Paint(m_symbolImage, sprites().SakuraSpecial);
    Paint(m_rankUpImage, sprites().SakuraBackground);
    Paint(m_battleLeaderIconImage, sprites().LeaderIcon);
    PaintAll(m_petalOneImageArray, sprites().SakuraPetalList.at(0));
    PaintAll(m_petalTwoImageArray, sprites().SakuraPetalList.at(1));
}

void ThumContentController::SetBattleDamageState(int inInjury)
{
    showState(inInjury > SwordData::NONE, SwordMarks::OfInjury(inInjury));
}

// This is the same cover that SetDamageState and setMemberState use for absent swords, so the last
// call decides.
void ThumContentController::SetBattleDeath(bool inIsDead) { Show(m_grayOutGO, inIsDead); }
void ThumContentController::SetBattleLeader(bool inIsLeader) { Show(m_battleLeaderIconImage, inIsLeader); }

void ThumContentController::SetGrayscaleMaterial(bool inIsGray)
{
    // The nine images are used without a check, so the view must have them all. The fatigue icon
    // and the petals keep their colours.
    for (const Ref<Image>& image :
         {m_charaFaceImage, m_damageStateImage, m_charaBackImage, m_swordTypeBackImage, m_swordTypeNameImage,
          m_rankUpImage, m_symbolImage, m_fatigueImage, m_battleLeaderIconImage})
        image->SetMaterial(inIsGray ? sprites().GrayscaleMaterial : nullptr);
}

void ThumContentController::UpdateCharaBackMaskEnable(bool inIsEnabled) { m_bgMask->SetEnabled(inIsEnabled); }
void ThumContentController::UpdateCharaBackImage(Ref<Sprite> inSprite) { Paint(m_charaBackImage, inSprite); }

Task<> ThumContentController::PlayRecoverAnimation(CancellationToken inToken)
{
    return SwordGauges::PlayEffect(m_recoverEffectAnimator, std::move(inToken));
}

// A window that closes lets go of the faces that it has loaded, also of those that are shown behind it by now.
void ThumContentController::lateUpdate()
{
    // This runs every frame; m_loadingIds keeps showFace from starting a load again that is still
    // under way.
    if (m_charaFaceImage->IsEnabled() && !m_charaFaceImage->GetSprite())
        showFace();
}

const SwordInfoSprite& ThumContentController::sprites()
{
    SetSwordInfo(nullptr);
    return *m_swordInfo;
}

void ThumContentController::showState(bool inHasState, SwordMarks::State inState)
{
    Show(m_damageStateImage, inHasState);
    Paint(m_damageStateImage, inState ? sprites().DamageList.at(size_t(*inState)) : nullptr);
}

void ThumContentController::showFace()
{
    const auto [swordId, isDamaged, isSerious, isBattle] = m_face;
    // An id of 0, as in a new thumbnail, stands for no face and never starts a load.
    if (swordId <= 0)
        return Paint(m_charaFaceImage, nullptr);
    const SwordPoolingManager& pool = *SwordPoolingManager::Instance();
    Paint(m_charaFaceImage, pool.GetSwordThumbnail(swordId, isDamaged, isSerious, isBattle));
    // Loads go by the id alone, so a change of look during a load needs no second one: the
    // showFace at its end reads the newest m_face.
    if (!pool.DoesSwordThumbnailExist(swordId) && GetGameObject().IsActive() && !m_loadingIds.contains(swordId))
        loadFace(swordId).Forget();
}

Task<> ThumContentController::loadFace(int inSwordId)
{
    m_loadingIds.insert(inSwordId);
    // Removes the id however the load ends, also by failure or cancellation, or SetSword would go
    // on waiting. It runs after the showFace below, which therefore still finds the id and doesn't
    // restart a load that brought no face.
    const Finally done([=, this] { m_loadingIds.erase(inSwordId); });
    co_await SwordIconDownloadManager::Instance()->LoadSwordIconProcess({inSwordId}, DestroyToken());
    // If sword 5 was asked for and then sword 8, the end of load 5 finds 8 in m_face and paints
    // nothing.
    if (!IsDestroyed() && m_face.swordId == inSwordId)
        showFace();
}

void ThumContentController::setMemberState(int inPartyStatus, const JsonValue& inMember, const MemberLook& inLook,
                                           Status inMarkedStatus)
{
    // A member without a status gets no state mark, no grey cover and no hurt look, even with few
    // hit points.
    const bool hasStatus = !inMember["status"].IsNull();
    const bool marksStatus = hasStatus && !inLook.isInQuest;
    const int injury = injuryOf(inMember);
    SwordMarks::State state = SwordMarks::OfInjury(injury);
    // Status and party come before the injury. In a quest this step is skipped, which leaves the
    // injury alone.
    if (marksStatus)
        state = SwordMarks::FirstOf({SwordMarks::OfSword(inMarkedStatus), SwordMarks::OfParty(inPartyStatus), state});

    SetRankUp(numberOf(inMember, "symbol"));
    showState(hasStatus, state);
    Show(m_grayOutGO, marksStatus && isAway(inMarkedStatus));
    InitSetSwordImage(numberOf(inMember, "sword_id"),
                      inLook.isDamageSetting && hasStatus && injury >= SwordData::MEDIUM_INJURY, inLook.isBreak,
                      inLook.isBattle);
    SetDisp(inLook.isShown);
}

void ThumContentController::setMemberMarks(int inPartyStatus, const JsonValue& inMember)
{
    // A dead member shows neither tiredness nor blossoms, whatever fatigue the server sends.
    if (injuryOf(inMember) == SwordData::DEATH) {
        SetFatigueIconActive(false, false, false);
    } else {
        SetFatigue({numberOf(inMember, "fatigue"), inMember["recovered_at"].Text(),
                    numberOf(inMember, "burnout_status"), inMember["burnout_recovery_at"].Text(), inPartyStatus});
    }
    setMemberKind(inMember);
}

void ThumContentController::setMemberKind(const JsonValue& inMember)
{
    // The member's own rarity goes before the master's, which only fills in when the key is
    // absent.
    if (const SwordMaster* const master = SwordMasterTable::GetData(numberOf(inMember, "sword_id")))
        SetSubIcons(master->Type, inMember.Contains("rarity") ? numberOf(inMember, "rarity") : master->Rarity);
    UpdateStillImages();
}

}
