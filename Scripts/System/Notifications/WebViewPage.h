/*
 * Numbers the web pages in one list and gives each popup an enum of its own pages. The smaller
 * enums take their values from the full list, so a plain cast leads to WebViewPage without a
 * table.
 */
#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Which of the web popups shows a page. Orientation is the player's guide.
enum class WebViewCategory { Notice, Information, Orientation, Movie };

// Every page of the game's web site that the game shows.
enum class WebViewPage {
    // WebViewPopupTabReadStatus builds its preference keys from names of this enum, so renaming a
    // tab's page loses its read state. Values count up from 0.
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
    Notice_News,
    Notice_Other,
    Movie_Main,
};

// The pages of each popup.
enum class NoticePage {
    Index = int(WebViewPage::Notice_Index),
    Event = int(WebViewPage::Notice_Event),
    Twitter = int(WebViewPage::Notice_Twitter),
    Terms = int(WebViewPage::Notice_Terms),
    TermsConsent = int(WebViewPage::Notice_TermsConsent),
    PrivacyPolicy = int(WebViewPage::Notice_PrivacyPolicy),
    PrivacyPolicyConsent = int(WebViewPage::Notice_PrivacyPolicyConsent),
    // This is 14, apart from the other notices at 0 to 6, so a range check cannot tell notice
    // pages.
    News = int(WebViewPage::Notice_News),
    Other = int(WebViewPage::Notice_Other),
};
enum class InformationPage {
    Faq = int(WebViewPage::Information_Faq),
    ContactUs = int(WebViewPage::Information_ContactUs),
    Rule = int(WebViewPage::Information_Rule),
    Law = int(WebViewPage::Information_Law),
    Linkage = int(WebViewPage::Information_Linkage),
};
enum class OrientationPage {
    Index = int(WebViewPage::Orientation_Index),
    // This is 13, while NoticePage::Event is 1.
    Event = int(WebViewPage::Orientation_Event),
};
enum class MoviePage {
    Main = int(WebViewPage::Movie_Main),
};

}
