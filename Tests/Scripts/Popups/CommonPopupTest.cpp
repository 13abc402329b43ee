/*
 * Opens popups on a stage, taps them as a player would and checks their answers, layout, dimming
 * and ways of ending. Most tests go through CommonPopupManager, which makes the ready-made
 * dialogs, while the small popup classes further down go through PopupManager to reach single
 * steps of opening and closing. A test that wants to see a popup end usually takes the task of
 * OnCloseAsync first, then causes the closing, then awaits the task. PopupManager is asked at the
 * end whether anything is still open.
 */
#include "Engine/Assets/Resources.h"
#include "Engine/Graphics/Input.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Tests/Support/PopupStage.h"

namespace Morvek {
namespace {

// Keeps the stage and a log of answers for one test. The log gets a letter for each answer in the
// order they come, so one comparison shows both how many were given and which came first.
class CommonPopupTest : public testing::Test {
protected:
    // Waits until the dialog has been created, then listens to both answers. The subscriptions are
    // bound to the dialog's destroy trigger and end with it, so a test can open several dialogs
    // that write to the same log.
    Shared<CommonPopupController> Open(CommonPopupData inData)
    {
        const auto dialog = stage.Await(CommonPopupManager::Instance()->Create(std::move(inData), {}));
        dialog->OnConfirmedObservable().Subscribe(dialog->GetDestroyTrigger(), [this](const Unit&) { answers += 'y'; });
        dialog->OnCanceledObservable().Subscribe(dialog->GetDestroyTrigger(), [this](const Unit&) { answers += 'n'; });
        return dialog;
    }

    PopupStage stage;
    std::string answers;
};

TEST_F(CommonPopupTest, AsksAndCloses)
{
    CommonPopupData data("出陣", "この部隊で出陣しますか？", CommonPopupType::YesNo);
    data.AppendWarningText("負傷した刀剣がいます").AppendWarningBlueText("疲れています");
    const auto dialog = Open(data);
    stage.Pass(0.5);
    stage.Picture("popup-yes-no");
    EXPECT_EQ(stage.Read("TitleText"), "出陣");
    stage.Tap("YesButton");
    // Nothing here calls Close: the tap on an answer has to close the dialog by itself, or this
    // wait would not end.
    stage.Await(dialog->OnCloseAsync({}));
    EXPECT_EQ(answers, "y");
    EXPECT_FALSE(PopupManager::Instance()->ExistsOpenedPopup());
    EXPECT_FALSE(dialog->IsControllable);
}

TEST_F(CommonPopupTest, TheFirstAnswerHolds)
{
    const auto dialog = Open({"出陣", "この部隊で出陣しますか？", CommonPopupType::YesNo});
    // Both taps fall within one frame, so no redraw comes between them to put the second button
    // out of reach. The dialog itself has to drop the later answer.
    stage.TapWithinOneFrame({"NoButton", "YesButton"});
    EXPECT_FALSE(stage.CanTap("YesButton"));
    stage.Await(dialog->OnCloseAsync({}));
    EXPECT_EQ(answers, "n");
}

TEST_F(CommonPopupTest, LongTextsKeepClearOfTheTitleAndTheButtons)
{
    CommonPopupData data("告知", "一\n二\n三\n四\n五\n六\n七\n八", CommonPopupType::Single);
    data.AppendWarningText("A warning that is far too long for one line of the smallest window")
        .SetPopupSize(PopupWindowSizeType::Ss);
    Open(data);
    stage.Picture("popup-long");
    // Corner 0 is the lower left and corner 2 the upper right, with y growing upwards. Each line
    // must thus have its top under the title's bottom, its bottom over the button's top, and its
    // left edge inside the paper.
    const auto cornersOf = [](const GameObject& object) { return object.GetRectTransform().WorldCorners(); };
    const auto paper = cornersOf(stage.Find("PopupWindow"));
    for (const GameObject* line : stage.Find("PopupWindow/Body").Children()) {
        const auto corners = cornersOf(*line);
        EXPECT_LT(corners[2].y, cornersOf(stage.Find("TitleText"))[0].y);
        EXPECT_GT(corners[0].y, cornersOf(stage.Find("SingleButton"))[2].y);
        EXPECT_GT(corners[0].x, paper[0].x);
    }
}

TEST_F(CommonPopupTest, AFewWordsGetALowWindow)
{
    // Opens a dialog, measures its window and closes it again before returning, so the next
    // measurement finds a single PopupWindow by that name.
    const auto heightFor = [this](const std::string& text, PopupWindowSizeType size = PopupWindowSizeType::Manual) {
        const auto dialog = Open(CommonPopupData("告知", text, CommonPopupType::Single).SetPopupSize(size));
        stage.Pass(0.5);
        const float height = stage.Find("PopupWindow").GetRectTransform().Size().y;
        stage.Tap("SingleButton");
        stage.Await(dialog->OnCloseAsync({}));
        return height;
    };
    // Eight lines give the usual height. One line must come out more than 100 lower, six lines
    // already reach the usual height, and a named size such as S sets 552 instead of a height
    // fitted to the text.
    const float usual = heightFor("一\n二\n三\n四\n五\n六\n七\n八");
    EXPECT_LT(heightFor("一"), usual - 100);
    EXPECT_EQ(heightFor("一", PopupWindowSizeType::S), 552);
    EXPECT_EQ(heightFor("一\n二\n三\n四\n五\n六"), usual);
}

TEST_F(CommonPopupTest, NoneIsWiderThanAnUprightLayerHasRoomFor)
{
    std::vector<Asset> templates;
    CommonPopupManager::Instance()->SetAssetLoadForPortraitMode(templates);
    // The manager has put its request for a template into the list, and the test answers it by
    // hand with the ordinary prefab. This comes before portrait mode is turned on, so that the
    // dialogs below have something to be made from.
    templates[0].AssetCallback(Resources::Load<GameObject>("Prefabs/Common/CommonPopup"));
    stage.Manager().ActivatePortraitMode(true);
    for (const auto size : {PopupWindowSizeType::Manual, PopupWindowSizeType::L}) {
        CommonPopupData data("撮影", "この端末の写真を保存する場所に、あと少ししか空きがありません。",
                             CommonPopupType::YesNo);
        data.AppendWarningText("空きがなくなると、この先の写真は一枚も残りません").SetPopupSize(size);
        const auto dialog = Open(data);
        stage.Pass(0.5);
        stage.Picture(Format("popup-upright-{}", int(size)));
        // A fitted window and one that asks for L both end at 600. Their lines may take 500 of
        // that, which leaves 100 for the margins.
        EXPECT_EQ(stage.Find("PopupWindow").GetRectTransform().Size().x, 600);
        for (const GameObject* line : stage.Find("PopupWindow/Body").Children())
            EXPECT_LE(line->GetRectTransform().Size().x, 500);
        stage.Tap("NoButton");
        stage.Await(dialog->OnCloseAsync({}));
    }
}

TEST_F(CommonPopupTest, StaysOpenForItsCallerWhenItIsTold)
{
    // With automatic closing off, an answer no longer ends the dialog, so three taps give three
    // answers. In TheFirstAnswerHolds the second tap is dropped.
    const auto dialog = Open(CommonPopupData("告知", "本文", CommonPopupType::YesNo).DisableAutoClose(true));
    stage.Tap("YesButton");
    stage.Tap("NoButton");
    stage.Tap("YesButton");
    EXPECT_EQ(answers, "yny");
    dialog->AppendText("さらに一行");
    dialog->ChangeButtonText(CommonPopupButtonType::Yes, "出陣");
    EXPECT_EQ(stage.Read("YesButton"), "出陣");
    // The first Close is started but not awaited, and is still under way after three frames. The
    // second returns without waiting for it, which is why the popup still exists right afterwards.
    // Only OnCloseAsync waits for the real end.
    const Task<> closing = dialog->Close({});
    stage.Frame(3);
    stage.Await(dialog->Close({})); // the second does nothing
    EXPECT_TRUE(PopupManager::Instance()->ExistsOpenedPopup());
    stage.Await(dialog->OnCloseAsync({}));
    EXPECT_FALSE(PopupManager::Instance()->ExistsOpenedPopup());
}

TEST_F(CommonPopupTest, TheDimmingPanelFollowsTheUppermostWindow)
{
    const auto below = Open({"一", "下", CommonPopupType::YesNo});
    const auto above = Open({"二", "上", CommonPopupType::Single});
    GameObject& panel = stage.Find("BackgroundFade");
    // The lower window has index 0, the panel 1 and the upper window 2. Once the upper one is gone
    // the panel must drop to 0, or it would cover the window that remains.
    EXPECT_EQ(panel.SiblingIndex(), 1) << "between the two";
    stage.Picture("popup-stacked");
    // Press and release are posted in separate frames and make one click outside the window, which
    // closes the upper dialog without an answer.
    for (const auto kind : {InputEvent::Kind::Down, InputEvent::Kind::Up}) {
        Input::Post({.kind = kind, .position = {20, 20}}); // beside the window
        stage.Frame();
    }
    stage.Await(above->OnCloseAsync({}));
    EXPECT_EQ(panel.SiblingIndex(), 0);
    const Task<> closed = below->OnCloseAsync({});
    stage.Await(PopupManager::Instance()->CloseAll({}));
    stage.Await(closed);
    stage.Frame(2);
    EXPECT_FALSE(CommonPopupManager::Instance()->IsPopupActive());
    EXPECT_EQ(answers, "") << "closing is no answer";
}

TEST_F(CommonPopupTest, TheScreenBelowDarkensSoftlyAndNeverFlashes)
{
    std::vector<float> light; // what comes through in each picture, of 1
    // Each turn starts from full light and takes away the share that every dimming panel covers.
    // One panel of strength 0.7 leaves 0.3, while two of them would leave 0.09, so a second panel
    // laid over the first would show up as a dip.
    stage.SetOnTurn([&light] {
        light.push_back(1);
        for (GameObject* const root : Scenes::Roots()) {
            root->VisitTree(
                [&light](GameObject& object) {
                    if (object.Name() == "BackgroundFade")
                        light.back() *= 1 - CanvasGroup::AlphaOf(object) * object.GetComponent<Image>()->Alpha();
                },
                false);
        }
    });
    const auto below = Open({"一", "下", CommonPopupType::YesNo});
    // The light under one open dialog is the measure for what follows, and the index kept next to
    // it marks where the later pictures begin.
    const float dark = light.back();
    const size_t opened = light.size();
    const auto above = Open({"二", "上", CommonPopupType::Single});
    stage.Await(above->Close({}));
    for (size_t i = opened; i < light.size(); ++i)
        EXPECT_NEAR(light[i], dark, 0.01) << "while a second one comes and goes";
    stage.Await(below->Close({}));
    const auto next = Open({"三", "次", CommonPopupType::Single});
    // This must be checked before the last dialog closes, because the light then rises to 1 again
    // and would be the maximum.
    EXPECT_LT(std::ranges::max(std::span(light).subspan(opened)), 0.7) << "between one and the next";
    stage.Await(next->Close({}));
    stage.Pass(0.25);
    // No picture may differ from the one before by more than 0.2. Going from 1 to below 0.4
    // therefore takes at least four steps, which rules out a sudden cut.
    for (size_t i = 1; i < light.size(); ++i)
        EXPECT_NEAR(light[i], light[i - 1], 0.2);
    EXPECT_LT(dark, 0.4);
    EXPECT_EQ(light.back(), 1);
}

TEST_F(CommonPopupTest, TheyCloseBeforeTheSceneChanges)
{
    const auto dialog = Open({"一", "下", CommonPopupType::YesNo});
    // Taken before the scene changes, so that the wait covers the closing which the change brings
    // about. The second dialog lies in another layer, and both must be gone.
    const Task<> closed = dialog->OnCloseAsync({});
    Open(CommonPopupData("二", "上", CommonPopupType::Single).SetInstantiatePlace(PopupCreateLocationType::FrontFade));
    stage.AddScene("Exchange", "Object Exchange\n  PlainScene Scene");
    stage.GoTo(MorvekScene::Exchange);
    stage.Await(closed);
    EXPECT_FALSE(PopupManager::Instance()->ExistsOpenedPopup());
    EXPECT_FALSE(stage.CanSee("BackgroundFade"));
}

TEST_F(CommonPopupTest, ANewSceneSweepsThemAway)
{
    const auto dialog = Open({"一", "下", CommonPopupType::YesNo});
    const Task<> closed = dialog->OnCloseAsync({});
    // One dialog is open and another is still being made when Reset comes. Both waits must end
    // with Cancelled, or their callers would hang for good.
    const Task<> coming = Untyped(CommonPopupManager::Instance()->Create("二", "上", CommonPopupType::Single, {}));
    PopupManager::Instance()->Reset();
    EXPECT_THROW(stage.Await(closed), Cancelled);
    EXPECT_THROW(stage.Await(coming), Cancelled);
    // A caller may still hold a dialog that was swept away, so closing it must come back without
    // throwing.
    stage.Await(dialog->Close({}));
    EXPECT_FALSE(PopupManager::Instance()->ExistsOpenedPopup());
    EXPECT_FALSE(CommonPopupManager::Instance()->IsPopupActive());
}

// Notes its steps, and stays as often as it is told to.
class StubbornPopup final : public AbstractPopup {
    COMPONENT(StubbornPopup, AbstractPopup)
public:
    std::string steps;
    // How many attempts to close are turned down before one succeeds.
    int refusals = 1;

protected:
    Task<> onInitialize(CancellationToken) override { return note("initialize"); }
    Task<> onPostInitialize(CancellationToken) override { return note("post"); }
    Task<> onReady(CancellationToken) override { return note("ready"); }
    Task<bool> onClosing(bool inIsByButton, CancellationToken) override
    {
        co_await note(inIsByButton ? "tapped" : "closing");
        // True means that the popup stays. With refusals at 1 the first attempt compares 1 > 0 and
        // is refused, and the second compares 0 > 0 and goes through.
        co_return refusals-- > 0;
    }
    Task<> onClose(bool, CancellationToken) override { return note("close"); }

private:
    // Writes the step with the state it ran in: ",unseen" while the object is inactive and
    // ",locked" while the wall mask is locked. A step without a mark ran visibly and unlocked.
    Task<> note(const char* inStep)
    {
        const bool isLocked = MorvekSceneManager::Instance()->GetIsWallMaskLocked();
        steps += Format("{}{}{} ", inStep, GetGameObject().IsActive() ? "" : ",unseen", isLocked ? ",locked" : "");
        return {};
    }
};
VIEW(StubbornPopup)

TEST_F(CommonPopupTest, APopupGoesThroughItsStepsAndMayRefuseToClose)
{
    GameObject& prefab =
        stage.ReadView("StubbornPopup Stubborn\n  Image CloseButton size=50x50\n    + Button", "Stubborn");
    auto& popup =
        static_cast<StubbornPopup&>(*stage.Await(PopupManager::Instance()->Create<StubbornPopup>(prefab, {}).AsTask()));
    // The exchange empties the log, so that the later comparison holds only the closing. The first
    // two steps run before the popup is shown, and the lock lasts through all three.
    EXPECT_EQ(std::exchange(popup.steps, {}), "initialize,unseen,locked post,unseen,locked ready,locked ");
    stage.Await(popup.Close({}));
    EXPECT_TRUE(popup.IsOpened());
    std::string steps;
    // The steps are copied as the popup reports its closing, since the popup should not be read
    // once it is gone.
    popup.OnClosedObservable().Subscribe(popup, [&](const Unit&) { steps = popup.steps; });
    const Task<> closed = popup.OnCloseAsync({});
    stage.Tap("CloseButton");
    stage.Await(closed);
    // The first word comes from the refused Close, the second from the button, which passes true
    // for inIsByButton. onClose runs only after the second, and with the screen locked.
    EXPECT_EQ(steps, "closing tapped close,locked ");
}

class SlowPopup final : public AbstractPopup {
    COMPONENT(SlowPopup, AbstractPopup)
protected:
    // Ends only through its token, so the popup stays in the middle of opening until something
    // cancels it.
    Task<> onInitialize(CancellationToken inToken) override { co_await Forever(inToken); }
};
VIEW(SlowPopup)

TEST_F(CommonPopupTest, OneThatIsStillOpeningCanBeClosed)
{
    GameObject& prefab = stage.ReadView("SlowPopup Slow graph=Look/Clips/ShowHide\n  + VisibleAnimator", "Slow");
    for (const auto layer : {PopupCreateLocationType::PreFade, PopupCreateLocationType::FrontFade}) {
        // The creation is left running while CloseAll is awaited. Its task must then end without
        // throwing, unlike after Reset, where the caller gets Cancelled.
        const auto coming = PopupManager::Instance()->Create<SlowPopup>(prefab, {}, {.layer = layer});
        stage.Await(PopupManager::Instance()->CloseAll({}));
        stage.Await(Untyped(coming.AsTask()));
        EXPECT_FALSE(PopupManager::Instance()->ExistsOpenedPopup());
    }
}

class UnluckyPopup final : public AbstractPopup {
    COMPONENT(UnluckyPopup, AbstractPopup)
protected:
    // The frame in between makes the failure arise while the opening is already under way, and not
    // within the call that starts it.
    Task<> onInitialize(CancellationToken inToken) override
    {
        co_await NextFrame(inToken);
        throw std::runtime_error("no answer");
    }
};
VIEW(UnluckyPopup)

TEST_F(CommonPopupTest, OneThatCantBeOpenedLeavesTheScreenUsable)
{
    GameObject& prefab =
        stage.ReadView("UnluckyPopup Unlucky graph=Look/Clips/ShowHide\n  + VisibleAnimator", "Unlucky");
    EXPECT_THROW(stage.Await(Untyped(PopupManager::Instance()->Create<UnluckyPopup>(prefab, {}).AsTask())),
                 std::runtime_error);
    // The error reaches the caller first and the popup may take some frames more to go, hence the
    // repeated look. The lock taken for the opening must be given back too.
    EXPECT_TRUE(stage.Until([] { return !PopupManager::Instance()->ExistsOpenedPopup(); }));
    EXPECT_FALSE(stage.Manager().GetIsWallMaskLocked());
}

TEST_F(CommonPopupTest, OpenedDescriptionsCantBeChanged)
{
    CommonPopupData data("一", "二", CommonPopupType::Single);
    EXPECT_TRUE(data.MustBeCloseByClickingBehind());
    stage.Await(CommonPopupManager::Instance()->Create(data, {}));
    // Handing the description to Create closes it to new text, even in the caller's own object.
    // Closing by a click behind can still be switched off after that.
    EXPECT_THROW(data.AppendText("三"), std::logic_error);
    EXPECT_FALSE(data.DisabledCloseByClickingBehind().MustBeCloseByClickingBehind());
}

}
}
