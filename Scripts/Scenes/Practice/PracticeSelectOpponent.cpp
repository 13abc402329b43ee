/*
 * Lists the opponents from the server's reply and reports the row that was pressed. The reply is
 * copied into m_opponentDataList, and an index into it is the row number used throughout: for the
 * view item, for the number sent to the scene and for Opponent. Faces to load are read from that
 * same list, so it must be filled before the assets are gathered, and the assets loaded before the
 * rows are drawn.
 */
#include "Scripts/Scenes/Practice/PracticeSelectOpponent.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/Graphics/SpriteAtlas.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Scenes/Practice/PracticeOpponentNames.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/SceneAssetData.h"

namespace Morvek {

VIEW(PracticeSelectOpponentItem, m_swordHolder, m_names, m_commentText, m_commentGO, m_selectButton, m_resultIconImage)
VIEW(PracticeSelectOpponent, m_selectOpponentList)

// ---- A row.

void PracticeSelectOpponentItem::Initialize(ThumContentController& inThumbnailPrefab)
{
    // Has to come before SetData, which writes into the thumbnail built here.
    m_swordHolder->BuildThumbnail(inThumbnailPrefab);
}

const Observable<Unit>& PracticeSelectOpponentItem::OnPressSelectButtonObservable() const
{
    return m_selectButton->Clicked();
}

void PracticeSelectOpponentItem::SetData(const RPracticeSummary& inOpponent, Ref<Sprite> inResultMark)
{
    m_names->Show(inOpponent);
    m_commentText->SetText(inOpponent.introduction);
    m_resultIconImage->SetSprite(inResultMark);
    // Mark and button exclude each other: a null mark hides the image and leaves the button.
    m_resultIconImage->GetGameObject().SetActive(bool(inResultMark));
    m_selectButton->GetGameObject().SetActive(!inResultMark);

    // The thumbnail wants a sword record, so one is made from the summary just for this call.
    const auto sword = Make<SwordBaseData>(inOpponent);
    sword->SetPracticeSwordData();
    m_swordHolder->ThumbnailClass->SetNewSwordInfo(sword->PartyStatus, *sword);
}

// ---- The list.

void PracticeSelectOpponent::InitializeOpponentResponse(const OrderedMap<int, RPracticeSummary>& inSummary)
{
    // Each reply replaces the last. The map's keys are dropped and only its order is kept, so rows
    // count from 0 whatever the keys are.
    m_opponentDataList.clear();
    for (const auto& [key, opponent] : inSummary)
        m_opponentDataList.push_back(opponent);
}

void PracticeSelectOpponent::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // The atlas is filled by the first load, so later refreshes ask only for faces.
    if (!m_resultAtlas) {
        ioAssetList.emplace_back(
            LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(AssetPathUtil::GetAssetbundleScenePath(
                AssetData::Scenes::Practice::SPRITE_ATLAS_PATH, AssetPathUtil::TypeEnum::spriteatlas)),
            m_resultAtlas);
        ioAssetList.push_back(CommonAssets::Template(CommonAssets::THUMBNAIL, m_saveThumbnailPrefabComponent));
    }
    std::vector<int> faces;
    for (const RPracticeSummary& opponent : m_opponentDataList)
        faces.push_back(opponent.sword_id);
    SwordIconDownloadManager::Instance()->AddSwordIconLoadAsset(ioAssetList, faces, false);
}

void PracticeSelectOpponent::Initialize()
{
    int row = 0;
    for (const Ref<PracticeSelectOpponentItem>& item : m_selectOpponentList) {
        item->Initialize(*m_saveThumbnailPrefabComponent);
        // Each handler keeps its own copy of the number: 0 for the first item, 1 for the second. A
        // second call would connect the buttons twice.
        answer(item->OnPressSelectButtonObservable(),
               [this, row = row++] { m_onPressSelectOpponentSubject.Send(row); });
    }
}

void PracticeSelectOpponent::UpdateSelectOpponent()
{
    for (size_t row = 0; row < m_selectOpponentList.size(); ++row) {
        // With three opponents and five items, rows 3 and 4 are hidden; opponents beyond the last
        // item aren't shown.
        m_selectOpponentList[row]->GetGameObject().SetActive(row < m_opponentDataList.size());
        if (row < m_opponentDataList.size())
            m_selectOpponentList[row]->SetData(m_opponentDataList[row], markOf(m_opponentDataList[row].rank));
    }
}

std::string PracticeSelectOpponent::IdentityAt(int inRow) const
{
    // Lets the scene ask with -1, or with a row that a shorter reply no longer has, where Opponent
    // would throw.
    if (inRow < 0 || inRow >= std::ssize(m_opponentDataList))
        return {};
    const RPracticeSummary& opponent = Opponent(inRow);
    // The rank is left out, so a finished bout doesn't make the opponent look like another one.
    return Format("{} {} {} {}", opponent.name, opponent.level, opponent.sword_id, opponent.secretary);
}

Sprite* PracticeSelectOpponent::markOf(int inRank) const
{
    const std::string_view name = EnumName(SwordBaseData::PracticeRankType(inRank));
    // Rank 0 means no bout yet; a number without an enum name gets no mark either, and its row can
    // still be chosen.
    if (inRank == 0 || name.empty())
        return nullptr;
    return m_resultAtlas->Find(Format(AssetData::Scenes::Practice::PRACTICE_RANK_IMAGE_PATH, name));
}

void PracticeSelectOpponent::SetMessageVisable(bool inIsShown)
{
    for (const Ref<PracticeSelectOpponentItem>& item : m_selectOpponentList)
        item->SetMessageVisable(inIsShown);
}

}
