/*
 * Numbers the web popups and their pages, and gives each number a name as text. WebViewPage counts
 * all pages from 0 to 16; the four smaller enums repeat those numbers for one popup each, so a
 * popup's page can be cast to WebViewPage and back without a table. The name arrays are read by
 * position, so enumerators and names must change together.
 */
#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// Which of the web popups shows a page. Orientation is the player's guide.
enum class WebViewCategory { Notice, Information, Orientation, Movie };

// Every page of the game's web site that the game shows.
enum class WebViewPage {
    Notice_Index,
    Notice_Event,
    Notice_Twitter,
    Notice_Terms,
    Notice_TermsConsent,
    Notice_PrivacyPolicy,
    Notice_PrivacyPolicyConsent,
    Information_Faq,
    Information_ContactUs,
    Information_Rule,
    Information_Law,
    Information_Linkage,
    Orientation_Index,
    Orientation_Event,
    // Comes after the Orientation pages, so the Notice numbers have a gap: 0 to 6, then 14 and 15.
    // A page put in before this one would shift the numbers that NoticePage and MoviePage write
    // out by hand.
    Notice_News,
    Notice_Other,
    Movie_Main,
};

// The pages of each popup, with the numbers that they have among all.
enum class NoticePage {
    Index = 0,
    Event = 1,
    Twitter = 2,
    Terms = 3,
    TermsConsent = 4,
    PrivacyPolicy = 5,
    PrivacyPolicyConsent = 6,
    News = 14,
    Other = 15,
};
enum class InformationPage { Faq = 7, ContactUs = 8, Rule = 9, Law = 10, Linkage = 11 };
enum class OrientationPage { Index = 12, Event = 13 };
enum class MoviePage { Main = 16 };

inline constexpr std::array WEB_VIEW_CATEGORY_NAMES {"Notice", "Information", "Orientation", "Movie"};
// Same order as WebViewPage: the name at 12 must be "Orientation_Index", because Orientation_Index
// is 12.
inline constexpr std::array WEB_VIEW_PAGE_NAMES {
    "Notice_Index",
    "Notice_Event",
    "Notice_Twitter",
    "Notice_Terms",
    "Notice_TermsConsent",
    "Notice_PrivacyPolicy",
    "Notice_PrivacyPolicyConsent",
    "Information_Faq",
    "Information_ContactUs",
    "Information_Rule",
    "Information_Law",
    "Information_Linkage",
    "Orientation_Index",
    "Orientation_Event",
    "Notice_News",
    "Notice_Other",
    "Movie_Main",
};
// The value is used as an index with no range check, so it must be a real enumerator.
constexpr const char* NameOf(WebViewCategory inCategory) { return WEB_VIEW_CATEGORY_NAMES[size_t(inCategory)]; }
constexpr const char* NameOf(WebViewPage inPage) { return WEB_VIEW_PAGE_NAMES[size_t(inPage)]; }

}

template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::WebViewCategory> {
    Morvek::WEB_VIEW_CATEGORY_NAMES};
template<>
inline constexpr std::span<const char* const> Engine::ENUM_NAMES<Morvek::WebViewPage> {Morvek::WEB_VIEW_PAGE_NAMES};
