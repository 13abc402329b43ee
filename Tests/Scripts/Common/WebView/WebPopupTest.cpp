/*
 * Opens the game's web popups against an embedded server and uses them as a player would, by tabs,
 * links, help buttons and long presses. Open awaits a popup, finds its WebViewController and waits
 * for the page; the tests then run scripts in the page and wait for a message, an address or an
 * answer. Page and game run apart, so what a script sets off is polled for with UntilPage and not
 * expected at once. The event and the language are set before a popup opens, as its tabs depend on
 * them.
 */
#include "Engine/Device/Launcher.h"
#include "Engine/Device/Phone.h"
#include "Engine/Device/Platform.h"
#include "Engine/Net/HostMap.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/Views/Views.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Common/Purchase/StorePopups/SpecifiedCommercialTransactionLaw.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/WebViewController.h"
#include "Scripts/Common/WebView/WebViewControllerImplEmpty.h"
#include "Scripts/Common/WebView/WebViewPopupManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/Notifications/WebViewPopupTabReadStatus.h"
#include "Tests/Support/PopupStage.h"
#include "Tools/QuickStart/EmbeddedServer.h"

namespace Morvek {
namespace {

class WebPopupTest : public testing::Test {
protected:
    // Opens a popup and waits for its page.
    WebViewController& Open(const WebViewPopupManager::Opening& inOpening)
    {
        popup = stage.Await(inOpening);
        auto& page = *popup->GetGameObject().GetComponentInChildren<WebViewController>();
        bool isLoaded = false;
        Subscription loading = page.PageLoadFinishedObservable().Subscribe(
            page, [&isLoaded](const PageLoadFinishedArgs&) { isLoaded = true; });
        EXPECT_TRUE(stage.Until([&isLoaded] { return isLoaded; }));
        // The callback writes to a local variable, so it has to end before this method returns.
        loading.End();
        stage.Pass(0.3);
        return page;
    }
    void Close()
    {
        stage.Tap("CloseButton");
        stage.Await(popup->OnCloseAsync({}));
        stage.Pass(0.2);
    }
    std::string Ask(WebViewController& inPage, const std::string& inScript) // the first answer that isn't empty
    {
        std::string answer;
        // Runs the script anew in each round. A script gives '' while its page isn't ready, and if
        // that lasts until UntilPage gives up, the result is empty.
        stage.UntilPage([&] { return !(answer = stage.Await(inPage.RunJavaScriptWithResult(inScript, {}))).empty(); });
        return answer;
    }

    PopupStage stage;
    EmbeddedServer server;
    Ref<AbstractPopup> popup;
};

TEST_F(WebPopupTest, PagesLeadToTheWebOnly)
{
    WebViewController& page = Open(WebViewPopupManager::ShowInformationPopup(InformationPage::Faq));
    stage.PagePicture("information-faq");
    int messages = 0;
    page.MessageReceivedObservable().Subscribe(page, [&messages](const IWebViewMessage&) { ++messages; });
    for (const char* address :
         {"file:///etc/passwd", "market://details", "$(reboot)", "https://morvek.test/a?b=c%20d"}) {
        // A refused address opens nothing, so the arrival of its message is what shows that it was
        // dealt with.
        const int before = messages;
        page.RunJavaScript(Format("AppBridge.send('open_browser', {{href: '{}'}})", address));
        ASSERT_TRUE(stage.UntilPage([&] { return messages > before; }));
    }
    EXPECT_EQ(Launcher::Opened(), (std::vector<std::string> {"https://morvek.test/a?b=c%20d"}));
}

TEST_F(WebPopupTest, AnswersComeIntoSightAndLeadToThePrivacyPolicyAndBack)
{
    WebViewController& page = Open(WebViewPopupManager::ShowInformationPopup(InformationPage::Faq));
    // The last topic is at the end of the list, where an opened answer could lie below the visible
    // part.
    page.RunJavaScript("var topics = document.querySelectorAll('summary'); topics[topics.length - 1].click()");
    EXPECT_EQ(Ask(page,
                  "document.querySelector('a.button').getBoundingClientRect().bottom < innerHeight"
                  " ? 'in sight' : ''"),
              "in sight");
    page.RunJavaScript("document.querySelector('a.button').click()");
    ASSERT_TRUE(stage.UntilPage([&page] { return page.Url().contains("/notice/privacy?"); }));
    stage.PagePicture("information-privacy");
    page.RunJavaScript("document.querySelector('.back').click()");
    EXPECT_TRUE(stage.UntilPage([&page] { return page.Url().contains("/information/faq?"); }));
    stage.PagePicture("information-answer");
}

TEST_F(WebPopupTest, TabsShowTheirPagesAndTellTheBalance)
{
    PlayerData::Current().Point = 120;
    PlayerData::Current().FreePoint = 30;
    WebViewController& page = Open(WebViewPopupManager::ShowInformationPopup(InformationPage::Faq));
    stage.Tap("LawTab");
    // The fields hold 0 until the game has told the balance, so 0 counts as no answer yet.
    EXPECT_EQ(Ask(page,
                  "var b = document.getElementById('bought'), g = document.getElementById('given');"
                  "b && b.textContent != '0' ? b.textContent + '/' + g.textContent : ''"),
              "120/30");
    stage.PagePicture("information-law");
    // The same selector is followed twice: from the law to the licences, then on to their texts.
    for (const auto& [next, name] :
         {std::pair("/information/licences?", "licences"), {"/licences.html", "licence-texts"}}) {
        page.RunJavaScript("document.querySelector('a.button').click()");
        ASSERT_TRUE(stage.UntilPage([&] { return page.Url().contains(next); })) << next;
        stage.PagePicture(name);
    }
    Close();
    EXPECT_FALSE(stage.CanSee("LawTab"));
}

TEST_F(WebPopupTest, TheHolderOfLegalNoticesTurnsItsPagesAndAnswersThem)
{
    // Each entry of toggleList ties a page to its toggle and to the text whose words become the
    // title.
    GameObject& view = Views::Read(
        R"(SpecifiedCommercialTransactionLaw Law fill inactive toggleList=[{pageName=information/law toggle=First titleText=FirstName} {pageName=information/faq toggle=Second titleText=SecondName}]
  Object WebViewRect size=600x300
  Text TitleText text=none
  Text FirstName text=Law
  Text SecondName text=Questions
  Toggle First
  Toggle Second
  Button ReturnButton
  Button CloseButton)",
        "Law", AssetReferences([](std::string_view, const std::type_info&) { return nullptr; }));
    auto& holder =
        *MorvekSceneManager::Instance()->GetPreFadeContents(view).GetComponent<SpecifiedCommercialTransactionLaw>();
    // The holder belongs to a copy, so the view that it was made from can go.
    DestroyNow(&view);
    // The wall mask is locked while a page loads, which makes the lock the sign to wait for.
    const auto isLoaded = [] { return !MorvekSceneManager::Instance()->GetIsWallMaskLocked(); };
    holder.Initialize();
    holder.Show();
    EXPECT_FALSE(isLoaded());
    ASSERT_TRUE(stage.UntilPage(isLoaded));
    stage.Find("Second").GetComponent<Toggle>()->SetOn(true);
    EXPECT_FALSE(isLoaded());
    ASSERT_TRUE(stage.UntilPage(isLoaded));
    EXPECT_EQ(stage.Read("TitleText"), "Questions");

    auto& page = *holder.GetGameObject().GetComponentInChildren<WebViewController>();
    bool isAnswered = false;
    page.MessageReceivedObservable().Subscribe(
        page, [&isAnswered](const IWebViewMessage& message) { isAnswered |= message.Path() == "answered"; });
    // The page puts a callAction in place and asks for it with initializeAction. The holder then
    // calls it, and the 'answered' that it sends shows that both directions work.
    page.RunJavaScript("window.sendUnity = {callAction: function () { AppBridge.send('answered'); }};"
                       "AppBridge.send('initializeAction');");
    ASSERT_TRUE(stage.UntilPage([&isAnswered] { return isAnswered; }));

    bool isHidden = false;
    holder.Hide([&isHidden] { isHidden = true; });
    // Read without a frame in between, so Hide has to finish within its call.
    EXPECT_TRUE(isHidden && !stage.CanSee("TitleText"));
}

TEST_F(WebPopupTest, OpensAgainAfterItsTemplateWasLetGo)
{
    for (int i = 0; i < 2; ++i) {
        Open(WebViewPopupManager::ShowInformationPopup(InformationPage::Faq));
        // The template goes while a popup made from it is open. The second call has nothing left
        // to unload, Close still has to work, and the next round needs the template again.
        WebViewPopupManager::UnloadPrefabs();
        WebViewPopupManager::UnloadPrefabs();
        Close();
    }
}

TEST_F(WebPopupTest, ANoticeLeadsToTheGuideAndBack)
{
    // Both tabs get news of the same time; showing the index marks its own tab as read and leaves
    // the event's tab unread.
    WebViewPopupTabReadStatus::UpdateReadStatus(
        {.news = "", .info = "2026-07-26 10:00:00", .event = "2026-07-26 10:00:00", .other = ""});
    WebViewController& page =
        Open(WebViewPopupManager::ShowNoticePopup(Make<NoticePopup::Arguments>(NoticePage::Index, true)));
    stage.PagePicture("notice");
    EXPECT_TRUE(WebViewPopupTabReadStatus::IsTabRead(WebViewPage::Notice_Index));
    EXPECT_FALSE(WebViewPopupTabReadStatus::IsTabRead(WebViewPage::Notice_Event));
    const Ref<AbstractPopup> notice = popup;

    page.RunJavaScript("document.querySelector('a.button').click()");
    Ref<Component> guide;
    // The guide can be found before its page is loaded, so the lock is looked at as well.
    ASSERT_TRUE(stage.UntilPage([&guide] {
        guide = FindFirstComponent(OrientationPopup::StaticType());
        return guide && !MorvekSceneManager::Instance()->GetIsWallMaskLocked();
    }));
    auto& guidePage = *guide->GetGameObject().GetComponentInChildren<WebViewController>();
    // The page marks the topic that its link named with the class found; until then the script
    // gives ''.
    EXPECT_EQ(Ask(guidePage, "(document.querySelector('.found') || {id: ''}).id"), "01_01");
    stage.PagePicture("guide");
    stage.Tap("CloseButton");
    // The Ref turns false when the guide is destroyed; the notice beneath it has to be open still.
    ASSERT_TRUE(stage.Until([&guide] { return !guide; }));
    EXPECT_TRUE(notice->IsOpened());
}

TEST_F(WebPopupTest, TheGuideToAnEventIsThereWhileItRuns)
{
    const std::string link = LinkParams::Events::Koban;
    // While no event runs, the guide opens without the link to one.
    EXPECT_FALSE(Open(WebViewPopupManager::ShowOrientationPopupWithLink(link)).Url().contains("link="));
    EXPECT_FALSE(stage.CanSee("EventTab"));
    Close();

    PlayerData::Current().EventId = 7;
    WebViewController& page = Open(WebViewPopupManager::ShowOrientationPopupWithLink(link));
    EXPECT_TRUE(page.Url().contains("/orientation/event?") && page.Url().contains("&link=101_01")) << page.Url();
    stage.Tap("IndexTab");
    ASSERT_TRUE(stage.Until([&page] { return page.Url().contains("/orientation/index?"); }));
    stage.Tap("EventTab");
    ASSERT_TRUE(stage.Until([&page] { return page.Url().contains("/orientation/event?"); }));
    EXPECT_FALSE(page.Url().contains("link=")) << "a link is followed once";
}

TEST_F(WebPopupTest, TheHelpButtonOpensTheGuideAtItsLink)
{
    stage.Manager().GetPreFadeContents(stage.ReadView("Controls/HelpButton Help link=2_1", "Help"));
    stage.Frame();
    stage.Tap("Help");
    EXPECT_TRUE(stage.Until([this] {
        // Looked up anew in each round, as there is no page until the popup has come.
        const auto page = stage.Manager().PreFadeContents().GetComponentInChildren<WebViewController>();
        return page && page->Url().contains("/orientation/index?") && page->Url().contains("link=2_1");
    }));
}

TEST_F(WebPopupTest, ABrowserHasTheInformationToo)
{
    SetPlatform(Platform::Browser);
    const auto arguments = Make<InformationPopupArguments>(InformationPage::ContactUs);
    // ContactUs alone is let through, so the tab of the questions has to be hidden.
    arguments->SetVisibleTabs({InformationPage::ContactUs});
    EXPECT_TRUE(Open(WebViewPopupManager::ShowInformationPopup(arguments)).Url().contains("/information/contact?"));
    EXPECT_TRUE(stage.CanSee("ContactTab"));
    EXPECT_FALSE(stage.CanSee("FaqTab"));
}

TEST_F(WebPopupTest, ALetterToTheSupportIsWrittenWithinTheGameAndNamesThePlayer)
{
    PlayerData::Current().UID = "1234567";
    WebViewController& page = Open(WebViewPopupManager::ShowInformationPopup(InformationPage::ContactUs));
    // Taken before the click: Next waits for a load that is still to come, and would miss one that
    // was already over.
    const Task<PageLoadFinishedArgs> form = page.PageLoadFinishedObservable().Next();
    page.RunJavaScript("document.querySelector('a.button').click()");
    ASSERT_TRUE(stage.UntilPage([&form] { return form.IsDone(); }));
    const PageLoadFinishedArgs load = stage.Await(form);
    EXPECT_EQ(load.ErrorMessage, "");
    EXPECT_TRUE(load.URL.contains("/contact-ja.html?") && load.URL.ends_with("&uid=1234567")) << load.URL;
    stage.PagePicture("information-letter");
    EXPECT_TRUE(Launcher::Opened().empty());
}

TEST_F(WebPopupTest, InChineseAButtonLeadsToTheTakeover_AndLettersAreWritten)
{
    // Comes before the popup, which has a button for the linkage here and no tab.
    stage.Await(Localization::ChangeLanguage("Taiwanese"));
    WebViewController& page = Open(WebViewPopupManager::ShowInformationPopup(InformationPage::ContactUs));
    stage.PagePicture("information-chinese");
    EXPECT_FALSE(stage.CanSee("LinkageTab"));
    EXPECT_TRUE(stage.CanSee("LinkageButton"));
    page.RunJavaScript("AppBridge.send('mail', {})"); // only the other languages have a form within the game
    page.RunJavaScript("document.querySelector('a.button').click()");
    ASSERT_TRUE(stage.UntilPage([] { return !Launcher::Opened().empty(); }));
    EXPECT_TRUE(Launcher::Opened().back().ends_with("/contact-zhtw.html"));
    // The letter's address went to the launcher, so the popup still shows the page that it was on.
    EXPECT_TRUE(page.Url().contains("/information/contact?"));
}

TEST_F(WebPopupTest, NobodyWaitsForAPageThatIsGoneOrCantBeShown)
{
    WebViewController& page = WebViewController::CreateNew("Law", nullptr);
    // This one can't show pages, yet it reports the address as finished, so that callers go on. No
    // message can come from it, and waiting for one is cancelled.
    const auto nothing = Make<WebViewControllerImplEmpty>(page);
    nothing->LoadPage("/information/law", {});
    const PageLoadFinishedArgs load = stage.Await(nothing->PageLoadFinishedObservable().Next(), 2);
    EXPECT_EQ(load.URL, "/information/law");
    EXPECT_THROW(stage.Await(nothing->MessageReceivedObservable().Next()), Cancelled);

    // Both waits have to begin before the page is destroyed; they must then end with Cancelled and
    // not hang.
    const Task<std::string> answer = page.RunJavaScriptWithResult("1", {});
    const Task<> message = page.MessageReceivedObservable().Next();
    DestroyNow(&page.GetGameObject());
    EXPECT_THROW(stage.Await(answer), Cancelled);
    EXPECT_THROW(stage.Await(message), Cancelled);
}

TEST_F(WebPopupTest, APageMayHaveAToolbarAndLetThingsBeCopied)
{
    WebViewController& page = Open(WebViewPopupManager::ShowInformationPopup(InformationPage::Faq));
    page.ToggleSetting(WebViewSetting::ToolbarVisible, true).ToggleSetting(WebViewSetting::EnableContextMenu, true);
    const auto load = [&](const std::string& html) {
        page.LoadHtmlString(html, "https://morvek.test/");
        stage.Await(page.PageLoadFinishedObservable().Next());
    };
    // The link covers the whole page, so the press is on it wherever it lands.
    load("<a href='morvek://followed' style='position:fixed; inset:0'>A link</a>");
    int messages = 0;
    page.MessageReceivedObservable().Subscribe(page, [&messages](const IWebViewMessage&) { ++messages; });
    const auto hold = [this] {
        // The finger stays down until the callout shows, which makes this a long press and not a
        // tap.
        stage.Press("Page");
        ASSERT_TRUE(stage.UntilPage([this] { return stage.CanSee("WebViewCallout/Frame"); }));
        stage.Release();
    };
    hold();
    stage.PagePicture("page-callout");
    stage.Tap("WebViewCallout/CopyButton");
    EXPECT_EQ(Phone::Current().clipboard, "morvek://followed");
    EXPECT_FALSE(stage.CanSee("WebViewCallout/Frame"));
    stage.Tap("Page");
    ASSERT_TRUE(stage.UntilPage([&messages] { return messages > 0; }));
    EXPECT_EQ(messages, 1); // not for the long press

    // The letters are large enough to lie under the press. With no link there, the word itself is
    // copied.
    load("<body style='margin:0; font-size:200px; line-height:1000px; text-align:center'>Fox");
    hold();
    stage.Tap("WebViewCallout/CopyButton");
    EXPECT_EQ(Phone::Current().clipboard, "Fox");

    bool isClosed = false;
    // Becomes true only if the page still has its address when it is asked to close; after the tap
    // the address is gone.
    page.ShouldCloseObservable().Subscribe(page, [&](const Unit&) { isClosed = !page.Url().empty(); });
    stage.Tap("WebViewToolbar/CloseButton");
    EXPECT_TRUE(isClosed);
    EXPECT_EQ(page.Url(), "");
}

TEST_F(WebPopupTest, APageLoadsWhileItsPlaceIsHidden)
{
    GameObject& place = GameObject::Create("Place");
    // The page gets its text while its parent is inactive, and has to show it once the parent is
    // switched on.
    place.SetActive(false);
    WebViewController& page = WebViewController::CreateNew("Law", &place);
    page.LoadHtmlString("Fox", "https://morvek.test/");
    place.SetActive(true);
    EXPECT_EQ(Ask(page, "document.body ? document.body.textContent : ''"), "Fox");
}

TEST_F(WebPopupTest, APageThatCantBeReachedMayBeTriedAgain)
{
    // Every host now leads to a port of this machine where the pages aren't served.
    HostMap::Set("*", {"127.0.0.1", 9});
    WebViewController& page = Open(WebViewPopupManager::ShowInformationPopup(InformationPage::Faq));
    stage.PagePicture("information-unreachable");
    // The words shown in place of the page have a link to the address that failed.
    const std::string address = Ask(page, "(document.querySelector('a') || {href: ''}).href");
    EXPECT_TRUE(address.starts_with("https://www.morvek.test/information/faq?device=2&")) << address;

    std::vector<std::string> errors;
    page.PageLoadFinishedObservable().Subscribe(
        page, [&errors](const PageLoadFinishedArgs& load) { errors.push_back(load.ErrorMessage); });
    const auto& view = *page.GetGameObject().GetComponentInChildren<WebView>();
    const auto areWordsShown = [&view] { return !view.IsLoading(); };
    // Waits until the replacement has loaded too, as a report about it would have come by then.
    ASSERT_TRUE(stage.UntilPage(areWordsShown));
    EXPECT_TRUE(errors.empty()) << "the words in the page's place are no page";
    page.Reload();
    ASSERT_TRUE(stage.UntilPage([&errors] { return !errors.empty(); }));
    ASSERT_TRUE(stage.UntilPage(areWordsShown));
    // Reload gave the first error, and following the link has to give the second.
    page.RunJavaScript("document.querySelector('a').click()");
    ASSERT_TRUE(stage.UntilPage([&errors] { return errors.size() > 1; }));
    // An empty message stands for a page that loaded, and neither try may be told as that.
    EXPECT_EQ(std::ranges::count(errors, ""), 0);
}

}
}
