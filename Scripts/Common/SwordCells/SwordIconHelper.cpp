/*
 * Shows one sword's record in the icon area: names, levels, level bars and hit points. SetData
 * needs the sword's master for the type and the bars; without one it falls back on Clear, so that
 * nothing of the sword shown before stays readable. Clear empties texts and bars but leaves the
 * other parts of the view as they are.
 */
#include "Scripts/Common/SwordCells/SwordIconHelper.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/SwordCells/SwordGauges.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Player/SwordRecords/FightingSwordData.h"
#include "Scripts/Player/Swords/SwordType.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(SwordPartyIdHelper, PartyNumber)
VIEW(SwordLockHelper, LockIconImg, LockBackgroundImg)
VIEW(SwordIconHelper, SwordThumbnailRect, SwordNameText, SwordTypeText, SwordLevelText, FalroLevelText, SwordHpText,
     SwordLvTextTrans, SwordExpGuageBgTrans, FalroLvTextTrans, FalroExpGuageBgTrans, SwordExpGuageRect,
     FalroExpGuageRect, SwordHpGuageRect, SwordPartyIdClass, SwordLockClass)

using namespace CellParts;

void SwordIconHelper::SetData(const SwordBaseData& inSword, const SwordInfoSprite& inSprites)
{
    const SwordMaster* const master = SwordMasterTable::GetData(inSword.SwordId);
    if (!master)
        return Clear();
    Write(SwordNameText, std::string(master->Name));
    Write(SwordTypeText, SwordType::ChangeTypeIdToTypeName(master->Type));
    Write(SwordLevelText, inSword.Level);
    Write(FalroLevelText, inSword.FalroLevel);
    Fill(SwordExpGuageRect, SwordGauges::OfLevel(inSword, *master));
    Fill(FalroExpGuageRect, SwordGauges::OfFalroLevel(inSword, *master));

    const int hp = FightingSwordData::ShownHp(inSword);
    // A fighting sword whose shown hit points exceed its maximum counts as a guest: 60 of 45 gives
    // the fixed text instead of "60/45". Without fighting data the numbers are written as they
    // are.
    const bool isGuest = FightingSwordData::Of(inSword) && hp > inSword.HpMax;
    Write(SwordHpText,
          isGuest ? LocalizationKeys::SWORD::TEXT::TEMPORARY_SWORD_HP.Text() : Format("{}/{}", hp, inSword.HpMax));
    Fill(SwordHpGuageRect, SwordGauges::Part(float(hp), float(inSword.HpMax)));
    // Arguments are evaluated before the call, so this check keeps a view without the bar from
    // asking inSprites for its picture.
    if (SwordHpGuageRect)
        Paint(SwordHpGuageRect, inSprites.GetDamageStateHpGaugeImage(SwordData::DamageCheck(hp, inSword.HpMax)));
}

void SwordIconHelper::Clear()
{
    for (const Ref<Text>& text : {SwordNameText, SwordTypeText, SwordLevelText, FalroLevelText, SwordHpText})
        Write(text, "");
    for (const Ref<Image>& gauge : {SwordExpGuageRect, FalroExpGuageRect, SwordHpGuageRect})
        Fill(gauge, 0);
}

}
