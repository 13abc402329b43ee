/*
 * Assembles a sword cell from templates and then steers what it shows. Building instantiates the
 * parts into the places named by the view and keeps references to them; the showing methods work
 * through those references and mostly skip parts that were never built. Two kinds of icon area
 * exist, and whichever is built sets IconStatusTrans and decides where a thumbnail goes. Sword
 * data is passed on to SwordInfoSprite and the thumbnail, while marks, labels and panel visibility
 * are set here.
 */
#include "Scripts/Common/SwordCells/SwordHelper.h"

#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Party/PartyTexts.h"
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/ScrollviewStatusEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewStatusSwordView.h"
#include "Scripts/Common/SwordCells/ScrollviewSwordSettings.h"
#include "Scripts/Common/SwordCells/SwordIconHelper.h"
#include "Scripts/Common/SwordCells/SwordInitArguments.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(SwordHelper, IconView, EarlierIcon, ThumbnailClass, StatusSwordView, StatusEquipView, BattleEquipView,
     IconStatusGrayOutGO, SwordAndEquipIconContentGO, m_bgNormalGO, m_bgSecretaryGO, m_iconStatusRect,
     m_iconThumbnailRect, m_statsStatusRect, m_equipmentStatusRect, m_equipIconTrans)

using namespace CellParts;

namespace {

// Resets the scale and stretches the part over its parent, so it must already stand in its place
// when this is called.
void setUpTransform(const Component& inPart)
{
    inPart.GetTransform().SetLocalScale(Vec3::ONE);
    inPart.GetRectTransform().Fill();
}

template<class Part>
Part& buildInto(Part& inPrefab, GameObject& inPlace)
{
    Part& part = ObjectUtil::InstantiatePrefabToObject(inPrefab, inPlace);
    setUpTransform(part);
    return part;
}

}

// A loaded template decides whether a part is built, not its availability flag, so this has to run
// after loading. The flags read here just set up details inside the icon area.
void SwordHelper::Build(const ScrollviewSwordSettings& inSettings, bool inIsLeaderFrameOnly)
{
    if (inSettings.IconPrefabComponent) {
        BuildIcon(inSettings);
        IconView->InitializeLock(inSettings.IsIconLockAvailable);
        IconView->InitializePartyId(inSettings.IsIconPartyIdAvailable, inIsLeaderFrameOnly);
        IconView->InitializeMeter(inSettings.IsIconMeterAvailable);
    }
    if (inSettings.StatusSwordPrefabComponent)
        SetStatusSwordPrefabComponent(*inSettings.StatusSwordPrefabComponent);
    if (inSettings.StatusEquipPrefabComponent)
        SetStatusEquipPrefabComponent(*inSettings.StatusEquipPrefabComponent);
    if (inSettings.BattleEquipPrefabComponent)
        SetEquipBattleIconComponent(*inSettings.BattleEquipPrefabComponent);
}

void SwordHelper::BuildIcon(const ScrollviewSwordSettings& inSettings)
{
    // This sets IconView, which the next line uses, so the order is fixed.
    SetIconPrefabComponent(*inSettings.IconPrefabComponent);
    IconView->InitializeThumbnail(*this, *inSettings.ThumbnailPrefabComponent);
}

void SwordHelper::BuildThumbnail(ThumContentController& inPrefab)
{
    // Looks on the cell's own object, for views where the icon area and the cell are one.
    if (const auto view = GetComponent<ScrollviewIconView>())
        SetupBasicIconStatusPrefab(*view);
    SetThumbnailComponent(inPrefab, nullptr);
}

void SwordHelper::Build(const SwordInitArguments& inArguments)
{
    // Icon area and thumbnail are built as a pair; with one of the two prefabs given, neither
    // appears.
    if (inArguments.SwordIconPrefab && inArguments.SwordThumbnailPrefab) {
        BuildIcon(inArguments);
        Show(EarlierIcon->SwordLockClass, false);
    }
    // These arguments are plain objects, and each one given must carry the component asked for, as
    // the result is dereferenced unchecked.
    if (inArguments.SwordStatusPrefab)
        SetStatusSwordPrefabComponent(*inArguments.SwordStatusPrefab->GetComponent<ScrollviewStatusSwordView>());
    if (inArguments.SwordEquipPrefab)
        SetStatusEquipPrefabComponent(*inArguments.SwordEquipPrefab->GetComponent<ScrollviewStatusEquipView>());
    if (inArguments.SwordEquipIconPrefab)
        SetEquipBattleIconComponent(*inArguments.SwordEquipIconPrefab->GetComponent<ScrollviewBattleEquipView>());
}

void SwordHelper::BuildIcon(const SwordInitArguments& inArguments)
{
    // The instance is made without a parent here; SetIconStatusPrefab moves it into the cell.
    SetIconStatusPrefab(*ObjectUtil::InstantiatePrefab(*inArguments.SwordIconPrefab).GetComponent<SwordIconHelper>(),
                        *inArguments.SwordThumbnailPrefab);
}

void SwordHelper::SetIconPrefabComponent(ScrollviewIconView& inPrefab)
{
    IconView = &buildInto(inPrefab, *m_iconStatusRect);
    m_iconThumbnailRect = nullptr; // the icon area has a place of its own for it
    SetupBasicIconStatusPrefab(*IconView);
}

void SwordHelper::SetupBasicIconStatusPrefab(ScrollviewIconView& inView)
{
    IconStatusTrans = &inView.GetGameObject();
    // The first view found stays the cell's IconView, while IconStatusTrans follows the latest
    // call. Coming from SetIconPrefabComponent, IconView is set already and this changes nothing.
    if (!IconView)
        IconView = &inView;
}

void SwordHelper::SetThumbnailComponent(ThumContentController& inPrefab, Shared<SwordInfoSprite> inSwordInfo)
{
    // SetIconPrefabComponent clears this place, so on such a cell the call builds nothing and
    // leaves ThumbnailClass as it was.
    if (!m_iconThumbnailRect)
        return;
    ThumbnailClass = &ObjectUtil::InstantiatePrefabToObject(inPrefab, *m_iconThumbnailRect);
    ThumbnailClass->SetSwordInfo(std::move(inSwordInfo));
}

void SwordHelper::SetStatusSwordPrefabComponent(ScrollviewStatusSwordView& inPrefab)
{
    SetStatusSword(buildInto(inPrefab, *m_statsStatusRect));
    // Hidden until ShowStatus picks a panel; otherwise both status panels would be visible in a
    // new cell.
    Show(StatusSwordView, false);
}

void SwordHelper::SetStatusSword(ScrollviewStatusSwordView& inView)
{
    StatusSwordView = &inView;
    inView.Initialize();
}

void SwordHelper::SetStatusEquipPrefabComponent(ScrollviewStatusEquipView& inPrefab)
{
    StatusEquipView = &buildInto(inPrefab, *m_equipmentStatusRect);
    Show(StatusEquipView, false);
}

void SwordHelper::SetEquipBattleIconComponent(ScrollviewBattleEquipView& inPrefab)
{
    // Unlike the status panels, this part keeps the scale and rect it was instantiated with, and
    // it isn't hidden.
    BattleEquipView = &ObjectUtil::InstantiatePrefabToObject(inPrefab, *m_equipIconTrans);
}

void SwordHelper::SetIconStatusPrefab(SwordIconHelper& inIcon, GameObject& inThumbnailPrefab)
{
    // The parent comes first, because the fill on the next line is relative to it.
    inIcon.GetGameObject().SetParent(&*m_iconStatusRect);
    setUpTransform(inIcon);
    // Has to precede the thumbnail: the icon area may bring its own place for it, which replaces
    // the cell's.
    SetupBasicIconStatusPrefab(inIcon);
    SetThumbnailPrefab(inThumbnailPrefab);
}

void SwordHelper::SetupBasicIconStatusPrefab(SwordIconHelper& inIcon)
{
    EarlierIcon = &inIcon;
    IconStatusTrans = &inIcon.GetGameObject();
    if (inIcon.SwordThumbnailRect)
        m_iconThumbnailRect = inIcon.SwordThumbnailRect;
}

void SwordHelper::SetThumbnailPrefab(GameObject& inPrefab)
{
    // A prefab without the component leaves the cell without a new thumbnail, and nothing is
    // reported.
    if (const auto thumbnail = inPrefab.GetComponent<ThumContentController>())
        SetThumbnailComponent(*thumbnail, nullptr);
}

void SwordHelper::ShowSelectedSword(const SwordBaseData& inSword, const SwordPartyData* inStore)
{
    // Without a store the artifacts are an empty list, while the equipment below is passed as
    // null. The list is local, so the pointer to it holds just for the duration of this call.
    const ArtifactList artifacts = inStore ? inStore->GetArtifactBySword(inSword) : ArtifactList();
    ShowSelectedSword(inSword, inStore ? &inStore->EquipList : nullptr, &artifacts);
}

void SwordHelper::ShowSelectedSword(const SwordBaseData& inSword, const EquipBaseList* inEquipList,
                                    const ArtifactList* inArtifactList)
{
    // The shared sprites fill the cell's parts; the thumbnail gets the sword separately, under the
    // same party status.
    SwordInfoSprite::Current().SetNewSwordInfo(inSword.PartyStatus, *this, inSword, inEquipList, inArtifactList);
    if (ThumbnailClass)
        ThumbnailClass->SetNewSwordInfo(inSword.PartyStatus, inSword);
}

void SwordHelper::ShowSecretaryMark(const SwordBaseData* inSword)
{
    // An empty cell passes null and so loses the mark of the sword it showed before.
    if (IconView)
        IconView->SetSecretary(inSword && inSword->SerialId == PlayerData::Current().secretary_serial_id);
}

void SwordHelper::ShowPartyLabel(const SwordBaseData* inSword)
{
    if (!IconView)
        return;
    const std::optional<PartyPlace> party = inSword ? inSword->Party() : std::nullopt;
    // Without a sword or a party the label is emptied, so a reused cell doesn't keep the old one.
    IconView->SetPartyId(party ? PartyTexts::Place(*party, inSword->PartySlot, true) : "");
}

void SwordHelper::ShowStatus(StatusEnum inStatus, bool inHasSword)
{
    // None counts as the stats panel, not as nothing. FullRadarChart and FullConquestInfo match
    // neither line, so both panels are hidden, as they are for an empty cell.
    Show(StatusSwordView, inHasSword && (inStatus == StatusEnum::None || inStatus == StatusEnum::SingleSword));
    Show(StatusEquipView, inHasSword && inStatus == StatusEnum::SingleEquipment);
}

void SwordHelper::OnPressChangeStatusButton(bool inShowsEquipment)
{
    // Takes for granted that the cell has a sword; on an empty one this would bring up a panel.
    ShowStatus(inShowsEquipment ? StatusEnum::SingleEquipment : StatusEnum::SingleSword, true);
}

void SwordHelper::RefreshFatigue(const SwordBaseData& inSword)
{
    // Icon area and thumbnail are updated together or not at all, so the two can't show different
    // fatigue after this call.
    if (!IconView || !ThumbnailClass || !PlayerData::Current().IsAutoFatigueRecover)
        return;
    IconView->SetFatigue(inSword);
    ThumbnailClass->SetFatigue(inSword.GetFatigue());
}

void SwordHelper::SetSecretaryBackground(bool inIsSecretary)
{
    Show(m_bgNormalGO, !inIsSecretary);
    Show(m_bgSecretaryGO, inIsSecretary);
}

// Hides the place instead of the part, which works for both kinds of icon area, as both are put
// under it.
void SwordHelper::ShowIcon(bool inIsShown) { Show(m_iconStatusRect, inIsShown); }

}
