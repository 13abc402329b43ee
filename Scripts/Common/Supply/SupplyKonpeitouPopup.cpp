/*
 * Works out the largest useful amount from the experience tables, gives it to the slider as its
 * upper end, and recomputes the level preview whenever the slider changes. setupLimits must run
 * before the controls are set and before updateExpStatus, because they depend on the limits it
 * stores. The use button closes the popup with the slider's value as the answer.
 */
#include "Scripts/Common/Supply/SupplyKonpeitouPopup.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordCells/ThumContentController.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordEvolNormalMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Swords/LevelProgress.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/IconWarningMessage.h"
#include "Scripts/Widgets/Items/BeforeAfterAmount.h"
#include "Scripts/Widgets/Meters/MorvekMeter.h"
#include "Scripts/Widgets/Toggles/MorvekSlider.h"

namespace Morvek {

VIEW(SupplyKonpeitouPopup, m_itemImage, m_itemName, m_description, m_beforeAfterAmount, m_morvekSlider, m_warning,
     m_swordNameText, m_beforeLevelText, m_afterLevelText, m_getExpText, m_needExpText, m_overExpText, m_overExpGO,
     m_levelMeter, m_swordHolder, m_useButton)

namespace FormationTerms = LocalizationKeys::SCENE::FORMATION;

Task<> SupplyKonpeitouPopup::onInitialize(Shared<SupplyKonpeitouPopupArguments> inArguments, CancellationToken)
{
    const SwordBaseData& sword = *inArguments->SwordData;
    m_swordHolder->BuildThumbnail(*inArguments->ThumbnailPrefabComponent);
    m_swordHolder->ThumbnailClass->SetNewSwordInfo(sword.PartyStatus, sword);
    m_swordNameText->SetText(sword.Name);
    CellParts::Write(m_beforeLevelText, sword.Level);

    const SupplyItem& item = *inArguments->ItemData;
    CellParts::Paint(m_itemImage, item.ItemSprite);
    m_itemName->SetText(item.ItemData.ItemName());
    m_description->SetText(item.ItemData.Description());

    setupLimits();
    m_levelMeter->ShowGainImage();
    // With one usable item or none there is no range to slide over.
    if (m_usableAmount <= 1)
        m_morvekSlider->SetFixedValue(0, 1, 1);
    else
        m_morvekSlider->UpdateSlider(1, float(m_usableAmount), 1);
    m_useButton->SetInteractable(m_usableAmount > 0);
    answer(m_useButton, [this] { closeWith(m_morvekSlider->ValueByInt()); });
    answer(m_morvekSlider->Changed(), [this] { updateExpStatus(m_morvekSlider->ValueByInt()); });
    // The slider was set before its handler was attached, so the first preview is drawn by hand.
    updateExpStatus(1);
    return {};
}

void SupplyKonpeitouPopup::setupLimits()
{
    const SwordBaseData& sword = *m_arguments->SwordData;
    const UserItemData& item = m_arguments->ItemData->ItemData;
    const SwordMaster* const master = SwordMasterTable::GetData(sword.SwordId);
    // The limits then stay 0, which leaves the use button disabled. The test of the value also
    // prevents a division by zero below.
    if (!master || item.Value() <= 0)
        return;
    const SwordEvolNormalMaster* const upgrade = SwordEvolNormalMasterTable::GetData(sword.SwordId);
    // With an upgrade at level 25, a sword of level 20 stops at 25, while one of level 25 or more
    // goes on to its last level.
    m_raiseLimitLevel = upgrade && sword.Level < upgrade->Level ? upgrade->Level : master->MaxLevel;
    m_maxExp = SwordLevelMasterTable::GetExp(master->MaxLevel, master->GrowType);

    const int64_t room = SwordLevelMasterTable::GetExp(m_raiseLimitLevel, master->GrowType) - sword.Exp;
    // Rounds up, so the last item may overshoot: a room of 250 at 100 each gives (250 + 99) / 100
    // = 3, or 2 if only two are held. The inner max is needed because std::clamp requires an upper
    // bound that is not below the lower.
    m_usableAmount = int(std::clamp<int64_t>((room + item.Value() - 1) / item.Value(), 0, std::max(item.Num, 0)));
}

void SupplyKonpeitouPopup::updateExpStatus(int inAmount)
{
    const SwordBaseData& sword = *m_arguments->SwordData;
    // One factor is widened first, so that the product is computed in 64 bits.
    const int64_t gain = int64_t(inAmount) * m_arguments->ItemData->ItemData.Value();
    const LevelProgress after = LevelProgress::Of(sword.SwordId, sword.Exp + gain);
    m_getExpText->SetText(StringExtensions::ToComma(gain));
    CellParts::Write(m_afterLevelText, after.level);
    m_needExpText->SetText(StringExtensions::ToComma(after.needed));

    // The main image shows the present progress and the gain image the progress afterwards. Once
    // the level rises, the old fill belongs to a finished level, so it is hidden.
    m_levelMeter->MeterMainImage().SetFill(LevelProgress::Of(sword.SwordId, sword.Exp).fill);
    m_levelMeter->MeterMainImage().SetEnabled(after.level == sword.Level);
    m_levelMeter->MeterGainImage().SetFill(after.fill);

    // With 900 held, 300 gained and a maximum of 1000, 200 are wasted. Below the maximum the
    // number is negative, but its object is then inactive.
    const int64_t wasted = sword.Exp + gain - m_maxExp;
    m_overExpGO->SetActive(after.isMax && wasted > 0);
    m_overExpText->SetText(StringExtensions::ToComma(wasted));
    m_warning->SetActive(after.level >= m_raiseLimitLevel);
    m_warning->SetText(after.isMax ? FormationTerms::KONPEITOU_REACH_MAX_LEVEL
                                   : FormationTerms::KONPEITOU_REACH_SPECIAL);
    // With nothing usable the first preview still passes 1, and the max turns 0 - 1 into 0.
    m_beforeAfterAmount->SetBeforeAfter(m_usableAmount, std::max(m_usableAmount - inAmount, 0), true, false, {});
}

}
