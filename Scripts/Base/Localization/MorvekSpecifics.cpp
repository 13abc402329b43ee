/*
 * Gathers the switches by which screens differ between languages and platforms. They are computed
 * from the current language, a few also from the platform, and nothing is stored, so a caller that
 * keeps an answer must ask again after a change of language. Where no language matches, the tests
 * for a language are all false.
 */
#include "Scripts/Base/Localization/MorvekSpecifics.h"

#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"

namespace Morvek {

namespace {

bool isJapanese() { return MorvekLocalizeUtils::IsJapaneseLanguage(); }
bool isEnglish() { return MorvekLocalizeUtils::IsEnglishLanguage(); }
bool isTaiwanese() { return MorvekLocalizeUtils::IsTaiwaneseLanguage(); }

}

bool MorvekSpecifics::IsFormationDetailsWebGLStyle()
{
    // In a browser the language decides between this style and the Sp style: Japanese and
    // Traditional Chinese come here, English goes there.
    return DeviceData::IsPlatformWebGL() && (isJapanese() || isTaiwanese());
}

bool MorvekSpecifics::IsFormationDetailsSpStyle()
{
    // On mobile the language plays no part.
    return (DeviceData::IsPlatformWebGL() && isEnglish()) || DeviceData::IsPlatformMobile();
}

bool MorvekSpecifics::CanUsePurchaceAgeConfirmUI() { return isJapanese(); }
bool MorvekSpecifics::IsMissionOrShopStampTwoRows() { return isJapanese(); }
bool MorvekSpecifics::HasWalkTab() { return DeviceData::IsPlatformMobile() && isJapanese(); }
bool MorvekSpecifics::IsDutySeasonItemHorizontalSpacing() { return isEnglish(); }
float MorvekSpecifics::DutyFertilizeIconSpacing() { return isEnglish() ? 5 : 15; }
// Put as "not English", so it also holds while no language matches, unlike a test for the other
// two.
bool MorvekSpecifics::IsPortraitNameSettings() { return !isEnglish(); }
float MorvekSpecifics::TextExtraScrollRoom() { return isEnglish() ? 5 : 0; }

std::string MorvekSpecifics::TextCutOutMemoryOf(std::string_view inEpisodeName)
{
    // "Song of Dawn" gives "Dawn". Without a space, npos + 1 wraps to 0 and the whole name is
    // kept.
    return std::string(isEnglish() ? inEpisodeName.substr(inEpisodeName.rfind(' ') + 1) : inEpisodeName);
}

bool MorvekSpecifics::IsSecretaryMusicAvailable() { return isJapanese(); }
bool MorvekSpecifics::IsBattleSubtitleAvailable() { return isEnglish(); }
bool MorvekSpecifics::IsLoadingOpSubtitleAvailable() { return isEnglish() || isTaiwanese(); }
// The methods named for a Japanese style do not share one set of languages: here it is Japanese
// alone, for some Traditional Chinese joins it, for others English. Check them one by one before
// merging them.
bool MorvekSpecifics::IsPortraitClockJapaneseStyle() { return isJapanese(); }
bool MorvekSpecifics::IsFormationPresetJapaneseStyle() { return isJapanese() || isTaiwanese(); }
bool MorvekSpecifics::IsAlbumRecollectionJapaneseStyle() { return isJapanese() || isTaiwanese(); }
bool MorvekSpecifics::CanBlockMessage() { return isEnglish(); }
bool MorvekSpecifics::IsRegisterMorvekJapaneseStyle() { return isJapanese() || isTaiwanese(); }
// English goes with Japanese here, and Traditional Chinese is the one that differs.
bool MorvekSpecifics::IsQuestmapResourceIconJapaneseStyle() { return isJapanese() || isEnglish(); }
bool MorvekSpecifics::IsAlbumRecollectionTitleJapaneseStyle() { return isJapanese() || isEnglish(); }
bool MorvekSpecifics::IsPrivacyPolicyUnAvailable() { return isTaiwanese(); }

}
