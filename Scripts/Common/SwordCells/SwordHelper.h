#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Common/SwordCells/StatusEnum.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"

namespace Engine {
class GameObject;
}

namespace Morvek {

class ScrollviewBattleEquipView;
class ScrollviewIconView;
class ScrollviewStatusEquipView;
class ScrollviewStatusSwordView;
class SwordIconHelper;
class SwordInfoSprite;
class SwordPartyData;
class ThumContentController;
struct ScrollviewSwordSettings;
struct SwordInitArguments;

// The cell of one sword in a list, on a page or in a result. Its view has an empty place for each part that it may
// show (UI/Scrollview/SwordCell is the usual row); the parts are built into them once, and filled for each sword.
//     settings.SetAssetLoad(assets);    ...    cell.Build(settings);
//     SwordInfoSprite::Current().SetNewSwordInfo(sword.PartyStatus, cell, sword, &equipment, &artifacts);
class SwordHelper : public Component {
    COMPONENT(SwordHelper, Component)
public:
    // ---- Building: every part whose template is loaded. The two status panels begin hidden.
    void Build(const ScrollviewSwordSettings& inSettings, bool inIsLeaderFrameOnly = false);
    void BuildIcon(const ScrollviewSwordSettings& inSettings); // the icon area with its thumbnail
    // A thumbnail, for a cell whose view has the place for it; an icon area on the same object becomes the cell's.
    void BuildThumbnail(ThumContentController& inPrefab);

    // The same for the earlier screens. Their lock begins hidden.
    void Build(const SwordInitArguments& inArguments);
    void BuildIcon(const SwordInitArguments& inArguments);

    // ---- Building part by part.
    void SetIconPrefabComponent(ScrollviewIconView& inPrefab);
    void SetupBasicIconStatusPrefab(ScrollviewIconView& inView); // one that stands in the view already
    void SetThumbnailComponent(ThumContentController& inPrefab, Shared<SwordInfoSprite> inSwordInfo);
    void SetThumbnail(Ref<ThumContentController> inThumbnail) { ThumbnailClass = inThumbnail; }
    void SetStatusSwordPrefabComponent(ScrollviewStatusSwordView& inPrefab);
    void SetStatusSword(ScrollviewStatusSwordView& inView);
    void SetStatusEquipPrefabComponent(ScrollviewStatusEquipView& inPrefab);
    void SetEquipBattleIconComponent(ScrollviewBattleEquipView& inPrefab);
    // With the icon area of the earlier screens, which is moved into the cell.
    void SetIconStatusPrefab(SwordIconHelper& inIcon, GameObject& inThumbnailPrefab);
    void SetupBasicIconStatusPrefab(SwordIconHelper& inIcon);
    void SetThumbnailPrefab(GameObject& inPrefab);

    // ---- Showing.
    // A sword that was picked, with what it wears if that is given: by the store that has it, or as lists.
    void ShowSelectedSword(const SwordBaseData& inSword, const SwordPartyData* inStore);
    void ShowSelectedSword(const SwordBaseData& inSword, const EquipBaseList* inEquipList,
                           const ArtifactList* inArtifactList);
    // The marks around a sword; none is an empty cell.
    void ShowSecretaryMark(const SwordBaseData* inSword);
    void ShowPartyLabel(const SwordBaseData* inSword);
    // One of the two status panels, or neither.
    void ShowStatus(StatusEnum inStatus, bool inHasSword);
    void OnPressChangeStatusButton(bool inShowsEquipment);
    // For every frame: a tired sword recovers while the player looks on, if the player's state allows it.
    void RefreshFatigue(const SwordBaseData& inSword);
    void SetSecretaryBackground(bool inIsSecretary);
    void ShowIcon(bool inIsShown);

    // Each is none until it is built.
    OptionalRef<ScrollviewIconView> IconView;
    OptionalRef<SwordIconHelper> EarlierIcon; // in its place on the earlier screens
    OptionalRef<ThumContentController> ThumbnailClass;
    OptionalRef<ScrollviewStatusSwordView> StatusSwordView;
    OptionalRef<ScrollviewStatusEquipView> StatusEquipView;
    OptionalRef<ScrollviewBattleEquipView> BattleEquipView;
    Ref<GameObject> IconStatusTrans; // the object of either icon area

    OptionalRef<GameObject> IconStatusGrayOutGO;
    OptionalRef<GameObject> SwordAndEquipIconContentGO;

protected:
    // The places of the parts.
    OptionalRef<GameObject> m_iconStatusRect, m_iconThumbnailRect;
    OptionalRef<GameObject> m_statsStatusRect, m_equipmentStatusRect, m_equipIconTrans;

private:
    OptionalRef<GameObject> m_bgNormalGO, m_bgSecretaryGO;
};

}
