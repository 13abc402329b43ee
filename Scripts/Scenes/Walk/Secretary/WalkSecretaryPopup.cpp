/*
 * Fetches the secretary's record and medals through the walk's model, loads their pictures and
 * fills the popup before it opens. Initialize ties each medal icon to its index, and Open fills
 * m_medals in the order of the response. Icon i stands for m_medals[i] both when it is shown and
 * when it is clicked, so the two lists must stay in step. The response is kept in a member because
 * a clicked medal needs its title list and points long after Open has gone on.
 */
#include "Scripts/Scenes/Walk/Secretary/WalkSecretaryPopup.h"

#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordStyleMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordTypeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkTitleMasterTable.h"
#include "Scripts/Scenes/Walk/Common/WalkAssetUtil.h"
#include "Scripts/Scenes/Walk/IWalkModel.h"
#include "Scripts/Scenes/Walk/Secretary/TitleMedalIcon.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"
#include "Scripts/Scenes/Walk/Titles/TitleDetailPopup.h"
#include "Scripts/Scenes/Walk/Titles/TitleUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;

VIEW(WalkSecretaryPopup, m_swordImage, m_nameText, m_aliasText, m_levelText, m_falroLevelText, m_typeText, m_styleText,
     m_firstWalkAtText, m_titleMedalIconArray)

namespace {

std::string toColon(const std::string& inLeft, const std::string& inRight)
{
    return StringExtensions::ToFormat(Terms::COLON_FORMAT, inLeft, inRight);
}

}

void WalkSecretaryPopup::Initialize(Shared<IServiceLocator> inServiceLocator)
{
    AbstractWalkPicturePopup::Initialize(inServiceLocator);
    // The index is captured by value, so each icon still reports its own place after the loop has
    // ended.
    for (size_t i = 0; i < m_titleMedalIconArray.size(); ++i)
        answer(m_titleMedalIconArray[i]->SelectObservable(), [this, i] { onSelectedMedal(i); });
}

Task<> WalkSecretaryPopup::Open(CancellationToken inToken)
{
    const CancellationSource linked = getLinkedTokenSource(inToken);
    const InputLock lock;
    IWalkModel& model = services()->Get<IWalkModel>();
    // Held as shared, so the record stays alive across the waits below.
    const Shared<const SecretaryData> secretary = model.Data().SecretaryData();
    m_response = co_await model.SendSecretary(linked.Token());
    for (const ControllerWalkTitle::RTitle& medal : m_response.medal->title_list) {
        // A title without a master row is left out and the later ones move up: of the ids 5, 6 and
        // 7 with 6 unknown, 7 gets index 1.
        if (const WalkTitleMaster* const row = WalkTitleMasterTable::GetData(medal.title_id))
            m_medals.push_back(row);
    }
    // Both show methods take their sprites from assets(), so the load has to be finished before
    // them.
    co_await loadAssets(secretary->SwordId, secretary->SwordBaseId, linked.Token());
    showSecretary(*secretary);
    showMedals();
    co_await open(linked.Token());
}

Task<> WalkSecretaryPopup::loadAssets(int inSwordId, int inBaseId, CancellationToken inToken)
{
    // The medals' pictures differ by rank, so m_medals must be filled before this runs.
    std::vector<int> ranks;
    for (const WalkTitleMaster* const medal : m_medals)
        ranks.push_back(medal->Rank);
    RegisterSwordSDSprite(assets(), inSwordId);
    RegisterMedalSprite(assets(), inBaseId, ranks);
    return assets().Load(std::move(inToken));
}

void WalkSecretaryPopup::showSecretary(const SecretaryData& inSecretary)
{
    const SwordMaster* const sword = SwordMasterTable::GetData(inSecretary.SwordId);
    // Without a row nothing is written, and the widgets keep what they had.
    if (!sword)
        return;
    const SwordTypeMaster* const type = SwordTypeMasterTable::GetData(sword->Type);
    m_swordImage->SetSprite(GetSwordSDSprite(assets(), inSecretary.SwordId));
    m_nameText->SetText(sword->Name);
    m_aliasText->SetText(sword->Alias);
    m_levelText->SetText(toColon(Terms::SECRETARY_SWORD_LEVEL, std::to_string(inSecretary.Level)));
    m_falroLevelText->SetText(toColon(Terms::SECRETARY_FALRO_LEVEL, std::to_string(inSecretary.FalroLevel)));
    // A missing type still shows its label, with nothing after it.
    m_typeText->SetText(toColon(Terms::SECRETARY_SWORD_TYPE, type ? std::string(type->Name) : ""));
    m_styleText->SetText(SwordStyleMasterTable::GetSwordStyleName(sword->StyleId));
    m_firstWalkAtText->SetText(inSecretary.FirstWalkAt ? TitleUtil::WriteDate(*inSecretary.FirstWalkAt) : "");
}

void WalkSecretaryPopup::showMedals()
{
    for (size_t i = 0; i < m_titleMedalIconArray.size(); ++i) {
        TitleMedalIcon& icon = *m_titleMedalIconArray[i];
        icon.SetActive(i < m_medals.size());
        // With 3 medals and 5 icons, icons 0 to 2 get a sprite while 3 and 4 are hidden. Medals
        // beyond the last icon aren't shown.
        if (i < m_medals.size())
            icon.SetSprite(GetMedalSprite(assets(), m_medals[i]->TargetId, m_medals[i]->Rank));
    }
}

// The record stays open behind the medals.
void WalkSecretaryPopup::onSelectedMedal(size_t inIndex)
{
    // The details are tied to this popup's destroy token and aren't waited for, so the click's
    // handler returns at once. A hidden icon has no medal, and at() would throw for its index.
    TitleDetailPopup::OpenFor(services(), *m_response.medal, m_medals.at(inIndex)->TitleId,
                              m_response.total_secretary_point, DestroyToken())
        .Forget();
    play(WalkSeType::Select);
}

}
